namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Where everything stands, from left to right: the hole to dig in, the foundations on which the child piles up houses, the building
/// that falls, and the crane beside the road that is drilled open. Each is as wide as a picture.
/// </summary>
internal static class SitePlaces
{
    public static readonly Vector3 Digger = new(-14, 0, 0);

    /// <summary>The middle of the leftmost picture: also a narrow one shows all of the hole.</summary>
    public const float LeftView = -14.7f;
    public static readonly Vector3 Foundations = new(0, 0, 0);
    public static readonly Vector3 Building = new(14, 0, 0);
    public static readonly Vector3 Crane = new(26.5f, 0, 0);

    /// <summary>The piece of road behind which people wait for the end of the drilling.</summary>
    public static readonly Vector3 Jackhammer = new(31, 0, -0.4f);

    /// <summary>Where the villain comes out of the ground, and how far he goes to both sides. Heroes stand before it.</summary>
    public static readonly Vector3 Fight = new(0, 0, 4.4f);
    public const float FightHalfWidth = 6;

    /// <summary>How far one can walk.</summary>
    public const float Left = -21;
    public const float Right = 34;

    /// <summary>Much is high up here: the camera stands back, and looks from higher up.</summary>
    public static readonly Vector2 Back = new(3, 0.7f);
}

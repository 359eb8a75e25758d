namespace Bravonauts.Places.SpaceRescue;

/// <summary>The upper part of a ball so large that one can walk on it. Places are those of its top.</summary>
internal static class PlanetGround
{
    public const float Radius = 50;

    private static readonly Vector2 Seen = new(76, 50);
    private static readonly Vector2 SeenMiddle = new(0, 4);
    private static readonly Vector2 Walked = new(58, 32);
    private static readonly Vector2 WalkedMiddle = new(0, 2);

    /// <summary>One for all planets.</summary>
    private static readonly KeptForScenes<Mesh> Floor =
        new(static () => Shapes.Sheet(static at => At(WalkedMiddle + (at - new Vector2(0.5f)) * Walked), 58, 32));

    public static Mesh Walkable => Floor.Value;

    public static Vector3 At(Vector2 place) => new(place.X, MathF.Sqrt(Radius * Radius - place.LengthSquared()) - Radius, place.Y);

    public static Vector3 At(float x, float z) => At(new Vector2(x, z));

    /// <summary>Upright on the ground there, in degrees.</summary>
    public static Vector3 TurnAt(float x, float z) => Rotations.ToEuler(Rotations.FromTo(Vector3.UnitY, At(x, z) + new Vector3(0, Radius, 0)));

    public static void Build(ModelBuilder make, Color high, Color low)
    {
        make.Finish = Finish.Dull;
        make.Sheet(static at => At(SeenMiddle + (at - new Vector2(0.5f)) * Seen), 76, 50, high, low: low);
    }

    /// <summary>Builds something that stands on the ground there.</summary>
    public static void On(this ModelBuilder make, float x, float z, Action build, float scale = 1) =>
        make.Within(At(x, z), TurnAt(x, z), build, scale);
}

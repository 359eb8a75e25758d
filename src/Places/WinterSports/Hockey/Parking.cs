using quillory.bulkavalorix.hockey;

namespace Bravonauts.Places.WinterSports;

/// <summary>What doesn't play hangs high above the picture.</summary>
internal static class Parking
{
    public const float Height = 20;

    /// <summary>Straight up from where it is.</summary>
    public static void Park(this IcePhysicsBody body) => body.Park(body.Position + new Vector3(0, Height, 0));

    public static void Park(this IcePhysicsBody body, Vector3 place)
    {
        body.DraggingToggle(false);
        body.ToggleConstrainBounds(false);
        body.KinematicToggle(true);
        body.SetPosition(place);
    }

    /// <summary>From now on physics moves it over the ice.</summary>
    public static void PutIntoPlay(this IcePhysicsBody body)
    {
        body.ToggleConstrainBounds(true);
        body.KinematicToggle(false);
        body.SetVelocity(Vector3.Zero);
    }
}

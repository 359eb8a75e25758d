using System.Numerics;

namespace Bravonauts.Rides;

/// <summary>What wheels and windmills have in common: a finger can crank them, and their machinery is heard.</summary>
internal static class TurnedByHand
{
    /// <summary>How far the finger has swept around a hub in this frame, in degrees clockwise on the screen.</summary>
    public static float DegreesAround(this PointerData finger, Vector3 hub, Camera camera)
    {
        Vector2 now = finger.Position - camera.WorldToScreen(hub).XY();
        Vector2 before = now - finger.Delta;
        return float.RadiansToDegrees(MathF.Atan2(now.X * before.Y - now.Y * before.X, Vector2.Dot(now, before)));
    }

    /// <summary>How loud it is follows from its pitch.</summary>
    public static void Run(this AudioSource machinery, float pitch, Curve volume)
    {
        machinery.Pitch = pitch;
        machinery.Volume = volume.Evaluate(pitch);
    }
}

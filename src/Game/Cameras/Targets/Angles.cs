using System.Numerics;

namespace Bravonauts.Cameras;

/// <summary>Mixes views given in degrees. Each angle takes the short way: between 5 and 355 lies 0, not 180.</summary>
internal static class Angles
{
    public static Vector3 Lerp(Vector3 from, Vector3 to, float share) => from + Way(from, to) * share;

    /// <summary>The shortest way from one to the other for each angle.</summary>
    public static Vector3 Way(Vector3 from, Vector3 to) =>
        new(Rotations.DeltaAngle(from.X, to.X), Rotations.DeltaAngle(from.Y, to.Y), Rotations.DeltaAngle(from.Z, to.Z));
}

using System.Numerics;

namespace Engine;

/// <summary>A place and a rotation in the world.</summary>
internal readonly record struct Placement(Vector3 Position, Quaternion Rotation)
{
    private const float SameTurn = 1e-7f;

    public static Placement Origin => new(Vector3.Zero, Quaternion.Identity);

    public static Placement Of(Transform transform) => new(transform.Position, transform.Rotation);

    /// <summary>Equal but for what rounding does.</summary>
    public bool IsNear(Placement other, float distance = 1e-5f) =>
        Vector3.DistanceSquared(Position, other.Position) < distance * distance
        && 1 - MathF.Abs(Quaternion.Dot(Rotation, other.Rotation)) < SameTurn;

    /// <summary>The velocity that leads there within one physics step.</summary>
    public Vector3 VelocityTo(Placement other) => (other.Position - Position) / Clock.PhysicsSeconds;

    /// <summary>The spin that leads there within one physics step, the shorter way.</summary>
    public Vector3 SpinTo(Placement other)
    {
        Quaternion way = other.Rotation * Quaternion.Conjugate(Rotation);
        var axis = new Vector3(way.X, way.Y, way.Z);
        float length = axis.Length();
        if (length < 1e-7f)
        {
            return Vector3.Zero;
        }

        float half = MathF.Atan2(length, MathF.Abs(way.W)) * MathF.Sign(way.W == 0 ? 1 : way.W);
        return axis * (2 * half / (length * Clock.PhysicsSeconds));
    }

    public Vector3 ToWorld(Vector3 local) => Position + Vector3.Transform(local, Rotation);

    public Vector3 ToLocal(Vector3 world) => Vector3.Transform(world - Position, Quaternion.Conjugate(Rotation));

    public Placement ToWorld(Placement local) => new(ToWorld(local.Position), Quaternion.Normalize(Rotation * local.Rotation));

    public Placement ToLocal(Placement world) => new(ToLocal(world.Position), Quaternion.Normalize(Quaternion.Conjugate(Rotation) * world.Rotation));
}

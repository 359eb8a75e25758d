using System.Numerics;

namespace Engine;

public static class Rotations
{
    private const float ToRadians = MathF.PI / 180;
    private const float ToDegrees = 180 / MathF.PI;

    /// <summary>From degrees, turned about z, then x, then y.</summary>
    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    public static Quaternion FromEuler(float x, float y, float z) => FromEuler(new Vector3(x, y, z));

    /// <summary>Degrees in [0, 360).</summary>
    public static Vector3 ToEuler(Quaternion rotation)
    {
        Vector3 right = Vector3.Transform(Vector3.UnitX, rotation);
        Vector3 up = Vector3.Transform(Vector3.UnitY, rotation);
        Vector3 forward = Vector3.Transform(Vector3.UnitZ, rotation);
        float x = MathF.Asin(Math.Clamp(-forward.Y, -1, 1));
        bool pointsStraightUpOrDown = MathF.Abs(forward.Y) > 0.999999f;
        float y = pointsStraightUpOrDown ? MathF.Atan2(-right.Z, right.X) : MathF.Atan2(forward.X, forward.Z);
        float z = pointsStraightUpOrDown ? 0 : MathF.Atan2(right.Y, up.Y);
        return WrapAngles(new Vector3(x, y, z) * ToDegrees);
    }

    /// <summary>The angle in [0, 360).</summary>
    public static float WrapAngle(float degrees)
    {
        float wrapped = degrees % 360;
        if (wrapped < 0)
        {
            wrapped += 360;
        }

        return wrapped >= 360 ? 0 : wrapped;
    }

    public static Vector3 WrapAngles(Vector3 degrees) => new(WrapAngle(degrees.X), WrapAngle(degrees.Y), WrapAngle(degrees.Z));

    /// <summary>The shorter way from one angle to another, from −180 to 180.</summary>
    public static float DeltaAngle(float from, float to)
    {
        float delta = WrapAngle(to - from);
        return delta > 180 ? delta - 360 : delta;
    }

    /// <summary>Faces along a direction with this side up. Nowhere to look gives no rotation.</summary>
    public static Quaternion Look(Vector3 direction, Vector3 up)
    {
        Vector3 forward = direction.Normalized();
        if (forward == Vector3.Zero)
        {
            return Quaternion.Identity;
        }

        Vector3 right = Vector3.Cross(up, forward).Normalized();
        if (right == Vector3.Zero)
        {
            return FromTo(Vector3.UnitZ, forward);
        }

        Vector3 top = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0,
            top.X, top.Y, top.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1));
    }

    public static Quaternion Look(Vector3 direction) => Look(direction, Vector3.UnitY);

    public static Quaternion About(Vector3 axis, float degrees) =>
        axis.Normalized() is var unit && unit == Vector3.Zero ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(unit, degrees * ToRadians);

    /// <summary>The shortest turn that brings one direction onto another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        Vector3 start = from.Normalized();
        Vector3 end = to.Normalized();
        float dot = Vector3.Dot(start, end);
        if (start == Vector3.Zero || end == Vector3.Zero || dot > 0.9999999f)
        {
            return Quaternion.Identity;
        }

        if (dot < -0.999999f)
        {
            Vector3 side = Vector3.Cross(start, MathF.Abs(start.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY);
            return About(side, 180);
        }

        Vector3 axis = Vector3.Cross(start, end);
        return Quaternion.Normalize(new Quaternion(axis, 1 + dot));
    }

    /// <summary>Whether both turn alike, for all a child can see.</summary>
    public static bool AreEqual(Quaternion a, Quaternion b) => MathF.Abs(Quaternion.Dot(a, b)) > 0.999999f;

    /// <summary>Degrees between two rotations, from 0 to 180.</summary>
    public static float Angle(Quaternion a, Quaternion b)
    {
        // A dot is too coarse for the last sixth of a degree: whoever turns a camera softly would see it leap there.
        float chord = MathF.Min((a - b).Length(), (a + b).Length());
        return MathF.Asin(MathF.Min(chord / 2, 1)) * 4 * ToDegrees;
    }

    public static Quaternion TurnToward(Quaternion from, Quaternion to, float mostDegrees)
    {
        float angle = Angle(from, to);
        return angle == 0 ? to : Quaternion.Slerp(from, to, MathF.Min(1, mostDegrees / angle));
    }

    /// <summary>The shorter way from one rotation to another, as a turn about one axis of the world.</summary>
    public static (Vector3 Axis, float Degrees) Way(Quaternion from, Quaternion to)
    {
        Quaternion way = to * Quaternion.Inverse(from);
        if (way.W < 0)
        {
            way = Quaternion.Negate(way);
        }

        var axis = new Vector3(way.X, way.Y, way.Z);
        float length = axis.Length();
        return length < 1e-7f ? (Vector3.UnitY, 0) : (axis / length, 2 * MathF.Atan2(length, way.W) * ToDegrees);
    }

    /// <summary>As a slerp that goes on beyond both ends, the shorter way.</summary>
    public static Quaternion SlerpUnclamped(Quaternion from, Quaternion to, float share)
    {
        (Vector3 axis, float degrees) = Way(from, to);
        return About(axis, degrees * share) * from;
    }
}

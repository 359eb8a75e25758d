/*
 * Builds a capsule solid from a radius, a full height and an axis in the object's own space. Each
 * setter goes through Change, so a new value makes the shape be fitted anew.
 */
using System.Numerics;

namespace Engine;

public enum Axis
{
    X,
    Y,
    Z,
}

/// <summary>A cylinder with round ends.</summary>
public sealed class CapsuleCollider : SolidCollider
{
    [Authored]
    private float radius = 0.5f;

    [Authored]
    private float height = 2;

    [Authored]
    private Axis axis = Axis.Y;

    public float Radius
    {
        get => radius;
        set => Change(ref radius, value);
    }

    /// <summary>From end to end, the round ends included.</summary>
    public float Height
    {
        get => height;
        set => Change(ref height, value);
    }

    public Axis Axis
    {
        get => axis;
        set => Change(ref axis, value);
    }

    private protected override Solid Place(Vector3 worldCenter, Quaternion rotation, Vector3 scale)
    {
        (Vector3 along, float length, float girth) = axis switch
        {
            Axis.X => (Vector3.UnitX, scale.X, MathF.Max(scale.Y, scale.Z)),
            Axis.Y => (Vector3.UnitY, scale.Y, MathF.Max(scale.X, scale.Z)),
            _ => (Vector3.UnitZ, scale.Z, MathF.Max(scale.X, scale.Y)),
        };
        // The larger of the two cross scales counts, so an uneven scale keeps it round.
        float worldRadius = MathF.Abs(radius) * girth;
        // Radius 0.5, height 2 and scale 1 put the end centers 0.5 from the middle. A height below
        // twice the radius gives 0, which leaves a sphere.
        Vector3 toEnd = Vector3.Transform(along, rotation) * MathF.Max(0, height * length / 2 - worldRadius);
        return Solid.Capsule(worldCenter - toEnd, worldCenter + toEnd, worldRadius);
    }
}

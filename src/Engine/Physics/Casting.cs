/*
 * Answers whether two convex things overlap and where a solid moved along a straight way first
 * meets another solid or a triangle. The entry methods choose a test by form: a point against a
 * box goes through the box's three pairs of faces, a round thing is its center plus a radius
 * measured against the other's core, and the rest goes to Jitter's NarrowPhase. No state is kept
 * between calls. A meeting's normal points from the target towards the moving solid.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Where a moved solid first touches another one. Without a normal the two touched from the start.</summary>
internal readonly record struct Meeting(float Distance, Vector3 Point, Vector3 Normal)
{
    /// <summary>
    /// The zero is set outright and not computed, so the exact comparison holds. A miss leaves a
    /// default Meeting that reads the same, so look at the cast's result first.
    /// </summary>
    public bool IsFromStart => Normal == Vector3.Zero;
}

/// <summary>Exact tests between two convex things: do they overlap, and when does one meet the other on its way.</summary>
internal static class Casting
{
    /// <summary>What lies nearer than this touches. Points are exact, so that a shot's next step finds what its last one just missed.</summary>
    private const float Skin = 1e-4f;

    /// <summary>
    /// A gap this small counts as arrived. It is a tenth of Skin, so a ball cast again from where
    /// it stopped touches from the start.
    /// </summary>
    private const float Precision = 1e-5f;
    private const int MostSteps = 32;

    public static bool Overlap(in Solid a, in Solid b)
    {
        if (b.IsRound)
        {
            return Reaches(a, a.Radius, b);
        }

        return a.IsRound
            ? Reaches(b, b.Radius, a)
            : NarrowPhase.Overlap(a, b, a.Rotation, b.Rotation, a.Center, b.Center);
    }

    public static bool Overlap(in Solid solid, in Triangle triangle) =>
        solid.IsRound
            ? Reaches(triangle, 0, solid)
            : NarrowPhase.Overlap(solid, triangle, solid.Rotation, JQuaternion.Identity, solid.Center, JVector.Zero);

    public static Vector3 TouchingPoint(in Solid a, in Solid b)
    {
        NarrowPhase.Collision(
            a, b, a.Rotation, b.Rotation, a.Center, b.Center, out JVector onA, out JVector onB, out _, out _);
        return (onA + onB) * 0.5f;
    }

    public static bool Cast(in Solid moving, Vector3 direction, float length, in Solid target, out Meeting meeting)
    {
        // The point test reads the target's half sizes, so it needs a target without a radius.
        if (moving.IsPoint && target.Radius == 0)
        {
            return CastPoint(target, moving.Center, direction, length, out meeting);
        }

        if (moving.IsRound)
        {
            return CastSphere(target, target.Radius, moving.Center, moving.Radius, direction, length, out meeting);
        }

        if (!target.IsRound)
        {
            return Sweep(moving, direction, length, target, target.Rotation, target.Center, out meeting);
        }

        // Seen from the moving solid it is the sphere that comes.
        if (!CastSphere(moving, moving.Radius, target.Center, target.Radius, -direction, length, out Meeting seen))
        {
            meeting = default;
            return false;
        }

        // The normal seen points from the moving solid to the target, so it is turned round. The
        // point is taken from the target's center, because in the world the target stands still.
        meeting = seen.IsFromStart
            ? FromStart(moving)
            : new Meeting(seen.Distance, target.Center - seen.Normal * target.Radius, -seen.Normal);
        return true;
    }

    /// <summary>A triangle is met from its front only.</summary>
    public static bool Cast(in Solid moving, Vector3 direction, float length, in Triangle target, out Meeting meeting)
    {
        meeting = default;
        Vector3 facing = target.Facing;
        // Only the sign counts here, so facing may have any length. A way along the plane gives 0
        // and misses.
        if (Vector3.Dot(facing, direction) >= 0)
        {
            return false;
        }

        if (moving.IsPoint)
        {
            if (!target.Meets(moving.Center, direction, out float distance) || distance > length)
            {
                return false;
            }

            meeting = new Meeting(distance, moving.Center + direction * distance, Vector3.Normalize(facing));
            return true;
        }

        return moving.IsRound
            ? CastSphere(target, 0, moving.Center, moving.Radius, direction, length, out meeting)
            : Sweep(moving, direction, length, target, Quaternion.Identity, Vector3.Zero, out meeting);
    }

    private static bool Reaches<T>(in T convex, float radius, in Solid sphere) where T : struct, IConvex
    {
        // Both radii are added and measured from core to center, so exact touching counts as
        // overlap.
        float reach = radius + sphere.Radius;
        return Vector3.DistanceSquared(convex.ClosestInCore(sphere.Center), sphere.Center) <= reach * reach;
    }

    private static Meeting FromStart(in Solid moving) => new(0, moving.Center, Vector3.Zero);

    private static bool CastPoint(in Solid box, Vector3 origin, Vector3 direction, float length, out Meeting meeting)
    {
        Quaternion toBox = Quaternion.Conjugate(box.Rotation);
        Vector3 start = Vector3.Transform(origin - box.Center, toBox);
        Vector3 way = Vector3.Transform(direction, toBox);
        float enter = float.NegativeInfinity;
        // Starting from the length makes an entry beyond it fail the same test as a missed box.
        float leave = length;
        int side = 0;
        meeting = default;
        for (int axis = 0; axis < 3; axis++)
        {
            // Along this axis the point never moves, so it must already lie between the two faces;
            // dividing by zero is avoided.
            if (way[axis] == 0)
            {
                if (MathF.Abs(start[axis]) > box.Half[axis])
                {
                    return false;
                }

                continue;
            }

            // CopySign picks the face met first, whichever way the point goes. Half size 1, start
            // -3 and way 1 give near 2 and far 4.
            float near = (-MathF.CopySign(box.Half[axis], way[axis]) - start[axis]) / way[axis];
            float far = (MathF.CopySign(box.Half[axis], way[axis]) - start[axis]) / way[axis];
            leave = MathF.Min(leave, far);
            if (near > enter)
            {
                enter = near;
                side = axis;
            }
        }

        // Either the box lies wholly behind, or one pair of faces is left before another is
        // entered.
        if (leave < 0 || enter > leave)
        {
            return false;
        }

        Vector3 normal = Vector3.Zero;
        // The face entered last is the one that is hit, and its normal points against the way.
        normal[side] = -MathF.Sign(way[side]);
        meeting = enter <= 0
            ? new Meeting(0, origin, Vector3.Zero)
            : new Meeting(enter, origin + direction * enter, Vector3.Transform(normal, box.Rotation));
        return true;
    }

    /// <summary>
    /// Along a straight way the distance to a convex thing first shrinks ever slower and then grows. Steps that follow
    /// the present slope therefore close in on the surface and never pass it.
    /// </summary>
    private static bool CastSphere<T>(in T target, float targetRadius, Vector3 center, float radius, Vector3 direction,
        float length, out Meeting meeting)
        where T : struct, IConvex
    {
        float reach = targetRadius + radius;
        // A bare point gets no skin, so a ray that starts just off a surface still meets it with a
        // normal.
        float touching = radius > 0 ? Skin : 0;
        float travelled = 0;
        meeting = default;
        for (int step = 0; step < MostSteps; step++)
        {
            Vector3 sphere = center + direction * travelled;
            Vector3 away = sphere - target.ClosestInCore(sphere);
            float distance = away.Length();
            float gap = distance - reach;
            if (step == 0 && gap <= touching)
            {
                meeting = new Meeting(0, center, Vector3.Zero);
                return true;
            }

            // How much the distance shrinks per unit of way: 1 straight on, 0 sideways, negative
            // when leaving. A gap of 4 at 0.5 makes a step of 8.
            float closing = -Vector3.Dot(away, direction) / distance;
            float next = travelled + gap / closing;
            // Arrival is tested before the miss below. A step too small to change the float also
            // counts, as further rounds would stand still.
            if (gap <= Precision || next == travelled)
            {
                Vector3 normal = away / distance;
                meeting = new Meeting(travelled, sphere - normal * radius, normal);
                return true;
            }

            // Once the distance to a convex thing stops shrinking it never shrinks again, and a
            // step past the length means the surface lies beyond it.
            if (closing <= 0 || next > length)
            {
                return false;
            }

            travelled = next;
        }

        // A way that has not closed in after the last step, such as a grazing one, counts as a
        // miss.
        return false;
    }

    private static bool Sweep<T>(in Solid moving, Vector3 direction, float length, in T target, Quaternion rotation,
        Vector3 position, out Meeting meeting)
        where T : struct, IConvex
    {
        meeting = default;
        bool meets = NarrowPhase.Sweep(
            moving, target, moving.Rotation, rotation, moving.Center, position, direction, JVector.Zero,
            out _, out JVector point, out JVector normal, out float distance);
        if (!meets || distance > length)
        {
            return false;
        }

        // Within the skin the swept point and normal are dropped, so that the meeting reads as one
        // from the start.
        meeting = distance <= Skin ? FromStart(moving) : new Meeting(distance, point, -(Vector3)normal);
        return true;
    }
}

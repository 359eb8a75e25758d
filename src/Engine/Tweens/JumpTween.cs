/*
 * Moves an object evenly from its place at the start to the end, and lifts y by a parabola.
 */
using System.Numerics;

namespace Engine;

/// <summary>One hop: straight ahead, and an arc on top of it.</summary>
internal sealed class JumpTween(Transform transform, Vector3 end, float height, float seconds) : Tween(transform, seconds)
{
    private Vector3 start;

    private protected override float ReadStart()
    {
        start = transform.Position;
        if (IsRelative)
        {
            end += start;
        }

        return Vector3.Distance(start, end);
    }

    private protected override void Write(float share, long waysDone)
    {
        // The first way ends exactly on the target, without rounding; later ways each carry on by
        // the same distance.
        Vector3 ground = share == 1 && waysDone == 0 ? end : start + (end - start) * (waysDone + share);
        // With height 2 the arc adds 1.5 at share 0.25, 2 at half and 0 at both ends.
        transform.Position = ground with { Y = ground.Y + height * 4 * share * (1 - share) };
    }
}

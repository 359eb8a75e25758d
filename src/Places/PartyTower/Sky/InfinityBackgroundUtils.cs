using Bravonauts.Backdrops;

namespace Bravonauts.Places.PartyTower;

internal static class InfinityBackgroundUtils
{
    /// <summary>Whether something is so near to the flyer, be it across the edge at which the sky repeats.</summary>
    /// <param name="offset">By how much it would have to be moved back to stand beside the flyer.</param>
    public static bool IsWithinDistance(this InfiniteBackgroundController controller, Vector3 objectPosition, float target, out Vector3 offset)
    {
        offset = Vector3.Zero;
        Vector3 player = controller.MainPlayer!.Position;
        if (Vector3.Distance(player, objectPosition) < target)
        {
            return true;
        }

        Vector2 half = controller.Size / 2;
        foreach (Vector2 edge in (ReadOnlySpan<Vector2>)[new(half.X, 0), new(-half.X, 0), new(0, half.Y), new(0, -half.Y)])
        {
            // Of the axis along which this edge lies.
            float distance = edge.X != 0 ? controller.Center.X + edge.X - objectPosition.X : controller.Center.Y + edge.Y - objectPosition.Y;
            if (MathF.Abs(distance) < target)
            {
                offset = new Vector3(edge * 2, 0);
                if (Vector3.Distance(player + offset, objectPosition) < target)
                {
                    return true;
                }
            }
        }

        return false;
    }
}

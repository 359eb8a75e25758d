using System.Numerics;

namespace Bravonauts.Jigsaw;

/// <summary>Where boards may lie, so that a finger reaches each of them.</summary>
/// <param name="size">Of the screen, in units of the canvas. Places count from its middle.</param>
/// <param name="covers">What lies over the table.</param>
internal readonly struct JigsawTable(Vector2 size, List<UIRect> covers)
{
    /// <summary>Of a board, beside its cover: enough for a finger.</summary>
    private const float LeastSeen = 100;

    /// <summary>The nearest place where a rectangle is on the screen as a whole.</summary>
    public Vector2 Inside(Vector2 middle, Vector2 rectangle)
    {
        // What is larger than the screen has no room to move.
        Vector2 room = Vector2.Max((size - rectangle) / 2, Vector2.Zero);
        return Vector2.Clamp(middle, -room, room);
    }

    /// <summary>The same, or below what would hide it whole.</summary>
    public Vector2 Uncovered(Vector2 middle, Vector2 rectangle)
    {
        Vector2 place = Inside(middle, rectangle);
        foreach (UIRect cover in covers)
        {
            Vector2 over = cover.Transform.LocalPosition.XY() + cover.LocalRect.Center;
            Vector2 seen = Vector2.Abs(place - over) + (rectangle - cover.Size) / 2;
            if (MathF.Max(seen.X, seen.Y) < LeastSeen)
            {
                place.Y = over.Y - (cover.Size.Y + rectangle.Y) / 2;
            }
        }

        return Inside(place, rectangle);
    }
}

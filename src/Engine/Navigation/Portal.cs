using System.Numerics;

namespace Engine;

/// <summary>The opening through which a way leads from one patch of ground into the next.</summary>
internal readonly record struct Portal(Vector2 Left, Vector2 Right)
{
    /// <summary>Where a straight way from one point to another goes through, or as near to it as the opening lets.</summary>
    public Vector2 Crossing(Vector2 from, Vector2 to)
    {
        Vector2 side = Left - Right;
        float width = side.Length();
        if (width < 1e-6f)
        {
            return Left;
        }

        side /= width;
        var across = new Vector2(-side.Y, side.X);
        float before = MathF.Abs(Vector2.Dot(from - Right, across));
        float after = MathF.Abs(Vector2.Dot(to - Right, across));
        float share = before + after < 1e-6f ? 0.5f : before / (before + after);
        float at = Vector2.Dot(Vector2.Lerp(from, to, share) - Right, side);
        return Right + side * Math.Clamp(at, 0, width);
    }
}

using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.InView;

/// <summary>What somebody or something covers on the screen.</summary>
internal static class Outlines
{
    /// <param name="place">Where he would stand.</param>
    public static Rect Outline(this Camera camera, IActor actor, Vector3 place) =>
        ((Component)actor).Get<Collider>() is { } body ? camera.Outline(body, place - actor.Place()) : default;

    public static Rect Outline(this Camera camera, Collider part, Vector3 shift = default)
    {
        Bounds bounds = part.Bounds;
        (Vector2 min, Vector2 max) = (new(float.PositiveInfinity), new(float.NegativeInfinity));
        for (int i = 0; i < 8; i++)
        {
            Vector2 corner = camera.WorldToScreen(bounds.Corner(i) + shift).XY();
            (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        }

        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    /// <summary>How far a place is before the camera, whatever is beside it.</summary>
    public static float DepthOf(this Camera camera, Vector3 place) => Vector3.Dot(place - camera.Transform.Position, camera.Transform.Forward);

    /// <summary>How much of this lies within the other, from 0 to 1.</summary>
    public static float ShareWithin(this Rect area, Rect other)
    {
        Vector2 common = Vector2.Max(Vector2.Zero, Vector2.Min(area.Max, other.Max) - Vector2.Max(area.Min, other.Min));
        return common.X * common.Y / MathF.Max(1, area.Width * area.Height);
    }
}

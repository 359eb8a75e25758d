using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.InView;

/// <summary>What somebody covers on the screen.</summary>
internal static class Outlines
{
    /// <param name="place">Where he would stand.</param>
    public static Rect Outline(this Camera camera, IActor actor, Vector3 place)
    {
        if (((Component)actor).Get<Collider>() is not { Bounds: var body })
        {
            return default;
        }

        Vector3 way = place - actor.Place();
        return ScreenPlaces.Of(new Bounds(body.Min + way, body.Max + way), camera);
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

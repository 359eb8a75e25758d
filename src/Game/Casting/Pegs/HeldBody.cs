using System.Numerics;

namespace Bravonauts.Casting;

/// <summary>
/// Where the picture shows somebody whom a finger holds, from the neck down. A child aims with the body: what any part of it covers
/// when the finger lets go is meant. Only who stands is where his feet are.
/// </summary>
public readonly record struct HeldBody(Vector2 Neck, Vector2 Feet)
{
    private const int Parts = 6;

    /// <summary>Units from a seat to the middle of who sits there.</summary>
    private const float HalfASitter = 0.8f;

    /// <summary>As a share of the picture's height: small fingers let go so far beside what they mean.</summary>
    public const float Beside = 0.037f;

    /// <summary>Of a toy figure, from above.</summary>
    private const float ShareOfHead = 0.4f;

    public static HeldBody Of(IAnchoringComponent body, Camera camera, PointerData finger, IDragZPlaneProvider zPlane)
    {
        (Vector2 head, Vector2 feet) = HangsFrom(finger, body, camera, zPlane);
        return Vector2.Distance(finger.Position, feet) < Vector2.Distance(finger.Position, head)
            ? new HeldBody(finger.Position, finger.Position)
            : Below(head, feet) with { Top = finger.Position };
    }

    /// <summary>Where the finger holds it.</summary>
    private Vector2 Top { get; init; } = Neck;

    private bool IsThing { get; init; }

    /// <summary>For things, which have no head.</summary>
    public static HeldBody OfThing(IAnchoringComponent thing, Camera camera, PointerData finger, IDragZPlaneProvider zPlane)
    {
        (Vector2 top, Vector2 foot) = HangsFrom(finger, thing, camera, zPlane);
        return new HeldBody(top, foot) { IsThing = true };
    }

    /// <summary>From the finger down, for what has no head.</summary>
    public static HeldBody Under(IAnchoringComponent thing, Camera camera, PointerData finger, IDragZPlaneProvider zPlane, string anchor)
    {
        Vector2 foot = camera.WorldToScreen(camera.DraggedAnchor(finger, zPlane, thing, anchor)).XY();
        return new HeldBody(finger.Position, foot) { IsThing = true };
    }

    /// <summary>Where it is at the moment.</summary>
    public static HeldBody Of(IAnchoringComponent body, Camera camera) =>
        Below(camera.WorldToScreen(body.GetPosition("drag")).XY(), camera.WorldToScreen(body.GetPosition("base")).XY());

    public bool Covers(Collider thing, Camera camera) => Covers(thing, camera, out _);

    /// <param name="hit">Of all that is covered, what is nearest to the neck.</param>
    public bool Covers(Collider thing, Camera camera, out Hit hit)
    {
        for (int i = 0; i <= Parts; i++)
        {
            if (thing.Raycast(camera.ScreenRay(Vector2.Lerp(Neck, Feet, (float)i / Parts)), out hit))
            {
                return true;
            }
        }

        hit = default;
        return false;
    }

    /// <summary>Whether it hangs before any part of the thing in the picture, or right beside.</summary>
    public bool IsOver(in Bounds thing, Camera camera) => DistanceTo(ScreenPlaces.Of(thing, camera)) < Beside * Screen.Height;

    /// <summary>In pixels. Where the finger itself is over something large, that is meant.</summary>
    public float DistanceTo(Rect seen) => MathF.Min(DistanceFromFinger(seen),
        DistanceTo(Vector2.Clamp((Neck + Feet) / 2, seen.Min, seen.Max)));

    /// <summary>In pixels.</summary>
    public float DistanceTo(Vector2 point)
    {
        Vector2 way = Feet - Neck;
        float share = way == default ? 0 : Math.Clamp(Vector2.Dot(point - Neck, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(point, Neck + way * share);
    }

    /// <summary>In pixels.</summary>
    public float DistanceFromFinger(Vector2 point) => Vector2.Distance(Top, point);

    /// <summary>In pixels.</summary>
    public float DistanceFromFinger(Rect seen) => Vector2.Distance(Top, Vector2.Clamp(Top, seen.Min, seen.Max));

    /// <summary>
    /// In pixels. Of several places that it covers, such as one behind or above the other, the one is meant at which the finger would touch
    /// the middle of who sits there. What hangs from the finger is nearer to the child, and so looks larger than it would there.
    /// </summary>
    public float Misses(Vector3 place, Camera camera) =>
        Vector2.Distance(Top, camera.WorldToScreen(IsThing ? place : place + new Vector3(0, HalfASitter, 0)).XY());

    /// <summary>A quick finger is ahead of what it holds, so the finger counts. Before a low one everything stands on the ground.</summary>
    private static (Vector2 Top, Vector2 Foot) HangsFrom(PointerData finger, IAnchoringComponent held, Camera camera, IDragZPlaneProvider zPlane)
    {
        Vector3 foot = camera.DraggedAnchor(finger, zPlane, held, "base");
        foot.Y = MathF.Max(0, foot.Y);
        Vector3 top = foot + held.GetPosition("drag") - held.GetPosition("base");
        return (camera.WorldToScreen(top).XY(), camera.WorldToScreen(foot).XY());
    }

    private static HeldBody Below(Vector2 head, Vector2 feet) => new(Vector2.Lerp(head, feet, ShareOfHead), feet) { Top = head };
}

using System.Numerics;

namespace Bravonauts.Navigation;

/// <summary>
/// Where in the scene the child has touched something. A touch that meets nothing counts as one at the world's origin,
/// so let the colliders cover everything that can be touched.
/// </summary>
internal static class TouchedPlace
{
    private const float FarthestCollider = 300;
    private const float FarthestThing = 1000;

    /// <summary>The place on the first of these colliders that lies under the finger, whatever is before it.</summary>
    public static Vector3 PlaceOn(this PointerData pointer, IEnumerable<Collider> colliders) =>
        pointer.TryFindPlaceOn(colliders, out Vector3 place) ? place : Vector3.Zero;

    /// <inheritdoc cref="PlaceOn"/>
    public static bool TryFindPlaceOn(this PointerData pointer, IEnumerable<Collider> colliders, out Vector3 place)
    {
        place = default;
        if (pointer.PressCamera is not { } camera)
        {
            return false;
        }

        Ray ray = camera.ScreenRay(pointer.Position);
        foreach (Collider collider in colliders)
        {
            if (collider.Exists() && collider.Raycast(ray, out Hit hit, FarthestCollider))
            {
                place = hit.Point;
                return true;
            }
        }

        return false;
    }

    public static Vector3 PlaceInScene(this PointerData pointer, int layerMask)
    {
        Hit hit = default;
        if (pointer.PressCamera is { } camera)
        {
            camera.Stage.Get<PhysicsWorld>().Raycast(camera.ScreenRay(pointer.Position), out hit, FarthestThing, layerMask);
        }

        return hit.Point;
    }

    /// <summary>So far before the touched thing, toward the child. None if the finger points at nothing.</summary>
    public static Vector3? PlaceInFrontOf(this PointerData pointer, int layerMask, float distance)
    {
        if (pointer.PressCamera is not { } camera)
        {
            return null;
        }

        Ray ray = camera.ScreenRay(pointer.Position);
        return camera.Stage.Get<PhysicsWorld>().Raycast(ray, out Hit hit, FarthestThing, layerMask)
            ? hit.Point - ray.Direction.Normalized() * distance : null;
    }

    /// <summary>The nearest point of any of these areas.</summary>
    public static Vector3 NearestIn(this Vector3 place, IEnumerable<Collider> areas) =>
        areas.Select(area => area.ClosestPoint(place)).OrderBy(point => Vector3.DistanceSquared(point, place)).FirstOrDefault();
}

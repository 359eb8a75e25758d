using System.Collections;

namespace Bravonauts.Places.Street;

/// <summary>How the corner's vehicles get along their ways, forwards or backing.</summary>
internal static class DrivesAlongWay
{
    public static void PlaceOn(this Transform vehicle, BezierSpline way, float distance, bool backs)
    {
        Ray ray = way.GetRay(distance);
        vehicle.SetPositionAndRotation(ray.Origin, Rotations.Look(backs ? -ray.Direction : ray.Direction));
        GarbageSortingActivityController.Instance?.ClearWay(vehicle.SceneObject.Get<NavObstacle>()!);
    }

    /// <summary>Gets faster and faster, and goes on until nobody sees it any more.</summary>
    /// <param name="leastDistance">So far it goes in any case.</param>
    public static IEnumerator DriveOff(this Transform vehicle, BezierSpline way, float topSpeed, float leastDistance,
        bool backs, Func<bool> isVisible)
    {
        float speed = 0;
        for (float distance = 0; isVisible() || distance < leastDistance; speed = MathF.Min(speed + topSpeed * Time.Delta, topSpeed))
        {
            vehicle.PlaceOn(way, distance, backs);
            distance += speed * Time.Delta;
            yield return null;
        }
    }
}

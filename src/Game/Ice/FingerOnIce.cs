using System.Numerics;

namespace quillory.bulkavalorix.hockey;

/// <summary>Where on the ice a finger points, also when something else lies below it, or nothing.</summary>
public static class FingerOnIce
{
    public static Vector3 PointOnIce(this Camera camera, Vector2 finger, float height)
    {
        Ray ray = camera.ScreenRay(finger);

        // Above the horizon it points far away.
        return ray.Origin + ray.Direction * ((height - ray.Origin.Y) / MathF.Min(ray.Direction.Y, -0.01f));
    }
}

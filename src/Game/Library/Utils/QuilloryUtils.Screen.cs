using System.Numerics;

namespace quillory;

public static partial class Utils
{
    /// <summary>Whether the camera's picture holds the point. Depth does not count: a point behind the camera can pass.</summary>
    public static bool CheckInsideScreen(Camera camera, Vector3 worldPoint) => camera.Sees(worldPoint);

    public static bool CheckViewportPointInsideScreen(Camera camera, Vector3 viewportPoint) =>
        viewportPoint is { X: > 0 and <= 1, Y: > 0 and <= 1 };

    /// <summary>Whether a point lies in a part of the screen around its middle; (1, 1) is the whole screen. Depth does not count.</summary>
    public static bool IsPosVisible(Vector3 worldPos, Vector2 normalizedScreenArea, Camera cam)
    {
        Vector2 fromMiddle = Vector2.Abs(cam.WorldToViewport(worldPos).XY() - new Vector2(0.5f));
        return fromMiddle.X < normalizedScreenArea.X / 2 && fromMiddle.Y < normalizedScreenArea.Y / 2;
    }

    /// <summary>Whether the point lies in what the camera sees, near and far included.</summary>
    public static bool IsVisibleByCamera(Vector3 point, Camera camera) =>
        camera.WorldToViewport(point) is { X: >= 0 and <= 1, Y: >= 0 and <= 1 } seen && seen.Z >= camera.near && seen.Z <= camera.far;

    /// <summary>The position moved up to the screen's upper edge.</summary>
    public static Vector3 ScreenTopPosition(Camera camera, Vector3 position) =>
        position with { Y = AtDepthOf(camera, position, Vector2.UnitY).Y };

    public static Vector3 ScreenTopPosition(Camera camera, Transform transform) => ScreenTopPosition(camera, transform.Position);

    public static Vector3 ScreenBottomPosition(Camera camera, Vector3 position) =>
        position with { Y = AtDepthOf(camera, position, Vector2.Zero).Y };

    public static Vector3 ScreenBottomPosition(Camera camera, Transform transform) => ScreenBottomPosition(camera, transform.Position);

    /// <summary>The position moved along the camera's right axis to the screen's left edge, also for a camera that looks askew.</summary>
    public static Vector3 ScreenLeftPosition(Camera camera, Vector3 position)
    {
        var edge = Plane.CreateFromVertices(
            camera.Transform.Position, camera.ViewportToWorld(new Vector3(0, 1, 1)), camera.ViewportToWorld(new Vector3(0, 0, 1)));
        return GetPlaneAndRayIntersectionPoint(edge, new Ray(position, -camera.Transform.Right), includeReversedRayDirection: true);
    }

    public static Vector3 ScreenLeftPosition(Camera camera, Transform transform) => ScreenLeftPosition(camera, transform.Position);

    public static Vector3 ScreenRightPosition(Camera camera, Vector3 position)
    {
        var edge = Plane.CreateFromVertices(
            camera.Transform.Position, camera.ViewportToWorld(new Vector3(1, 0, 1)), camera.ViewportToWorld(new Vector3(1, 1, 1)));
        return GetPlaneAndRayIntersectionPoint(edge, new Ray(position, camera.Transform.Right), includeReversedRayDirection: true);
    }

    public static Vector3 ScreenRightPosition(Camera camera, Transform transform) => ScreenRightPosition(camera, transform.Position);

    /// <summary>The rectangle on the screen that holds the whole box. Its y counts from the top, as for drawing over the picture.</summary>
    public static Rect GetScreenRect(Bounds bounds, Camera camera)
    {
        Rect seen = ScreenPlaces.Of(bounds, camera);
        return seen with { Y = Screen.Height - seen.Max.Y };
    }

    private static Vector3 AtDepthOf(Camera camera, Vector3 position, Vector2 viewport) =>
        camera.ViewportToWorld(new Vector3(viewport, position.Z - camera.Transform.Position.Z));
}

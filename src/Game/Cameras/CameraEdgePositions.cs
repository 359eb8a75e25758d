/*
 * Converts shares of the picture, where 0 is left or bottom and 1 is right or top, into world
 * places at a given depth. The other methods all build on RelativePosition, and the random ones
 * push the result outward along a world axis.
 */
using System.Numerics;

namespace Bravonauts.Cameras;

public enum CameraEdge
{
    Top,
    Bottom,
    Left,
    Right,
}

/// <summary>Places at the edge of the picture, for a camera that looks straight ahead. A depth is a z in the world.</summary>
public static class CameraEdgePositions
{
    /// <summary>
    /// The conversion wants a distance from the camera, not a world z: a camera at -10 and a depth
    /// of 2 give 12.
    /// </summary>
    public static Vector3 RelativePosition(Camera camera, float xViewport, float yViewport, float z) =>
        camera.ViewportToWorld(new Vector3(xViewport, yViewport, z - camera.Transform.Position.Z)) with { Z = z };

    public static Vector3 RelativePositionWithFixedY(Camera camera, float xViewport, float z, float y) =>
        RelativePosition(camera, xViewport, 0.5f, z) with { Y = y };

    public static Vector3 GetLeftmostScreenPosition(Camera camera, float z) => RelativePosition(camera, 0, 0.5f, z);

    public static Vector3 GetRightmostScreenPosition(Camera camera, float z) => RelativePosition(camera, 1, 0.5f, z);

    /// <summary>Anywhere along an edge, and this far outside the picture.</summary>
    public static Vector3 GetRandomPointOnEdge(Camera camera, float z, CameraEdge edge, float distance)
    {
        float t = Rng.Value;
        return edge switch
        {
            CameraEdge.Top => RelativePosition(camera, t, 1, z) + Vector3.UnitY * distance,
            CameraEdge.Bottom => RelativePosition(camera, t, 0, z) - Vector3.UnitY * distance,
            CameraEdge.Left => RelativePosition(camera, 0, t, z) - Vector3.UnitX * distance,
            CameraEdge.Right => RelativePosition(camera, 1, t, z) + Vector3.UnitX * distance,
            _ => Vector3.Zero,
        };
    }

    /// <summary>
    /// The cast relies on the edges being numbered 0 to 3; a new edge needs a greater bound here.
    /// </summary>
    public static Vector3 GetRandomRelativePosition(Camera camera, float z, float distance) =>
        GetRandomPointOnEdge(camera, z, (CameraEdge)Rng.Range(0, 4), distance);
}

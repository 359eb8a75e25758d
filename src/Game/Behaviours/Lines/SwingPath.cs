using System.Numerics;

namespace Bravonauts.Behaviours;

/// <summary>The way of a swing: a line that bulges toward the child.</summary>
internal static class SwingPath
{
    private const float Room = 1.2f;
    private const float Height = 1.8f;

    public static Vector3[] Waypoints(Vector3 start, Vector3 end, int count = 16, float bulge = 7)
    {
        var points = new Vector3[count];
        for (int i = 0; i < count - 1; i++)
        {
            float nearness = 1 - MathF.Abs(i * 2f / count - 1);
            points[i] = Vector3.Lerp(start, end, (float)i / count) - new Vector3(0, 0, bulge * nearness);
        }

        points[^1] = end;
        return points;
    }

    /// <summary>Moves an end away from a ceiling close above it, or else from a floor close below.</summary>
    public static Vector3 WithRoom(PhysicsWorld physics, int layers, Vector3 end)
    {
        if (physics.Raycast(new Ray(end, Vector3.UnitY), out _, Room, layers))
        {
            return end - new Vector3(0, 0.25f, 0);
        }

        return physics.Raycast(new Ray(end, -Vector3.UnitY), out _, Height, layers) ? end + new Vector3(0, Height, 0) : end;
    }
}

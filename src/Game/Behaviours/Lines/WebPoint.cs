using System.Numerics;

namespace Bravonauts.Behaviours;

/// <summary>Finds something over the hero's head to which a line can stick.</summary>
internal static class WebPoint
{
    private const float SteepEnough = 10;
    private const float Raise = 3;
    private const float IdealShare = 0.6f;
    private const int Candidates = 10;
    private const float Deepest = 100;
    private const float InFrontOfWall = 0.1f;

    /// <summary>A line that goes nearly straight up sticks where the child wants it. Others look for scenery along the way there.</summary>
    public static bool IsFine(Vector3 from, Vector3 wanted) => Vectors.Angle((wanted - from) with { Z = 0 }, Vector3.UnitY) <= SteepEnough;

    public static Vector3 Find(PhysicsWorld physics, Camera camera, int layers, Vector3 from, Vector3 wanted)
    {
        Vector3 start = from + new Vector3(0, Raise, 0);
        Vector3 way = wanted - from;
        Vector3 ideal = start + way * IdealShare;
        Vector3? nearest = null;
        for (int i = 0; i < Candidates; i++)
        {
            var ray = new Ray(start + way * i / Candidates - Vector3.UnitZ, Vector3.UnitZ);
            if (!physics.Raycast(ray, out Hit hit, Deepest, layers))
            {
                continue;
            }

            Vector3 place = hit.Point - new Vector3(0, 0, InFrontOfWall);
            if (nearest is not { } best || Vector3.DistanceSquared(place, ideal) < Vector3.DistanceSquared(best, ideal))
            {
                nearest = place;
            }
        }

        return nearest ?? AbovePicture(camera, ideal);
    }

    /// <summary>Over a point, where nobody sees that there is nothing to hold on to.</summary>
    public static Vector3 AbovePicture(Camera camera, Vector3 point) => camera.ViewportToWorld(camera.WorldToViewport(point) with { Y = 1.5f });
}

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Finds ground for a cat that jumps down by itself: beside whoever set it down, and where the child sees it.</summary>
internal static class CatLandings
{
    private const int Probes = 12;
    private const float FirstProbe = -2.5f;
    private const float Step = 0.5f;
    private const float Radius = 0.5f;
    private const float DeepestJump = 1000;
    private const float NearInHeight = 2;

    /// <summary>What is so far in front of a place may hide it.</summary>
    private const float BeforePlace = 3;

    /// <summary>A hair thinner than the way is wide, so that it doesn't graze the ground itself.</summary>
    private const float Feeler = Radius - 0.02f;

    public static Vector3? GetRescuableJumpToTarget(Vector3 cat, Camera camera, int groundLayers, int obstacleLayers)
    {
        PhysicsWorld physics = camera.Stage.Get<PhysicsWorld>();
        float highestOnScreen = camera.WorldToScreen(cat).Y;
        List<Vector3> places = [];
        for (int i = 0; i < Probes; i++)
        {
            Vector3 above = cat + new Vector3(FirstProbe + Step * i, 0, 0);

            // What the ball touches at its start doesn't count, so it begins above the ground on which the cat may stand.
            if (physics.Cast(Solid.Sphere(above + new Vector3(0, Radius + 0.02f, 0), Radius), -Vector3.UnitY,
                out Hit ground, DeepestJump, groundLayers)
                && !IsHidden(physics, ground.Point, obstacleLayers)
                && camera.WorldToScreen(ground.Point).Y <= highestOnScreen + 1)
            {
                places.Add(ground.Point);
            }
        }

        return places
            .OrderBy(place => MathF.Abs(cat.Y - place.Y) >= NearInHeight)
            .ThenBy(place => !camera.Sees(place))
            .ThenByDescending(static place => MathF.Round(place.Y, 3))
            .ThenByDescending(place => MathF.Abs(place.X - cat.X))
            .Select(static place => (Vector3?)place)
            .FirstOrDefault();
    }

    private static bool IsHidden(PhysicsWorld physics, Vector3 place, int obstacleLayers) =>
        physics.Cast(Solid.Sphere(place + new Vector3(0, Radius, -BeforePlace), Feeler), Vector3.UnitZ, out _, BeforePlace, obstacleLayers);
}

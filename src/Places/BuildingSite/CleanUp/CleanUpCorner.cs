namespace Bravonauts.Places.BuildingSite;

/// <summary>Somebody has to tidy up before the next house can stand there.</summary>
internal static class CleanUpCorner
{
    private static readonly Vector3 Home = SitePlaces.Building + new Vector3(-5.2f, 0, 1.6f);

    public static void AddTo(Scene scene)
    {
        MonoActor worker = scene.AddFigure(Workers.Juna, Home.X, Home.Z);
        scene.Create("Clean-up").Add<DemolitionCleanupActivity>(it =>
        {
            (it.workerActor, it.homeLocation) = (worker, scene.Point(Home));
            it.cleanupCenter = scene.Point(SitePlaces.Building + new Vector3(0, 8, 1.5f));
            it.boxCastHalfExtants = new Vector3(7, 0.5f, 4.5f);
        });
    }
}

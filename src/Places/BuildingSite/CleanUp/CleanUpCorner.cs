/*
 * Sets up the clean-up of the building site: creates the worker at her home beside the building
 * and gives her, that home and the area to sweep to a DemolitionCleanupActivity.
 */
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Somebody has to tidy up before the next house can stand there.</summary>
internal static class CleanUpCorner
{
    private static readonly Figure Worker =
        Workers.Worker("Wanda", Bright.Cherry, Bright.Sun, Bright.Ink,
            Extras.Stripe(Bright.White)) with
        { Face = FaceStyle.Lady, Skin = Skins.Honey, Voice = Voices.Woman, Size = 0.96f };
    private static readonly Vector3 Home = SitePlaces.Building + new Vector3(-3.3f, 0, 0.1f);

    public static void AddTo(Scene scene)
    {
        MonoActor worker = scene.AddFigure(Worker, Home.X, Home.Z);
        scene.Create("Clean-up").Add<DemolitionCleanupActivity>(it =>
        {
            (it.workerActor, it.homeLocation) = (worker, scene.Point(Home));
            (it.maxJumpToDistance, it.timeLimit) = (2.6f, 11);
            // The sweep goes straight down from here, 8 above the building, and covers a strip 14
            // wide and 9 deep.
            it.cleanupCenter = scene.Point(SitePlaces.Building + new Vector3(0, 8, 1.5f));
            it.boxCastHalfExtants = new Vector3(7, 0.5f, 4.5f);
        });
    }
}

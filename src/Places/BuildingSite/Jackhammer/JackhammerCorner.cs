/*
 * Sets up the drilling corner in the scene: the road, the hammer in its hole, two barriers, the
 * worker and two onlookers, plus the components that drill and that throw at the house. Places are
 * offsets from road or hole, but for the Z of the two onlookers. The scene must already hold
 * exactly one Boulders and one BuildingDestructionController when AddTo runs, because Single
 * throws otherwise.
 */
using Bravonauts.Content.Figures.Parts;

namespace Bravonauts.Places.BuildingSite;

/// <summary>A piece of road, somebody who drills it open, and some who wait until they can walk on.</summary>
internal static class JackhammerCorner
{
    private static readonly Figure Driller =
        Workers.Worker("Rumpel", SiteLook.Yellow, Bright.Cherry, Bright.Ink,
            Extras.Moustache(Bright.Tangerine)) with
        { Skin = Skins.Caramel, Size = 1.05f };

    /// <summary>From the hammer to the feet of whoever holds it.</summary>
    private const float ArmsLength = 0.46f;

    public static void AddTo(Scene scene)
    {
        Vector3 road = SitePlaces.Jackhammer - new Vector3(1.4f, 0, 0);
        JackhammerLooks.Road.AddTo(scene, road);
        // Matches the spot at Z -0.35 where the road model has its round patch and cracks.
        Vector3 hole = road + new Vector3(0, 0.05f, -0.35f);
        SceneObject hammer = JackhammerLooks.Jackhammer.AddTo(scene, hole);
        hammer.AddTouchBox(new Vector3(0, 0.45f, 0), new Vector3(0.8f, 1, 0.6f));
        hammer.AnswerTouch("sfx_knock");
        foreach ((float x, float turn) in (ReadOnlySpan<(float, float)>)[(-2.4f, 8), (2.4f, -8)])
        {
            JackhammerLooks.Barrier.AddTo(scene, road + new Vector3(x, 0, 2), turn).AnswerTouch("sfx_creak", swing: 4);
        }

        // Starts at the same X and Z as workerPosition, so he needn't walk before his first
        // drilling.
        MonoActor worker = scene.AddFigure(Driller, hole.X, hole.Z + ArmsLength);
        scene.Create("Drilling", hole).Add<JackhammerActivity>(it =>
        {
            (it.workerActor, it.jackhammer, it.workerPosition) =
                (worker, hammer.Transform, scene.Point(hole with { Y = 0 } + new Vector3(0, 0, ArmsLength)));
            // Three to each side of the hole and 2.5 before and behind it.
            it.jackhammerArea = new Bounds(hole + new Vector3(-3, -1, -2.5f), hole + new Vector3(3, 1, 2.5f));
            it.boulders = scene.FindAll<Boulders>(includeInactive: true).Single();
            it.boulderSpawnPoints = [Place(-2.1f, -1.5f), Place(1.9f, -1.7f), Place(-0.9f, -2.6f)];
        });
        scene.Create("Throws at the house").Add<ThrowsAtHouse>(it =>
            (it.house, it.boulders) =
                (scene.FindAll<BuildingDestructionController>(includeInactive: true).Single(),
                    scene.FindAll<Boulders>(includeInactive: true).Single()));
        scene.AddFigure(People.Momo, road.X - 3.6f, 1);
        scene.AddFigure(People.Pip, road.X + 3.2f, 0.4f);

        // Offsets are from the middle of the road, not from the hole.
        SpawnPoint Place(float x, float z) => new() { spawnPosition = scene.Point(road + new Vector3(x, 0, z)) };
    }
}

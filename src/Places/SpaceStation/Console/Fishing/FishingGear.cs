/*
 * Builds the fishing side of the console and wires its parts together. AddTo sets up the dish,
 * then an arrivals object whose handler receives the catch, and then gives the game object a
 * spawner for prizes and the activity that works the beam. The activity gets the arrivals object
 * and the scene event, so the arrivals have to exist before it. Spots and Beam make the landing
 * places and the template of the beam.
 */
using Bravonauts.Sounds;

namespace Bravonauts.Places.SpaceStation;

/// <summary>The dish with its tractor beam, and the spots on which its catch arrives.</summary>
internal static class FishingGear
{
    /// <summary>So many of them have room in the station.</summary>
    private const int MostThings = 6;
    private const int MostAliens = 3;

    /// <summary>Seen from the game, too.</summary>
    private static readonly Vector3[] NearConsole = [new(7.9f, 0, 5.4f), new(-2.8f, 0, 5.2f), new(7, 0, 4.4f), new(-2.9f, 0, 3), new(6.6f, 0, 3.2f)];

    public static void AddTo(Scene scene, SceneObject game, Vector3 place, SceneEvent caught)
    {
        SceneObject dish = ConsoleLook.Dish.AddTo(scene, place, scale: 1.5f);
        dish.AnswerTouch("sfx_babs_beam_end", swing: 10);
        SceneObject arrivals = scene.Create("Arrivals");
        arrivals.Add<AsteroidActivityCollectableHandler>(it =>
        {
            // Aliens pass this filter, so they land near the console however many have come
            // before.
            it.actorFilterObj = scene.FilterFor(StationTraits.Alien);
            (it.dirtyObjTrait, it.teleporterParticles) = (StationTraits.FromSpace, SpaceEffects.Sparkles);
            // The order counts: the handler uses the first entry for early arrivals and for
            // aliens, and draws from all three for the rest.
            it.spawnPointAreaMappings =
            [
                new() { spawnPoints = [.. NearConsole.Select(spot => scene.Point(spot))] },
                Spots(scene, StationPlan.Airlock.Left + 1, StationPlan.Airlock.Right - 2),
                Spots(scene, StationPlan.Bunk.Left, StationPlan.Bunk.Right),
            ];
            // The alien limit stands first because the first fitting trait decides. Things already
            // carry FromSpace when they are offered, so with six of them in the station a seventh
            // is destroyed.
            it.traitLimitMappings = [new() { trait = StationTraits.Alien, limit = MostAliens },
                new() { trait = StationTraits.FromSpace, limit = MostThings }];
        });
        // One template is built here for each kind of thing, and the spawner copies it. None sets
        // a limit, so they all stay in the draw.
        game.Add<GoldenAsteroidCollectableSpawner>(it => it.weightedCollectables =
        [
            .. Prizes.Things.Select(static thing => new SerializedWeightedItem<Collectable>
            {
                item = new Collectable { item = Prizes.Adrift(thing.Look, thing.Traits) },
                weight = thing.Weight,
            }),
        ]);
        // The placement point lies 40 units below the floor on which the spawn points are. From
        // the arrivals object the handler later moves the actor to its real spot.
        game.Add<AsteroidActivityCollectable>(it =>
        {
            (it.collectionLocation, it.actorPlacementLocation) = (scene.Point(place + new Vector3(0, 1.4f, 0)), scene.Point(new Vector3(0, -40, 0)));
            (it.tractorBeamPrefab, it.destroyDirtySpaceObj, it.itemCollectedSceneEvent) = (Beam(), arrivals, caught);
            (it.onTractorBeamStartSoundData, it.onTractorBeamEndSoundData) =
                (new SoundData("sfx_babs_beam_start"), new SoundData("sfx_babs_beam_end"));
            it.tractorBeamLoopSoundData = new SoundData("sfx_babs_beam_loop");
        });
    }

    /// <summary>
    /// Five spots in a zigzag, evenly spread from left to right: for 0 and 8 they are at 0, 2, 4, 6
    /// and 8, with depths switching between -1.6 and -0.4. Dividing by 4f keeps the fractions;
    /// whole numbers would put the first four on the left edge.
    /// </summary>
    private static SpawnPointAreaMapping Spots(Scene scene, float left, float right) => new()
    {
        spawnPoints = [.. Enumerable.Range(0, 5)
            .Select(i => scene.Point(new Vector3(float.Lerp(left, right, i / 4f), 0, i % 2 == 0 ? -1.6f : -0.4f)))],
    };

    /// <summary>One unit long: it is stretched to whatever it holds.</summary>
    private static ParticleSystem Beam()
    {
        var beam = new SceneObject("Tractor beam");
        beam.Add<LineRenderer>(light =>
        {
            (light.SharedMaterial, light.useWorldSpace, light.addsLight) = (EffectPictures.Beam, false, true);
            (light.startWidth, light.endWidth) = (0.35f, 2.4f);
            (light.startColor, light.endColor) = (Color.FromHex("9CF0E0"), Color.FromHex("9CF0E0").WithAlpha(0.35f));
            // Measured in the object's own space, so scaling the object along z stretches the
            // beam. It starts narrow at the origin and widens to 2.4 at the far end.
            light.SetPoints([default, Vector3.UnitZ]);
        });
        return beam.Add<ParticleSystem>(sparks =>
        {
            (sparks.SharedMaterial, sparks.loops, sparks.ratePerSecond) = (EffectPictures.Twinkle, true, 14);
            sparks.spread = (0, 180);
            sparks.speed = (0.4f, 1.6f);
            sparks.lifetime = (0.3f, 0.6f);
            sparks.size = (0.2f, 0.4f);
            sparks.startColors = new Gradient(Color.White, Color.FromHex("9CF0E0"));
        });
    }
}

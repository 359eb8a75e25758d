/*
 * Builds the villain of sand and the fight with him for the places where he can rise, and returns
 * the controller of that fight. Each place brings its own glide targets, stands, exits and spawn
 * point, and these go into common lists that do not say which place an entry belongs to. AddTo
 * makes the villain before the fight, which takes his actor and his boulder, and adds the entrance
 * and fight activities before the controller, which fetches them from the same object.
 */
using Bravonauts.Hands;
using Bravonauts.Older;
using quillory;

namespace Bravonauts.Places.BuildingSite;

/// <summary>The villain of sand and the fight with him, as one corner of a place.</summary>
public static class SandVillain
{
    public const float SecondsOfQuake = 2.6f;

    /// <summary>An anchor: where he is to be hit.</summary>
    internal const string Middle = "sandVortex";

    /// <summary>Over the heroes' heads.</summary>
    private const float LowestFlight = 1.5f;

    /// <summary>Below the ground, where nobody looks.</summary>
    private static readonly Vector3 Away = new(0, -30, 0);

    /// <summary>Where he glides, from where he rises. They lie behind the heroes, who throw from the front.</summary>
    private static readonly Vector2[] Glides = [new(-2.2f, 0.6f), new(-1, 1.6f), new(0, 0), new(1.1f, 1.4f), new(2.2f, 0.5f)];

    /// <summary>Where heroes stand, on both sides of him, so that one sees their faces.</summary>
    private static readonly Vector3[] Stands = [new(-3.5f, 0, -3.2f), new(3.5f, 0, -3.2f), new(-2.4f, 0, -4.4f), new(2.4f, 0, -4.4f)];

    /// <param name="hero">Whom he throws at.</param>
    /// <param name="blockPlaced">What brings him, if it happens often enough.</param>
    /// <param name="places">Where he can rise: with some free ground around.</param>
    public static DunegritFightController AddTo(Scene scene, MonoActor hero, SceneEvent blockPlaced, params ReadOnlySpan<Vector3> places)
    {
        OlderAbilities.AddTo(scene);
        AddTargets(scene);
        Boulders boulders = scene.Create("Boulders").Add<Boulders>();
        KeepForHeroes(scene);
        DunegritActivity villain = AddVillain(scene, hero, places);
        SceneObject fight = scene.Create("Sand fight");
        // Gathered before the lambda below, because places is a span and a lambda cannot capture
        // one. Two places give eight stands; no places leave the list empty.
        List<Transform> stands = [];
        foreach (Vector3 place in places)
        {
            stands.AddRange(Stands.Select(stand => scene.Point(place + stand)));
        }

        fight.Add<DunegritFightActivity>(it =>
        {
            (it.dunegritActor, it.villain, it.boulders, it.sandBoulder) = (villain.dunegritActor, villain, boulders, villain.sandBoulder);
            it.hitTargets = [villain.sandBoulder!.SceneObject];
            it.stands = stands;
            // Exactly one NewDragActivity has to be in the scene, or Single throws. Of the tap
            // activities there may be none or many.
            it.yieldsTo = [scene.FindAll<NewDragActivity>(includeInactive: true).Single(), .. scene.FindAll<WalkHeroesOnFloortTapActivity>(includeInactive: true)];
        });
        fight.Add<DunegritEntranceActivity>();
        // Filled outside the lambda for the same reason as the stands, in the order in which the
        // places were given.
        List<Transform> spawnPoints = [];
        foreach (Vector3 place in places)
        {
            spawnPoints.Add(scene.Point(place));
        }

        return fight.Add<DunegritFightController>(it =>
        {
            (it.entranceActivity, it.fightActivity, it.dunegritActivity) = (fight.Get<DunegritEntranceActivity>(), fight.Get<DunegritFightActivity>(), villain);
            (it.blockPlacedSceneEvent, it.dunegritSpawnPoints) = (blockPlaced, spawnPoints);
        });
    }

    /// <summary>
    /// The exclamation marks check nothing while it runs: if no PrefabReferences is found, this
    /// throws here, but a missing anchor is handed on as null.
    /// </summary>
    internal static Transform HandOf(IActor villain) => villain.GetActorComponent<PrefabReferences>()!.RightHandAnchor!;

    private static DunegritActivity AddVillain(Scene scene, MonoActor hero, ReadOnlySpan<Vector3> places)
    {
        SceneObject made = CastFigure.Make(Villains.Dunegrit);
        // Body and activity are both given this one object, so they look at the same value. Two
        // separate ones would drift apart.
        IntegerAttribute health = new() { Name = "Dunegrit's health", attributeMaxValue = 5 };
        SceneObject middle = new("Middle", made.Transform, new Vector3(0, 1.25f, 0));
        made.Get<AnchoringComponent>()!.positions[Middle] = new PegProperties { pegTransform = middle.Transform, attachToPegTypes = [] };
        made.Add<SandcastleBody>(body => body.health = health);

        // Fingers are allowed to miss him a little, and what carries him counts, too.
        made.AddTouchBox(new Vector3(0, 0.9f, 0), new Vector3(2.6f, 4.4f, 1));
        made.Add<HeardWhenTouched>();
        scene.Add(made);
        // He waits here until he is brought up, and the activity gets a point at the same spot for
        // when he is defeated.
        made.Transform.Position = Away;

        SceneObject waist = new("Waist", made.Transform, new Vector3(0, 0.5f, 0));
        List<MoveTargetRaycastPointMapping> targets = [];
        List<Transform> exits = [];
        foreach (Vector3 place in places)
        {
            foreach (Vector2 way in Glides)
            {
                // The ray starts straight above the target, at height 8 in the world and not 8
                // above the place. For a place at (10, 0, 5) the first glide gives (7.8, 0, 5.6),
                // measured from (7.8, 8, 5.6).
                Vector3 target = place + new Vector3(way.X, 0, way.Y);
                targets.Add(new() { moveTarget = scene.Point(target), raycastPoint = scene.Point(target with { Y = 8 }) });
            }

            // One exit on each side, 12 away, while the glides reach no farther than 2.2 from the
            // middle.
            exits.AddRange([scene.Point(place + new Vector3(-12, 0, 1)), scene.Point(place + new Vector3(12, 0, 1))]);
        }

        BouldersEffect whirlwind = BoulderVortex.AddTo(scene, waist.Transform, Color.FromHex("F4CD84"), Color.FromHex("C48A45"));
        // The activity lives on its own object and not on the figure, so it does not depend on
        // where the figure is or whether it is shown.
        return scene.Create("Dunegrit").Add<DunegritActivity>(it =>
        {
            (it.dunegritActor, it.body, it.dunegritHealth, it.thuddActor) = (made.Get<MonoActor>(), made.Get<SandcastleBody>(), health, hero);
            (it.bouldersEffect, it.herald, it.sandBoulder) = (whirlwind, FlagInSand.AddTo(scene), SandBoulder.AddTo(scene));
            it.minDunegritHeight = LowestFlight;
            (it.moveTargetMappings, it.exitPoints, it.defeatedTeleportToLocation) = (targets, exits, scene.Point(Away));
        });
    }

    private static void AddTargets(Scene scene)
    {
        // Inactive services count, too, so a scene that has one gets no second.
        if (!scene.FindAll<MonoTargetService>(includeInactive: true).Any())
        {
            scene.Create("Targets").Add<MonoTargetService>();
        }

        scene.Create("Hits on targets").Add<ThrowTargetHitReactionManager>(it => (it.requiredTraits, it.requiredSceneEvent) = ([SandTraits.Boulder], SandEvents.Fight));
    }

    /// <summary>Others would carry the boulders off.</summary>
    private static void KeepForHeroes(Scene scene)
    {
        // This changes what is in the scene at this moment. An offerer or a fetching activity
        // added later is not kept from the boulders.
        foreach (DraggedActorPeggingOfferer offerer in scene.FindAll<DraggedActorPeggingOfferer>(includeInactive: true))
        {
            offerer.holdableActorCannotHaveTraits.Add(SandTraits.Boulder);
        }

        foreach (OnTapPickUpActorActivity fetching in scene.FindAll<OnTapPickUpActorActivity>(includeInactive: true))
        {
            fetching.actorsToPickupSource!.cantHaveTraits.Add(SandTraits.Boulder);
        }

        // Has to come after the first loop, which would otherwise find this offerer as well and
        // forbid it the very trait that it demands.
        scene.Create("Boulders into heroes' hands").Add<DraggedActorPeggingOfferer>(it =>
        {
            (it.anchor, it.snapping) = ("hold", Snapping.WhenMeant);
            (it.holdingActorMustHaveTraits, it.holdableActorMustHaveTraits) = ([Traits.Hero], [SandTraits.Boulder]);
        });
    }
}

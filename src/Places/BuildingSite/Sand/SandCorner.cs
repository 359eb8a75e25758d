/*
 * Builds the fight with the villain of sand into a scene and joins its pieces, keeping no changing
 * state of its own. AddTo first prepares what the scene already has, then makes the Battleground,
 * whose stands, exits, glide targets, boundaries and middle are handed on to the villain, the
 * fight, the camera and the controller. The villain has to be made before the fight, which takes
 * his actor and his boulder. The entrance and fight activities have to be there before the
 * controller, which fetches them from the same object.
 */
using Bravonauts.Cameras;
using Bravonauts.Older;

namespace Bravonauts.Places.BuildingSite;

/// <summary>The villain of sand: he rises out of the ground when enough has been built, and is pelted until he crumbles.</summary>
internal static class SandCorner
{
    /// <summary>
    /// SandEffects.Fountains takes this as its duration: at 38 puffs a second, about 99 rise in 2.6
    /// seconds.
    /// </summary>
    public const float SecondsOfQuake = 2.6f;

    /// <summary>An anchor of the villain: where he is to be hit.</summary>
    public const string Middle = "sandVortex";

    /// <summary>Three heroes throw at each tap.</summary>
    private const int Strength = 9;

    /// <summary>Over the heroes' heads.</summary>
    private const float LowestFlight = 1.5f;

    /// <summary>Below the ground, where nobody looks.</summary>
    private static readonly Vector3 Away = new(0, -30, 0);

    /// <param name="thudd">Who is strong enough to lift boulders out of the ground.</param>
    public static void AddTo(Scene scene, MonoActor thudd)
    {
        OlderAbilities.AddTo(scene);
        AddTargets(scene);
        scene.KeepForHeroes(SandTraits.Boulder);
        // Single throws unless there is exactly one FallActivity, inactive ones counted, so it has
        // to be in the scene before this runs. Boulders get an entry of their own in its list.
        scene.FindAll<FallActivity>(includeInactive: true)
            .Single().fallStrategies.Add(new()
            {
                trait = SandTraits.Boulder,
                fallStrategyObject = scene.Create("Falls of boulders").Add<PropFallStrategy>().SceneObject
            });
        // The half width goes in once, here. Whatever has to agree about the size of the field
        // asks this one object, so stands, exits and camera boundaries change together.
        var ground = new Battleground(scene, SitePlaces.FightHalfWidth);
        DunegritActivity villain = AddVillain(scene, ground, thudd);
        // Here, too, exactly one has to exist. It is used twice: the fight yields to it, and the
        // camera gets its object as the drag activity.
        NewDragActivity finger = scene.FindAll<NewDragActivity>(includeInactive: true).Single();
        SceneObject fight = scene.Create("Sand fight");
        fight.Add<DunegritFightActivity>(it =>
        {
            (it.dunegritActor, it.boulders, it.sandBoulder) =
                (villain.dunegritActor, scene.Create("Boulders").Add<Boulders>(), villain.moves!.sandBoulder);
            (it.hitTargets, it.stands) = ([villain.moves!.sandBoulder!.SceneObject], ground.Stands);
            it.yieldsTo = [finger, .. scene.FindAll<DraggingActivity>(includeInactive: true),
                .. scene.FindAll<WalkHeroesOnFloortTapActivity>(includeInactive: true)];
        });
        fight.Add<DunegritEntranceActivity>();

        // He counts more than once, so that the picture stays with him.
        MonoActor dunegrit = villain.dunegritActor!;
        AddCamera(scene, ground, [dunegrit, thudd, dunegrit, dunegrit], finger.SceneObject);
        fight.Add<DunegritFightController>(it =>
        {
            (it.entranceActivity, it.fightActivity, it.dunegritActivity) =
                (fight.Get<DunegritEntranceActivity>(), fight.Get<DunegritFightActivity>(), villain);
            // Lorries are optional: without any this stays null, but a second one would make
            // SingleOrDefault throw.
            it.lorries = scene.FindAll<ModuleDeliveryTrucks>(includeInactive: true).SingleOrDefault();
            (it.blockPlacedSceneEvent, it.dunegritIsAThreatSceneEvent) = (SiteEvents.BlockPlaced, SiteEvents.VillainIsThreat);
            (it.dunegritSpawnPoints, it.battleground) = ([scene.Point(SitePlaces.Fight)], ground.Middle);
        });
        Party.AddTo(scene, SandEvents.Leaving);
        SandCakes.AddTo(scene, SitePlaces.Foundations + new Vector3(-4, 0, -2.4f));
    }

    private static DunegritActivity AddVillain(Scene scene, Battleground ground, MonoActor thudd)
    {
        SceneObject made = CastFigure.Make(Villains.Dunegrit);
        // One object for two owners: the body and the activity both get this health, so a change
        // made through one is seen by the other.
        IntegerAttribute health = new() { Name = "Dunegrit's health", attributeMaxValue = Strength };
        Transform middle = new SceneObject("Middle", made.Transform, new Vector3(0, 1.25f, 0)).Transform;
        // Entered under a name, so that whoever aims at him needs to know only Middle. The peg is
        // a child of the figure, 1.25 above its origin, and goes wherever he goes.
        made.Get<AnchoringComponent>()!.positions[Middle] = new PegProperties { pegTransform = middle, attachToPegTypes = [] };

        // Fingers may miss him a little, and what carries him counts, too.
        made.AddTouchBox(new Vector3(0, 0.9f, 0), new Vector3(2.6f, 4.4f, 1));
        made.AnswerTouch("sfx_sand_bursts", Particles.Crumbs, new Vector3(0, 1.4f, 0.8f));
        scene.Add(made);
        // ComingsAndGoings gets a point at this same spot for when he is defeated, so he begins
        // and ends out of sight.
        made.Transform.Position = Away;
        Transform waist = new SceneObject("Waist", made.Transform, new Vector3(0, 0.5f, 0)).Transform;
        SandcastleBody body = made.Add<SandcastleBody>(it =>
            (it.health, it.bouldersEffect) = (health, BoulderVortex.AddTo(scene, waist, Color.FromHex("F4CD84"), Color.FromHex("C48A45"))));
        // The activity and its helpers sit on an object of their own, not under the figure, so
        // hiding or moving the figure neither stops nor moves them.
        SceneObject villain = scene.Create("Dunegrit");
        return villain.Add<DunegritActivity>(it =>
        {
            (it.dunegritActor, it.dunegritHealth, it.hitArea) = (made.Get<MonoActor>(), health, AddHitArea(made));
            it.ways = villain.Add<ComingsAndGoings>(ways =>
            {
                ways.body = body;
                ways.herald = FlagInSand.AddTo(scene);
                ways.exitPoints = ground.Exits;
                ways.defeatedTeleportToLocation = scene.Point(Away);
            });
            // The boulder is made here because it needs the figure's right hand to grow in; a
            // figure without PrefabReferences fails at this point. AddTo later reads the boulder
            // back from these moves.
            it.moves = villain.Add<DunegritMoves>(moves =>
            {
                (moves.body, moves.sandBoulder, moves.thuddActor) =
                    (body, SandBoulder.AddTo(scene, made.Get<PrefabReferences>()!.RightHandAnchor!), thudd);
                (moves.moveTargetMappings, moves.minDunegritHeight) = (ground.MoveTargets, LowestFlight);
            });
        });
    }

    /// <summary>
    /// A box apart from the touch box: 3.4 wide instead of 2.6 and 2.4 deep instead of 1, reaching
    /// from 0.6 below his origin to 3 above it. It is a trigger, so it notices things without
    /// pushing them, and as his child it moves with him.
    /// </summary>
    private static BoxCollider AddHitArea(SceneObject villain) => new SceneObject("Hit area", villain.Transform) { Layer = Layers.IgnoreRays }
        .Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new Vector3(0, 1.2f, 0), new Vector3(3.4f, 3.6f, 2.4f), true));

    /// <summary>From low down, so that he towers over everybody.</summary>
    private static void AddCamera(Scene scene, Battleground ground, List<MonoActor> fighters, SceneObject finger)
    {
        // One view for each shape of screen. 4:3 is narrower for its height, 1.33 against 1.78, so
        // its camera stands 3 units farther back to win breadth, a little higher and less tilted.
        CameraTarget view = scene.Create("View of the fight").Add<CameraTarget>(it => it.settingsGroups.Add(new CameraTarget.CameraSettingsGroup
        {
            referenceCameraSettings =
            [
                new() { refAspectRatio = new Vector2(16, 9), position = new Vector3(0, 1.7f, -12.5f), rotation = new Vector3(-4.5f, 0, 0) },
                new() { refAspectRatio = new Vector2(4, 3), position = new Vector3(0, 1.9f, -15.5f), rotation = new Vector3(-3, 0, 0) },
            ],
        }));
        scene.Create("Camera of the fight").Add<FightCameraController>(it =>
        {
            (it.referenceSettings, it.actors, it.constrainableDragActivity) = (view, fighters, finger);
            (it.leftBoundary, it.rightBoundary, it.forwardBoundary) = (ground.Left, ground.Right, ground.Back);
        });
    }

    private static void AddTargets(Scene scene)
    {
        // A scene that already has the service, even an inactive one, keeps it and gets no second.
        if (!scene.FindAll<MonoTargetService>(includeInactive: true).Any())
        {
            scene.Create("Targets").Add<MonoTargetService>();
        }

        // The hook of the tower crane hangs over the fight. It has to be felt before the crane.
        Vector3 middle = new(0, -2.6f, 0);
        // A scene without a trolley simply goes without this target.
        if (scene.Find("Trolley") is { } hook)
        {
            // The ball that is felt is shifted to (0, -2.6, 1) and reaches from 0.2 to 1.8 in
            // depth, while MonoTarget below gets the unshifted middle.
            hook.Add<SphereCollider>(ball => (ball.Center, ball.Radius) = (middle + Vector3.UnitZ, 0.8f));
            hook.AnswerTouch("sfx_knock", swing: 8);
            hook.Add<MonoTarget>(it => it.middle = middle);
            hook.Add<SwingsWhenHit>();
        }

        // Outside the check above, because it carries this fight's own trait and event and is
        // needed even where the service was already there.
        scene.Create("Hits on targets")
            .Add<ThrowTargetHitReactionManager>(it =>
                (it.requiredTraits, it.requiredSceneEvent) = ([SandTraits.Boulder], SandEvents.Fight));
    }
}

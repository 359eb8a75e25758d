/*
 * Wires up what happens when the child comes back to the roof from one of three rooms. AddTo adds
 * a camera view for each door, then one welcome per room: lamp, sparks and confetti after the
 * circuit, balloons after the basket, and just the start places after the record. View and welcome
 * are matched to a room by its scene name, so both have to use the same SceneName. Before works
 * out where the two heroes stand. The code here runs while the scene is built; the components it
 * adds act later on what they were given.
 */
using Bravonauts.Activities;
using Bravonauts.Cameras;
using Bravonauts.Celebrations;
using Bravonauts.Menus;
using Bravonauts.Quests;
using Bulka;

namespace Bravonauts.Places.PartyTower;

/// <summary>Whoever comes out of a room stands before its door, and is welcomed for what was done there.</summary>
internal static class Welcomes
{
    private const float SecondsAtDoor = 4;

    /// <summary>Until the curtain no longer hides who cheers.</summary>
    private const float SecondsOfCurtain = 1.3f;

    /// <param name="crowd">Carries the filter of those who celebrate.</param>
    /// <param name="hut">Has the lamp that the child repairs.</param>
    public static void AddTo(Scene scene, SceneObject crowd, MonoActor pintor, MonoActor hummera, SceneObject hut)
    {
        AddViews(scene);
        // Whoever is named first stands nearest the door. For hut and basket that is the hero whom
        // HubScene assigns to the same door.
        AddCircuitWelcome(scene, crowd, hut, Before(scene, HubDoors.HutPlace, pintor, hummera, aside: 0));
        AddBalloonWelcome(scene, Before(scene, HubDoors.BasketPlace, hummera, pintor));
        scene.Create("Welcome after the record").Add<PHPTDJIntroActivity>(it =>
            (it.previousScene, it.heroStartMappings) =
                (UICONST.GetSceneName(SceneName.PintorAndHummera_turnTable), Before(scene, HubDoors.RecordPlace, hummera, pintor)));
    }

    /// <param name="aside">So far towards the middle of the roof that they don't hide the door: the child may want to go in again.</param>
    private static List<HeroStartMapping> Before(Scene scene, Vector3 door, MonoActor first, MonoActor second, float aside = 1.6f)
    {
        // Points from the door towards the middle. For a door at X -6 side is 1, so with the
        // default aside the first hero stands at -4.4 and the second at -2.8; with aside 0 they
        // stand at -6 and -4.4. A door at X 0 would give side 0 and put both at the same X, apart
        // in depth alone.
        float side = -MathF.Sign(door.X);
        return
        [
            new() { hero = second, startTransform = scene.Point(new Vector3(door.X + side * (aside + 1.6f), 0, -2.8f)) },
            new() { hero = first, startTransform = scene.Point(new Vector3(door.X + side * aside, 0, -2.4f)) },
        ];
    }

    /// <summary>
    /// Single throws unless the scene holds exactly one RestingCameraTarget and one
    /// SmoothCameraDriver, so both must exist before AddTo is called.
    /// </summary>
    private static void AddViews(Scene scene)
    {
        // The same views between which the camera goes afterwards.
        List<Transform> views = scene.FindAll<RestingCameraTarget>(includeInactive: true).Single().targets.NearestToScreen().targets;
        (Vector3, SceneName)[] doors =
            [(HubDoors.HutPlace, SceneName.PintorAndHummera_circuit), (HubDoors.BasketPlace, SceneName.PintorAndHummera_balloon),
                (HubDoors.RecordPlace, SceneName.PintorAndHummera_turnTable)];
        scene.Create("Views of doors").Add<OldPreviousSceneCameraTargetSetter>(it =>
        {
            it.cameraParent = scene.FindAll<SmoothCameraDriver>(includeInactive: true).Single().Transform;
            foreach ((Vector3 door, SceneName behind) in doors)
            {
                // Compares X alone. With views at -10, 0 and 10 a door at -6 gets the one at -10,
                // which is 4 away and not 6; on a tie the earlier view wins.
                Transform nearest = views.MinBy(view => MathF.Abs(view.Position.X - door.X))!;
                SceneObject view = scene.Create("View of a door", nearest.Position);
                view.Add<BasicRotationAndFollowTransformCameraTarget>(look => (look.priority, look.target) = (200, nearest));
                it.sceneCameraMappings.Add(new()
                {
                    originScene = UICONST.GetSceneName(behind),
                    cameraTarget = view,
                    freeCameraAfterSeconds = SecondsAtDoor
                });
            }
        });
    }

    private static void AddCircuitWelcome(Scene scene, SceneObject crowd, SceneObject hut, List<HeroStartMapping> places)
    {
        // One lamp serves twice: as the door light of the celebration, and as the point that has
        // to be on screen for the call below.
        SpriteRenderer lamp = HubDoors.AddLamp(scene);
        scene.Create("Welcome after the wires", HubDoors.LampPlace).Add<CircuitPuzzleCelebrationActivity>(it =>
        {
            (it.previousScene, it.heroStartMappings) = (UICONST.GetSceneName(SceneName.PintorAndHummera_circuit), places);
            it.confettiSpawner = scene.Create("Confetti of the wires")
                .Add<ConfettiOnSceneEventSpawner>(party => party.confettiParticles = Particles.ConfettiSpray.Get<ParticleSystem>());
            (it.actorFilterObj, it.doorLight) = (crowd, lamp);
            it.sparks = [HubDoors.AddSparks(hut)];
        });
        // The lamp is what must be in view, but the hut wobbles. It waits for a scene event, where
        // the calls of the other doors start by themselves.
        scene.Create("Call of the lamp").Add<VisibleToCameraWobblePrompt>(it =>
        {
            (it.objOnScreenPoint, it.startSceneEvent) = (lamp.Transform, TowerEvents.CircuitInvitation);
            it.onInvitationToPlayStart.Call(hut, static thing => thing.Transform.Wobble());
        });
    }

    private static void AddBalloonWelcome(Scene scene, List<HeroStartMapping> places)
    {
        // One template for heroes and guests alike; what they hold is spawned from it.
        MonoActor balloon = PartyBalloon.Make(TowerLook.Cyan);
        scene.Create("Welcome after the sky").Add<PHPTBalloonCelebrationActivity>(it =>
        {
            (it.previousScene, it.heroStartMappings) = (UICONST.GetSceneName(SceneName.PintorAndHummera_balloon), places);
            // Spread into a list at once, so ShowOff builds one chain of quests for each hero,
            // here and not at the celebration.
            it.actorToQuestMappings = [.. places.Select(place => new ActorToQuestMapping { actor = place.hero, rootQuestObject = ShowOff(place) })];
        });
        scene.Create("Memory of balloons").Add<CaughtBalloonSceneEventEmitter>();

        // There are enough balloons for everybody then.
        SceneObject guests = scene.Create("Balloons for guests");
        SceneObject when = scene.Carrier<IsSceneEventActiveReactiveConditional>(it => it.activeSceneEvent = TowerEvents.BalloonsCaught);
        // The same instance must be excluded by the source and given by the action. The action
        // adds it before it tries to hand over a balloon, so a guest who could not hold one isn't
        // cast again either.
        Trait hasOne = new() { Name = "Has a balloon from the sky" };
        SceneObject waiting = scene.Carrier<TraitBasedActorSource>(who =>
            (who.mustHaveTraits, who.cantHaveTraits) = ([Traits.Civilian, Traits.Idle], [hasOne]));
        SceneObject source = scene.Carrier<ReactiveConditionalActorSourceDecorator>(it =>
            (it.reactiveConditionalObject, it.actorSourceObject) = (when, waiting));
        // No actor filter is set, which the action takes as a yes for whoever the source delivers.
        guests.Add<HoldActorPersistentActivityAction>(it =>
        {
            (it.toCastActorSourceObject, it.castingResponse) = (source, guests.Add<AlwaysTrueActivityCastingResponse>());
            (it.actorToBeHoldedPrefab, it.holdActorAnchor, it.givenTrait) = (balloon, PartyBalloon.Thread, hasOne);
        });
        guests.Add<ComposableActivity>(it => (it.activityActionObject, it.allowPersistence) = (guests, true));

        // The order matters: the hero is put in place and made active before it gets the balloon,
        // and cheers after the pause.
        SceneObject ShowOff(HeroStartMapping place) => scene.Carrier<ChainedQuests>(chain => chain.quests =
        [
            scene.Carrier<SetPositionQuest>(it => it.target = place.startTransform),
            scene.Carrier<MakeActorActiveQuest>(),
            scene.Carrier<HoldRandomSpawnedActorQuest>(it => (it.actorToHoldPrefabs, it.anchorToBeHeld) = ([balloon], PartyBalloon.Thread)),
            scene.Carrier<DoNothingQuest>(it => (it.randomTime.value, it.tryRecastAfter) = (SecondsOfCurtain, false)),
            scene.Carrier<PlayUnitEphemeralBehaviourQuest>(it => it.behaviourDescriptor = Can.Cheer),
        ]);
    }
}

/*
 * Wires three sea missions to whatever may start them. A global activator tries them by time, each
 * mission has a moment in the scene that may set it off by chance, and a panel has a button for
 * each. A moment is a scene object that carries both a trigger source and the activator listening
 * to it. The missions must have their hero or submarine set before AddTo is called, because it
 * reads them at once.
 */
namespace Bravonauts.Places.Underwater;

/// <summary>When somebody needs help: every now and then, and by chance when the moment is good for it.</summary>
internal static class MissionKit
{
    /// <summary>Between the caves, where nobody sees who puts flippers before them.</summary>
    private static readonly Bounds MiddleOfReef = new(new Vector3(-5, -1, -6), new Vector3(5, 8, 6));
    private static readonly Bounds OpenSea = new(new Vector3(-40, 14, -6), new Vector3(40, 45, 6));

    public static void AddTo(Scene scene, BrokenSubmarineMission submarine, LostBabyWhaleMission whale, CaveRescueMission cave)
    {
        scene.Create("Mission service").Add<MonoMissionService>();
        // The order counts: it settles ties in the global activator and is the order of the
        // buttons.
        Component[] missions = [submarine, whale, cave];
        SceneObject moments = scene.Create("Missions");
        moments.Add<VUW_GlobalMissionActivator>(it =>
        {
            it.initialMissionWaitTime = 20;
            it.missionCooldownMappings.AddRange(missions.Select(static mission =>
                new MissionCooldownMapping { missionObject = mission.SceneObject }));
        });
        // Takes the first camera found, so the scene must have one by now.
        AddMoment(submarine, WhenSeenOrTapped(moments, submarine.submarine!, scene.FindAll<Camera>()[0]));
        AddMoment(whale, WhenInside(moments, whale.hero!, OpenSea));
        AddMoment(cave, WhenInside(moments, cave.hero!, MiddleOfReef));
        AddButtons(scene, missions);

        // The moment is its own trigger source: the activator sits on the very object on which it
        // looks for one.
        static void AddMoment(Component mission, SceneObject moment) =>
            moment.Add<WeightedRandomTriggerableMissionActivator>(it => (it.triggerSourceObject, it.missionObject) = (moment, mission.SceneObject));
    }

    private static SceneObject WhenSeenOrTapped(SceneObject moments, SceneObject thing, Camera camera)
    {
        SceneObject seen = new("Comes into view", moments.Transform);
        seen.Add<AnchorsInViewMissionTriggerSource>(it =>
        {
            (it.objectWithAnchoringComponent, it.mainCamera) = (thing, camera);
            // The thing needs anchors with these names, such as Corners.AddTo makes, so that any
            // part of it can count as seen and not just its middle.
            it.anchors.AddRange(Corners.Names);
        });
        SceneObject tapped = new("Is tapped", moments.Transform);
        tapped.Add<TappedObjectsMissionTriggerSource>(it => it.tappableObjects.Add(thing));
        // An activator takes a single source object, so the two sources are joined behind a third.
        SceneObject either = new("Comes into view or is tapped", moments.Transform);
        either.Add<CombinedMissionTriggerSource>(it => it.missionTriggerSourceObjects.AddRange([seen, tapped]));
        return either;
    }

    private static SceneObject WhenInside(SceneObject moments, MonoActor hero, Bounds water)
    {
        // The object stands at the centre of the water, so the box below needs only a size. The
        // layer keeps so large a box from catching rays meant for what is inside it.
        SceneObject region = new("Region", moments.Transform, water.Center) { Layer = Layers.IgnoreRays };
        // Only the hero counts; others who swim through the region set nothing off.
        region.Add<SpecificActorsFilter>(it => it.allowedActors.Add(hero));
        region.Add<ActorWithinAreaMissionTriggerSource>(it =>
        {
            it.actorFilterObject = region;
            it.areas.Add(region.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (water.Size, true)));
        });
        return region;
    }

    /// <summary>For developers: the console's command "missions" shows and hides them.</summary>
    private static void AddButtons(Scene scene, Component[] missions)
    {
        var board = new TuningPanel(scene, "missions", missions.Length);
        board.SceneObject.Add<ManualMissionActivator>(it => it.missionMappings.AddRange(missions.Select(mission =>
            new ManualMissionActivator.MissionButtonMapping
            {
                missionObject = mission.SceneObject,
                button = board.AddButton(mission.SceneObject.Name)
            })));
    }
}

using Bravonauts.TimeOfDay;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// An endless road through canyon, forest and snow. Heroes ride along it from left to right, which is to say: they stay in the picture,
/// and the road goes by. Behind the road is room for stops.
/// </summary>
public static class RoadTripScene
{
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene, RoadGround.DragPlane, scene.Create("Depth of the hand").Add<BeforeCamera>());
        services.Add<AddressablePrefabLoader>();
        RoadAbilities.Author(services.Get<Dashboard>()!);
        SceneObject rig = RoadViews.AddTo(scene);
        SceneLightingController sky = RoadSky.AddTo(scene, rig.Transform);
        RoadGround.AddTo(scene, services);
        services.AddSky(RoadGround.Back);
        SceneObject road = EndlessRoad.AddTo(scene);
        Riders.AddTo(scene, services, road);
        Racers.AddTo(scene, new Vector3(3, 0, 10));
        AddCarrying(scene);
        RoadObstacles.AddTo(scene);
        RoadTraffic.AddTo(scene, road);
        TripPlan.AddTo(scene, sky);
        scene.Create("Sounds of the country").Add<CampAtmosTransitioner>();
        ConcertVisit.AddTo(scene, services);
        RoadIntro.AddTo(scene, rig, road.Get<DriverVehicleMapController>()!);
    }

    /// <summary>What stands or lies on the road goes along with it.</summary>
    private static void AddCarrying(Scene scene)
    {
        SceneObject carrying = scene.Create("What the road carries");
        carrying.Add<ActorsInModulesCleaner>();
        carrying.Add<ByoProvider>(it => it.byoSpawnPosition = new Vector3(0, 0, -60));
        foreach (Trait left in (ReadOnlySpan<Trait>)[Traits.Thing, RoadTraits.DestroyWithModule])
        {
            carrying.Add<IdleHoldableActorInModuleActivity>(it =>
            {
                it.holdableBecameIdleActorSource = scene.SourceOf(left, Traits.Idle).Get<TraitBasedActorSource>();
                it.onDrivingBeginActorFilterObject = scene.FilterFor(left, Traits.Idle);
            });
        }
    }
}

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
        SceneObject services = PlaySetServices.AddTo(scene, RoadGround.DragPlane);
        services.Add<AddressablePrefabLoader>();
        RoadAbilities.Author(services.Get<Dashboard>()!);
        SceneObject rig = RoadViews.AddTo(scene);
        SceneLightingController sky = RoadSky.AddTo(scene, rig.Transform);
        RoadGround.AddTo(scene, services);
        services.AddSky(distance: 54);
        SceneObject road = EndlessRoad.AddTo(scene);
        Riders.AddTo(scene, services, road);
        TripPlan.AddTo(scene, sky);
        ConcertVisit.AddTo(scene, services);
        scene.Create("Sounds of the country").Add<CampAtmosTransitioner>();
        scene.PlayMusic("play_poab_main_loop");
    }
}

/*
 * Puts the whole building site together. Build first has AddServices lay the ground, paths, views
 * and touch handling, then adds the three heroes, and last the corners, several of which are
 * handed those heroes. Each corner sets up its own play.
 */
namespace Bravonauts.Places.BuildingSite;

/// <summary>Sand, a yellow crane, and everything can be piled up, knocked down and dug out.</summary>
public static class SiteScene
{
    public static void Build(Scene scene)
    {
        SceneObject services = AddServices(scene);
        scene.PlayMusic("play_building_site_music");
        MonoActor thudd = scene.AddFigure(Heroes.Thudd, 4.5f, -2.6f);
        MonoActor kippo = scene.AddFigure(Heroes.Kippo, -3.5f, -1.5f);
        MonoActor pintor = scene.AddFigure(Heroes.Pintor, 10.5f, -2.6f);

        ModuleCorner.AddTo(scene, thudd, kippo, pintor);
        DeliveryCorner.AddTo(scene);
        BuildingCorner.AddTo(scene, thudd);
        // Comes before the arrival, which takes the second and third helper: the crew must have at
        // least three.
        List<MonoActor> helpers = ClumsyCrewCorner.AddTo(scene);
        ArrivalCorner.AddTo(scene, thudd, helpers[1], helpers[2]);
        LunchCorner.AddTo(scene, new Vector3(8.6f, 0, 4.3f));

        // Pintor goes up tiny, Thudd in one leap, Kippo on yarn.
        StuntTower.AddTo(scene, new Vector3(-20.7f, 0, 4.6f).Turned(6), new RideColors(SiteLook.Blue, SiteLook.Yellow));
        SandCorner.AddTo(scene, thudd);
        DiggerCorner.AddTo(scene);
        CraneCorner.AddTo(scene);
        JackhammerCorner.AddTo(scene);
    }

    private static SceneObject AddServices(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));
        // The ground is needed again below, for the step sounds and for walking on it.
        SceneObject ground = SiteSet.AddTo(scene);
        PlaySetPaths.AddTo(scene).KeepBetween(SitePlaces.Left, SitePlaces.Right);
        PlaySetViews.AddAnchors(scene,
            [SitePlaces.LeftView, SitePlaces.Foundations.X, SitePlaces.Building.X, SitePlaces.Crane.X], first: 1, SitePlaces.Back);
        // Width is 2 * 34 + 2 = 70, so this box is 78 wide. Around 0 it spans -39 to 39, past both
        // walking limits, -21 and 34.
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3.4f), new Vector3(SiteSet.Width + 8, 1, 1.6f)));
        LeadingFinger.AddTo(services, SitePlaces.Left, SitePlaces.Right);
        OlderAbilities.GiveManners(services);
        ground.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step");
        PlaySetHandling.AddWalks(services, ground);
        services.AddSky();
        return services;
    }
}

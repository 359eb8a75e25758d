using Bravonauts.Cameras;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>A jungle gym of ledges, pipes, pads, wires and blowers. Kippo and Twirlo swing through it on their yarn and fetch the cats.</summary>
public static class SwingScene
{
    private const float FarthestView = 18.3f;

    /// <summary>The camera stands farther off than usual, and higher: half the play is up in the air.</summary>
    private static readonly Vector2 Back = new(3, 1.1f);

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));
        GymSet gym = GymSet.AddTo(scene);
        SceneObject paths = scene.Create("Paths");
        paths.Add<NavSurface>();
        paths.KeepBetween(left: -27, right: 27);
        PlaySetViews.AddTo(scene, -FarthestView, 0, FarthestView, Back);

        // A hero who was sent near the picture's edge looks for cats beyond it.
        scene.Find("Views")!.Get<RestingCameraTarget>()!.edge = 0.68f;
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3.4f), new Vector3(GymSet.Width + 2, 1, 1.6f)));
        gym.Ground.MakeTouchable();
        gym.Ground.Add<SoundsUnderfoot>();
        gym.Ground.Add<GymGround>(static it => it.farthestBack = GymParts.BeforePosts);
        scene.Create("Ways").Add<GymWays>(it => it.swings = it.SceneObject.Add<WebSwingNavigationStrategy>());

        MonoActor[] heroes = [scene.AddFigure(Heroes.Kippo, -1.6f, -1.4f), scene.AddFigure(Heroes.Twirlo, -3.3f, -0.9f)];
        services.AddSky();
        CatRescue.AddTo(scene, GymLevels.MakeAll(scene), heroes);
        scene.PlayMusic("play_VA_KippoWebSwing_music");
        AcademyDoors.AddTo(scene, (gym.Door, SceneName.ValorixAcademy_main));
    }
}

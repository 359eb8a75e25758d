/*
 * Prepares the dive and decides at the start whether it happens. AddTo puts the intro on an
 * inactive object, where it waits. BeginsInSky looks where the child comes from and, only after
 * the main menu, lifts the camera and Voltan to the sky and switches that object on; otherwise it
 * stays off and Voltan stays at home. HurriesAfterHero is added in both cases and asks the intro
 * whether it is under way.
 */
using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Menus;

namespace Bravonauts.Places.Underwater;

/// <summary>Who comes from the menu sees Voltan dive from the sky down to the reef.</summary>
internal static class ArrivalKit
{
    /// <summary>On the waves: any higher his head would be out of the picture.</summary>
    private static readonly Vector3 Sky = new(-1.6f, SeaSurface.Height + 0.2f, 0);

    /// <summary>
    /// A level circle of radius 1.3 through (0, 0, 0): i = 3 gives (1.3, 0, 1.3), i = 6 gives (0,
    /// 0, 2.6), and i = 12 closes it at zero. The starting point itself is left out.
    /// </summary>
    private static readonly PathTweenSettingsSo Loop = new()
    {
        Name = "Underwater loop",
        settings = new()
        {
            moveSmoothing = 0.9f,
            rotateSmoothing = 0.9f,
            pathEndDrift = 0.3f,
            waypoints = [.. Enumerable.Range(1, 12).Select(static i => MathF.SinCos(MathF.Tau * i / 12))
                .Select(static at => new Vector3(at.Sin * 1.3f, 0, 1.3f - (at.Cos * 1.3f)))],
        },
    };

    public static void AddTo(Scene scene, MonoActor voltan, FollowFlyingActorCameraTarget view)
    {
        // Read now, while he is still at home: BeginsInSky moves him later, and the way down has
        // to end here.
        Vector3 home = voltan.Transform.Position;
        SceneObject arrival = scene.Create("Arrival");
        // Before the activity is added, or its OnStart would run for everybody.
        arrival.SetActive(false);
        VuwIntroActivity intro = arrival.Add<VuwIntroActivity>(it =>
        {
            it.voltan = voltan;
            it.voltanSettings = voltan.Get<FlyComponent>()!.flySettings;
            it.camTarget = view;
            it.stunt = Loop;
            it.destinationTarget = scene.Point(Sky);
            (it.midPos, it.midLookAt) = (scene.Point(new Vector3(2.5f, 30, 0)), scene.Point(new Vector3(4, 40, -3)));
            (it.upPos, it.upLookAt) = (scene.Point(new Vector3(-4, 33, 0)), scene.Point(new Vector3(-9, 36, -3)));
            (it.downPos, it.downLookAt) = (scene.Point(home), scene.Point(home + new Vector3(2, -1, -4)));
            (it.introMusic, it.splashSound) =
                (new() { Name = "Arrival", customEvent = "play_underwater_intro" }, new() { Name = "Dive", soundGroup = "sfx_splash_big" });
            (it.startMusicDelay, it.splashDelay) = (0.2f, 0.9f);

            // Here he falls as soon as no finger holds him up: BreaksSurface.
            it.usualGravity = 0;

            // Nobody who has just come wants to wait for long.
            (it.moveToMidDelay, it.moveToMidDuration, it.moveToMidEase) = (0.6f, 1.4f, Ease.InQuad);
            (it.moveUpDelay, it.moveUpDuration) = (1.7f, 1);
            (it.moveDownDelay, it.moveDownDuration, it.moveDownEase) = (1.1f, 1.6f, Ease.InOutSine);
            (it.stuntDelay, it.waveDelay, it.endDelay) = (2.4f, 1.5f, 1.2f);
            (it.zoomWeight, it.lookAheadWeight) = (0.3f, 0.2f);
        });
        // The scene needs its driver before this call; with none, the index throws.
        SmoothCameraDriver driver = scene.FindAll<SmoothCameraDriver>()[0];
        scene.Create("From the menu").Add<BeginsInSky>(it =>
        {
            it.intro = arrival;
            it.voltan = voltan;
            it.cameraDriver = driver;
            it.place = Sky;
        });
        scene.Create("Hurry").Add<HurriesAfterHero>(it => (it.hero, it.cameraDriver, it.intro) = (voltan, driver, intro));
    }
}

/// <summary>Whoever opens the sea from elsewhere plays at once.</summary>
internal sealed class BeginsInSky : Component
{
    [Required] public SceneObject? intro;
    [Required] public MonoActor? voltan;
    [Required] public SmoothCameraDriver? cameraDriver;
    public Vector3 place;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject(Optional = true)]
    private readonly ISceneLoadingService? sceneLoadingService;

    protected override void OnStart()
    {
        if (sceneLoadingService.ComesFrom(UICONST.GetSceneName(SceneName.MainMenu)))
        {
            cameraDriver!.TeleportBy(new Vector3(0, UnderwaterScene.HighestEye - mainCamera.Transform.Position.Y, 0));
            // The order counts: first the place, then the starting position is reset there, and
            // last the intro is switched on, which sends him off.
            voltan!.Transform.Position = place;
            voltan.GetActorComponent<IFlyComponent>()!.ResetStartingPosition();
            intro!.SetActive(true);
        }
    }
}

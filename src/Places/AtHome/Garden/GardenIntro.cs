using Bravonauts.Cameras;
using Bravonauts.Menus;
using Bravonauts.Sounds;

namespace Bravonauts.Places.AtHome;

/// <summary>The heroes swing in on their lines of yarn while the camera comes down from the sky. Then the garden has its music.</summary>
internal static class GardenIntro
{
    private static readonly Vector3 CameraEnd = PlaySetViews.Place(GardenScene.FirstView);

    /// <summary>Up among the clouds: the lawn, on which everybody waits, is not in the picture yet.</summary>
    private static readonly Vector3 CameraStart = CameraEnd + new Vector3(5, 6, -2);

    public static void AddTo(Home home)
    {
        Scene scene = home.Scene;
        Transform follow = scene.Point(CameraStart);
        FollowTransformCameraTarget view = scene.Create("Intro view").Add<FollowTransformCameraTarget>(target =>
        {
            target.followTarget = follow;
            target.camZPos = CameraEnd.Z;
            target.cameraRotation = new Vector3(PlaySetViews.Pitch, 0, 0);
            target.priority = 10;
            (target.lookAheadWeight, target.zoomWeight) = (0, 0);
        });
        WebSwingNavigationStrategy swings = scene.Create("Swings").Add<WebSwingNavigationStrategy>();
        scene.Create("Intro").Add<KahIntroActivity>(intro =>
        {
            intro.mainMenuScene = UICONST.GetSceneName(SceneName.MainMenu);
            (intro.navStrategy.targetObject, intro.navTargetTraits) = (swings, [Traits.ExactPlace]);

            // The curtains are nearly open by then, and no other music has greeted anybody yet.
            intro.initialDelay = 1.1f;
            intro.introMusicDelay = 0;
            intro.cameraStartDelay = 0;
            intro.cameraDuration = 0.8f;
            intro.startCameraPos = scene.Point(CameraStart);
            intro.endCameraPos = scene.Point(CameraEnd);
            intro.camFollowTarget = follow;
            intro.camTarget = view;
            (intro.introMusic, intro.normalMusic) = (Music("play_KAH_outdoor_intro_music"), Music("play_KAH_outdoor_music"));
            intro.actorWaypoints =
            [
                // The picture goes along with the child's hero: he comes from above.
                Entrance(home.Heroes[0], new Vector3(0, 15, 1)),
                Entrance(home.Heroes[1], new Vector3(14, 9, 0)),
                Entrance(home.Heroes[2], new Vector3(-17, 9, 0)),
            ];
        });

        ActorWaypointsVo Entrance(MonoActor hero, Vector3 from) => new()
        {
            actor = new CachedComponent<IActor> { targetObject = hero },
            activeActor = hero == home.Heroes[0],
            waypoints = [scene.Point(from), scene.Point(hero.Transform.Position)],
        };
    }

    private static SoundMapSo Music(string customEvent) => new() { Name = customEvent, customEvent = customEvent };
}

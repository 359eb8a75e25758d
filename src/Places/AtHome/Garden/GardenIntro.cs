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
        Transform follow = Point(CameraStart);
        FollowTransformCameraTarget view = scene.Create("Intro view").Add<FollowTransformCameraTarget>(target =>
        {
            (target.followTarget, target.camZPos, target.cameraRotation, target.priority) = (follow, CameraEnd.Z, new Vector3(PlaySetViews.Pitch, 0, 0), 10);
            (target.lookAheadWeight, target.zoomWeight) = (0, 0);
        });
        WebSwingNavigationStrategy swings = scene.Create("Swings").Add<WebSwingNavigationStrategy>(it =>
            (it.inAirTrait, it.floorTrait, it.pegSpotTrait) = (Traits.Floating, Traits.ExactPlace, Traits.ExactPlace));
        scene.Create("Intro").Add<KahIntroActivity>(intro =>
        {
            intro.mainMenuScene = UICONST.GetSceneName(SceneName.MainMenu);
            (intro.navStrategy.targetObject, intro.navTargetTraits) = (swings, [Traits.ExactPlace]);

            // They leave for their entrance before the curtains open.
            (intro.initialDelay, intro.introMusicDelay, intro.cameraStartDelay, intro.cameraDuration) = (0, 0.6f, 0.9f, 1.8f);
            (intro.startCameraPos, intro.endCameraPos, intro.camFollowTarget, intro.camTarget) = (Point(CameraStart), Point(CameraEnd), follow, view);
            (intro.introMusic, intro.normalMusic) = (Music("play_KAH_outdoor_intro_music"), Music("play_KAH_outdoor_music"));
            intro.actorWaypoints =
            [
                Entrance(home.Heroes[0], new Vector3(-30, 9, 0), new Vector3(-17, 9, 0)),
                Entrance(home.Heroes[1], new Vector3(38, 10, 0), new Vector3(14, 9, 0)),
                Entrance(home.Heroes[2], new Vector3(-30, 20, 0), new Vector3(2, 15, 1)),
            ];
        });

        // The first swing is out of sight: who has a longer way there comes in later.
        ActorWaypointsVo Entrance(MonoActor hero, Vector3 from, Vector3 side) => new()
        {
            actor = new CachedComponent<IActor> { targetObject = hero },
            activeActor = hero == home.Heroes[0],
            waypoints = [Point(from), Point(side), Point(hero.Transform.Position)],
        };

        Transform Point(Vector3 at)
        {
            Transform point = scene.Create("Point").Transform;
            point.Position = at;
            return point;
        }
    }

    private static SoundMapSo Music(string customEvent) => new() { Name = customEvent, customEvent = customEvent };
}

/*
 * Sets up the garden's opening: a camera view that follows a movable point, a swinging strategy
 * for the heroes, and an activity that is given both, with the music and a path for each of three
 * heroes. AddTo only wires these together; the activity runs the entrance. The heroes have to
 * stand at their places before the call, because their paths end above where they stand at that
 * moment.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Menus;
using Bravonauts.PlaySets.AtHome;
using Bravonauts.Sounds;
using quillory.bulkavalorix.castingSystem;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>The heroes swing in on their lines of yarn while the camera comes down from the sky. Then the garden has its music.</summary>
internal static class GardenIntro
{
    /// <summary>
    /// Right of, above and farther back than the first garden view, so the way to that view leads
    /// down and to the left.
    /// </summary>
    private static readonly Vector3 CameraStart = GardenViews.First + new Vector3(5.5f, 2.6f, -2);

    public static void AddTo(Home home)
    {
        Scene scene = home.Scene;
        // This one point is shared: the view follows it, and the intro gets it as camFollowTarget.
        // Whoever moves it moves the picture.
        Transform follow = Point(CameraStart);
        FollowTransformCameraTarget view = scene.Create("Intro view").Add<FollowTransformCameraTarget>(target =>
        {
            (target.followTarget, target.camZPos, target.cameraRotation, target.priority) = (follow, GardenViews.First.Z, new Vector3(GardenViews.Pitch, 0, 0), 10);
            (target.lookAheadWeight, target.zoomWeight) = (0, 0);
        });
        WebSwingNavigationStrategy swings = scene.Create("Swings").Add<WebSwingNavigationStrategy>(it =>
            (it.turnToBehaviourDescriptor, it.webSwingBehaviourDescriptor, it.inAirTrait, it.webSwingingTrait) = (Can.TurnTo, Can.Do("WebSwing"), Traits.InAir, Traits.Swinging));
        scene.Create("Intro").Add<KahIntroActivity>(intro =>
        {
            (intro.mainMenuScene, intro.fallBehaviourDescriptor, intro.inAir) = (UICONST.GetSceneName(SceneName.MainMenu), Can.Fall, Traits.InAir);
            (intro.navStrategy.targetObject, intro.initialDelay) = (swings, 0.5f);

            // They leave for their entrance before the picture appears.
            intro.initialDelay = 0;
            (intro.startCameraPos, intro.endCameraPos, intro.camFollowTarget, intro.camTarget) = (Point(CameraStart), Point(GardenViews.First), follow, view);
            (intro.introMusic, intro.normalMusic) = (Music("play_KAH_outdoor_intro_music"), Music("play_KAH_outdoor_music"));
            // The indexes need at least three heroes, and the first is the one marked active. Each
            // path has three points; the last is 2.4 above the hero's present place, so a hero at
            // height 0 ends at 2.4.
            intro.actorWaypoints =
            [
                Entrance(home.Heroes[0], new Vector3(-16, 7, 0), new Vector3(-7.5f, 4.4f, -0.5f)),
                Entrance(home.Heroes[1], new Vector3(13, 8, 0), new Vector3(6, 4.6f, -0.5f)),
                Entrance(home.Heroes[2], new Vector3(2, 12, 1), new Vector3(-1.5f, 5, -0.5f)),
            ];
        });

        // From off the picture to a place in the air, and from there over the spot where the hero belongs.
        ActorWaypointsVo Entrance(MonoActor hero, Vector3 from, Vector3 over) => new()
        {
            actor = new CachedComponent<IActor> { targetObject = hero },
            activeActor = hero == home.Heroes[0],
            waypoints = [Point(from), Point(over), Point(hero.Transform.Position + new Vector3(0, 2.4f, 0))],
        };

        // Makes a new object on each call. CameraStart is therefore turned into two points, and
        // moving the followed one leaves the intro's start position where it was.
        Transform Point(Vector3 at)
        {
            Transform point = scene.Create("Point").Transform;
            point.Position = at;
            return point;
        }
    }

    private static SoundMapSo Music(string customEvent) => new() { Name = customEvent, customEvent = customEvent };
}

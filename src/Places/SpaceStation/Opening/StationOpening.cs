/*
 * Builds what the opening needs in the scene and hands it to a new BABSIntroActivity: the eye, the
 * views, the path, the alien, the darkness and the blocker. The actors, the bunk and the clock
 * come from the caller. The show itself is played by the activity once it starts; here its places
 * and times are set.
 */
using Bravonauts.Cameras;
using Bravonauts.Sounds;

namespace Bravonauts.Places.SpaceStation;

/// <summary>What the child sees first.</summary>
internal static class StationOpening
{
    /// <param name="firstView">Where the camera rests afterwards.</param>
    public static void AddTo(StationPlan plan, ComposablePeggedActivity bunk, StationClock clock, float firstView)
    {
        Scene scene = plan.Scene;
        Transform eye = scene.Point(PlaySetViews.Place(firstView));
        // The eye is its own target, so the camera target goes wherever the opening moves it.
        eye.SceneObject.Add<BasicRotationAndFollowTransformCameraTarget>(it => (it.priority, it.target) = (200, eye));
        scene.Create("Opening").Add<BABSIntroActivity>(it =>
        {
            (it.bristleActor, it.barkusActor) = (plan.Bristle, plan.Barkus);
            (it.startleSleepingActivity, it.sleepingPeg) = (bunk, bunk.snapPegs[0]);
            (it.cameraDriver, it.cameraTargetTransform) = (scene.FindAll<SmoothCameraDriver>(includeInactive: true).Single(), eye);
            it.cameraMappings = [View(new Vector3(firstView + 0.2f, 3.2f, -12.6f), 3.5f, 2.2f),
                View(new Vector3(BunkCorner.Place.X, 1.9f, -1.6f), 6, 2)];
            // The glide ends at the place where the eye was made, which is the one for firstView.
            it.finalCameraMapping = View(PlaySetViews.Place(firstView), PlaySetViews.Pitch, 2.2f);
            it.pathPositions = [scene.Point(new Vector3(9.5f, 4.4f, 0.6f)), scene.Point(new Vector3(2.2f, 2.9f, -1.2f))];

            // Beside the console, so that one sees what there is to play with.
            it.landingPosition = scene.Point(new Vector3(-0.9f, 0, -1.3f));
            // Strays from X -4 to X 8, which is 4 units per second with the default time of 3
            // seconds.
            it.alienActor = Doll.Make(Aliens.Blip);
            (it.alienSpawnPosition, it.alienPositionDelta) = (scene.Point(new Vector3(-4, 3.2f, 11)), 12);
            it.clockAnimation.Call(clock, hands => hands.Run());
            it.mainMusicCustomEvent = "play_babs_main_music";
            it.introSoundData = new SoundData("mus_babs_intro");
            it.blackFadeOverlay = scene.AddDarkness(Color.Black.WithAlpha(0));
            it.blockerObject = AddBlocker(plan);
        });

        TransformDurationMapping View(Vector3 place, float pitch, float seconds)
        {
            Transform view = scene.Point(place);
            view.LocalEulerAngles = new Vector3(pitch, 0, 0);
            return new TransformDurationMapping { transform = view, duration = seconds };
        }
    }

    /// <summary>Goes along with the camera.</summary>
    private static SceneObject AddBlocker(StationPlan plan)
    {
        SceneObject blocker = plan.Scene.AddBlocker();
        blocker.Transform.SetParent(plan.Scene.FindAll<Camera>(includeInactive: true)[0].Transform);
        // Counts from the camera and so is set after SetParent: 2 units along its Z, wherever it
        // goes.
        blocker.Transform.LocalPosition = new Vector3(0, 0, 2);
        plan.Services.Get<TouchSounds>()!.things.Add(blocker);
        return blocker;
    }
}

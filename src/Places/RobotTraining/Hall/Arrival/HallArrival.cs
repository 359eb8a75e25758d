/*
 * Builds what greets the child in the hall, depending on the scene it comes from. `AddTo` puts the
 * strategies onto one object and lists them by origin for `PreviousSceneStrategyExecuter`, which
 * picks one list at the start. From the main menu, the event `ComesFromMenu` sets off the opening
 * that `AddIntro` has prepared. From a door, the heroes are placed, the camera looks there, and
 * music and the event `ComesBack` follow. Other origins get only the music.
 */
using Bravonauts.Cameras;
using Bravonauts.Menus;

namespace Bravonauts.Places.RobotTraining;

/// <summary>How the child is received: with a flight through the hall, or by a cheer before the door through which it comes back.</summary>
internal static class HallArrival
{
    /// <summary>
    /// `VTDTIntroActivity` has the same text as its default for the music after the opening, so a
    /// change here must be made there too.
    /// </summary>
    private const string Music = "Play Main Music Loop";

    /// <summary>Where friends stand, seen from a door: beside both doors, so that the child sees them.</summary>
    private static readonly float[] LeftOfDoors = [-3.1f, -4.2f, -4.9f];
    /// <summary>
    /// Offsets in X from the door, paired with the heroes in order: at a door with X = 10 the first
    /// stands at 11.8. `Zip` stops at the shorter list, so a fourth hero would not be placed.
    /// </summary>
    private static readonly float[] RightOfDoors = [1.8f, 3, 4.2f];

    /// <summary>
    /// The order of `heroes` counts: the first is the child's after the opening, and also the one
    /// who stands before the door if none was chosen yet.
    /// </summary>
    public static void AddTo(Scene scene, SceneObject services, MonoActor[] heroes, Vector3 courseDoor, Vector3 hangarDoor)
    {
        AddIntro(scene, services, heroes);
        Party.AddTo(scene, RobotEvents.ComesBack);
        SceneObject arrival = scene.Create("Arrival");
        // One instance serves several lists. That works because only one list is run, so it is
        // initialized, and therefore acts, only once.
        BasePreviousSceneStrategy music = arrival.Add<PreviousScenePlayMusic>(it => it.customEvent = Music);
        // The delay lets the heroes and the view be in place before the cheer.
        BasePreviousSceneStrategy welcome =
            arrival.Add<PreviousSceneOneShotSceneEvent>(it => (it.SceneEvent, it.delay) = (RobotEvents.ComesBack, 0.8f));
        BasePreviousSceneStrategy opening = arrival.Add<PreviousSceneOneShotSceneEvent>(it => it.SceneEvent = RobotEvents.ComesFromMenu);
        arrival.Add<PreviousSceneStrategyExecuter>(it =>
        {
            // Within a door's list the order matters: `FriendsWaitAt` places all heroes it has
            // offsets for, and `StandsBefore` then moves one of them again. Both doors' components
            // are created here, whichever door is used later.
            it.sceneStrategyMappings =
            [
                From(SceneName.MainMenu, opening),
                From(SceneName.ValorixTrainingDayTwo_ObstacleCourse, FriendsWaitAt(courseDoor, LeftOfDoors), StandsBefore(courseDoor),
                    LooksAt(courseDoor), music, welcome),
                From(SceneName.ValorixTrainingDayTwo_Bots, FriendsWaitAt(hangarDoor, RightOfDoors), StandsBefore(hangarDoor),
                    LooksAt(hangarDoor), music, welcome),
            ];
            it.fallBackStrategies = [music];
        });

        // The one who comes back steps forward afterwards.
        BasePreviousSceneStrategy FriendsWaitAt(Vector3 door, float[] beside) =>
            arrival.Add<PreviousSceneSetActorsStartLocation>(it => it.actorLocationMappings =
            [.. heroes.Zip(beside, (hero, x) =>
                new ActorLocationMapping { actor = hero, startLocation = scene.Point(new Vector3(door.X + x, 0, -1.2f)), radius = 0.2f })]);

        // Subtracting `door.Z` cancels the door's own depth, so the hero is always around Z =
        // -2.8: a door at (6, 0, 4) gives (4.9, 0, -2.8). That is 1.6 nearer to the camera than
        // the friends.
        BasePreviousSceneStrategy StandsBefore(Vector3 door) => arrival.Add<PreviousScenePreviousActiveActorStartLocation>(it =>
        {
            it.defaultActor = heroes[0];
            it.startLocation = scene.Point(door + new Vector3(-1.1f, 0, -2.8f - door.Z));
            it.radius = 0.3f;
            it.mappings = RobotHeroes.Map(heroes);
        });

        BasePreviousSceneStrategy LooksAt(Vector3 door)
        {
            // Only 0.6 of the door's X, so the view stays closer to the middle of the hall: a door
            // at 10 is seen from 6.
            SceneObject view = scene.Point(new Vector3(door.X * 0.6f, 3.1f, -11.5f)).SceneObject;
            view.Transform.LocalEulerAngles = new Vector3(PlaySetViews.Pitch, 0, 0);
            view.Add<MonoStaticCameraTarget>(it => it.priority = 6);
            return arrival.Add<PreviousSceneCameraTargetSetter>(it =>
                (it.cameraParent, it.cameraTargetObj, it.freeCameraAfterSeconds) = (scene.Find("Camera rig"), view, 1.2f));
        }
    }

    /// <summary>
    /// The executer compares plain strings, so the origin is stored as the scene's name.
    /// </summary>
    private static SceneStrategyMapping From(SceneName origin, params List<BasePreviousSceneStrategy?> strategies) =>
        new() { originScene = UICONST.GetSceneName(origin), strategies = strategies };

    private static void AddIntro(Scene scene, SceneObject services, MonoActor[] heroes)
    {
        SceneObject blocker = scene.AddBlocker();
        services.Get<TouchSounds>()!.things.Add(blocker);
        // Off until `VTDTIntroActivity` begins; it is switched off again when the child may play.
        blocker.SetActive(false);
        // Worked out once for the present aspect. The last flight ends here, so the eye comes to
        // rest at the view chosen for play.
        Vector3 rest = PlaySetViews.Place(0, scene.Stage.Get<Screen>().Aspect);
        Transform eye = scene.Point(rest);
        eye.LocalEulerAngles = new Vector3(PlaySetViews.PitchIn(scene.Stage.Get<Screen>().Aspect), 0, 0);
        // The eye is its own target, so moving its transform is enough to move the view.
        eye.SceneObject.Add<BasicRotationAndFollowTransformCameraTarget>(it => (it.priority, it.target) = (200, eye));
        scene.Create("Intro").Add<VTDTIntroActivity>(it =>
        {
            (it.smoothCameraDriver, it.introCameraTarget) = (scene.FindAll<SmoothCameraDriver>(includeInactive: true).Single(), eye);
            // Flown one after the other, 4.6 seconds in all. The second starts elsewhere than the
            // first ends, which makes a cut.
            it.cameraPathDurationMappings =
            [
                Flight(2.2f, new Vector3(-15.5f, 3.4f, -9), new(-12, 3.8f, -8), new(-8, 3.6f, -8.6f)),
                Flight(2.4f, new Vector3(1.5f, 4.6f, -7.4f), new(0.4f, 4, -10), rest),
            ];
            (it.onPreviousSceneMainMenuSceneEvent, it.blocker, it.initialActor) = (RobotEvents.ComesFromMenu, blocker, heroes[0]);
            (it.introMusicCustomEvent, it.introSFXCustomEvent) = ("Play Robot Training Intro", "Play Robot Training Flight");
            // Remembers where each hero stands now, and the opening sets it back there.
            // `heroes[0]` has to be among them for the blocker to wait for its turn.
            it.introActivityMappers =
                [.. heroes.Select(hero =>
                    new ActorIntroActivityMapper { actor = hero, startPosition = scene.Point(hero.Transform.Position) })];
        });

        // `from` is where the camera is set at once; `seconds` covers the whole way through the
        // points in `over`.
        CameraPathDurationMapping Flight(float seconds, Vector3 from, params Vector3[] over) =>
            new() { initialPosition = scene.Point(from), pathTransforms = [.. over.Select(point => scene.Point(point))], panDuration = seconds };
    }
}

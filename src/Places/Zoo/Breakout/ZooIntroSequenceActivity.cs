/*
 * Opens the zoo by raising introSequenceComplete once, after a camera flight for those who come
 * from the main menu and after a quiet second for everybody else. The flight moves the eye along
 * the path while the view that follows it is registered as a camera target, and takes that target
 * away again at the end.
 */
using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>Who comes from the main menu looks over the zoo first. Then it can begin.</summary>
public sealed class ZooIntroSequenceActivity : Component
{
    private const float SecondsOfFlight = 3;
    private const float SecondsOfQuiet = 1;

    /// <summary>Where the camera flies along; the last one is where the child begins.</summary>
    [Required] public List<Transform> cameraPathTransforms = [];

    /// <summary>Follows <see cref="eye"/>.</summary>
    [Required] public FollowTransformCameraTarget? view;
    [Required] public Transform? eye;
    [Required] public MonoActor? hero;
    public string mainMenuScene = "";
    [Required] public SceneEvent? introSequenceComplete;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject(Optional = true)]
    private readonly ICameraDriver? cameraDriver;

    protected override void OnStart()
    {
        activityTracker.SignalAsActive(hero!);
        (sceneLoadingService.ComesFrom(mainMenuScene) ? FlyOver() : After.Seconds(SecondsOfQuiet))
            .Subscribe(_ => sceneEventsController.OneShot(introSequenceComplete!))
            .AddTo(this);
    }

    private Observable<Unit> FlyOver()
    {
        // Needs at least one point, as the first is read right away.
        Vector3[] path = [.. cameraPathTransforms.Select(static point => point.Position)];
        eye!.Position = path[0];
        // The eye and the camera both jump to the start before the view becomes a target, so the
        // flight doesn't begin with a swing from elsewhere.
        cameraDriver?.TeleportTo(path[0]);
        cameraTargetDirector.AddNewCameraTarget(view!);
        // A killed flight emits as well, so the completion event still goes out.
        return eye.MoveAlong(path, SecondsOfFlight, PathType.CatmullRom).Ease(Ease.InOutSine)
            .ToObservable(emitOnKill: true)
            .Do(onDispose: () => cameraTargetDirector.RemoveCameraTarget(view!))
            .AsUnitObservable();
    }
}

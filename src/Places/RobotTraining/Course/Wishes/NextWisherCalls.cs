using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>
/// When nobody near the hero wishes for anything that the child sees, the next one calls. For a moment the child sees where he waits,
/// or where his wish hangs.
/// </summary>
internal sealed class NextWisherCalls : Component
{
    private const float SecondsBetweenLooks = 0.5f;
    private const float SecondsUntilCall = 4;
    private const float SecondsBetweenCalls = 14;
    private const float SecondsOfView = 3;

    /// <summary>Moved to whoever calls. Carries the <see cref="ICameraTarget"/>.</summary>
    [Required] public Transform? eye;

    private float nextCall;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public static void AddTo(Scene scene)
    {
        float aspect = scene.Stage.Get<Screen>().Aspect;
        Transform eye = scene.Point(PlaySetViews.Place(0, aspect));
        eye.LocalEulerAngles = new Vector3(PlaySetViews.PitchIn(aspect), 0, 0);
        eye.SceneObject.Add<BasicRotationAndFollowTransformCameraTarget>(it => (it.target, it.priority) = (eye, 4));
        eye.SceneObject.Add<NextWisherCalls>(it => it.eye = eye);
    }

    protected override void OnStart() => Every.Seconds(SecondsBetweenLooks).Subscribe(_ =>
    {
        if (FindCaller() is not { } caller)
        {
            nextCall = MathF.Max(nextCall, Time.Now + SecondsUntilCall);
        }
        else if (Time.Now >= nextCall)
        {
            nextCall = Time.Now + SecondsBetweenCalls;
            Call(caller);
        }
    }).AddTo(this);

    /// <summary>Nobody as long as the hero has something to do.</summary>
    private ObstacleCourseMissionGiverActivity? FindCaller()
    {
        if (activityTracker.LastActiveHero.Value?.Actor is not { } hero || !hero.Has(Traits.Idle) || director.HasSpecialView())
        {
            return null;
        }

        ObstacleCourseMissionGiverActivity[] waiting = [.. SceneObject.Scene!.FindAll<ObstacleCourseMissionGiverActivity>().Where(static wisher => wisher.CurrentMissionState.Value == MissionState.Incomplete)];
        return Array.Exists(waiting, wisher => wisher.IsNoticed() && IsWishSeen(wisher))
            ? null
            : waiting.OrderByDescending(IsWishSeen).ThenBy(wisher => Vector3.Distance(wisher.Giver.Place(), hero.Place())).FirstOrDefault();
    }

    /// <summary>Also in the hero's hand.</summary>
    private bool IsWishSeen(ObstacleCourseMissionGiverActivity wisher) => wisher.Objective.Exists() && wisher.Objective!.IsSeenBy(mainCamera);

    private void Call(ObstacleCourseMissionGiverActivity caller)
    {
        caller.CallHero();
        MonoActor? unseen = caller.Giver.IsSeenBy(mainCamera) ? caller.Objective : caller.Giver;
        if (!unseen.Exists() || unseen!.IsSeenBy(mainCamera))
        {
            return;
        }

        eye!.Position = eye.Position with { X = unseen.Place().X };
        ICameraTarget view = eye.SceneObject.Get<ICameraTarget>()!;
        director.AddNewCameraTarget(view);
        After.Seconds(SecondsOfView).Subscribe(_ => director.RemoveCameraTarget(view)).AddTo(this);
    }
}

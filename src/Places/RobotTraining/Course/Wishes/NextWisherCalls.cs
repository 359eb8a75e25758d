/*
 * Turns the camera for a moment to people with wishes. A timer asks FindCaller who should call,
 * and nextCall decides whether Call may go ahead. The fulfilled event leads to ShowWhoIsGlad
 * instead. Both ways end in Show, which moves the single eye, so a new view replaces the one
 * before.
 */
using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>
/// When nobody near the hero wishes for anything that the child sees, the next one calls. For a moment the child sees where he waits,
/// or where his wish hangs. And whoever gets his wish is seen together with the hero.
/// </summary>
internal sealed class NextWisherCalls : Component
{
    private const float SecondsBetweenLooks = 0.5f;
    private const float SecondsUntilCall = 4;
    private const float SecondsBetweenCalls = 14;
    private const float SecondsOfView = 3;

    /// <summary>Moved to whoever calls. Carries the <see cref="ICameraTarget"/>.</summary>
    [Required] public Transform? eye;
    [Required] public SceneEvent? fulfilled;

    /// <summary>
    /// Holds what ends the current view: removing the camera target and stopping its timer.
    /// Assigning anything, even null, disposes what was there, and a view still open ends with this
    /// component.
    /// </summary>
    private readonly SerialDisposable view = new();
    private float nextCall;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public static void AddTo(Scene scene, SceneEvent fulfilled)
    {
        Transform eye = scene.Point(default);
        eye.SceneObject.Add<BasicRotationAndFollowTransformCameraTarget>(it => (it.target, it.priority) = (eye, 4));
        eye.SceneObject.Add<NextWisherCalls>(it => (it.eye, it.fulfilled) = (eye, fulfilled));
    }

    private IEnumerable<ObstacleCourseMissionGiverActivity> Wishers => SceneObject.Scene!.FindAll<ObstacleCourseMissionGiverActivity>();

    protected override void OnStart()
    {
        view.AddTo(this);
        sceneEvents.When(fulfilled).Subscribe(_ => ShowWhoIsGlad()).AddTo(this);
        Every.Seconds(SecondsBetweenLooks).Subscribe(_ =>
        {
            if (FindCaller() is not { } caller)
            {
                // Each look without a caller keeps the next call at least four seconds off, but
                // never brings it forward. After a call at 10 the next is due at 24; a quiet look
                // at 12 leaves that, one at 22 makes it 26.
                nextCall = MathF.Max(nextCall, Time.Now + SecondsUntilCall);
            }
            else if (Time.Now >= nextCall)
            {
                nextCall = Time.Now + SecondsBetweenCalls;
                Call(caller);
            }
        }).AddTo(this);
    }

    private void ShowWhoIsGlad()
    {
        if (activityTracker.LastActiveHero.Value?.Actor is { } hero
            && Wishers.Where(static wisher => wisher.CurrentMissionState.Value == MissionState.Complete && wisher.Giver.Exists())
            .Select(static wisher => (IActor)wisher.Giver).Nearest(hero.Place()) is { } glad)
        {
            // Halfway between the two: a hero at 4 and a glad one at 10 put the view at 7.
            Show((hero.Place().X + glad.Place().X) / 2);
        }
    }

    /// <summary>Nobody as long as the hero has something to do.</summary>
    private ObstacleCourseMissionGiverActivity? FindCaller()
    {
        if (activityTracker.LastActiveHero.Value?.Actor is not { } hero || !hero.Has(Traits.Idle) || director.HasSpecialView())
        {
            return null;
        }

        ObstacleCourseMissionGiverActivity[] waiting =
            [.. Wishers.Where(static wisher => wisher.CurrentMissionState.Value == MissionState.Incomplete)];
        // One noticed wisher whose wish is in view keeps everybody quiet. Otherwise those whose
        // wish is in view come first, as true sorts above false, then the nearest to the hero.
        // With nobody waiting the result is null.
        return Array.Exists(waiting, wisher => wisher.IsNoticed() && IsWishSeen(wisher))
            ? null
            : waiting.OrderByDescending(IsWishSeen).ThenBy(wisher => Vector3.Distance(wisher.Giver.Place(), hero.Place())).FirstOrDefault();
    }

    /// <summary>Also in the hero's hand.</summary>
    private bool IsWishSeen(ObstacleCourseMissionGiverActivity wisher) => wisher.Objective.Exists() && wisher.Objective!.IsSeenBy(mainCamera);

    private void Call(ObstacleCourseMissionGiverActivity caller)
    {
        caller.CallHero();
        // If the caller is in view, his wish may be what the child can't see. When that is in view
        // too, or doesn't exist, the camera stays where it is.
        MonoActor? unseen = caller.Giver.IsSeenBy(mainCamera) ? caller.Objective : caller.Giver;
        if (unseen.Exists() && !unseen!.IsSeenBy(mainCamera))
        {
            Show(unseen.Place().X);
        }
    }

    private void Show(float x)
    {
        // The window may have another shape than when the course began.
        float aspect = Stage.Get<Screen>().Aspect;
        eye!.Position = PlaySetViews.Place(x, aspect);
        eye.LocalEulerAngles = new Vector3(PlaySetViews.PitchIn(aspect), 0, 0);
        ICameraTarget shown = eye.SceneObject.Get<ICameraTarget>()!;
        // End the old view before adding the target. Its disposal removes this same target, so
        // done later it would cut the new view off at once.
        view.Disposable = null;
        director.AddNewCameraTarget(shown);
        view.Disposable = new CompositeDisposable(
            Disposable.Create(() => director.RemoveCameraTarget(shown)),
            After.Seconds(SecondsOfView).Subscribe(_ => view.Disposable = null));
    }
}

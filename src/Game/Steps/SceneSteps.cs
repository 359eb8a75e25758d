/*
 * Small steps for a scene, and the component that starts them from a trigger. Most do their work
 * inside the call of ActionStream and return a stream that emits at once, so a following step
 * doesn't wait for the sound, effect or shake to end. Only the waiting step has a stream that
 * takes time.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Steps;

/// <summary>Begins a step whenever the trigger beside it fires. What it began before is dropped.</summary>
public sealed class DoActionOnTrigger : Component
{
    /// <summary>Carries the <see cref="IAction"/>.</summary>
    [Required] public SceneObject? actionObject;

    protected override void OnStart()
    {
        IAction action = actionObject!.Get<IAction>()!;
        // Switch unsubscribes from the former stream when the trigger fires again. That ends a
        // wait that is still running, but what a step did within its call stays done. The
        // subscription ends with this component.
        Get<ITrigger>()!.Triggered.Select(_ => action.ActionStream()).Switch().Subscribe().AddTo(this);
    }
}

/// <summary>Shows things, or hides them.</summary>
public sealed class ActivateObjectsAction : Component, IAction, IActorActionActivityComponent
{
    public List<SceneObject> objects = [];
    public bool activate = true;

    public Observable<Unit> ActionStream()
    {
        objects.ForEach(thing => thing.SetActive(activate));
        return Observable.Return(Unit.Default);
    }

    /// <summary>
    /// The actor makes no difference: the same objects are switched whoever takes the step.
    /// </summary>
    public Observable<Unit> DoAction(IActor actor) => ActionStream();
}

public sealed class FireOneShotSceneEventAction : Component, IAction
{
    [Required] public SceneEvent? oneShotSceneEvent;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    public Observable<Unit> ActionStream()
    {
        sceneEventsController.OneShot(oneShotSceneEvent!);
        return Observable.Return(Unit.Default);
    }
}

public sealed class PlaySoundGroupsAction : Component, IAction
{
    public List<string> soundGroups = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    public Observable<Unit> ActionStream()
    {
        // Each group sounds from the place of this component. With an empty list nothing plays,
        // and the step still emits.
        foreach (string group in soundGroups)
        {
            Log.Info($"{audioService} plays {group}");
            audioService.PlaySoundGroup(group, Transform.Position);
        }

        return Observable.Return(Unit.Default);
    }
}

public sealed class PlayVfxAction : Component, IAction
{
    /// <summary>Templates that end by themselves.</summary>
    public List<ParticleSystem> particles = [];

    /// <summary>Where they come out, if not here.</summary>
    public Transform? optionalTransform;

    /// <summary>In degrees.</summary>
    public Vector3 rotation;

    public Observable<Unit> ActionStream()
    {
        // OrNull comes before the fallback because ?? alone tests only for a null reference and
        // would keep a transform that has been destroyed. The place is looked up anew for each
        // effect.
        particles.ForEach(effect => effect.Spawn((optionalTransform.OrNull() ?? Transform).Position, Rotations.FromEuler(rotation)).Play());
        return Observable.Return(Unit.Default);
    }
}

public sealed class ShakeCameraAction : Component, IAction
{
    public float shakeDuration = 0.5f;
    public float shakeStrength = 0.55f;
    public bool fadeOut = true;
    public Ease ease = Ease.OutQuad;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    public Observable<Unit> ActionStream()
    {
        // The shake goes on after the stream has emitted; where the next step should come after
        // it, a wait of shakeDuration has to stand between them.
        cameraShaker.ShakeCamera(shakeDuration, shakeStrength, fadeOut, ease);
        return Observable.Return(Unit.Default);
    }
}

public sealed class WaitForSecondsAction : Component, IAction
{
    public float seconds;

    public Observable<Unit> ActionStream() => After.Seconds(seconds);
}

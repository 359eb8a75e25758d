using R3;

namespace Bravonauts.Triggers;

/// <summary>Passes on another trigger, but not oftener than this.</summary>
public sealed class TriggerThrottleDecorator : Component, ITrigger
{
    /// <summary>Carries the other trigger.</summary>
    [Required] public SceneObject? triggerSourceObject;
    public float throttleSeconds;

    public Observable<Unit> Triggered => field ??= triggerSourceObject!.Get<ITrigger>()!.Triggered.ThrottleFirst(throttleSeconds).Share();
}

/// <summary>Does something when another trigger fires, and fires when that is done. Fired again meanwhile, it begins anew.</summary>
public sealed class ActionPerformedTrigger : Component, ITrigger
{
    /// <summary>Carries the other trigger.</summary>
    [Required] public SceneObject? triggerObject;

    /// <summary>Carries the <see cref="IAction"/>.</summary>
    [Required] public SceneObject? actionObject;

    private readonly Subject<Unit> completedAction = new();

    public Observable<Unit> Triggered => completedAction;

    protected override void OnStart()
    {
        IAction action = actionObject!.Get<IAction>()!;
        triggerObject!.Get<ITrigger>()!.Triggered.Select(_ => action.ActionStream()).Switch().Subscribe(completedAction.OnNext).AddTo(this);
    }
}

/// <summary>Makes a switch of triggers: some turn it on, others off. It tells only changes.</summary>
public sealed class TrueFalseTriggerAdapter : Component, ITrigger<bool>
{
    public List<SceneObject> trueTriggerObjects = [];
    public List<SceneObject> falseTriggerObjects = [];

    private readonly Subject<bool> triggered = new();

    public Observable<bool> Triggered => triggered;

    protected override void OnStart() => trueTriggerObjects.AnyTriggered().Select(_ => true)
        .Merge(falseTriggerObjects.AnyTriggered().Select(_ => false))
        .DistinctUntilChanged()
        .Subscribe(triggered.OnNext)
        .AddTo(this);
}

/// <summary>Fires when a switch is turned on, or off.</summary>
public sealed class TriggerOnBoolState : Component, ITrigger
{
    /// <summary>Carries the switch, such as a <see cref="TrueFalseTriggerAdapter"/>.</summary>
    [Required] public SceneObject? boolTriggerObject;
    public bool triggerWhenTrue = true;

    public Observable<Unit> Triggered =>
        field ??= boolTriggerObject!.Get<ITrigger<bool>>()!.Triggered.Where(state => state == triggerWhenTrue).AsUnitObservable();
}

internal static class TriggerStreams
{
    public static Observable<Unit> OnlyOnce(this Observable<Unit> firings, bool onlyOnce) => onlyOnce ? firings.Take(1) : firings;
}

using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Triggers;

/// <summary>Fires for each actor that a source offers.</summary>
public sealed class ActorSourceTrigger : Component, ITrigger
{
    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;

    /// <summary>Only once for each listener.</summary>
    public bool onePress;

    private IActorSource actorSource = null!;

    public Observable<Unit> Triggered => actorSource.Actors.AsUnitObservable().OnlyOnce(onePress);

    protected override void OnWake() => actorSource = actorSourceObject!.Get<IActorSource>()!;
}

/// <summary>Fires when an actor comes: once, or each time that one comes that was not there.</summary>
[RunOrder(Start = StartOrder.Triggers)]
public sealed class ActorInAreaTrigger : Component, ITrigger
{
    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;
    public bool repeatedTriggering;

    private readonly Subject<Unit> triggered = new();
    private readonly HashSet<IActor> actors = [];

    private IActorSource actorSource = null!;

    public Observable<Unit> Triggered => triggered;

    protected override void OnWake() => actorSource = actorSourceObject!.Get<IActorSource>()!;

    protected override void OnStart()
    {
        if (!repeatedTriggering)
        {
            actorSource.Actors.Take(1).AsUnitObservable().Subscribe(triggered.OnNext).AddTo(this);
            return;
        }

        actorSource.Actors.Where(actors.Add).AsUnitObservable().Subscribe(triggered.OnNext).AddTo(this);
        actorSource.LostActor.Subscribe(actor => actors.Remove(actor)).AddTo(this);
    }
}

/// <summary>Fires when the child taps an actor.</summary>
public sealed class ActorTappedTrigger : Component, ITrigger
{
    [Required] public MonoActor? actor;
    public bool onePress;

    public Observable<Unit> Triggered => field ??= actor!.Clicks().AsUnitObservable().OnlyOnce(onePress);
}

using R3;

namespace Bravonauts.Casting;

/// <summary>Offers an actor each time the child taps it.</summary>
public sealed class TappedActorsActorSource : Component, IActorSource
{
    /// <summary>Optional: carries the filter that says, when an actor first comes, whether its taps count.</summary>
    public SceneObject? actorFilterObject;

    private readonly Subject<IActor> actors = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    private IActorFilter? actorFilter;

    public Observable<IActor> Actors => actors;

    public Observable<IActor> LostActor => Observable.Empty<IActor>();

    protected override void OnWake() => actorFilter = actorFilterObject.OrNull()?.Get<IActorFilter>();

    protected override void OnStart() => castingService
        .FromEachActor(actor => actorFilter?.IsAllowed(actor) == false ? Observable.Empty<IActor>() : actor.Clicks().Select(_ => actor))
        .Subscribe(actors.OnNext)
        .AddTo(this);
}

/// <summary>Offers an actor as soon as a finger goes down on a thing.</summary>
public sealed class TouchInputActorSource : Component, IActorSource
{
    [Required] public TouchInputComponent? touchInputComponent;
    public Mode mode;

    /// <summary>Carries the filter for <see cref="Mode.Filter"/>.</summary>
    public SceneObject? actorFilterObject;

    private readonly Subject<IActor> actors = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    private IActorFilter? actorFilter;

    public enum Mode
    {
        /// <summary>The thing is the actor.</summary>
        Self = 0,

        /// <summary>The first of the cast that the filter allows.</summary>
        Filter = 1,
    }

    public Observable<IActor> Actors => actors;

    public Observable<IActor> LostActor => Observable.Empty<IActor>();

    protected override void OnWake() => actorFilter = actorFilterObject.OrNull()?.Get<IActorFilter>();

    protected override void OnStart()
    {
        IActor? self = touchInputComponent!.Get<IActor>();
        touchInputComponent.OnPointerDown
            .Select(_ => mode == Mode.Self ? self : FirstAllowed())
            .Where(actor => actor != null)
            .Subscribe(actor => actors.OnNext(actor!))
            .AddTo(this);
    }

    private IActor? FirstAllowed() => actorFilter == null ? null : castingService.AllActors.FirstOrDefault(actorFilter.IsAllowed);
}

/// <summary>Offers, for a moment, who holds the thing that the child taps.</summary>
public sealed class HeldActorTappedHolderActorSource : LiveActorSource
{
    /// <summary>Carries the filter that says which held things count.</summary>
    [Required] public SceneObject? heldActorFilterObject;

    [Inject]
    private readonly ICastingService castingService = null!;

    private IActorFilter heldActorFilter = null!;

    protected override void OnWake() => heldActorFilter = heldActorFilterObject!.Get<IActorFilter>()!;

    protected override void OnStart() => castingService
        .FromEachActor(holder => holder.GetActorComponent<INewInventoryComponent>() is { } hands
            ? TapsOnHeld(hands).Select(_ => holder)
            : Observable.Empty<IActor>())
        .Subscribe(Pulse)
        .AddTo(this);

    private Observable<PointerData> TapsOnHeld(INewInventoryComponent hands) => hands.HeldStream
        .Select(taken => taken.Held)
        .Where(heldActorFilter.IsAllowed)
        .SelectMany(held => held.Clicks().Until(hands.ReleasedStream.Where(released => released.Held == held)));
}

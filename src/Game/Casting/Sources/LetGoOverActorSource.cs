using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Offers what a finger lets go before a thing. What the picture shows decides: the finger holds everything nearer to the child than
/// the thing stands.
/// </summary>
public sealed class LetGoOverActorSource : Component, IActorSource
{
    /// <summary>Covers all that belongs to the thing.</summary>
    [Required] public Collider? place;

    /// <summary>Carries the <see cref="IActorFilter"/> that says who is offered.</summary>
    [Required] public SceneObject? actorFilterObject;

    private readonly Subject<IActor> actors = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly float zPlane;

    public Observable<IActor> Actors => actors;

    public Observable<IActor> LostActor => Observable.Empty<IActor>();

    protected override void OnStart()
    {
        IActorFilter filter = actorFilterObject!.Get<IActorFilter>()!;

        // A frame later the finger has given it up.
        castingService.FromEachActor(LetGo).SelectMany(static actor => After.Frames().Select(_ => actor))
            .Where(actor => actor.Exists() && filter.IsAllowed(actor)).Subscribe(actors.OnNext).AddTo(this);
    }

    private Observable<IActor> LetGo(IActor actor) =>
        actor.GetActorComponent<ITouchInputComponent>() is { } touch && actor.GetActorComponent<IAnchoringComponent>() is { } anchoring
            ? touch.OnDragEnd.Where(finger => HeldBody.OfThing(anchoring, mainCamera, finger, zPlane).Covers(place!, mainCamera)).Select(_ => actor)
            : Observable.Empty<IActor>();
}

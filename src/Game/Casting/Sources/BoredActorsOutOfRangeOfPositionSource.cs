/*
 * Joins two answers for each actor that passes the filter, whether it has the bored trait and
 * whether its anchor is far from the target, and offers it while both hold.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>Emits actors that are bored far away from a place.</summary>
public sealed class BoredActorsOutOfRangeOfPositionSource : LiveActorSource
{
    /// <summary>Carries the filter.</summary>
    [Required] public SceneObject? actorFilter;
    public Trait? boredTrait = Traits.Bored;
    [Required] public Transform? target;
    public float minDistanceFromTarget;

    [Inject]
    private readonly ICastingService castingService = null!;

    private Vector3 targetPosition;

    /// <summary>
    /// Read once, so a target that moves later doesn't move the place.
    /// </summary>
    protected override void OnWake() => targetPosition = target!.Position;

    protected override void OnStart()
    {
        IActorFilter filter = actorFilter!.Get<IActorFilter>()!;
        castingService.ActorsStream().Where(filter.IsAllowed).Subscribe(Watch).AddTo(this);
    }

    /// <summary>
    /// Nothing is told until both have answered. A first answer of false withdraws an actor that
    /// was never offered.
    /// </summary>
    private void Watch(IActor actor) => actor.GetTrait(boredTrait!)
        .CombineLatest(IsFar(actor), (isBored, isFar) => isBored && isFar)
        .DistinctUntilChanged()
        .Until(actor.Destroyed)
        .Until(actor.OnDestroyed)
        .Subscribe(isWanted => Tell(actor, isWanted))
        .AddTo(this);

    /// <summary>
    /// Squares are compared: with a minimum of 3, a squared distance of 9 is not far yet. Without
    /// an anchoring component no answer comes, and the actor is never offered.
    /// </summary>
    private Observable<bool> IsFar(IActor actor) => actor.GetActorComponent<IAnchoringComponent>() is { } anchoring
        ? anchoring.GetPostionStream("base")
            .Select(position => Vector3.DistanceSquared(position, targetPosition) > minDistanceFromTarget * minDistanceFromTarget)
            .DistinctUntilChanged()
        : Observable.Empty<bool>();
}

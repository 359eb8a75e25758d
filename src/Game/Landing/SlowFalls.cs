using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>
/// The ground of those who let actors sink slowly while these are in the air and something else is so, until a finger catches them.
/// </summary>
public abstract class SlowFalls : Activity
{
    public BehaviourDescriptor fallBehaviourDescriptor = Can.SlowFall;
    public List<Trait> traitsToAdd = [];
    public Trait? draggedTrait = Traits.Dragged;

    /// <summary>Who has something to do up there, such as to jump or to ride, is left alone.</summary>
    public Trait? idleTrait = Traits.Idle;

    /// <summary>Whether the actor belongs here now. Silent until it is known whether it could.</summary>
    public Observable<bool> ShouldBeCastedStream(IActor actor) => Observable.CombineLatest(
            actor.GetActorComponent<IAnchoringComponent>()!.IsGrounded().Select(static isGrounded => !isGrounded),
            MaySink(actor),
            actor.GetTrait(draggedTrait!).Select(static isDragged => !isDragged),
            static (isInAir, maySink, isFree) => isInAir && maySink && isFree)
        .DistinctUntilChanged();

    protected override PropMoves AllowedPropMoves => PropMoves.ActorHold | PropMoves.ActorRelease;

    /// <summary>What has to be so besides.</summary>
    protected abstract Observable<bool> MaySink(IActor actor);

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnStart() => CastingService.ActorsStream()
        .Where(actor => fallBehaviourDescriptor.Run<ISimpleBehaviour>(actor).Behaviour != null
            && actor.GetActorComponent<IAnchoringComponent>() != null)
        .SelectMany(actor => ShouldBeCastedStream(actor)
            .Select(isHere => isHere ? WhenSettled(actor) : Observable.Return(false)).Switch()
            .Until(actor.OnDestroyed)
            .Select(isHere => (Actor: actor, IsHere: isHere)))
        .Subscribe(change => Follow(change.Actor, change.IsHere))
        .AddTo(this);

    /// <summary>A moment later, since others who let it fall are quicker.</summary>
    private Observable<bool> WhenSettled(IActor actor) =>
        actor.GetTrait(idleTrait!).Where(isIdle => isIdle).Take(1).SelectMany(_ => After.Frames()).Select(_ => true);

    private void Follow(IActor actor, bool isHere)
    {
        if (!isHere)
        {
            Free(actor);
        }
        else if (Borrow(actor) is { } stay)
        {
            actor.SwitchWalkingOff();
            traitsToAdd.ForEach(stay.Mark);
            stay.Activate(fallBehaviourDescriptor);
        }
    }
}

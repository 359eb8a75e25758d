using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Lets all who are in the air in some region of the scene sink slowly, until they stand, leave it or are caught by a finger.</summary>
public sealed class NewSlowFallActivity : Activity
{
    public BehaviourDescriptor fallBehaviourDescriptor = Can.SlowFall;
    public List<Trait> traitsToAdd = [];
    public Trait? draggedTrait = Traits.Dragged;

    /// <summary>Who has something to do up there, such as to jump or to ride, is left alone.</summary>
    public Trait? idleTrait = Traits.Idle;

    /// <summary>Its object carries the <see cref="IActorSource"/> of those who are in the region.</summary>
    [Required] public Component? actorSourceComponent;

    private IActorSource actorSource = null!;

    public override bool CanActorHoldProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => true;

    public override bool CanActorReleaseProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => true;

    /// <summary>Whether the actor belongs here now. Silent until it has been in the region for the first time.</summary>
    public Observable<bool> ShouldBeCastedStream(IActor actor) => Observable.CombineLatest(
            actor.GetActorComponent<IAnchoringComponent>()!.IsGrounded().Select(isGrounded => !isGrounded),
            IsInside(actor),
            actor.GetTrait(draggedTrait!).Select(isDragged => !isDragged),
            (isInAir, isInside, isFree) => isInAir && isInside && isFree)
        .DistinctUntilChanged();

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnWake() => actorSource = actorSourceComponent!.Get<IActorSource>()!;

    protected override void OnStart() => CastingService.ActorsStream()
        .Where(actor => fallBehaviourDescriptor.Run<ISimpleBehaviour>(actor).Behaviour != null && actor.GetActorComponent<IAnchoringComponent>() != null)
        .SelectMany(actor => ShouldBeCastedStream(actor)
            .Select(isHere => isHere ? WhenSettled(actor) : Observable.Return(false)).Switch()
            .Until(actor.OnDestroyed)
            .Select(isHere => (Actor: actor, IsHere: isHere)))
        .Subscribe(change => Follow(change.Actor, change.IsHere))
        .AddTo(this);

    /// <summary>A moment later, since others who let it fall are quicker.</summary>
    private Observable<bool> WhenSettled(IActor actor) => actor.GetTrait(idleTrait!).Where(isIdle => isIdle).Take(1).SelectMany(_ => After.Frames()).Select(_ => true);

    private Observable<bool> IsInside(IActor actor) => actorSource.Actors.Where(given => given == actor).Select(_ => true)
        .Merge(actorSource.LostActor.Where(lost => lost == actor).Select(_ => false))
        .DistinctUntilChanged();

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

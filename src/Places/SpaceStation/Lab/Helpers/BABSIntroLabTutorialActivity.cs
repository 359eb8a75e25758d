using Bravonauts.Activities;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// Shows what the machine wants: a hero fetches a brick and holds it out until the child takes it, and then the next one, as long as
/// a slot is free.
/// </summary>
public sealed class BABSIntroLabTutorialActivity : SimpleActivityAction
{
    private const float SecondsBetweenBricks = 1;
    private const float Reach = 0.5f;
    private const float ReachOfPlace = 0.1f;

    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor holdBehaviourDescriptor = Can.HoldRight;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;

    /// <summary>Carries the <see cref="IActorFilter"/> of bricks.</summary>
    [Required] public SceneObject? brickActorFilterObject;
    [Required] public BABSComposedObjectController? mainMachineObjectController;

    /// <summary>With the brick in his hand the hero goes there, out of the way of everything else.</summary>
    [Required] public Transform? placeToHoldOut;

    /// <summary>The slots.</summary>
    [Required] public List<BABSComposableBrickPartControlActivityAction> brickPartControlActivityActions = [];

    private IActorFilter brickActorFilter = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private bool NeedsBricks => !mainMachineObjectController!.IsCompleted.Value && brickPartControlActivityActions.Exists(static slot => slot.IsFree);

    protected override void AfterAwake() => brickActorFilter = brickActorFilterObject!.Get<IActorFilter>()!;

    protected override void OnActorAdded(IActor hero) => After.Frames().Until(this.WhenActorReleased(hero)).Subscribe(_ => Fetch(hero)).AddTo(this);

    private void Fetch(IActor hero)
    {
        activityTracker.SignalAsActive(hero);
        List<IActor> bricks = [.. castingService.AllActors.Where(brickActorFilter.IsAllowed)];
        if (bricks.Count == 0)
        {
            ReleaseActor(hero);
            return;
        }

        IActor brick = Rng.Pick(bricks);
        MoveToTarget(hero, brick.Place(), Reach)
            .Until(castingService.WhenLost(brick, castingService.GetActorOwner(brick)))
            .Until(this.WhenActorReleased(hero))
            .DefaultIfEmpty(false)
            .Subscribe(hasArrived => HoldOut(hero, hasArrived ? brick : null)).AddTo(this);
    }

    private Observable<bool> MoveToTarget(IActor hero, Vector3 targetPos, float reach) => goToBehaviourDescriptor.Arrive(hero, targetPos, reach);

    /// <summary>Nothing to hold: somebody was faster.</summary>
    private void HoldOut(IActor hero, IActor? brick)
    {
        if (brick == null
            || holdBehaviourDescriptor.Run<IHoldActorBehaviour>(hero).Behaviour is not { } hold
            || hero.GetActorComponent<INewInventoryComponent>()?.OfferActorPegging(brick, "hold", hold) != true)
        {
            StepAside(hero).Subscribe(_ => ReleaseActor(hero)).AddTo(this);
            return;
        }

        // Also when the child takes it on the way: nobody is left on a hole or before the machine.
        Observable<Unit> isTaken = castingService.WhenLost(brick, castingService.GetActorOwner(brick)).AsUnitObservable()
            .Take(1).Do(_ => hold.Stop());
        Observable.Zip(isTaken, StepAside(hero)).Until(this.WhenActorReleased(hero)).Subscribe(_ => Finish(hero)).AddTo(this);
    }

    private Observable<Unit> StepAside(IActor hero) => MoveToTarget(hero, placeToHoldOut!.Position, ReachOfPlace).Take(1)
        .DefaultIfEmpty()
        .SelectMany(_ => turnToBehaviourDescriptor.Turn(hero, mainCamera.Transform.Position)).AsUnitObservable()
        .Until(this.WhenActorReleased(hero));

    private void Finish(IActor hero)
    {
        ReleaseActor(hero);
        After.Seconds(SecondsBetweenBricks).Where(_ => hero.Exists() && hero.Has(Traits.Idle) && NeedsBricks)
            .Subscribe(_ => RequestActor(hero)).AddTo(this);
    }
}

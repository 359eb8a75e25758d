using Bravonauts.Activities;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// The ground of all that takes hold of a flyer for a moment: whirlwind, tunnel, bubble. What it does with somebody ends when somebody
/// else takes it away, and nobody stays hanging on the wind.
/// </summary>
public abstract class WindActivityAction : SimpleActivityAction
{
    protected override void AfterStart() => Added.Subscribe(Begin).AddTo(this);

    /// <summary>What somebody goes through here. It is let go when this ends.</summary>
    protected abstract Observable<Unit> Carry(IActor actor);

    /// <summary>From now on it moves along with the wind, also when the whole sky jumps.</summary>
    protected void TakeAlong(IActor actor)
    {
        AnchoringOf(actor).SetActorParent(Transform);
        this.WhenActorReleased(actor).Take(1).Where(static gone => gone.Exists()).Subscribe(_ => LeaveWind(actor)).AddTo(this);
    }

    /// <summary>Lets its wings and its body follow a point that keeps moving. The wind alone moves it.</summary>
    /// <param name="headFirst">Whether it leans into its way.</param>
    protected void Steer(IActor actor, Func<Vector3> destination, bool headFirst)
    {
        IInfiniteFlyingComponent flight = actor.GetActorComponent<IInfiniteFlyingComponent>()!;
        var goal = new ObservableValue<(Vector3 Point, bool IsHeld)>((destination(), headFirst));
        flight.SetDestinationStream(goal);
        flight.Enable();
        Every.Frame.Until(this.WhenActorReleased(actor)).Do(onDispose: flight.Disable)
            .Subscribe(_ => goal.Value = (destination(), headFirst)).AddTo(this);
    }

    protected static IAnchoringComponent AnchoringOf(IActor actor) => actor.GetActorComponent<IAnchoringComponent>()!;

    protected static Observable<Unit> MoveLocally(IActor actor, Vector3 place, float speed, Ease ease) =>
        AnchoringOf(actor).MoveAnchorOnPathLocal([place], speed, ease, speedBased: true, "default", PathType.Linear, lookAhead: false, 0,
            stableZLookAhead: false).Take(1);

    private void Begin(IActor actor) => Cold.Attempt(() => Carry(actor), this)
        .Until(this.WhenActorReleased(actor))
        .WhenEnded()
        .Subscribe(_ => ReleaseActor(actor))
        .AddTo(this);

    private void LeaveWind(IActor actor)
    {
        IAnchoringComponent anchoring = AnchoringOf(actor);
        if (anchoring.GetActorParent() == Transform)
        {
            anchoring.SetActorParent(null);
        }
    }
}

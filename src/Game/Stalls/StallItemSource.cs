using Bravonauts.Casting;
using R3;

namespace Bravonauts.Stalls;

/// <summary>The ground of those who make things for a stall: a new one whenever somebody waits before an empty counter.</summary>
public abstract class StallItemSource : Activity, IStallItemSource
{
    private const float SecondsBetweenCalls = 11;

    /// <summary>Carries the <see cref="IStallPatronStrategy"/>.</summary>
    [Required] public SceneObject? stallPatronStrategyObject;

    /// <summary>Carries the <see cref="IStallServiceStrategy"/>.</summary>
    [Required] public SceneObject? stallServiceStrategyObject;
    [Required] public MonoSnapPeg? counterSnapPeg;

    /// <summary>Where each thing comes from.</summary>
    [Required] public Transform? itemSpawnPoint;

    /// <summary>Templates, all equally likely.</summary>
    [Required] public MonoActor? soldItem;
    public List<MonoActor> additionalItems = [];

    private readonly ObservableList<IActor> dispensedItems = new();
    private readonly Subject<Unit> servingEnded = new();
    private IActor? waiting;
    private bool isMaking;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public ReadOnlyObservableList<IActor> AvailableItems => dispensedItems;

    public ReadOnlyObservableValue<bool> ItemAvailable => field ??=
        dispensedItems.Added.Merge(dispensedItems.Removed).Select(_ => dispensedItems.Count > 0).ToValue(dispensedItems.Count > 0, this);

    protected IStallPatronStrategy Patrons { get; private set; } = null!;

    protected IStallServiceStrategy Service { get; private set; } = null!;

    protected Camera MainCamera => mainCamera;

    public override bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour? holdBehaviour) => Has(holdableActor);

    /// <summary>Nothing but what lies on the counter.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => counterSnapPeg!.PeggedActors.Value == actor;

    protected override void OnWake()
    {
        Patrons = stallPatronStrategyObject!.Get<IStallPatronStrategy>()!;
        Service = stallServiceStrategyObject!.Get<IStallServiceStrategy>()!;
    }

    protected override void OnStart()
    {
        Patrons.LostPatron.Where(lost => lost == waiting).Subscribe(_ => waiting = null).AddTo(this);
        Patrons.PatronReadyToServe.Subscribe(patron =>
        {
            waiting = patron;
            MakeIfWanted();
        }).AddTo(this);

        // The child may have taken what was meant for somebody.
        counterSnapPeg!.PeggedActors.Skip(1).Where(lying => lying == null).SelectMany(_ => After.Frames()).Subscribe(_ => MakeIfWanted()).AddTo(this);
        StallInvitation.Calls(() => quillory.Utils.CheckInsideScreen(mainCamera, Transform.Position), () => SecondsBetweenCalls, servingEnded, Patrons.PatronReadyToServe.AsUnitObservable())
            .Subscribe(_ => Invite())
            .AddTo(this);
    }

    /// <summary>Answers when it may begin.</summary>
    protected abstract Observable<Unit> GetReady();

    /// <summary>Brings a thing to the counter. It is laid down there when that has ended.</summary>
    protected abstract Observable<Unit> BringOut(IActor item);

    protected abstract void Invite();

    private void MakeIfWanted()
    {
        if (isMaking || waiting == null || !counterSnapPeg!.IsEmpty())
        {
            return;
        }

        isMaking = true;
        GetReady().Take(1).WhenEnded().SelectMany(_ => Make()).Subscribe(_ =>
        {
            isMaking = false;
            servingEnded.OnNext(Unit.Default);
        }).AddTo(this);
    }

    private Observable<Unit> Make()
    {
        Stay stay = this.TakeInWare(soldItem!, additionalItems, itemSpawnPoint!, TakeIn);
        return Cold.Attempt(() => BringOut(stay.Actor), this).Take(1).WhenEnded().Do(_ => LayDown(stay));
    }

    private void LayDown(Stay stay)
    {
        if (stay.IsOver || !counterSnapPeg!.PegActor(stay.Actor, "base", matchRotation: true))
        {
            stay.Free();
            return;
        }

        dispensedItems.Add(stay.Actor);
        stay.Undo(() => dispensedItems.Remove(stay.Actor));
        stay.Undo(counterSnapPeg.UnpegActor);
    }
}

internal static class StallWares
{
    /// <summary>Makes one of the wares where they come from.</summary>
    public static Stay TakeInWare(this Component stall, MonoActor usual, List<MonoActor> others, Transform origin, Func<IActor, Stay> takeIn)
    {
        int choice = Rng.Range(-1, others.Count);
        MonoActor made = (choice < 0 ? usual : others[choice]).Spawn(origin.Position, origin.Rotation);
        Stay stay = takeIn(made);
        made.GetActorComponent<IMovementComponent>()?.Disable(enableObstacle: false);
        made.GetActorComponent<IAnchoringComponent>()?.SetPosition(origin.Position, "base");
        return stay;
    }
}

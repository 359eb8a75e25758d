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

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public ReadOnlyObservableList<IActor> AvailableItems => dispensedItems;

    public ReadOnlyObservableValue<bool> ItemAvailable => field ??=
        dispensedItems.Added.Merge(dispensedItems.Removed).Select(_ => dispensedItems.Count > 0).ToValue(dispensedItems.Count > 0, this);

    protected IStallPatronStrategy Patrons { get; private set; } = null!;

    protected IStallServiceStrategy Service { get; private set; } = null!;

    protected Camera MainCamera => mainCamera;

    public override bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour? holdBehaviour) =>
        Has(holdableActor);

    /// <summary>Nothing but what lies on the counter.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => counterSnapPeg!.PeggedActors.Value == actor;

    protected override void OnWake()
    {
        Patrons = stallPatronStrategyObject!.Get<IStallPatronStrategy>()!;
        Service = stallServiceStrategyObject!.Get<IStallServiceStrategy>()!;
    }

    protected override void OnStart()
    {
        var kitchen = new StallKitchen(this, counterSnapPeg!, GetReady,
            () => StallWares.MakeOne(soldItem!, additionalItems, itemSpawnPoint!, TakeIn), BringOut);
        kitchen.Served.Subscribe(thing =>
        {
            dispensedItems.Add(thing.Actor);
            thing.Undo(() => dispensedItems.Remove(thing.Actor));
        }).AddTo(this);
        Patrons.LostPatron.Where(lost => lost == kitchen.Waiting).Subscribe(_ => kitchen.Waiting = null).AddTo(this);
        Observable<IActor> ready = Patrons.PatronReadyToServe.Share();
        ready.Subscribe(patron => kitchen.Waiting = patron).AddTo(this);
        StallInvitation.Calls(() => mainCamera.Sees(Transform.Position), () => SecondsBetweenCalls,
            kitchen.Served.AsUnitObservable(), ready.AsUnitObservable())
            .Subscribe(_ => Invite())
            .AddTo(this);
    }

    /// <summary>Answers when it may begin.</summary>
    protected abstract Observable<Unit> GetReady();

    /// <summary>Brings a thing to the counter. It is laid down there when that has ended.</summary>
    protected abstract Observable<Unit> BringOut(IActor item);

    protected abstract void Invite();
}

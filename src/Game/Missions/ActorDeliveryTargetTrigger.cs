using Bravonauts.Casting;
using R3;

namespace Bravonauts.Missions;

/// <summary>Fires when somebody is handed a thing that comes from one of several activities; each kind of delivery not too often.</summary>
public sealed class ActorDeliveryTargetTrigger : Component, IMissionTriggerSource
{
    public List<HeldActorDeliveryTargetPoolMapping> heldActorsToDeliveryTargetSources = [];

    /// <summary>Each carries an <see cref="IActivity"/>.</summary>
    public List<SceneObject> activityObjects = [];

    /// <summary>Seconds at the start and after each delivery.</summary>
    public float perDeliveryObjectTypeCooldown = 15;

    private readonly Subject<Unit> triggered = new();

    public Observable<Unit> Triggered => triggered;

    protected override void OnStart() => heldActorsToDeliveryTargetSources.ForEach(Watch);

    private void Watch(HeldActorDeliveryTargetPoolMapping kind)
    {
        float readyAt = Time.Now + perDeliveryObjectTypeCooldown;
        kind.DeliveryTargetActorSource.WhileGiven(this, target => target.GetActorComponent<INewInventoryComponent>()?.HeldStream
            .Where(taken => Time.Now >= readyAt && IsDelivery(kind, taken.Held))
            .Subscribe(_ =>
            {
                readyAt = Time.Now + perDeliveryObjectTypeCooldown;
                triggered.OnNext(Unit.Default);
            }) ?? Disposable.Empty);
    }

    private bool IsDelivery(HeldActorDeliveryTargetPoolMapping kind, IActor thing) =>
        thing.GetActorComponent<IOwnerHistoryComponent>() is { } history
        && kind.HeldActorFilter.IsAllowed(thing)
        && activityObjects.Exists(carrier => carrier.Get<IActivity>() == history.LastOwner);

    [Authored]
    public sealed class HeldActorDeliveryTargetPoolMapping
    {
        /// <summary>Carries the <see cref="IActorFilter"/> for what is delivered.</summary>
        public SceneObject? heldActorFilterObject;

        /// <summary>Carries the <see cref="IActorSource"/> of those who get it.</summary>
        public SceneObject? deliveryTargetActorSourceObject;

        public IActorFilter HeldActorFilter => heldActorFilterObject!.Get<IActorFilter>()!;

        public IActorSource DeliveryTargetActorSource => deliveryTargetActorSourceObject!.Get<IActorSource>()!;
    }
}

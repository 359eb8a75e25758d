using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>When a motorbike has come to rest, its rider hops off beside it.</summary>
public sealed class ActorDismountVehicleActivity : Activity, ITraitQueryable
{
    /// <summary>Carries the <see cref="IOfferableActivity"/> for those who have got off. Without it they are free.</summary>
    public SceneObject? optionalOfferableActivityObject;

    /// <summary>Carries the <see cref="IActorFilter"/> for the vehicles.</summary>
    [Required] public SceneObject? motorbikeActorFilter;

    /// <summary>Carries the <see cref="IActorSource"/> that loses a vehicle when it comes to rest.</summary>
    [Required] public SceneObject? actorSource;

    /// <summary>Where the rider lands, from the vehicle.</summary>
    public Vector3 dismountPosOffset;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public ActivityTraits activityTraits = new() { traits = [RoadTraits.Dismount] };

    [Inject]
    private readonly IDrivingManager driving = null!;

    private IActorFilter filter = null!;
    private IOfferableActivity? next;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override void OnWake()
    {
        persistentBehavioursHelper = RoadAbilities.GoesOn();
        filter = motorbikeActorFilter!.Get<IActorFilter>()!;
        next = optionalOfferableActivityObject.OrNull()?.Get<IOfferableActivity>();
    }

    protected override void OnStart() =>
        actorSource!.Get<IActorSource>()!.LostActor.Where(vehicle => vehicle.Exists() && filter.IsAllowed(vehicle))
            .Subscribe(GetOff).AddTo(this);

    private void GetOff(IActor vehicle)
    {
        if (driving.MapOfVehicle(vehicle) is not { } map)
        {
            Log.Warning("No corresponding hero found for the given vehicle.");
            return;
        }

        // Who isn't on it stays where he is.
        if (map.Peg.PeggedActors.Value != map.Driver || Borrow(map.Driver, UrgencyLevel.High) is not { } stay)
        {
            return;
        }

        PersistentBehaviours.StopAllBehaviours(map.Driver, this);
        jumpToBehaviourDescriptor.MoveTo(map.Driver, vehicle.Place("default") + dismountPosOffset).Subscribe(_ => HandOn(stay)).AddTo(stay);
    }

    private void HandOn(Stay stay)
    {
        if (next?.Offer(stay.Actor) != true)
        {
            stay.Free();
        }
    }
}

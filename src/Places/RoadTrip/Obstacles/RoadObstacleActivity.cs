using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The ground of all that a motorbike can run into: has it for as long as that takes.</summary>
public abstract class RoadObstacleActivity : Activity, ITraitQueryable, IVehicleObstacle
{
    /// <summary>Tells who comes into it.</summary>
    [Required] public MonoActorColliderTrigger? trigger;

    /// <summary>Others come through unharmed.</summary>
    public Trait? vehicleTrait = RoadTraits.Motorbike;
    public TouchInputComponent? touchInputComponent;
    public ActivityTraits activityTraits = new() { traits = [RoadTraits.Obstacle, RoadTraits.TakesVehicles] };

    /// <summary>Who gets a vehicle in the middle of it.</summary>
    public List<Trait> nextActivityMustHaveAllTraits = [RoadTraits.TakesVehicles];
    public List<Trait> nextActivityCannotHaveAnyTraits = [];

    [Inject]
    private readonly IDrivingManager driving = null!;

    public ITouchInputComponent? TouchInputComponent => touchInputComponent;

    public abstract Observable<Unit> ObstacleHit { get; }

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency)
    {
        ITraitQueryable requester = CastingService.GetActivityTraits(asker);
        return requester.HasAll(nextActivityMustHaveAllTraits) && !requester.HasAny(nextActivityCannotHaveAnyTraits);
    }

    protected override void OnWake() => persistentBehavioursHelper = RoadAbilities.GoesOn();

    protected override void OnStart() =>
        trigger!.OnEnterSelf.Where(actor => actor.Has(vehicleTrait)).Subscribe(actor => CollideWithObstacle(actor)).AddTo(this);

    /// <summary>It is ours, and somebody drives it.</summary>
    protected abstract void Hit(Stay vehicle, IActor driver);

    private void CollideWithObstacle(IActor vehicle)
    {
        // Nothing happens to a motorbike that nobody rides.
        if (driving.GetDriver(vehicle) is { } driver && Borrow(vehicle, UrgencyLevel.High) is { } stay)
        {
            vehicle.SwitchWalkingOff();
            Hit(stay, driver);
        }
    }
}

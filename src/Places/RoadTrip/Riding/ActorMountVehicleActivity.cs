using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>A tap on a motorbike calls its hero, who comes and hops on. Whom the child puts onto a saddle stays there.</summary>
public sealed class ActorMountVehicleActivity : Activity
{
    private const float ArrivalRadius = 0.5f;

    /// <summary>Where the hero goes first, from the vehicle.</summary>
    public Vector3 mountPosOffset;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor pegBehaviourDescriptor = RoadAbilities.Ride;

    /// <summary>For those who don't walk by themselves when something moves them.</summary>
    public BehaviourDescriptor walkBehaviourDescriptor = new();

    /// <summary>Of whoever is on the way to the saddle.</summary>
    public List<Trait> traitsToAdd = [];

    /// <summary>The saddles, for those who are put there by hand.</summary>
    public List<ComposablePeggedActivity> peggedActivities = [];

    [Inject]
    private readonly IDrivingManager driving = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => asker != this;

    protected override void OnStart()
    {
        foreach (DriverVehicleMap map in driving.DriverVehicleMaps)
        {
            map.TouchInputComponent!.OnPointerClick.Subscribe(_ => Call(map)).AddTo(this);
        }

        foreach (ComposablePeggedActivity saddle in peggedActivities)
        {
            saddle.Actors.Subscribe(Keep).AddTo(this);
        }
    }

    private void Call(DriverVehicleMap map)
    {
        if (map.IsRidden() || Borrow(map.Driver) is not { } stay)
        {
            return;
        }

        traitsToAdd.ForEach(stay.Mark);
        Stay walk = CastingService.BeginStay(map.Driver, this);
        walk.Activate(walkBehaviourDescriptor);
        goToBehaviourDescriptor.GoTo(map.Driver, map.Vehicle.Place("default") + mountPosOffset, ArrivalRadius).Do(_ => walk.Dispose())
            .SelectMany(_ => jumpToBehaviourDescriptor.MoveTo(map.Driver, map.Peg.ApproachPosition()))
            .Subscribe(_ => Seat(stay, map)).AddTo(stay);
    }

    /// <summary>Whoever was put onto a saddle gets his own; who has none is free again.</summary>
    private void Keep(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return;
        }

        if (driving.MapOfDriver(actor) is { } map)
        {
            actor.GetActorComponent<IMovementComponent>()?.SetObstacleState(false);
            Seat(stay, map);
        }
        else
        {
            stay.Free();
        }
    }

    private void Seat(Stay stay, DriverVehicleMap map)
    {
        if (!PersistentBehaviours.Seat(this, map, pegBehaviourDescriptor))
        {
            stay.Free();
        }
    }
}

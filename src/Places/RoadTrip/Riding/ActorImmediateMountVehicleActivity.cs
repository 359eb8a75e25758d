using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Puts whoever a source names onto his own vehicle at once.</summary>
public sealed class ActorImmediateMountVehicleActivity : Activity
{
    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;
    public BehaviourDescriptor pegBehaviourDescriptor = RoadAbilities.Ride;

    /// <summary>Of the rider, until somebody else has him.</summary>
    public List<Trait> traitsToAdd = [];

    [Inject]
    private readonly IDrivingManager driving = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    public void Cast(IActor actor)
    {
        if (driving.MapOfDriver(actor) is { } map && Borrow(actor) is { } stay)
        {
            MountVehicle(stay, map);
        }
    }

    protected override void OnStart() => actorSourceObject!.Get<IActorSource>()!.Actors.Subscribe(Cast).AddTo(this);

    private void MountVehicle(Stay stay, DriverVehicleMap map)
    {
        if (PersistentBehaviours.Seat(this, map, pegBehaviourDescriptor))
        {
            traitsToAdd.ForEach(stay.Mark);
        }
        else
        {
            stay.Free();
        }
    }
}

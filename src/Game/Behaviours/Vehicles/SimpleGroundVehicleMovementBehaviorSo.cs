using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// Lets activities switch vehicles on as they do walkers. What is seen and heard of a drive comes from
/// <see cref="VehicleAnimationTargetBehaviourSo"/>.
/// </summary>
public sealed class SimpleGroundVehicleMovementBehaviorSo : BehaviourSo<SimpleGroundVehicleMovementBehaviour, SimpleGroundVehicleMovementBehaviorSo>
{
    protected override void Register(IActor actor, SimpleGroundVehicleMovementBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleGroundVehicleMovementBehaviour(IActor actor, SimpleGroundVehicleMovementBehaviorSo settings)
    : SimpleBehaviour<SimpleGroundVehicleMovementBehaviorSo>(actor, settings)
{
    protected override void OnActive(CompositeDisposable work) { }
}

using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>The wheels of a vehicle, and how many degrees they turn for each unit of the way.</summary>
public sealed class WheeledVehicleAnimationData : Component
{
    public List<SceneObject> wheels = [];
    public float rotationFactor;
}

/// <summary>Turns the wheels as fast as the vehicle goes.</summary>
public sealed class VehicleWheelAnimation(IReadOnlyList<SceneObject> wheels, float rotationFactor) : VehicleMovementAnimation
{
    public VehicleWheelAnimation(WheeledVehicleAnimationData data) : this([.. data.wheels], data.rotationFactor)
    {
    }

    public override void Begin(IActor actor)
    {
        if (isActive)
        {
            return;
        }

        (thisActor, isActive) = (actor, true);
        Every.PhysicsStep.Until(actor.OnDestroyed).Until(OnStop).Subscribe(_ => Animation());
    }

    public override void Animation()
    {
        Quaternion turn = Rotations.About(-Vector3.UnitZ, Speed.Value * rotationFactor * Time.PhysicsDelta);
        foreach (SceneObject wheel in wheels)
        {
            wheel.Transform.LocalRotation *= turn;
        }
    }
}

using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Steers: turns a vehicle the way it goes over a road that goes by under it.</summary>
public sealed class ScrollingVehicleRotationSimpleBehaviourSo
    : BehaviourSo<ScrollingVehicleRotationSimpleBehaviour, ScrollingVehicleRotationSimpleBehaviourSo>
{
    /// <summary>How fast it turns. Straight ahead about half of it counts, in degrees a second.</summary>
    public float speed = 180;
    public float maxAngleFromForward = 35;

    protected override void Register(IActor actor, ScrollingVehicleRotationSimpleBehaviour behaviour) =>
        actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class ScrollingVehicleRotationSimpleBehaviour(IActor actor, ScrollingVehicleRotationSimpleBehaviourSo settings)
    : SimpleBehaviour<ScrollingVehicleRotationSimpleBehaviourSo>(actor, settings)
{
    /// <summary>The road leads to the right.</summary>
    private const float Forward = 90;

    [Inject]
    private readonly IDrivingManager drivingManager = null!;

    private IAnchoringComponent anchoring = null!;

    protected internal override void Begin() => anchoring = Need<IAnchoringComponent>();

    protected override void OnActive(CompositeDisposable work) =>
        GroundedDeltaStreamGetter.CreateDeltaStream(anchoring.GetPostionStream("default")).Subscribe(Steer).AddTo(work);

    private void Steer(Vector3 step)
    {
        Vector3 way = step + new Vector3(drivingManager.DrivingSpeed.Value * Time.Delta, 0, 0);

        // Who falls back behind the road keeps its direction.
        if (way.X > 0)
        {
            Vector3 angles = Rotations.ToEuler(Rotations.Look(way));
            float yaw = Math.Clamp(angles.Y, Forward - Settings.maxAngleFromForward, Forward + Settings.maxAngleFromForward);
            float most = yaw / (2 * Settings.maxAngleFromForward + Forward) * Settings.speed * Time.Delta;
            Quaternion heading = Rotations.TurnToward(anchoring.GetRotation("default"), Rotations.FromEuler(angles with { Y = yaw }), most);
            anchoring.SetRotationRelativeTo(heading, "front");
        }
    }
}

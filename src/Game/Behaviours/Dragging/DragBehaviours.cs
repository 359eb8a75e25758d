using Bravonauts.Casting;
using Bravonauts.DeveloperTools;
using Bravonauts.DeveloperTools.Validation;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Follows the finger that drags the actor.</summary>
public abstract class FingerDrag : SwitchedComponent, IDragBehaviour
{
    [Authored] public Trait? inAirTrait = Traits.InAir;
    [Authored] public Trait? draggedTrait = Traits.Dragged;

    /// <summary>What counts as ground when the finger points at it.</summary>
    public int groundLayers;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("cameraGroup", Optional = true)]
    private readonly Transform? cameraGroup;

    private FingerFollower follower = null!;

    public override IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.Drag, StandardBehaviourTags.Air };

    /// <summary>With which it runs after the finger.</summary>
    protected abstract IMovementComponent? Legs { get; }

    public virtual bool Activate((float, PointerData, List<MovementConstraint>) target) => SwitchOn() && follower.Aim(target);

    protected override void OnWake() => follower = new FingerFollower(Actor, mainCamera)
    {
        CameraGroup = cameraGroup,
        InAirTrait = inAirTrait,
        DraggedTrait = draggedTrait,
        GroundLayers = groundLayers,
        Body = Get<Collider>(),
        Legs = Legs,
    };

    protected override void OnActive(CompositeDisposable work) => follower.Begin(work);
}

/// <summary>Hangs from the finger in the air, and runs after it on the ground.</summary>
public sealed class DragBehaviour : FingerDrag, IValidatable
{
    protected override IMovementComponent? Legs => Movement;

    public bool IsValid(out string[] errorMessages) => Utilities.AreSerializedFieldsValid(this, out errorMessages);
}

/// <summary>Hangs from the finger wherever that goes. Who moved by itself before has to be allowed to again afterwards.</summary>
public sealed class NonWalkingDragBehaviour : FingerDrag
{
    protected override IMovementComponent? Legs => null;

    public override bool Activate((float, PointerData, List<MovementConstraint>) target)
    {
        Movement?.Disable(enableObstacle: false);
        return base.Activate(target);
    }
}

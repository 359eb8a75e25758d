/*
 * Binds a finger-following drag to an actor: the settings register the behaviour under
 * IDragBehaviour, and the behaviour leaves the work to one FingerFollower. Begin builds that
 * follower, so it must have run before Activate or OnActive. Activate then gives it a finger, and
 * OnActive connects it to touch and ground.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Lets an actor follow the finger: hanging from it in the air, running after it on the ground.</summary>
public sealed class TargetedDragBehaviourSo : BehaviourSo<TargetedDragBehaviour, TargetedDragBehaviourSo>
{
    public Trait? inAirTrait = Traits.InAir;
    public Trait? draggedTrait = Traits.Dragged;

    /// <summary>What counts as ground when the finger points at it.</summary>
    public int groundLayers;

    protected override void Register(IActor actor, TargetedDragBehaviour behaviour) => actor.AddBehaviour<IDragBehaviour>(behaviour);
}

public sealed class TargetedDragBehaviour(IActor actor, TargetedDragBehaviourSo settings)
    : SwitchedBehaviour<TargetedDragBehaviourSo>(actor, settings), IDragBehaviour
{
    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("cameraGroup", Optional = true)]
    private readonly Transform? cameraGroup;

    private FingerFollower follower = null!;

    /// <summary>
    /// Switching on comes first, because Aim sends the first touch through a Subject, which keeps
    /// nothing for later subscribers. If SwitchOn refuses, the previous finger, depth and limits
    /// stay.
    /// </summary>
    public bool Activate((float, PointerData, List<MovementConstraint>) target) => SwitchOn() && follower.Aim(target);

    protected internal override void Begin()
    {
        follower = new FingerFollower(Actor, mainCamera)
        {
            CameraGroup = cameraGroup,
            InAirTrait = Settings.inAirTrait,
            DraggedTrait = Settings.draggedTrait,
            GroundLayers = Settings.groundLayers,
            Body = Actor.GetActorComponent<IColliderComponent>()?.Collider,
            Legs = Actor.GetActorComponent<IMovementComponent>(),
        };
        // Starts from a known state: both traits off, legs stopped, and no parent unless the actor
        // is pegged.
        follower.LetGo();
    }

    /// <summary>
    /// The follower also puts LetGo into work, so disposing work releases the actor.
    /// </summary>
    protected override void OnActive(CompositeDisposable work) => follower.Begin(work);
}

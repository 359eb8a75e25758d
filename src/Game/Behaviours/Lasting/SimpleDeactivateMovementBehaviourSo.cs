using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Stands still, and is in the way of others.</summary>
public sealed class SimpleDeactivateMovementBehaviourSo : BehaviourSo<SimpleDeactivateMovementBehaviour, SimpleDeactivateMovementBehaviourSo>
{
    protected override void Register(IActor actor, SimpleDeactivateMovementBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleDeactivateMovementBehaviour(IActor actor, SimpleDeactivateMovementBehaviourSo settings)
    : SwitchedBehaviour<SimpleDeactivateMovementBehaviourSo>(actor, settings), ISimpleBehaviour
{
    /// <summary>Stands still again also if a walk has begun since.</summary>
    public bool Activate()
    {
        Actor.SwitchWalkingOff(isInWay: true);
        return SwitchOn();
    }

    public override void Stop()
    {
        Actor.SwitchWalkingOn();
        base.Stop();
    }

    protected override void OnActive(CompositeDisposable work) { }
}

using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Puts an actor onto a peg, such as the seat of a vehicle.</summary>
public sealed class TargetedPegBehaviourSo : BehaviourSo<TargetedPegBehaviour, TargetedPegBehaviourSo>
{
    /// <summary>The actor carries them while it sits there.</summary>
    public List<Trait> optionalTraits = [];

    protected override void Register(IActor actor, TargetedPegBehaviour behaviour) => actor.AddBehaviour<IPeggedBehaviour>(behaviour);
}

public sealed class TargetedPegBehaviour(IActor actor, TargetedPegBehaviourSo settings)
    : SwitchedBehaviour<TargetedPegBehaviourSo>(actor, settings), IPeggedBehaviour
{
    private ISnapPeg? peg;

    public bool Activate((ISnapPeg, string, bool) target)
    {
        (ISnapPeg snapPeg, string anchor, bool matchRotation) = target;
        Actor.SwitchWalkingOff();
        if (snapPeg.IsEmpty())
        {
            // The place before this one would stay taken.
            LeavePeg();
        }

        if (!snapPeg.PegActor(Actor, anchor, matchRotation))
        {
            return false;
        }

        peg = snapPeg;
        return SwitchOn();
    }

    protected override void OnActive(CompositeDisposable work)
    {
        Actor.AddTraits(Settings.optionalTraits);
        work.Add(Disposable.Create(() =>
        {
            LeavePeg();
            Actor.RemoveTraits(Settings.optionalTraits);
        }));
    }

    /// <summary>A peg that somebody else has got meanwhile is left alone.</summary>
    private void LeavePeg()
    {
        if (peg.Exists() && peg.PeggedActors.Value == Actor)
        {
            peg.UnpegActor();
        }

        peg = null;
    }
}

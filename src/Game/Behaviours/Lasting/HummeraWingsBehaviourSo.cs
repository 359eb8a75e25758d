/*
 * Switches the actor's wing component to flying and back, while the base class keeps the on and
 * off state.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Beats its wings.</summary>
public sealed class HummeraWingsBehaviourSo : BehaviourSo<HummeraWingsBehaviour, HummeraWingsBehaviourSo>
{
    protected override void Register(IActor actor, HummeraWingsBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class HummeraWingsBehaviour(IActor actor, HummeraWingsBehaviourSo settings)
    : SwitchedBehaviour<HummeraWingsBehaviourSo>(actor, settings), ISimpleBehaviour
{
    /// <summary>Beats them again also if somebody else has let them rest since.</summary>
    public bool Activate()
    {
        // Comes before SwitchOn and does not depend on its result, so the wings are set even if
        // the behaviour is already on.
        Beat(true);
        return SwitchOn();
    }

    public override void Stop()
    {
        Beat(false);
        base.Stop();
    }

    protected override void OnActive(CompositeDisposable work) { }

    /// <summary>
    /// An actor without the component is left as it is.
    /// </summary>
    private void Beat(bool isFlying) => Actor.GetActorComponent<IHummeraWingsComponent>()?.SetIsFlying(isFlying);
}

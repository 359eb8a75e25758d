using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Beats its wings.</summary>
public sealed class HummeraWingsBehaviourSo : BehaviourSo<HummeraWingsBehaviour, HummeraWingsBehaviourSo>
{
    protected override void Register(IActor actor, HummeraWingsBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class HummeraWingsBehaviour(IActor actor, HummeraWingsBehaviourSo settings) : SimpleBehaviour<HummeraWingsBehaviourSo>(actor, settings)
{
    protected override void OnActive(CompositeDisposable work)
    {
        IHummeraWingsComponent wings = Need<IHummeraWingsComponent>();
        wings.SetIsFlying(true);
        work.Add(Disposable.Create(() => wings.SetIsFlying(false)));
    }
}

/*
 * Starts one animation when the behaviour becomes active; the settings class supplies the trigger
 * and registers the behaviour as an ISimpleBehaviour.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Dances to the end of the dance, also when it is switched off before.</summary>
public sealed class SimpleDanceBehaviourSo : BehaviourSo<SimpleDanceBehaviour, SimpleDanceBehaviourSo>
{
    public AnimationTriggerVo animationTrigger = new();

    protected override void Register(IActor actor, SimpleDanceBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleDanceBehaviour(IActor actor, SimpleDanceBehaviourSo settings) : SimpleBehaviour<SimpleDanceBehaviourSo>(actor, settings)
{
    /// <summary>
    /// The subscription is not added to work, so switching off leaves it running; the actor's
    /// destruction cuts it short.
    /// </summary>
    protected override void OnActive(CompositeDisposable work) =>
        Need<IAnimatorComponent>().TriggerAnimation(Settings.animationTrigger).Until(Actor.OnDestroyed).Subscribe();
}

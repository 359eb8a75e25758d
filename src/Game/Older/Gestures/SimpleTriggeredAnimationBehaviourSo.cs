/*
 * Plays one animation of an actor in two ways: a single run asked for through Activate, and a
 * reaction to each tap while the behaviour is switched on. Begin makes the inner behaviour from
 * the settings, and both ways lean on it, so Begin has to come first. Activate passes the run on
 * to it, whereas a tap only asks it for MayPlay and then sets the trigger on the animator
 * directly.
 */
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// A reaction such as a wave: once, or, as long as it is on, at each tap, which then counts as play. What plays it is an
/// <see cref="EphemeralAnimationBehaviourSo"/> of its own.
/// </summary>
public sealed class SimpleTriggeredAnimationBehaviourSo : BehaviourSo<SimpleTriggeredAnimationBehaviour, SimpleTriggeredAnimationBehaviourSo>
{
    public EphemeralAnimationBehaviourSo reaction = new();

    protected override void Register(IActor actor, SimpleTriggeredAnimationBehaviour behaviour)
    {
        actor.AddBehaviour<ISimpleBehaviour>(behaviour);
        actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
    }
}

public sealed class SimpleTriggeredAnimationBehaviour(IActor actor, SimpleTriggeredAnimationBehaviourSo settings)
    : SimpleBehaviour<SimpleTriggeredAnimationBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    [Inject]
    private readonly Container container = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    private EphemeralAnimationBehaviour reaction = null!;

    Observable<Unit> IPlayOnceBehaviour.Activate() => reaction.Activate();

    public override void Stop()
    {
        base.Stop();
        reaction.Stop();
    }

    protected internal override void Begin() => reaction = Settings.reaction.Make(Actor, container);

    protected override void OnActive(CompositeDisposable work)
    {
        Animator animator = Need<IAnimatorComponent>().Animator;
        // A trigger stays set until a transition uses it, so one left from the last switch-off
        // could cut the next reaction short.
        animator.ResetTrigger(Settings.reaction.stopTrigger);
        work.Add(Disposable.Create(() => animator.OrNull()?.SetTrigger(Settings.reaction.stopTrigger)));
        // MayPlay is read at the tap itself, so a tap that comes too early is dropped, not kept
        // for later.
        Actor.Clicks().Where(_ => reaction.MayPlay).Subscribe(_ =>
        {
            actorActivityTracker.SignalAsActive(Actor);
            animator.SetTrigger(Settings.reaction.reactionTrigger);
        }).AddTo(work);
    }
}

/*
 * Plays a shield throw as a timed sequence and reports its progress as numbers through the
 * observable that Activate returns. The settings class registers the behaviour on an actor as
 * IStepsBehaviour. Each step starts only when the one before has ended, so the delays add up; the
 * throw itself is animator triggers and a sound.
 */
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Takes the shield from the back, throws it with a leap and a shout, and waits for it. Tells 0 when it has it, 1 when it lets go, and 2
/// when it has waited.
/// </summary>
public sealed class ThrowShieldBehaviourSo : BehaviourSo<ThrowShieldBehaviour, ThrowShieldBehaviourSo>
{
    public SoundId? throwEffortVO;

    protected override void Register(IActor actor, ThrowShieldBehaviour behaviour) => actor.AddBehaviour<IStepsBehaviour>(behaviour);
}

public sealed class ThrowShieldBehaviour(IActor actor, ThrowShieldBehaviourSo settings)
    : RunningBehaviour<ThrowShieldBehaviourSo>(actor, settings), IStepsBehaviour
{
    private const float SecondsToTakeOut = 1;
    private const float SecondsToLetGo = 0.5f;
    private const float SecondsOfFlight = 3;

    private static readonly AnimatorName ProduceShield = "ProduceShield";
    private static readonly AnimatorName ThrowShield = "ThrowShield";
    private static readonly AnimatorName HideShield = "HideShield";
    private static readonly AnimatorName Jump = "Jump";

    /// <summary>
    /// Counted from the start, 0 comes at once, Throw runs at 1 s, 1 follows at 1 + 0.5 = 1.5 s and
    /// 2 at 1.5 + 3 = 4.5 s.
    /// </summary>
    public Observable<int> Activate() => Run(_ => Observable.Concat(
        Cold.Defer(TakeOut),
        After.Seconds(SecondsToTakeOut).Do(_ => Throw()).SelectMany(static _ => After.Seconds(SecondsToLetGo)).Select(static _ => 1),
        After.Seconds(SecondsOfFlight).Select(static _ => 2)));

    private Observable<int> TakeOut()
    {
        Animator animator = Need<IAnimatorComponent>().Animator;
        // An animator keeps a trigger until a transition uses it, so one left over could start its
        // animation at the wrong moment. This must come before ProduceShield is set, or it would
        // clear that too.
        foreach (AnimatorName trigger in (ReadOnlySpan<AnimatorName>)[ProduceShield, ThrowShield, HideShield, Jump])
        {
            animator.ResetTrigger(trigger);
        }

        animator.SetTrigger(ProduceShield);
        return Observable.Return(0);
    }

    private void Throw()
    {
        Animator animator = Need<IAnimatorComponent>().Animator;
        animator.SetTrigger(ThrowShield);
        animator.SetTrigger(Jump);
        Need<ISoundComponent>().PlayOwn(Settings.throwEffortVO);
    }
}

/*
 * Fires two animator triggers a second apart and reports each as a step. Activate passes its work
 * to Run: it sets the catch trigger, plays the sound from the settings, and leaves the hide
 * trigger to a timer.
 */
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>Catches a shield with a cheer, and puts it away. Tells 0 when it has it, and 1 when it goes to the back.</summary>
public sealed class CatchShieldBehaviourSo : BehaviourSo<CatchShieldBehaviour, CatchShieldBehaviourSo>
{
    public SoundId? catchShieldYayVO;

    protected override void Register(IActor actor, CatchShieldBehaviour behaviour) => actor.AddBehaviour<IStepsBehaviour>(behaviour);
}

public sealed class CatchShieldBehaviour(IActor actor, CatchShieldBehaviourSo settings)
    : RunningBehaviour<CatchShieldBehaviourSo>(actor, settings), IStepsBehaviour
{
    private const float SecondsOfJoy = 1;

    private static readonly AnimatorName CatchShield = "CatchShield";
    private static readonly AnimatorName HideShield = "HideShield";

    public Observable<int> Activate() => Run(_ =>
    {
        Animator animator = Need<IAnimatorComponent>().Animator;
        // A hide trigger left pending by an earlier run could otherwise end this catch at once.
        animator.ResetTrigger(HideShield);
        animator.SetTrigger(CatchShield);
        Need<ISoundComponent>().PlayOwn(Settings.catchShieldYayVO);
        // Do comes before Select, so the hide trigger is set before 1 goes out.
        return After.Seconds(SecondsOfJoy).Do(_ => animator.SetTrigger(HideShield)).Select(static _ => 1).StartWith(0);
    });
}

namespace Bravonauts.Casting;

/// <summary>Sits on a state of an animator controller and reports to the actor how far the state has come.</summary>
public sealed class AnimationStateEmitter(AnimatorStateId animatorStateId) : StateHook
{
    private IAnimatorComponent? animatorComponent;

    /// <summary>Two while a state that begins anew fades out into itself: then only the newer one counts.</summary>
    private int runs;

    public override void OnEnter(Animator animator, StateInfo state)
    {
        runs++;
        animatorComponent ??= animator.Transform.Parent?.Get<IAnimatorComponent>()
            ?? animator.GetInChildren<IAnimatorComponent>(includeInactive: true);
        Emit(AnimationPhase.Started, state, isLeaving: false);
    }

    public override void OnUpdate(Animator animator, StateInfo state)
    {
        bool isLeaving = animator.NextState(state.Layer) is { } next && next != state;
        if (!isLeaving || runs == 1)
        {
            Emit(AnimationPhase.Update, state, isLeaving);
        }
    }

    public override void OnExit(Animator animator, StateInfo state)
    {
        runs--;
        if (runs == 0)
        {
            Emit(state.NormalizedTime < 1 ? AnimationPhase.EndedEarly : AnimationPhase.EndedNaturally, state, isLeaving: true);
        }
    }

    private void Emit(AnimationPhase phase, StateInfo state, bool isLeaving) =>
        animatorComponent?.AnimationEmitted(new AnimationDataVo(animatorStateId, phase, state.NormalizedTime) { IsLeaving = isLeaving });
}

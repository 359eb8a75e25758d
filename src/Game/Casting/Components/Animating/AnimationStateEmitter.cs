namespace Bravonauts.Casting;

/// <summary>Sits on a state of an animator controller and reports to the actor how far the state has come.</summary>
public sealed class AnimationStateEmitter(AnimatorStateId animatorStateId) : StateHook
{
    private IAnimatorComponent? animatorComponent;

    public override void OnEnter(Animator animator, StateInfo state)
    {
        animatorComponent ??= animator.Transform.Parent?.Get<IAnimatorComponent>() ?? animator.GetInChildren<IAnimatorComponent>(includeInactive: true);
        Emit(AnimationPhase.Started, state);
    }

    public override void OnUpdate(Animator animator, StateInfo state) => Emit(AnimationPhase.Update, state);

    public override void OnExit(Animator animator, StateInfo state) =>
        Emit(state.NormalizedTime < 1 ? AnimationPhase.EndedEarly : AnimationPhase.EndedNaturally, state);

    private void Emit(AnimationPhase phase, StateInfo state) =>
        animatorComponent?.AnimationEmitted(new AnimationDataVo(animatorStateId, phase, state.NormalizedTime));
}

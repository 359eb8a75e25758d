using Bravonauts.Casting;
using Bravonauts.Faces;

namespace Bravonauts.Content.Animation;

/// <summary>Gives a character a face for as long as its state plays.</summary>
internal sealed class MoodOfState(FacialExpressionPresetSo face) : StateHook
{
    private FacialExpressionsComponent? faces;

    public override void OnEnter(Animator animator, StateInfo state) => (faces ??= animator.Transform.Parent?.Get<FacialExpressionsComponent>())?.AddMood(face);

    public override void OnExit(Animator animator, StateInfo state) => faces?.RemoveMood(face);
}

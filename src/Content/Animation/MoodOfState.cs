/*
 * Puts a mood on the face of the animator's parent while the state's normalised time is from
 * "from" up to, but not including, "until". All three hooks go through Show, which remembers what
 * it did last and passes on only changes.
 */
using Bravonauts.Casting;
using Bravonauts.Faces;

namespace Bravonauts.Content.Animation;

/// <summary>Gives a character a face while its state plays, or from one normalised time to another.</summary>
public sealed class MoodOfState(FacialExpressionPresetSo face, float from = 0, float until = float.PositiveInfinity) : StateHook
{
    private FacialExpressionsComponent? faces;
    private bool isShown;

    public override void OnEnter(Animator animator, StateInfo state)
    {
        faces ??= animator.Transform.Parent?.Get<FacialExpressionsComponent>();
        // A face that is due from the start is shown at once, without waiting for the first
        // update.
        Show(from <= 0);
    }

    public override void OnUpdate(Animator animator, StateInfo state) => Show(state.NormalizedTime >= from && state.NormalizedTime < until);

    public override void OnExit(Animator animator, StateInfo state) => Show(false);

    private void Show(bool show)
    {
        // OnUpdate asks again and again; this keeps one AddMood to one RemoveMood.
        if (show == isShown)
        {
            return;
        }

        isShown = show;
        if (show)
        {
            faces?.AddMood(face);
        }
        else
        {
            faces?.RemoveMood(face);
        }
    }
}

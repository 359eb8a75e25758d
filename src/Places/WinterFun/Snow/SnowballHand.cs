/*
 * Switches the ball in the hand on and off by following the animation on the body layer. After
 * each update it compares the name and progress of the clip with the marks "grip" and "release".
 * HasSnowball only reads whether the ball is shown, so the picture is also the state.
 */
namespace Bravonauts.Places.WinterFun;

/// <summary>Shows a snowball in somebody's hand from the moment it is made until it is thrown.</summary>
internal sealed class SnowballHand : Component
{
    private const int BodyLayer = 1;

    private Snowballer owner = null!;

    public bool HasSnowball => owner.SnowballInHandGO.ActiveSelf;

    /// <summary>
    /// During a blend the coming state counts, not the one that fades out.
    /// </summary>
    private StateInfo State => owner.Animator.NextState(BodyLayer) ?? owner.Animator.CurrentState(BodyLayer);

    private bool IsMaking => Is(WinterWork.MakeSnowball) || Is(WinterWork.MakeGiantSnowball);

    /// <summary>Drops it, also in the middle of making it.</summary>
    public void Reset()
    {
        if (IsMaking)
        {
            // Otherwise the running clip would show the ball again at the next late update.
            owner.Animator.SetTrigger(Move.StopEmotions);
        }

        owner.SnowballInHandGO.SetActive(false);
    }

    protected override void OnWake() => owner = Get<Snowballer>()!;

    protected override void OnLateUpdate()
    {
        if (owner.ItemHoldPeg.AttachedObject.Exists())
        {
            // A held item comes first: the hand has no room for both.
            owner.SnowballInHandGO.SetActive(false);
        }
        else if (IsMaking && State.NormalizedTime >= WinterWork.MakeSnowball.When("grip"))
        {
            owner.SnowballInHandGO.SetActive(true);
        }
        else if (Is(WinterWork.ThrowSnowball) && State.NormalizedTime >= WinterWork.ThrowSnowball.When("release"))
        {
            owner.SnowballInHandGO.SetActive(false);
        }
    }

    private bool Is(Move move) => State.Name == move.Clip.Name;
}

using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Somebody whom water hits fends it off as long as it comes, and then pulls faces at the child.</summary>
internal sealed class GetsWet : Component
{
    private const float SecondsToNoticeEnd = 1;
    private const string Shocked = "vo_Zbv_character_shocked_1";

    private static readonly AnimatorName IsBeingHitByWater = "isBeingHitByWater";

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Routine? reaction;
    private float lastSplash;
    private bool isWet;

    /// <summary>To be called for every drop.</summary>
    /// <param name="afterwards">When he is over it, unless he was told something else meanwhile.</param>
    public void Splash(Action afterwards)
    {
        lastSplash = Time.Now;
        if (!isWet)
        {
            reaction?.Stop();
            reaction = StartRoutine(React(Get<Civilian>()!, afterwards));
        }
    }

    private IEnumerator React(Civilian civilian, Action afterwards)
    {
        Order order = civilian.BeginOrder();
        isWet = true;
        civilian.Animator.SetBool(IsBeingHitByWater, true);
        while (order.IsCurrent && Time.Now - lastSplash < SecondsToNoticeEnd)
        {
            if (Stage.Get<SoundSystem>().FindGroup(Shocked) is { IsPlaying: false } shock)
            {
                shock.Play(Transform);
            }

            yield return null;
        }

        isWet = false;
        civilian.Animator.SetBool(IsBeingHitByWater, false);
        if (!order.IsCurrent)
        {
            yield break;
        }

        civilian.Animator.SetTrigger("ValorixFace");
        yield return Wait.Seconds(0.8f);
        if (!order.IsCurrent)
        {
            yield break;
        }

        civilian.LookingController.SetTemporaryObjectOfInterest(mainCamera.Transform, 3);
        civilian.Animator.SetTrigger("ValorixFace");
        yield return Wait.Seconds(1);
        if (order.IsCurrent)
        {
            afterwards();
        }
    }
}

/*
 * Plays a sound and a burst animation on a click, then ends the burst with a timer.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Menus;

/// <summary>A simpler sun: bursts out once for each click.</summary>
public sealed class Sky_Sun_Burst : Component
{
    private const string BurstSFXTag = "sfx_Zbv_sun";
    private const string BurstAnimTag = "isBursting";

    public float burstDuration = 1;

    protected override void OnWake()
    {
        Animator animator = Get<Animator>()!;
        // The animator's own flag serves as the lock: clicks are dropped while it is set, until
        // the timer clears it after burstDuration.
        Get<ITouchInputComponent>()!.OnPointerClick.Where(_ => !animator.GetBool(BurstAnimTag)).Subscribe(_ =>
        {
            Transform.PlaySound(BurstSFXTag);
            animator.SetBool(BurstAnimTag, true);
            After.Seconds(burstDuration).Subscribe(_ => animator.SetBool(BurstAnimTag, false)).AddTo(this);
        }).AddTo(this);
    }
}

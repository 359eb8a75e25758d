/*
 * Charging runs as a coroutine that raises chargeLevel frame by frame until the car is full or the
 * gun is taken out. SetChargingActive starts it, but on unplugging only clears IsCharging; the
 * coroutine notices, leaves its loop and restores sound and paint itself. At the end it decides
 * whether the charge counts and tells the activity controller, which may be absent. The hints use
 * the same panel, so they leave it alone while a charge is on.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <content>At the charger.</content>
internal sealed partial class Car
{
    private const float ChargePerSecond = 0.15f;
    /// <summary>
    /// Even if the gun comes out at once the loop runs this long, which adds about 0.15 to the
    /// level.
    /// </summary>
    private const float LeastSeconds = 1;
    private const float Full = 0.99f;
    private const float NearlyFull = 0.9f;
    private const float SecondsOfHint = 3;
    private const float MostPale = 0.35f;

    private static readonly AnimatorName Electrify = "Electrify";
    private static readonly AnimatorName IsChargingName = "isCharging";
    private static readonly AnimatorName ChargeLevelName = "chargeLevel";

    /// <summary>
    /// Numbers the hints so that only the latest hides the panel: with hints at 0 and 2 seconds,
    /// the first timer finds a newer number at 3 and does nothing, and the second hides it at 5.
    /// </summary>
    private int chargingUICoroutineID;
    private Routine? charging;

    private static CarServiceActivityController? Service => CarServiceActivityController.Instance;

    /// <summary>The charger was plugged in or taken out.</summary>
    public void SetChargingActive(bool b)
    {
        if (b)
        {
            // Who plugs in again at once begins anew: there is never more than one charge.
            charging?.Stop();
            charging = StartRoutine(ChargingCoroutine());
            return;
        }

        IsCharging = false;
        animator!.SetBool(IsChargingName, false);
        chargingProgressPanel!.Hide();
        Service?.ChargerDisconnect(this);
    }

    public void UpdateChargingUI()
    {
        chargingProgressPanel!.SetChargeLevel(chargeLevel);
        chargingProgressPanel.SetChargingActive(IsCharging);
    }

    /// <summary>Shows for a moment how empty it is.</summary>
    public void DoChargingUIHint()
    {
        int hint = ++chargingUICoroutineID;
        ShowPanel();
        UpdateChargingUI();
        StartRoutine(Utils.DoAfter(SecondsOfHint, () =>
        {
            if (!IsCharging && hint == chargingUICoroutineID)
            {
                chargingProgressPanel!.Hide();
            }
        }));
    }

    private void ShowPanel()
    {
        if (chargingProgressPanel!.SceneObject.ActiveInHierarchy)
        {
            chargingProgressPanel.PromptWobble();
        }

        chargingProgressPanel.Show();
    }

    private IEnumerator ChargingCoroutine()
    {
        ShowPanel();
        animator!.SetTrigger(Electrify);
        Transform.PlaySound("sfx_Zbv_electric_buzz");
        Transform.PlaySound("sfx_Zbv_car_charging");
        IsCharging = true;
        animator.SetBool(IsChargingName, true);
        TellStand();
        float levelAtStart = chargeLevel;
        // From a level of 0.2 this takes about (0.99 - 0.2) / 0.15 = 5.3 seconds. secondsLeft goes
        // on below zero, since it also drives the pulse of the paint.
        for (float secondsLeft = LeastSeconds; (chargeLevel < Full && IsCharging) || secondsLeft > 0; secondsLeft -= Time.Delta)
        {
            chargeLevel += ChargePerSecond * Time.Delta;
            UpdateChargingUI();
            // The sine is brought to 0 to 1 and scaled to at most 0.35, and the target is itself
            // only half white, so the paint gets at most 17.5 percent paler.
            float pale = Math.Clamp((MathF.Sin(20 * secondsLeft) + 1) / 2 * MostPale, 0, 1);
            Tint(Color.Lerp(bodyColor, Color.Lerp(bodyColor, Color.White, 0.5f), pale));
            Starbrave.Instance?.ResetIdleTimeOut();
            yield return null;
        }

        Stage.Get<SoundSystem>().FindGroup("sfx_Zbv_car_charging")?.Stop(0.2f);
        Tint(bodyColor);
        TellStand();
        Service?.ChargerGun.HoseLine.SetChargingActive(false);
        IsCharging = false;
        UpdateChargingUI();
        chargingProgressPanel!.PromptWobble();
        animator.SetBool(IsChargingName, false);
        if (chargeLevel <= NearlyFull)
        {
            yield break;
        }

        // Only a charge begun below half is reported. The level is set to exactly 1, because the
        // loop may stop at 0.99 and the hero's choice of tool asks for less than 1.
        if (levelAtStart < 0.5f)
        {
            chargeLevel = 1;
            animator.SetTrigger(Electrify);
            Service?.CarRechargedSuccessfully(this);
        }

        Transform.PlaySound("sfx_Zbv_car_charged_max");
    }

    private void TellStand() => Service?.ChargerGun.ChargerStandDecalAnimator.SetFloat(ChargeLevelName, chargeLevel);
}

/*
 * Turns plugging and unplugging into what one sees: HandleAttached and HandleRemoved both go
 * through ShowCharging, which keeps the flow in the hose and the flash on the stand in step.
 */
namespace Bravonauts.Places.Street;

/// <summary>Charges a car as long as it is plugged into it.</summary>
internal sealed class ChargerGun : ServiceTool
{
    private static readonly AnimatorName IsCharging = "isCharging";

    [Required] public HoseLine? hoseLine;
    [Required] public Animator? chargerStandDecalAnimator;

    public HoseLine HoseLine => hoseLine!;

    public Animator ChargerStandDecalAnimator => chargerStandDecalAnimator!;

    protected override void Fetch() => CarServiceActivityController.Instance?.ChargerGunTapped();

    protected override void HandleAttached(SnapPeg peg)
    {
        base.HandleAttached(peg);
        // The gun can hang on other pegs too; only one that belongs to a car starts the flow.
        if (peg.GetInParents<Car>() != null)
        {
            ShowCharging(true);
        }
    }

    protected override void HandleRemoved(SnapPeg peg)
    {
        base.HandleRemoved(peg);
        // Needs no check of the peg, since no flow may remain once the gun is off any of them.
        ShowCharging(false);
    }

    private void ShowCharging(bool isCharging)
    {
        HoseLine.SetChargingActive(isCharging);
        ChargerStandDecalAnimator.SetBool(IsCharging, isCharging);
    }
}

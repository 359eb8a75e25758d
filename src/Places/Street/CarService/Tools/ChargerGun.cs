using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Charges a car as long as it is plugged into it.</summary>
internal sealed class ChargerGun : ServiceTool
{
    [Required] public HoseLine? hoseLine;
    [Required] public Animator? chargerStandDecalAnimator;

    public HoseLine HoseLine => hoseLine!;

    public Animator ChargerStandDecalAnimator => chargerStandDecalAnimator!;

    protected override void Fetch() => CarServiceActivityController.Instance?.ChargerGunTapped();
}

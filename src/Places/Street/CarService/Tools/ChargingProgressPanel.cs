/*
 * Switches the panel's whole scene object on or off, so whatever hangs below it appears and
 * vanishes with it.
 */
namespace Bravonauts.Places.Street;

/// <summary>Shows how full a car's battery is.</summary>
internal sealed class ChargingProgressPanel : Component
{
    public void Show() => SceneObject.SetActive(true);

    public void Hide() => SceneObject.SetActive(false);

    public void SetChargeLevel(float normalizedValue) { }

    public void SetChargingActive(bool isCharging) { }

    public void PromptWobble() { }
}

namespace Bravonauts.Places.Street;

/// <summary>The cable between the charger's stand and its gun.</summary>
internal sealed class HoseLine : Component
{
    public void SetChargingActive(bool isCharging) { }
}

namespace Bravonauts.Places.Street;

/// <summary>Sprays water: at the parked car, or at the mechanic when a finger brings it near him.</summary>
internal sealed class WaterHose : ServiceTool
{
    private bool isOn;

    public void Squirt(bool b) => isOn = b;

    protected override void OnUpdate()
    {
        if ((isOn || IsDragged) && CarServiceActivityController.Instance?.CurrentlyParkedCar is { } car)
        {
            car.Get<WaterSprayEventHandler>()!.HandleWaterSpray(car.CarCenterPointRef.Position, 1);
        }
    }

    protected override void Fetch() => CarServiceActivityController.Instance?.WaterHoseTapped();
}

namespace Bravonauts.Places.Street;

/// <summary>Feels water. It is looked for on the object whose collider was hit.</summary>
internal interface IHandleWaterSpray
{
    void HandleWaterSpray(Vector3 impactPoint, int amount);
}

/// <summary>Tells whoever is interested that its object gets wet.</summary>
internal sealed class WaterSprayEventHandler : Component, IHandleWaterSpray
{
    public PrivateEvents.Vector3IntEvent OnWaterSpray = new();

    public void HandleWaterSpray(Vector3 impactPoint, int amount) => OnWaterSpray.Raise(impactPoint, amount);
}

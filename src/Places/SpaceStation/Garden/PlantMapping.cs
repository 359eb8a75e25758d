using Bravonauts.Casting;

namespace Bravonauts.Places.SpaceStation;

/// <summary>A bed of the garden.</summary>
public sealed class PlantMapping : Activity
{
    private readonly ObservableValue<IGrowablePlant?> plant = new();
    private readonly ObservableValue<bool> isSinging = new();

    /// <summary>None while the bed is empty.</summary>
    public ReadOnlyObservableValue<IGrowablePlant?> Plant => plant;

    public ReadOnlyObservableValue<bool> IsSinging => isSinging;
}

using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>As long as the plant in a bed needs something. An empty bed needs nothing.</summary>
public sealed class PlantHasRequirementReactiveConditional : Component, IReactiveConditional
{
    [Required] public PlantMapping? plantMapping;
    public PlantNeed plantNeed;

    public ReadOnlyObservableValue<bool> IsMet => field ??= plantMapping!.Plant
        .Select(plant => plant?.CurrentNeed.Select(need => need == plantNeed) ?? Observable.Return(false))
        .Switch()
        .ToValue(false, this);
}

using Bravonauts.Areas;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Falls into water otherwise than onto land: the areas at the landing point decide.</summary>
public sealed class TargetAreaBasedFallStrategy : Component, IFallStrategy
{
    public List<AreaTraitsToFallStrategyMapping> strategyMappings = [];
    [Required] public SceneObject? fallbackFallStrategyObject;

    [Inject]
    private readonly IAreaService areaService = null!;

    public IFallStrategy FallStrategy => field ??= fallbackFallStrategyObject!.Get<IFallStrategy>()!;

    public Observable<FallTargetData> Fall(IActor actor, FallTargetData fallTargetData)
    {
        List<IArea> areas = [.. areaService.GetAreasByPosition(fallTargetData.FallTarget)];
        return (strategyMappings.Find(mapping => mapping.Fits(areas))?.FallStrategy ?? FallStrategy).Fall(actor, fallTargetData);
    }
}

/// <summary>For places where one area has all of the first traits, and none has any of the second.</summary>
[Authored]
public sealed class AreaTraitsToFallStrategyMapping
{
    public List<Trait> mustHaveAllTraits = [];
    public List<Trait> cannotHaveAnyTraits = [];
    [Required] public SceneObject? fallStrategyObject;

    private IFallStrategy? fallStrategy;

    public IFallStrategy FallStrategy => fallStrategy ??= fallStrategyObject!.Get<IFallStrategy>()!;

    internal bool Fits(List<IArea> areas) =>
        areas.Exists(area => mustHaveAllTraits.TrueForAll(area.AreaTraits.Contains))
        && !areas.Exists(area => cannotHaveAnyTraits.Exists(area.AreaTraits.Contains));
}

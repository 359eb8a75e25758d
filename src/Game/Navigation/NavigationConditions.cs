/*
 * Answers yes or no for one actor and one target, so that a list of ways to get somewhere can take
 * the first that fits. Every condition is a component found through the scene object that carries
 * it, and AndNavigationCondition combines several such carriers. Places, areas and owners are
 * looked up anew at each call, so an answer holds only for the moment of asking.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Whether actor and target are in the same area, or in different ones.</summary>
public sealed class ActorAndTargetInAreaNavigationCondition : Component, INavigationCondition
{
    public bool mustShareArea = true;

    /// <summary>Whether outside all areas counts as the same place.</summary>
    public bool validIfBothAreasAreNull;

    [Inject]
    private readonly IAreaService areaService = null!;

    /// <summary>
    /// With mustShareArea off the answer is turned round: two different areas pass, and so do two
    /// missing ones unless validIfBothAreasAreNull is set.
    /// </summary>
    public bool PassesCondition(IActor actor, NavTargetData target) => ActorAndTargetShareArea(actor, target) == mustShareArea;

    public bool ActorAndTargetShareArea(IActor actor, NavTargetData target)
    {
        IArea? actorArea = areaService.GetAreaContainingActor(actor);
        IArea? targetArea = areaService.GetAreaByPosition(target.NavTargetPos);
        // Two nulls are equal, so the second half decides that case by the flag. One null beside a
        // real area already fails the comparison.
        return actorArea == targetArea && (actorArea != null || validIfBothAreasAreNull);
    }
}

/// <summary>Whether one can walk there, or just not.</summary>
public sealed class ActorAndTargetInNavmeshNavigationCondition : Component, INavigationCondition
{
    private const float NearGround = 1;

    public bool mustBeInSameNavmesh;

    /// <summary>The target needn't be near any ground.</summary>
    public bool allowTargetToBeInNonNavmesh;

    /// <summary>
    /// Handed to each path search; only whether the search succeeded is used here.
    /// </summary>
    private readonly NavPath path = new();

    public bool PassesCondition(IActor actor, NavTargetData target)
    {
        var ground = Stage.Get<NavigationWorld>();
        // The target must first have ground within 1 unit, unless that is waived. Then the search
        // result must equal the flag: with mustBeInSameNavmesh off, a target near ground passes
        // just when no path is found.
        return (allowTargetToBeInNonNavmesh || ground.TryFindNearest(target.NavTargetPos, NearGround, out _))
            && ground.FindPath(actor.Place("default"), target.NavTargetPos, path) == mustBeInSameNavmesh;
    }
}

public sealed class AndNavigationCondition : Component, INavigationCondition
{
    /// <summary>Each carries a condition.</summary>
    [Required] public List<SceneObject> navigationConditionObjects = [];

    /// <summary>
    /// Looked up at the first question and kept, so carriers added to the list later are not
    /// noticed.
    /// </summary>
    private INavigationCondition[] Conditions => field ??= [.. navigationConditionObjects.Select(carrier => carrier.Get<INavigationCondition>()!)];

    /// <summary>
    /// Stops at the first condition that fails. An empty list passes.
    /// </summary>
    public bool PassesCondition(IActor actor, NavTargetData target) =>
        Array.TrueForAll(Conditions, condition => condition.PassesCondition(actor, target));
}

/// <summary>Forbids the way from some kinds of area into others.</summary>
public sealed class AreAreasCompatibleNavigationCondition : Component, INavigationCondition
{
    public List<AreaIncompatibilityMapping> areaIncompatibilityMappings = [];

    [Inject]
    private readonly IAreaService areaService = null!;

    /// <summary>
    /// Looks up a row for each trait of each area the actor is in. Traits without a row forbid
    /// nothing, and an actor or a target outside all areas passes. If a row forbids "water" to
    /// those from "attic", one target area with "water" among several is enough to fail.
    /// </summary>
    public bool PassesCondition(IActor actor, NavTargetData target)
    {
        List<IArea> targetAreas = [.. areaService.GetAreasByPosition(target.NavTargetPos)];
        return areaService.GetAreasContainingActor(actor)
            .SelectMany(area => area.AreaTraits)
            .Select(trait => areaIncompatibilityMappings.Find(mapping => mapping.ActorAreaTrait == trait))
            .All(mapping => mapping == null || targetAreas.TrueForAll(area => mapping.IsCompatible(area.AreaTraits)));
    }

    /// <summary>
    /// Find takes the first row for a trait, so list all that is forbidden to one actor trait in a
    /// single row; a second row for it is not read.
    /// </summary>
    [Authored]
    public sealed class AreaIncompatibilityMapping
    {
        public Trait? actorAreaTrait;
        public List<Trait> incompatibleTargetAreaTraits = [];

        public Trait? ActorAreaTrait => actorAreaTrait;

        public bool IsCompatible(IEnumerable<ITrait> targetAreaTraits) => !incompatibleTargetAreaTraits.Exists(targetAreaTraits.Contains);
    }
}

/// <summary>Whether one can come from the side with a swing: nothing hangs over the target, and it lies rather beside than above the actor.</summary>
public sealed class HasRoomAboveActorNavigationCondition : Component, INavigationCondition
{
    private const float Room = 4;

    public int layerMask;

    public bool PassesCondition(IActor actor, NavTargetData target)
    {
        Vector3 way = Vector3.Abs(target.NavTargetPos - actor.Place("default"));
        // Depth is ignored, and below counts like above: a target 3 across and 2 up can pass, one
        // 2 across and 3 up can't. The ray then looks 4 units up from the target, in the layers of
        // the mask only.
        return way.X >= way.Y && !Stage.Get<PhysicsWorld>().Raycast(new Ray(target.NavTargetPos, Vector3.UnitY), out _, Room, layerMask);
    }
}

public sealed class IsTargetInRangeNavigationCondition : Component, INavigationCondition
{
    public float minDistance;
    public float maxDistance = 10;

    /// <summary>
    /// Measures the straight line, depth included, not the way walked. Both bounds belong to the
    /// range, so with the defaults exactly 0 and exactly 10 pass.
    /// </summary>
    public bool PassesCondition(IActor actor, NavTargetData target)
    {
        float distance = Vector3.Distance(actor.Place("default"), target.NavTargetPos);
        return minDistance <= distance && distance <= maxDistance;
    }
}

public sealed class PassesActorFilterNavigationCondition : Component, INavigationCondition
{
    /// <summary>Carries the filter.</summary>
    [Required] public SceneObject? actorFilterObject;

    private IActorFilter ActorFilter => field ??= actorFilterObject!.Get<IActorFilter>()!;

    /// <summary>
    /// Only the actor counts; the target is not looked at.
    /// </summary>
    public bool PassesCondition(IActor actor, NavTargetData target) => ActorFilter.IsAllowed(actor);
}

/// <summary>Judges an actor by the activity that it comes from.</summary>
public sealed class PreviousOwnerPassesTraitFilterNavigationCondition : Component, INavigationCondition
{
    public List<Trait> mustHaveAllTraits = [];
    public List<Trait> cannotHaveAnyTraits = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    public bool PassesCondition(IActor actor, NavTargetData target)
    {
        // An actor that keeps no history fails, even when both lists are empty.
        if (actor.GetActorComponent<IOwnerHistoryComponent>() is not { } history)
        {
            return false;
        }

        // Without a last owner there are no traits to judge: any required trait fails the actor,
        // and forbidden ones can't.
        return history.LastOwner == null
            ? mustHaveAllTraits.Count == 0
            : castingService.GetActivityTraits(history.LastOwner) is var traits && traits.HasAll(mustHaveAllTraits)
            && !traits.HasAny(cannotHaveAnyTraits);
    }
}

using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>
/// The ground of strategies that send the actor whom the child used last, else a hero, else the nearest, as far as they can go there.
/// </summary>
public abstract class ClosestActorsToCastStrategy : Component, IActorsToCastStrategy
{
    /// <summary>Carries the filter for those who go anywhere at all.</summary>
    [Required] public SceneObject? actorFilterObject;
    public Trait? heroTrait = Traits.Hero;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    private IActorFilter ActorFilter => field ??= actorFilterObject!.Get<IActorFilter>()!;

    public IEnumerable<IActor> ActorsToCast(NavTargetData target) => castingService.AllActors
        .Where(actor => ActorFilter.IsAllowed(actor) && CanGo(actor, actor.Place("default"), target.NavTargetPos))
        .ForErrand(actorActivityTracker.LastActiveActor(), heroTrait, target.NavTargetPos, "default")
        .ToList();

    protected abstract bool CanGo(IActor actor, Vector3 place, Vector3 target);
}

/// <summary>Only those who are in the same area as the target.</summary>
public sealed class ClosestInAreaActorsToCastStrategy : ClosestActorsToCastStrategy
{
    /// <summary>Whom these allow may come from anywhere.</summary>
    public List<IgnoreAreaActorFilter> ignoreAreaActorFilters = [];

    [Inject]
    private readonly IAreaService areaService = null!;

    protected override bool CanGo(IActor actor, Vector3 place, Vector3 target) =>
        ignoreAreaActorFilters.Exists(ignore => ignore.ActorFilter.IsAllowed(actor))
        || areaService.GetAreaByPosition(target)?.IsInsideArea(place) == true;

    [Authored]
    public sealed class IgnoreAreaActorFilter
    {
        /// <summary>Carries the filter.</summary>
        [Required] public SceneObject? actorFilterObject;

        private IActorFilter? actorFilter;

        public IActorFilter ActorFilter => actorFilter ??= actorFilterObject!.Get<IActorFilter>()!;
    }
}

/// <summary>Only those who are neither too near nor too far.</summary>
public sealed class ClosestMinDistanceAwayActorsToCastStrategy : ClosestActorsToCastStrategy
{
    private const float NoLimit = -1;

    public float minDistance = 5;

    /// <summary>-1 for no limit.</summary>
    public float maxDistance = NoLimit;

    protected override bool CanGo(IActor actor, Vector3 place, Vector3 target)
    {
        float distance = Vector3.Distance(place, target);
        return distance >= minDistance && (maxDistance == NoLimit || distance <= maxDistance);
    }
}

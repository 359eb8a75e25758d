using Bravonauts.Casting;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Offers an actor that has arrived or landed to an activity, such as a seat.</summary>
public sealed class OfferActorActivityEndStrategy : Component, INavigationEndStrategy, IFallEndStrategy
{
    /// <summary>Carries the <see cref="IOfferableActivity"/>.</summary>
    [Required] public SceneObject? offerableActivityObject;

    /// <summary>Carries the filter for those who are offered.</summary>
    [Required] public SceneObject? actorFilterObject;
    public List<Trait> navTargetMustHaveAllTraits = [];
    public List<Trait> navTargetCannotHaveAnyTraits = [];

    private IOfferableActivity OfferableActivity => field ??= offerableActivityObject!.Get<IOfferableActivity>()!;

    private IActorFilter ActorFilter => field ??= actorFilterObject!.Get<IActorFilter>()!;

    public bool TryEnd(IActor actor, IEnumerable<ITrait> targetTraits) =>
        ActorFilter.IsAllowed(actor)
        && navTargetMustHaveAllTraits.TrueForAll(targetTraits.Contains)
        && !navTargetCannotHaveAnyTraits.Exists(targetTraits.Contains)
        && OfferableActivity.Offer(actor);

    public bool TryEndNavigation(IActor actor, IEnumerable<ITrait> navTargetTraits) => TryEnd(actor, navTargetTraits);

    public bool TryEndFall(IActor actor, FallTargetData fallTargetData) => TryEnd(actor, fallTargetData.FallTargetTraits);
}

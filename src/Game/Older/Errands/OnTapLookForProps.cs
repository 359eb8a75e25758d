using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// A tap on somebody with empty hands sends it to fetch the nearest thing of a kind. A tap on the thing itself is the business of
/// <see cref="OnTapPickUpPropActivity"/>, which fetches it here, too.
/// </summary>
public sealed class OnTapLookForProps : Component
{
    /// <summary>Those who can be sent.</summary>
    [Required] public TraitBasedActorSource? actorSource;
    [Required] public IPickUpProp? pickupPropActivity;

    /// <summary>One of them is enough.</summary>
    public List<Trait> mustHaveTraits = [];

    /// <summary>What somebody has, or what lies in its place, is left alone.</summary>
    public List<Trait> cannotHaveTraits = [Traits.Pegged];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>Also those who are no longer given.</summary>
    protected override void OnStart() => actorSource!.Actors.Distinct()
        .SelectMany(actor => actor.Clicks().Where(_ => !actor.Held().Any()).Select(_ => actor)).Subscribe(Send).AddTo(this);

    private void Send(IActor actor)
    {
        Vector3 place = actor.Place();
        if (castingService.AllActors.Where(thing => thing.HasAny(mustHaveTraits) && !thing.HasAny(cannotHaveTraits)
            && thing.IsSeenBy(mainCamera)).Nearest(place) is { } nearest)
        {
            pickupPropActivity!.Offer(actor, nearest);
        }
    }
}

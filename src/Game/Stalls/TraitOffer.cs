using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Stalls;

/// <summary>
/// Offers somebody to an activity near by, if the child has just played with it and it is in the right state: has been put down there.
/// </summary>
public sealed class TraitOffer : Component
{
    /// <summary>Carries the <see cref="IOfferableActivity"/>. Without one nothing happens.</summary>
    public SceneObject? offerableActivity;

    /// <summary>All of these and none of the others. Both lists have to say something, or nobody is offered.</summary>
    public List<Trait> mustHaveTraits = [Traits.Idle];
    public List<Trait> mustNotHaveTraits = [Traits.Dragged];
    public float castingMaxDistance = 2;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    protected override void OnStart()
    {
        if (mustHaveTraits.Count > 0 && mustNotHaveTraits.Count > 0 && offerableActivity.OrNull()?.Get<IOfferableActivity>() is { } activity)
        {
            castingService.FromEachActor(WhenReady)
                .Where(actor => !castingService.IsOwner(actor, activity) && IsCloseEnough(actor) && IsLastActiveActor(actor))
                .Subscribe(actor => activity.Offer(actor))
                .AddTo(this);
        }
    }

    private Observable<IActor> WhenReady(IActor actor) => Observable.Merge(mustHaveTraits.Concat(mustNotHaveTraits).Select(actor.GetTrait))
        .Where(_ => actor.HasAll(mustHaveTraits) && !actor.HasAny(mustNotHaveTraits))
        .Select(_ => actor);

    private bool IsLastActiveActor(IActor actor) => activityTracker.LastActiveActor() == actor;

    private bool IsCloseEnough(IActor actor) => Vector3.Distance(actor.Place(AnchoringComponent.OwnAnchor), Transform.Position) <= castingMaxDistance;
}

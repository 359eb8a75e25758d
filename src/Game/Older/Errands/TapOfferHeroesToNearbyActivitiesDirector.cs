using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// A tap on a hero with nothing to do sends it to the nearest of several seats, stalls or toys. For one that is always the same there is
/// <see cref="quillory.bulkavalorix.castingSystem.OfferToActivityTapReaction"/>.
/// </summary>
public sealed class TapOfferHeroesToNearbyActivitiesDirector : Component
{
    /// <summary>From the hero, in units.</summary>
    public float maxDistance = 3.5f;
    public Trait? heroTrait = Traits.Hero;
    public Trait? idleTrait = Traits.Idle;
    [Required] public List<ActivityReference> activities = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() => castingService
        .FromEachActor(actor => actor.Has(heroTrait)
            ? actor.Clicks().Where(_ => actor.Has(idleTrait)).Select(_ => actor) : Observable.Empty<IActor>())
        .Subscribe(Send)
        .AddTo(this);

    private void Send(IActor hero)
    {
        Vector3 place = hero.Place(AnchoringComponent.OwnAnchor);
        bool isTaken = activities
            .Where(activity => !activity.mustBeVisible || mainCamera.Sees(activity.ReferencePoint))
            .Select(activity => (activity.OfferableActivity, Distance: Vector3.Distance(place, activity.ReferencePoint)))
            .Where(candidate => candidate.Distance <= maxDistance)
            .OrderBy(candidate => candidate.Distance)
            .Any(candidate => candidate.OfferableActivity.Offer(hero));
        if (isTaken)
        {
            actorActivityTracker.SignalAsActive(hero);
        }
    }

    [Authored]
    public sealed class ActivityReference
    {
        /// <summary>Carries the <see cref="IOfferableActivity"/>.</summary>
        [Required] public SceneObject? offerableActivity;

        /// <summary>To where the distance is measured, if not to the object.</summary>
        public Transform? referencePoint;
        public bool mustBeVisible;

        public IOfferableActivity OfferableActivity => offerableActivity!.Get<IOfferableActivity>()!;

        public Vector3 ReferencePoint => (referencePoint ?? offerableActivity!.Transform).Position;
    }
}

/*
 * Watches each actor that passes the filter until it is destroyed, and offers it to the activity
 * once three things hold together: no rest is on, it stands in the area and its hands are free.
 * The rest is one value shared by all actors, so a success with one holds back the others too.
 */
using Bravonauts.Areas;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Offers whoever stands in an area with empty hands to an activity. After each success it takes a rest.</summary>
public sealed class CandyOfferer : Component
{
    /// <summary>Carries the <see cref="IOfferableActivity"/>.</summary>
    [Required] public SceneObject? offerableActivityObject;
    public float cooldown = 10;
    [Required] public MonoArea? area;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who are offered.</summary>
    [Required] public SceneObject? actorFilterObject;

    /// <summary>Carries the filter of those things with which a hand counts as full.</summary>
    [Required] public SceneObject? heldActorFilterObject;

    private readonly Subject<Unit> successfulOffer = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        IOfferableActivity activity = offerableActivityObject!.Get<IOfferableActivity>()!;
        IActorFilter filter = actorFilterObject!.Get<IActorFilter>()!;
        ReadOnlyObservableValue<bool> canOffer = GetCanOffer();
        castingService.AllActors.Each
            .Where(filter.IsAllowed)
            .SelectMany(actor => OfferableActorStream(actor, canOffer).Until(actor.OnDestroyed))
            .Subscribe(actor =>
            {
                // A refusal starts no rest. The same actor comes again only after its place, its
                // hands or the rest has changed.
                if (activity.Offer(actor))
                {
                    successfulOffer.OnNext(Unit.Default);
                }
            })
            .AddTo(this);
    }

    /// <summary>
    /// True at first. Each success gives false at once and true after the cooldown; Switch lets a
    /// newer success start the rest anew.
    /// </summary>
    private ReadOnlyObservableValue<bool> GetCanOffer() =>
        successfulOffer.Select(_ => After.Seconds(cooldown).Select(static _ => true).StartWith(false)).Switch().ToValue(true, this);

    private Observable<IActor> OfferableActorStream(IActor actor, ReadOnlyObservableValue<bool> canOffer)
    {
        // Judged once, when the actor appears: without an inventory or any hand it is never
        // offered.
        if (actor.GetActorComponent<INewInventoryComponent>() is not { HeldActorCollection.Count: > 0 } inventory)
        {
            return Observable.Empty<IActor>();
        }

        // After a rest the area is asked afresh, so somebody who stayed there is offered again
        // without having to leave.
        return canOffer.Select(can => can ? InAreaStream(actor) : Observable.Return(false)).Switch()
            .While(() => NotHoldingActorWithCorrectTraitsStream(actor, inventory));
    }

    /// <summary>
    /// Anybody's coming or going causes a look, but DistinctUntilChanged passes on only changes of
    /// this actor's own state.
    /// </summary>
    private Observable<bool> InAreaStream(IActor actor) => area!.ContainedActors.Added.Merge(area.ContainedActors.Removed).AsUnitObservable()
        .StartWith(Unit.Default)
        .Select(_ => area.IsInsideArea(actor.Place(AnchoringComponent.OwnAnchor)))
        .DistinctUntilChanged();

    /// <summary>
    /// Gives the actor whenever its hands become free, also right at the start. An empty hand
    /// counts as free, and so does one with a thing that the filter doesn't allow.
    /// </summary>
    private Observable<IActor> NotHoldingActorWithCorrectTraitsStream(IActor actor, INewInventoryComponent inventory)
    {
        IActorFilter isFull = heldActorFilterObject!.Get<IActorFilter>()!;
        return inventory.Changes()
            .StartWith(Unit.Default)
            .Select(_ => inventory.Hands.All(slot => slot.Value is not { } held || !isFull.IsAllowed(held)))
            .DistinctUntilChanged()
            .Where(static isFree => isFree)
            .Select(_ => actor);
    }
}

/*
 * Makes targets of touches on seats, and joins the streams of several sources into one. A seat's
 * target brings its own end strategy along, so the one who arrives is offered to that very seat.
 */
using Bravonauts.Casting;
using Bravonauts.Navigation;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Calls an actor to a touched seat, as long as nobody sits there.</summary>
public sealed class PeggableNavigationTargetSource : NavigationTargetSource
{
    [Required] public List<PeggableTarget> peggableTargets = [];
    /// <summary>
    /// Layers in which the touched place is sought. A miss moves only TouchPos to the origin, since
    /// the place to go to comes from the peg.
    /// </summary>
    public int layerMask;

    /// <summary>
    /// Taken seats are filtered out before the calming, so a tap on one doesn't use up the pause.
    /// The seats are merged first and share that pause: a tap on a second seat 0.3 seconds after
    /// the first is dropped.
    /// </summary>
    protected override Observable<NavTargetData> MakeTargets() =>
        Calm(Observable.Merge(peggableTargets.Select(seat =>
            seat.touchSensor!.OnPointerDown.Where(_ => seat.snapPeg!.IsEmpty()).Select(pointer => (seat, pointer)))))
            .Select(tap => new NavTargetData(
                tap.pointer.PlaceInScene(layerMask), tap.seat.snapPeg!.ApproachPosition(), navTargetTraits, [tap.seat.OfferActorNavEndStrategy]));

    [Authored]
    public sealed class PeggableTarget
    {
        [Required] public TouchInputComponent? touchSensor;

        /// <summary>Carries the <see cref="INavigationEndStrategy"/> that seats who has come.</summary>
        [Required] public SceneObject? offerActorNavEndStrategyObject;
        [Required] public MonoSnapPeg? snapPeg;

        private INavigationEndStrategy? endStrategy;

        public INavigationEndStrategy OfferActorNavEndStrategy => endStrategy ??= offerActorNavEndStrategyObject!.Get<INavigationEndStrategy>()!;
    }
}

/// <summary>Several sources as one.</summary>
public sealed class MultiNavigationTargetSource : Component, INavigationTargetSource
{
    /// <summary>Each carries a source.</summary>
    [Required] public List<SceneObject> navigationTargetSourceObjects = [];

    /// <summary>
    /// Built at the first read and kept. Nothing is calmed across sources here; each one does that
    /// for itself, if at all.
    /// </summary>
    public Observable<NavTargetData> NavTargetStream => field ??=
        Observable.Merge(navigationTargetSourceObjects.Select(carrier => carrier.Get<INavigationTargetSource>()!.NavTargetStream));
}

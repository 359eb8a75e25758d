/*
 * Lets an activity decide who gets onto the pegs of the `SnapPegCollection` beside it, and who
 * gets off. A suggestion for an empty peg that allows actors becomes a pegging event; accepting it
 * pegs the actor and returns a stream of unpegging events. Accepting one of those takes the actor
 * off and puts it down. An event that nobody accepts changes nothing.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>An actor that could get onto a peg. Accepting puts it there and tells when it wants off.</summary>
public interface IPeggingEvent
{
    IActor Actor { get; }

    string Anchor { get; }

    Observable<IUnpeggingEvent> Accept();
}

public interface IUnpeggingEvent
{
    IActor Actor { get; }

    void Accept();
}

/// <summary>Turns what is suggested for the pegs beside it into attempts that an activity can accept.</summary>
public sealed class SnapPegActivityHelper : Component
{
    private readonly Subject<IPeggingEvent> pegEvent = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    private SnapPegCollection snapPegCollection = null!;

    public Observable<IPeggingEvent> PegEvents => pegEvent;

    protected override void OnWake() => snapPegCollection = Get<SnapPegCollection>()!;

    protected override void OnStart() => snapPegCollection.SuggestedActorPeggingStream()
        .Where(suggestion => suggestion.SnapPeg.IsEmpty() && suggestion.SnapPeg.AllowsActors())
        .Subscribe(suggestion => pegEvent.OnNext(new PeggingAttempt(suggestion, this)))
        .AddTo(this);

    /// <summary>
    /// Tells the listeners that no more attempts will come.
    /// </summary>
    protected override void OnDestroy() => pegEvent.OnCompleted();

    private sealed class PeggingAttempt(SuggestedActorPegging pegging, SnapPegActivityHelper helper) : IPeggingEvent
    {
        public IActor Actor => pegging.Actor;

        public string Anchor => pegging.Anchor;

        public Observable<IUnpeggingEvent> Accept()
        {
            ISnapPeg peg = pegging.SnapPeg;
            if (!peg.PegActor(Actor, Anchor, true))
            {
                // The peg may have been filled since the suggestion, or the actor has nothing to
                // be pegged by. The caller then hears at once that the actor is to go; accepting
                // that does nothing unless this peg holds the actor.
                return Observable.Return<IUnpeggingEvent>(new UnpeggingAttempt(Actor, peg, teleport: false, helper));
            }

            // A pulled actor is under the finger and stays there, hence `teleport`; one that is
            // only suggested for unpegging goes to the peg's own location.
            Observable<IUnpeggingEvent> pulled = helper.snapPegCollection.ActorToBeUnpeggedStream(Observable.Return((Actor, Anchor, peg)))
                .Select(unpegged => (IUnpeggingEvent)new UnpeggingAttempt(unpegged.Actor, unpegged.SnapPeg, teleport: true, helper));
            Observable<IUnpeggingEvent> suggested = helper.snapPegCollection.SuggestedActorUnpeggingStream()
                .Select(unpegged => (IUnpeggingEvent)new UnpeggingAttempt(unpegged.Actor, unpegged.SnapPeg, teleport: false, helper));
            // The peg reports its present sitter first, which `Skip(1)` drops. The next change,
            // also to nobody, ends the stream.
            return pulled.Merge(suggested).Until(peg.PeggedActors.Skip(1));
        }
    }

    /// <summary>Takes the actor off: under the finger, or to the place that the peg names.</summary>
    private sealed class UnpeggingAttempt(IActor actor, ISnapPeg peg, bool teleport, SnapPegActivityHelper helper) : IUnpeggingEvent
    {
        public IActor Actor => actor;

        public void Accept()
        {
            // The event may be accepted late or twice, when the peg is empty or has somebody else,
            // who must not be thrown off.
            if (peg.PeggedActors.Value != actor)
            {
                return;
            }

            // Whoever hears that the peg is free may move it at once.
            IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
            Vector3 place = teleport ? UnderTheFinger(anchoring) : peg.UnpegLocationForActors;
            peg.UnpegActor();
            anchoring.SetPosition(place, "base");
        }

        private Vector3 UnderTheFinger(IAnchoringComponent anchoring)
        {
            Vector3 place = helper.mainCamera.DraggedAnchor(helper.Stage.Get<Pointers>().Position, helper.zPlane, anchoring, "base");
            // Keeps the base from going below height zero: a Y of -0.4 becomes 0, while X and Z
            // stay.
            return place with { Y = MathF.Max(0, place.Y) };
        }
    }
}

/*
 * Gathers a cast for a cheer when a scene event or an outside call asks for it. Heroes are called
 * first and without limit, then civilians, those in the picture before those outside. Whoever can
 * be borrowed goes through a chain of steps: come into view if need be, wait a moment, turn to the
 * camera, cheer, and be freed. Whoever can't be borrowed is only sent a suggestion to cheer, and
 * keeps its owner.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Celebrations;
using Bravonauts.InView;
using Bravonauts.SceneServices;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>
/// When something was achieved all heroes and some others cheer toward the child. Who is out of the picture comes in first;
/// who is busy cheers where it is, if its owner lets it.
/// </summary>
public sealed class CelebrationActivity : Activity
{
    private const float ArrivalRadius = 3;
    private const float SecondsBetweenLooks = 1.5f;
    private const float LatestStart = 0.1f;
    private const float SecondsBeforeEncore = 0.2f;
    private const float AngleToTurn = 30;

    public SceneEvent? celebrationTriggerSceneEvent;

    /// <summary>One more than this many civilians cheer, and none if it is 0.</summary>
    public int civiliansLimit = 4;
    public bool castOffScreenCivilians = true;
    public bool allowHolding;
    public bool celebrateTwice = true;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor celebrateBehaviourDescriptor = Can.Cheer;

    /// <summary>Counts only if it demands a tag.</summary>
    public BehaviourDescriptor heroCelebrationBehaviourDescriptor = new();
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public SimpleBehavioursActivactor simpleBehavioursActivactor = new();
    public Trait? heroTrait = Traits.Hero;
    public Trait? civilianTrait = Traits.Civilian;
    public List<Trait> blacklistTraits = [];

    private readonly Subject<Unit> outsideTriggerStream = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject(Optional = true)]
    private readonly IInGameCameraController? cameraController;

    private WayIntoView way = null!;

    /// <summary>
    /// The subject keeps nothing back, so a call before OnStart has subscribed is lost.
    /// </summary>
    public void TriggerCelebration() => outsideTriggerStream.OnNext(Unit.Default);

    protected override PropMoves AllowedPropMoves => PropMoves.ActorHold | PropMoves.ActorRelease;

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) =>
        allowHolding && persistentBehavioursHelper.IsPersistentBehaviourAcceptable(holdBehaviour);

    /// <summary>
    /// Any request above low urgency may take an actor out of the celebration.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => urgency != UrgencyLevel.Low;

    protected override void OnWake() => way = new WayIntoView(mainCamera, cameraController);

    protected override void OnStart() => sceneEventsController.When(celebrationTriggerSceneEvent)
        .Merge(outsideTriggerStream)
        .Subscribe(_ => CallEverybody())
        .AddTo(this);

    /// <summary>Who was just let go, leaps or swims comes down first, or he would cheer up there for good.</summary>
    private static bool IsInAir(IActor actor) => !actor.IsGroundedNow() && !actor.GetActorComponent<IAnchoringComponent>()!.IsPegged();

    private void CallEverybody()
    {
        // The list is fixed before the first call, so borrowing can't change what is being walked
        // through.
        IActor[] actors = [.. CastingService.AllActors.Where(actor => !actor.HasAny(blacklistTraits) && !IsInAir(actor))];
        foreach (IActor hero in actors.Where(actor => actor.Has(heroTrait)))
        {
            Call(hero);
        }

        if (civiliansLimit <= 0)
        {
            return;
        }

        // Heroes are left out here, or one who has both traits would be called twice. The lookup
        // is filled at once, and gives an empty group if nobody is in or out of the picture.
        ILookup<bool, IActor> civilians = actors.Where(actor => actor.Has(civilianTrait) && !actor.Has(heroTrait))
            .ToLookup(actor => actor.IsSeenBy(mainCamera, "base"));
        IEnumerable<IActor> outside = castOffScreenCivilians
            ? civilians[false].OrderBy(actor => Vector3.DistanceSquared(actor.Place(), mainCamera.Transform.Position))
            : [];
        int called = 0;
        foreach (IActor civilian in civilians[true].Concat(outside))
        {
            // Only borrowed civilians count; those who refuse or just get a suggestion leave room
            // for the next. With a limit of 4, the fifth success makes 5 > 4 and ends the loop.
            if (Call(civilian) && ++called > civiliansLimit)
            {
                return;
            }
        }
    }

    private bool Call(IActor actor)
    {
        // Looked up once, before borrowing, and used for both outcomes: who gets a suggestion, and
        // who has to walk in first.
        bool isSeen = actor.IsSeenBy(mainCamera, "base");
        if (Borrow(actor) is not { } stay)
        {
            // An actor that this activity already has is cheering or on its way, so it gets no
            // second request.
            if (isSeen && !Has(actor))
            {
                SuggestTo(actor);
            }

            return false;
        }

        stay.Activate(simpleBehavioursActivactor);
        stay.FreeAfter((isSeen ? Observable.Return(Unit.Default) : ComeIn(actor)).SelectMany(_ => Celebrate(actor)));
        return true;
    }

    private void SuggestTo(IActor actor)
    {
        // Deferred, so that each of the two subscriptions below makes a new suggestion. The second
        // follows 0.2 seconds after the first has given a value; if the first gives none, there is
        // no second.
        Observable<Unit> cheer = Cold.Defer(() => celebrateBehaviourDescriptor.Suggest(CastingService, actor).Take(1));
        cheer.Delay(SecondsBeforeEncore).SelectMany(_ => cheer).Subscribe().AddTo(this);
    }

    /// <summary>
    /// Ends with whichever comes first: arrival within the radius, or a look, every 1.5 seconds,
    /// that finds the actor in the picture. Taking one value keeps the cheer from starting twice.
    /// </summary>
    private Observable<Unit> ComeIn(IActor actor) => goToBehaviourDescriptor.Arrive(actor, way.Enter(actor), ArrivalRadius).AsUnitObservable()
        .Merge(Every.Seconds(SecondsBetweenLooks).Where(_ => actor.IsSeenBy(mainCamera, "base")))
        .Take(1);

    private Observable<Unit> Celebrate(IActor actor)
    {
        BehaviourDescriptor descriptor = actor.Has(heroTrait) && heroCelebrationBehaviourDescriptor.mustHaves.Count > 0
            ? heroCelebrationBehaviourDescriptor
            : celebrateBehaviourDescriptor;
        Observable<Unit> cheer = Cold.Defer(() => descriptor.Play(actor));
        Observable<Unit> cheers = celebrateTwice ? cheer.Delay(SecondsBeforeEncore).SelectMany(_ => cheer) : cheer;
        // The random wait of up to 0.1 seconds keeps the actors from moving in step. Turning has
        // to give a value before the cheer begins.
        return After.Seconds(Rng.Range(0, LatestStart)).SelectMany(_ => FaceChild(actor)).SelectMany(_ => cheers);
    }

    private Observable<Unit> FaceChild(IActor actor)
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        Vector3 feet = anchoring.GetPosition("base");
        Vector3 child = mainCamera.Transform.Position;
        // The camera is lowered to the height of the feet, so only the sideways angle counts. With
        // feet at (0, 0, 10), facing (0, 0, -1), and the camera at (5, 4, 0), the angle is about
        // 27 degrees and nobody turns; with the height left in it would be about 33. Who needs no
        // turn still gives a value, or the cheer would never start.
        return Vectors.Angle(anchoring.GetDirectionForward("base"), child with { Y = feet.Y } - feet) >= AngleToTurn
            ? turnToBehaviourDescriptor.Turn(actor, child)
            : Observable.Return(Unit.Default);
    }
}

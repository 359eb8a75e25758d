/*
 * Keeps a queue of actors walking behind a leader. They enter through Offer or the actor sources,
 * both by way of Join, and the Stay of each holds its subscriptions and takes it out of the queue
 * when undone. Changes of leader or queue go through queueChanges, on which Lead orders the
 * followers anew, asks the provider for their targets and has Follow turn these into walks. The
 * shared tick looks paces both the walks and BringBack.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.FollowTheLeader;

/// <summary>Lets characters walk after a leader, one behind the other, until somebody else wants them.</summary>
public sealed class FollowActivity : Activity, IOfferableActivity, ITraitQueryable
{
    private const float SecondsBetweenLooks = 0.5f;
    private const float SecondsBetweenTaps = 0.5f;
    /// <summary>
    /// Below the default distanceThreshold of 0.8, so a walk that arrives ends within the range in
    /// which a follower may stand still.
    /// </summary>
    private const float ArrivalRadius = 0.33f;
    private const float FarthestGround = 50;

    /// <summary>How far outside the picture somebody comes back, and how high up in it, as a share of its height.</summary>
    private const float Beside = 5;
    private const float HeightInPicture = 0.75f;

    /// <summary>Each carries an <see cref="IActorSource"/> of those who follow.</summary>
    public List<SceneObject> actorSourceObjects = [];
    public MonoActor? leader;

    /// <summary>Whichever hero the child uses leads.</summary>
    public bool leaderIsLastActiveHero;

    /// <summary>Who is nearer to its place than this stands still.</summary>
    public float distanceThreshold = 0.8f;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public SimpleBehavioursActivactor walkBehaviour = new();
    public List<BehaviourDescriptor> tapReactions = [Can.Happy, Can.Laugh];

    /// <summary>Carries the <see cref="IFollowTargetProvider"/>.</summary>
    [Required] public SceneObject? targetProvider;

    /// <summary>Who is farther behind and can't be seen is put down beside the picture.</summary>
    public float teleportThreshold = 12;
    public float teleportZDepth = 14;
    public Trait? followerTrait = Traits.Following;
    public ActivityTraits activityTraits = new();

    /// <summary>In the order in which they came.</summary>
    private readonly List<Stay> followers = [];
    private readonly Subject<Unit> queueChanges = new();

    /// <summary>Somebody was tapped, and later has finished its answer.</summary>
    private readonly Subject<(IActor Actor, bool GoesOn)> interruptions = new();

    private readonly SerialDisposable leaderGone = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    private IActor? leading;
    private IFollowTargetProvider followTargetProvider = null!;
    private Observable<Unit> looks = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    public bool Offer(IActor actor)
    {
        // Nobody runs after itself.
        if (actor == leading)
        {
            return false;
        }

        // Who is offered again goes to the end of the queue.
        followers.Find(stay => stay.Actor == actor)?.Dispose();
        return Join(actor);
    }

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override void OnWake() => followTargetProvider = targetProvider!.Get<IFollowTargetProvider>()!;

    protected override void OnStart()
    {
        leaderGone.AddTo(this);
        looks = Every.Seconds(SecondsBetweenLooks).Share();
        LetLead(leader.OrNull());
        activityTracker.LastActiveHero.Where(hero => leaderIsLastActiveHero && hero != null).Subscribe(hero => LetLead(hero!.Actor)).AddTo(this);
        foreach (SceneObject carrier in actorSourceObjects)
        {
            // Somebody joins at the first moment it stands on the ground, unless it has been taken
            // in by then. Without an anchoring component it never joins from here.
            carrier.Get<IActorSource>()!.WhileGiven(this, actor => actor.GetActorComponent<IAnchoringComponent>()?.IsGrounded()
                .Where(isGrounded => isGrounded).Take(1).Where(_ => !Has(actor))
                .Subscribe(_ => Join(actor)) ?? Disposable.Empty);
        }

        // Switch drops the walks of the old order before those of the new one count, so nobody
        // follows two targets.
        queueChanges.Select(_ => Lead()).Switch().Subscribe().AddTo(this);
        looks.Where(_ => leading != null).Subscribe(_ => followers.ForEach(BringBack)).AddTo(this);
    }

    private void LetLead(IActor? next)
    {
        if (next == leading)
        {
            return;
        }

        // Set before the new leader's own stay is freed, so that a queue change raised by this
        // already sees who leads.
        leading = next;
        followers.Find(stay => stay.Actor == next)?.Free();
        // Replacing the subscription also ends the watch on the former leader, whose later
        // destruction must not clear the new one.
        leaderGone.Disposable = next?.OnDestroyed.Subscribe(_ => LetLead(null));
        queueChanges.OnNext(Unit.Default);
    }

    private bool Join(IActor actor)
    {
        // Whom this activity already has gets a further stay; anybody else must be borrowed first,
        // and if that fails nothing has changed yet.
        if (actor == leading || (Has(actor) ? CastingService.BeginStay(actor, this) : Borrow(actor)) is not { } stay)
        {
            return false;
        }

        followers.Add(stay);
        stay.Undo(() =>
        {
            followers.Remove(stay);
            queueChanges.OnNext(Unit.Default);
        });
        stay.Activate(walkBehaviour);
        stay.Mark(followerTrait);
        // Further taps within half a second are ignored; a later one cuts off an answer that is
        // still running. Only a finished answer sends GoesOn.
        actor.Clicks().ThrottleFirst(SecondsBetweenTaps).Select(_ => React(actor)).Switch()
            .Subscribe(_ => interruptions.OnNext((actor, GoesOn: true)))
            .AddTo(stay);
        queueChanges.OnNext(Unit.Default);
        return true;
    }

    private Observable<Unit> React(IActor actor)
    {
        List<BehaviourDescriptor> answers = [.. tapReactions];
        Rng.Shuffle(answers);
        // Select is lazy, so behaviours are tried in shuffled order only up to the first that this
        // actor has. With none, no interruption is sent and the walk isn't disturbed.
        if (answers.Select(answer => answer.Run<IPlayOnceBehaviour>(actor).Behaviour).FirstOrDefault(answer => answer != null) is not { } reaction)
        {
            return Observable.Empty<Unit>();
        }

        // Sent before the answer starts, so that Follow has already dropped the walk by then.
        interruptions.OnNext((actor, GoesOn: false));
        return reaction.Activate().WhenEnded();
    }

    /// <summary>Moves the whole queue until it changes.</summary>
    private Observable<Unit> Lead()
    {
        if (leading is not { } first)
        {
            return Observable.Empty<Unit>();
        }

        // Nearest to the leader comes first; equal distances keep the order of joining. This is
        // worked out once per queue change, not while they walk.
        List<IActor> inOrder = [.. followers.Select(stay => stay.Actor).OrderBy(actor => Vector3.Distance(PlaceOf(actor), PlaceOf(first)))];
        return followTargetProvider.GetPositions(first, inOrder).SelectMany(pair => Follow(pair.Follower, pair.Target));
    }

    private Observable<Unit> Follow(IActor follower, ReadOnlyObservableValue<Vector3> target)
    {
        // Fires only on the step from near to far. With 0.8, distances of 0.5, 0.9, 1.4, 0.7 and
        // 1.0 set it out twice, at 0.9 and at 1.0; the 0.7 doesn't stop a walk.
        Observable<Unit> setsOut = target
            .Select(place => Vector3.Distance(PlaceOf(follower), place) > distanceThreshold)
            .DistinctUntilChanged()
            .Where(isFar => isFar)
            .AsUnitObservable();
        Observable<(IActor Actor, bool GoesOn)> own = interruptions.Where(interruption => interruption.Actor == follower);
        // Each look samples the target, and one that hasn't moved doesn't restart the walk. For
        // the same reason the end of an answer must call GoTo itself: a resting target would send
        // nothing new.
        return setsOut
            .Select(_ => looks.Select(_ => target.Value).DistinctUntilChanged().Select(GoTo)
                .Merge(own.Select(interruption => interruption.GoesOn ? GoTo(target.Value) : Observable.Empty<Unit>()))
                .Switch())
            .Switch()
            .WhileOwned(CastingService, follower, this);

        // Deferred, so the walk begins when Switch subscribes to it, not when the stream is built.
        Observable<Unit> GoTo(Vector3 place) => Cold.Defer(() => goToBehaviourDescriptor.GoTo(follower, place, ArrivalRadius));
    }

    private void BringBack(Stay stay)
    {
        IActor actor = stay.Actor;
        // There is a leader here because OnStart lets looks through only while one is set.
        Vector3 ahead = PlaceOf(leading!);
        Vector3 place = PlaceOf(actor);
        if (Vector3.Distance(place, ahead) <= teleportThreshold || actor.IsSeenBy(mainCamera))
        {
            return;
        }

        // It returns on the side where it was left behind: with the leader at X 0 and the follower
        // at X -14, that is 5 to the left of the left edge.
        bool isOnRight = ahead.X < place.X;
        Vector3 edge = mainCamera.ViewportToWorld(new Vector3(isOnRight ? 1 : 0, HeightInPicture, teleportZDepth));
        Vector3 beside = edge + new Vector3(isOnRight ? Beside : -Beside, 0, 0);

        // From up there nobody could walk.
        Vector3 ground = Stage.Get<NavigationWorld>()
            .TryFindNearest(beside with { Y = ahead.Y }, FarthestGround, out Vector3 nearest) ? nearest : beside;
        // The ground is searched at the leader's height; if none is found within reach, the point
        // beside the picture is used as it is.
        actor.GetActorComponent<IAnchoringComponent>()?.SetPosition(ground, AnchoringComponent.OwnAnchor);
    }

    private static Vector3 PlaceOf(IActor actor) => actor.Place(AnchoringComponent.OwnAnchor);
}

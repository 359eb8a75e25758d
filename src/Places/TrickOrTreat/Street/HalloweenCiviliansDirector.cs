using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// Lets masked people stroll about the street in small parties: a leader goes from one place of interest to the next and waits for
/// those who lag behind; the others keep at its side. Whoever wants one of them gets it; when it is bored there, it comes back.
/// </summary>
public sealed class HalloweenCiviliansDirector : Activity
{
    private const float SecondsBetweenLooks = 0.1f;
    private const float ArrivalRadius = 0.5f;

    /// <summary>Who is back within this share of the longest distance doesn't lag behind any more.</summary>
    private const float CaughtUp = 0.8f;

    /// <summary>Who sets out anew for every step of the leader gets nowhere.</summary>
    private const float LeastWay = 0.4f;

    /// <summary>Somebody stood in the way of who still lags behind: he sets out anew, or both would wait for each other.</summary>
    private const float SecondsBetweenTries = 2;

    /// <summary>Of two looks, squared: who moves less stands still.</summary>
    private const float LeastStep = 0.001f;

    [Required] public List<MonoActor> actors = [];
    [Required] public PointsOfInterest pointsOfInterest = new();
    public Trait boredTrait = Traits.Bored;
    public Trait followerTrait = Traits.Follower;
    public BehaviourDescriptor goToDescriptor = Can.GoTo;
    public BehaviourDescriptor turnToDescriptor = Can.TurnTo;
    public List<BehaviourDescriptor> reactionBehaviours = [Can.Wave, Can.Laugh, Can.Cheer, Can.Happy];
    public float doNothingAsReactionChance = 0.5f;

    /// <summary>Seconds between two reactions of somebody who keeps standing.</summary>
    public RandomValueDefinition stadingReactionDelay = new() { value = 2.5f, plus = 3 };

    /// <summary>Seconds for which a leader stays at a place.</summary>
    public RandomValueDefinition waitAroundDelay = new() { value = 3, plus = 3 };

    /// <summary>On as long as somebody is here.</summary>
    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>The measure for how close a party keeps together.</summary>
    public float referenceFollowDistance = 2;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public IReadOnlyList<IHalloweenParty> Parties { get; private set; } = [];

    /// <summary>From the leader. He waits for whoever is farther off.</summary>
    private float Farthest => 1.5f * referenceFollowDistance;

    protected override void OnStart()
    {
        Parties = PartyBuilder.Split(actors, followerTrait);
        foreach (IHalloweenParty party in Parties)
        {
            ReadOnlyObservableValue<bool> isTogether = StopOrGoSignal(party);
            float pause = waitAroundDelay.GetRandomValue();
            Keep(party.Leader, leader => WalkAroundLoop(leader, isTogether, pause));
            for (int i = 0; i < party.Followers.Count; i++)
            {
                int index = i;
                Keep(party.Followers[i], follower =>
                {
                    FollowLeader(party.Leader, follower, index);
                    WatchLeader(party.Leader, follower);
                    ReactWhileStoped(follower);
                });
            }
        }
    }

    /// <summary>Takes somebody in, and takes him back whenever he is bored elsewhere.</summary>
    private void Keep(IActor actor, Action<Stay> begin)
    {
        Begin(TakeIn(actor));

        void Begin(Stay stay)
        {
            stay.Activate(simpleBehaviours);
            stay.Mark(Traits.Resident);
            stay.Ended
                .SelectMany(_ => actor.GetTrait(boredTrait).Where(static isBored => isBored))
                .Select(_ => BorrowEmptyHanded(actor))
                .Where(static back => back != null)
                .Take(1)
                .Subscribe(back => Begin(back!))
                .AddTo(this);
            begin(stay);
        }
    }

    /// <summary>False from the moment when somebody is too far behind until all have caught up.</summary>
    private ReadOnlyObservableValue<bool> StopOrGoSignal(IHalloweenParty party)
    {
        bool isTogether = true;
        return Every.Seconds(SecondsBetweenLooks)
            .Select(_ =>
            {
                float allowed = isTogether ? Farthest : Farthest * CaughtUp;
                Vector3 leader = party.Leader.Place();
                isTogether = true;
                for (int i = 0; i < party.Followers.Count; i++)
                {
                    isTogether &= Vector3.DistanceSquared(party.Followers[i].Place(), leader) <= allowed * allowed;
                }

                return isTogether;
            })
            .ToValue(true, this);
    }

    private void WalkAroundLoop(Stay leader, ReadOnlyObservableValue<bool> isTogether, float pause) =>
        Cold.Defer(() =>
            {
                Vector3 place = pointsOfInterest.GetPointOfInterest(leader.Actor.Place());
                return isTogether.Select(goes => goes ? GoAndGreet(leader.Actor, place) : Stand(leader.Actor)).Switch().Take(1);
            })
            .Delay(pause)
            .Repeat()
            .Subscribe()
            .AddTo(leader);

    private Observable<Unit> GoAndGreet(IActor leader, Vector3 place) =>
        GotToDestination(leader, place, isRunning: false).SelectMany(_ => FaceChild(leader));

    /// <summary>Until the others are there.</summary>
    private static Observable<Unit> Stand(IActor leader) => Cold.Defer(() =>
    {
        leader.GetActorComponent<IMovementComponent>()?.Stop();
        return Observable.Never<Unit>();
    });

    private Observable<bool> GotToDestination(IActor actor, Vector3 place, bool isRunning) =>
        goToDescriptor.Run<ITargetedEphemeralBehaviour<(Vector3, float, bool, IMovementComponent.MovementPriority), bool>>(actor).Behaviour
            ?.Activate((place, ArrivalRadius, isRunning, IMovementComponent.MovementPriority.Low)) ?? Observable.Return(false);

    private Observable<Unit> FaceChild(IActor actor) => turnToDescriptor.Turn(actor, mainCamera.Transform.Position);

    /// <summary>By turns behind the leader's one side and before the other, and running if it is far.</summary>
    private void FollowLeader(IActor leader, Stay follower, int index)
    {
        Vector3 side = Vector3.Normalize(new Vector3(1, 0, 1)) * (index % 2 == 0 ? -1 : 1);
        float near = 0.5f * referenceFollowDistance;
        float far = 0.75f * referenceFollowDistance;
        NavigationWorld ground = Stage.Get<NavigationWorld>();
        (Vector3 Place, double Time) last = (new Vector3(float.PositiveInfinity), 0);
        Every.Seconds(SecondsBetweenLooks)
            .Where(_ => Has(leader))
            .Select(_ => leader.Place())
            .Where(place => Vector3.Distance(place, last.Place) > LeastWay
                || (Time.Now > last.Time + SecondsBetweenTries && Vector3.Distance(place, follower.Actor.Place()) > Farthest * CaughtUp))
            .Do(place => last = (place, Time.Now))
            .Select(place => ground.TryFindNearest(place + side * near, near, out Vector3 free) ? free : (Vector3?)null)
            .Where(static free => free != null)
            .Select(free => GotToDestination(follower.Actor, free!.Value, Vector3.DistanceSquared(follower.Actor.Place(), free.Value) > far * far))
            .Switch()
            .Subscribe()
            .AddTo(follower);
    }

    /// <summary>Where has it gone?</summary>
    private void WatchLeader(IActor leader, Stay follower)
    {
        if (follower.Actor.GetActorComponent<IUltimateLookingController>() is not { } looks)
        {
            return;
        }

        follower.Undo(looks.LookAround);
        Every.Seconds(SecondsBetweenLooks).Select(_ => Has(leader)).DistinctUntilChanged().Skip(1).Subscribe(isHere =>
        {
            if (isHere)
            {
                looks.LookAround();
            }
            else
            {
                looks.SetPointOfInterestStream(Every.Frame.Select(_ => leader.Place("face")));
            }
        }).AddTo(follower);
    }

    private void ReactWhileStoped(Stay follower)
    {
        IActor actor = follower.Actor;
        Every.Seconds(SecondsBetweenLooks)
            .Select(_ => actor.Place())
            .Pairwise()
            .Select(static step => Vector3.DistanceSquared(step.Previous, step.Current) > LeastStep)
            .DistinctUntilChanged()
            .Select(isMoving => isMoving
                ? Observable.Empty<Unit>()
                : RecursiveInterval(stadingReactionDelay.GetRandomValue).StartWith(Unit.Default).Select(_ => React(actor)).Switch())
            .Switch()
            .Subscribe()
            .AddTo(follower);
    }

    private Observable<Unit> React(IActor actor)
    {
        bool doesNothing = Rng.Value < doNothingAsReactionChance;
        BehaviourDescriptor reaction = Rng.Pick(reactionBehaviours);
        return FaceChild(actor).SelectMany(_ => doesNothing ? Observable.Empty<Unit>() : reaction.Play(actor));
    }

    private static Observable<Unit> RecursiveInterval(Func<float> interval) => Cold.Defer(() => After.Seconds(interval())).Repeat();
}

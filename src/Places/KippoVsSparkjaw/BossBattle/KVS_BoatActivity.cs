/*
 * Runs the boat trip between two fights as a chain of routines of which one runs at a time. When
 * Sparkjaw exits, `ComeIn` docks the boat and sets `isInteractable`, which starts the boarding,
 * the watch for a full boat and the waving. `Depart` clears it and signals `departed`; `Voyage`,
 * `Landing` and `Leaving` then follow, each begun by the signal of the one before. A passenger is
 * borrowed from the casting service before being pegged to a seat, and stays borrowed until
 * `Landing` has put him ashore.
 */
using System.Collections;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// The boat that comes when Sparkjaw has gone. Heroes hop in by themselves, or the child puts them there; when all seats are taken it goes
/// for a ride, during which the next wall of pipes is put up, and brings everybody back.
/// </summary>
public sealed class KVS_BoatActivity : BusyActivity
{
    /// <summary>
    /// Used for both ways, coming in from the spawn point and going back there.
    /// </summary>
    private const float SecondsToDock = 1.5f;
    private const float SecondsOfDeparture = 3;
    private const float SecondsOfReturn = 2;
    private const float SecondsToLeave = 0.75f;
    private const float SecondsBetweenCalls = 1;

    // Of the invitations.
    private const float FirstInvitation = 0.5f;
    private const float AfterSeating = 8;
    /// <summary>
    /// Counted from the end of a wave, whereas `AfterSeating` counts from the moment a seat is
    /// filled.
    /// </summary>
    private const float AfterInvitation = 4.5f;

    [Required] public SparkjawPipePuzzleController? sparkjawPipePuzzleController;
    [Required] public Transform? boat;

    /// <summary>In the order in which they are taken, and left again.</summary>
    [Required] public List<MonoSnapPeg> boatSnapPegs = [];

    /// <summary>Seen through while the boat is under way.</summary>
    [Required] public SceneObject? boatCamera;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who ride along and wave.</summary>
    [Required] public SceneObject? actorFilterObject;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor sitBehaviourDescriptor = Can.Sit;
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;

    /// <summary>Out of the picture, where the boat waits.</summary>
    [Required] public Transform? spawnPoint;
    [Required] public Transform? dockPoint;
    [Required] public List<Transform> offScreenPath = [];

    /// <summary>From here it comes back, at the other side.</summary>
    [Required] public Transform? teleportToPoint;

    /// <summary>At least one for each seat.</summary>
    [Required] public List<Transform> landingPoints = [];
    public string movementLoopSoundGroup = "";

    /// <summary>
    /// These three signals link the routines: `Depart` fires the first, the end of `Voyage` the
    /// second and the end of `Landing` the third.
    /// </summary>
    private readonly Subject<Unit> departed = new();
    private readonly Subject<Unit> arrived = new();
    private readonly Subject<Unit> allActorsOutOfBoat = new();
    private readonly ObservableValue<bool> isInteractable = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private IActorFilter filter = null!;
    private Routine? run;

    /// <summary>They need both hands to hold on.</summary>
    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>Whether it lies at the dock and takes passengers.</summary>
    public ReadOnlyObservableValue<bool> GetIsInteractable() => isInteractable;

    protected override void OnStart()
    {
        // Fetched before anything is subscribed, because boarding, waving and the watch for drags
        // all ask it who may ride.
        filter = actorFilterObject!.Get<IActorFilter>()!;
        boat!.Position = spawnPoint!.Position;
        sparkjawPipePuzzleController!.SparkjawExitedStream.Subscribe(_ => Begin(ComeIn())).AddTo(this);
        // Only true values pass, so a false one does not cancel a boarding under way. `TakeSeat`
        // and the repeat in `Boarding` therefore look at `isInteractable` themselves.
        isInteractable.Where(static isOn => isOn).Select(_ => Boarding()).Switch().Subscribe().AddTo(this);
        isInteractable.While(WhenFull).Subscribe(_ => Depart()).AddTo(this);
        isInteractable.While(Invitations).Subscribe().AddTo(this);
        departed.Subscribe(_ => Begin(Voyage())).AddTo(this);
        arrived.Subscribe(_ => Begin(Landing())).AddTo(this);
        allActorsOutOfBoat.Subscribe(_ => Begin(Leaving())).AddTo(this);
        boatSnapPegs.ForEach(ToggleSittingByPeggedState);
        CastingService.ActorsStream().Where(filter.IsAllowed).Subscribe(WatchDrags).AddTo(this);
    }

    /// <summary>One thing at a time.</summary>
    private void Begin(IEnumerator next)
    {
        // Two routines at once would both move the hull. Since this also stops a routine that
        // signals its successor, such a signal has to be its last statement.
        run?.Stop();
        run = StartRoutine(next);
    }

    private IEnumerator ComeIn()
    {
        // Set again on each visit, as the boat may still be on its way out from the last one.
        boat!.Position = spawnPoint!.Position;
        SetMovementAudio(true);
        yield return boat.MoveTo(dockPoint!.Position, SecondsToDock).Ease(Ease.OutSine);
        SetMovementAudio(false);
        // Last, so that nobody jumps towards a seat that is still moving.
        isInteractable.Value = true;
    }

    /// <summary>One seat after the other. Who is busy now may have time a little later.</summary>
    private Observable<Unit> Boarding() => Observable.Concat(boatSnapPegs.Select(seat => Cold.Defer(() => TakeSeat(seat))))
        .WhenEnded()
        .SelectMany(_ => isInteractable.Value && !IsFull()
            ? After.Seconds(SecondsBetweenCalls).SelectMany(_ => Boarding()) : Observable.Empty<Unit>());

    /// <summary>
    /// Deferred by `Boarding`, so the seat is examined when its turn comes and not when the round
    /// begins. A taken seat, a closed boat or a lack of free heroes ends the turn without a value,
    /// and the next seat follows.
    /// </summary>
    private Observable<Unit> TakeSeat(MonoSnapPeg seat)
    {
        if (!seat.IsEmpty() || !isInteractable.Value)
        {
            return Observable.Empty<Unit>();
        }

        if (BorrowFirst(CastingService.AllActors.Where(filter.IsAllowed)) is not { } passenger)
        {
            return Observable.Empty<Unit>();
        }

        IActor actor = passenger.Actor;
        // Remembered before the jump, as the place to return to if the seat refuses him. He is
        // freed only after that jump back; the whole stream is dropped if the borrowing ends
        // earlier.
        Vector3 ground = actor.Place(AnchoringComponent.OwnAnchor);
        return JumpToStream(actor, seat.ApproachPosition())
            .SelectMany(_ => seat.PegActor(actor, "base", matchRotation: true)
                ? Observable.Return(Unit.Default) : JumpToStream(actor, ground).Do(_ => passenger.Free()))
            .Until(passenger.Ended.AsUnitObservable());
    }

    /// <summary>
    /// Seats a hero whom the child lets go at a peg. Borrowing comes first, because
    /// `ToggleSittingByPeggedState` ignores anyone this activity does not have; if pegging then
    /// fails, the hero is given back at once.
    /// </summary>
    private void WatchDrags(IActor actor) => actor.PegsMeant(boatSnapPegs, Snapping.WhenLetGo, Traits.Dragged, mainCamera, zPlane)
        .Where(_ => isInteractable.Value && !Has(actor))
        .Subscribe(seat =>
        {
            if (Borrow(actor) is { } stay && !seat.PegActor(actor, "base", matchRotation: true))
            {
                stay.Free();
            }
        })
        .AddTo(this);

    /// <summary>Those whom others have put there sit as the others say.</summary>
    private void ToggleSittingByPeggedState(MonoSnapPeg seat) => seat.PeggedActors.Pairwise().Subscribe(change =>
    {
        // Pairs of old and new occupant let one handler end the sitting of the first and begin
        // that of the second. `Has` must still be true for the one who goes, so unpeg before
        // freeing, as `Landing` does.
        if (change.Previous is { } gone && Has(gone))
        {
            sitBehaviourDescriptor.Run<ISimpleBehaviour>(gone).Behaviour?.Stop();
        }

        if (change.Current is { } come && Has(come))
        {
            sitBehaviourDescriptor.Run<ISimpleBehaviour>(come).Behaviour?.Activate();
        }
    }).AddTo(this);

    private bool IsFull() => boatSnapPegs.TrueForAll(static seat => seat.PeggedActors.Value != null);

    /// <summary>
    /// Checks all seats whenever one of them changes, and reports a full boat once per
    /// subscription, so that one boarding leads to one departure.
    /// </summary>
    private Observable<Unit> WhenFull() =>
        Observable.Merge(boatSnapPegs.Select(static seat => seat.PeggedActors.AsUnitObservable())).Where(_ => IsFull()).Take(1);

    private void Depart()
    {
        // The boat camera takes over the exact view of the main one, so the picture does not jump
        // at the switch.
        boatCamera!.Transform.SetPositionAndRotation(mainCamera.Transform.Position, mainCamera.Transform.Rotation);
        boatCamera.SetActive(true);
        mainCamera.SceneObject.SetActive(false);
        // Closed before the signal, so that boarding and drags find no open boat once `Voyage` has
        // begun.
        isInteractable.Value = false;
        departed.OnNext(Unit.Default);
    }

    private IEnumerator Voyage()
    {
        SetMovementAudio(true);
        Transform hull = boat!;
        yield return hull.MoveAlong([.. offScreenPath.Select(static point => point.Position)], SecondsOfDeparture).Ease(Ease.InQuad);
        // Called between the two moves, when the boat has reached the end of `offScreenPath` and
        // before it returns, so the change of pipes falls into the ride. The whole trip takes 3 +
        // 2 = 5 seconds.
        sparkjawPipePuzzleController!.PuzzleOffScreen();
        hull.Position = teleportToPoint!.Position;
        yield return hull.MoveTo(dockPoint!.Position, SecondsOfReturn).Ease(Ease.OutSine);
        mainCamera.SceneObject.SetActive(true);
        boatCamera!.SetActive(false);
        SetMovementAudio(false);
        // Must stay last: the subscriber calls `Begin`, which stops this very routine.
        arrived.OnNext(Unit.Default);
    }

    private IEnumerator Landing()
    {
        for (int i = 0; i < boatSnapPegs.Count; i++)
        {
            if (boatSnapPegs[i].PeggedActors.Value is { } passenger)
            {
                // The passenger was read from the peg beforehand, since the peg is now emptied.
                // Unpegging makes him stand up, then he jumps to the landing point with the index
                // of his seat, and only on arrival is he freed for others.
                boatSnapPegs[i].UnpegActor();
                yield return Wait.ForEnd(JumpToStream(passenger, landingPoints[i].Position));
                Free(passenger);
            }
        }

        // Told to the battle before the signal, which ends this routine and sends the empty boat
        // away.
        sparkjawPipePuzzleController!.ActorsLeftBoat();
        allActorsOutOfBoat.OnNext(Unit.Default);
    }

    private IEnumerator Leaving()
    {
        yield return Wait.Seconds(SecondsToLeave);
        SetMovementAudio(true);
        yield return boat!.MoveTo(spawnPoint!.Position, SecondsToDock).Ease(Ease.InSine);
        SetMovementAudio(false);
    }

    /// <summary>Now and then somebody waves to the child, later each time that a seat has been taken.</summary>
    private Observable<Unit> Invitations() => Cold.Defer(() =>
    {
        var waits = new Subject<float>();
        // Each new wait replaces the one that is pending. The first wave is due at 0.5 seconds; if
        // a seat is filled at 2 seconds, the next is due at 10, whatever was planned. A finished
        // wave feeds 4.5 back through `waits`, which keeps the loop going.
        return Observable.Merge(boatSnapPegs.Select(static seat =>
            seat.PeggedActors.Where(static sitter => sitter != null).Select(static _ => AfterSeating)))
            .Merge(waits)
            .StartWith(FirstInvitation)
            .Select(seconds => After.Seconds(seconds).SelectMany(_ => Invite()))
            .Switch()
            .Do(_ => waits.OnNext(AfterInvitation));
    });

    private Observable<Unit> Invite()
    {
        IActor[] waiting = [.. CastingService.AllActors.Where(actor => filter.IsAllowed(actor) && !Has(actor))];
        if (waiting.Length == 0)
        {
            // A value even with nobody to wave, because `Invitations` plans its next try only when
            // one arrives.
            return Observable.Return(Unit.Default);
        }

        IActor actor = Rng.Pick(waiting);
        // Given up when the hero changes owner, for instance when he is borrowed for a seat.
        return waveBehaviourDescriptor.Suggest(CastingService, actor).Take(1).Until(CastingService.WhenOwnershipChanged(actor).AsUnitObservable());
    }

    private Observable<Unit> JumpToStream(IActor actor, Vector3 target) => jumpToBehaviourDescriptor.MoveTo(actor, target);

    private void SetMovementAudio(bool isActive)
    {
        if (isActive)
        {
            // Plays at this component's own position, not at that of `boat`, and is stopped by the
            // same group name.
            audioService.PlaySoundGroup(movementLoopSoundGroup, Transform.Position);
        }
        else
        {
            audioService.StopSoundGroup(movementLoopSoundGroup);
        }
    }
}

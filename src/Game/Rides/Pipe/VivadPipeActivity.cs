/*
 * Sends actors through a pipe in either direction, several at a time. Taps on a mouth, drops,
 * actor sources and outside offers all end in TrySend, which asks the traffic whether the mouth is
 * clear and then borrows the actor. The resulting stay is handed from the jump to the rush to the
 * exit, each begun by the end of the movement before it. Inner stays hold the marks, sounds and
 * shrinking of a single phase, while the outer one keeps the actor until it is freed at the far
 * end. The path and the traffic are built on waking, before anybody can be sent.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Quests;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Rides;

/// <summary>
/// A pipe with two mouths. Whoever is dropped before one, is tapped in or sent there is sucked in, rushes through and pops out of
/// the other. Several can be on their way at once. Nobody can be taken out of it: it lets go at the far end by itself.
/// </summary>
public sealed class VivadPipeActivity : BusyActivity, IOfferableActivity, ITraitQueryable
{
    /// <summary>Units a second.</summary>
    private const float JumpEntranceSpeed = 4;
    private const float JumpPower = 0.12f;
    private const string Body = AnchoringComponent.OwnAnchor;

    /// <summary>
    /// The order counts: when a drop fits more than one mouth, they are tried in this order.
    /// </summary>
    public List<PipeEntranceData> pipeEntranceDatas = [];
    public Trait dragTrait = Traits.Dragged;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who may be dropped there.</summary>
    [Required]
    public SceneObject? actorDraggedInAreaActorFilterObject;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who may come when a mouth is tapped.</summary>
    [Required]
    public SceneObject? entranceTappedActorFilterObject;

    /// <summary>Seconds after a tap in which further ones don't count.</summary>
    public float entranceTappedThrottleTime = 0.5f;

    /// <summary>From mouth A to mouth B.</summary>
    public List<VivadPipeNode> pathNodes = [];

    /// <summary>Units a second.</summary>
    public float pathSpeed = 5;
    /// <summary>
    /// The first one that fits is used, so a mapping for a certain end must stand before one for
    /// None.
    /// </summary>
    public List<PipeExitMapping> exitMappings = [];
    public Trait windblownTrait = Traits.Windblown;

    /// <summary>Who rushes through the pipe carries it.</summary>
    public Trait? travellingTrait;

    /// <summary>How small somebody becomes inside. A wide mouth hides that.</summary>
    public float sizeInside = 1;
    /// <summary>
    /// Bursts at the mouth that is entered, and again at the far one if an exit mapping fits there.
    /// </summary>
    public ParticleSystem? entranceParticles;
    public string entranceSoundGroup = "sfx_Zbv_va_kipposwing_pipe_entry";
    public string exitSoundGroup = "sfx_Zbv_va_kipposwing_pipe_exit";
    public string movementLoopSoundGroup = "sfx_Zbv_va_kipposwing_pipe_travel_loop";
    public SoundId woahSoundId = SoundIds.Woah;
    public SoundId happySoundId = SoundIds.Happy;
    public ActivityTraits activityTraits = new();

    private readonly Subject<IActor> entered = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// Runs from mouth A to mouth B and is empty before OnWake.
    /// </summary>
    private Vector3[] path = [];
    private PipeTraffic traffic = null!;

    /// <summary>Each traveller when it begins to rush through.</summary>
    public Observable<IActor> Entered => entered;

    /// <summary>Sends somebody in at the nearer mouth, wherever it is.</summary>
    public bool Offer(IActor actor) =>
        path.Length > 0
        && pipeEntranceDatas.MinBy(mouth => Vector3.Distance(mouth.ReleasedDragArea.AreaCenter, actor.Place(Body))) is { } nearest
        && TrySend(actor, nearest, UrgencyLevel.High);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override void OnWake()
    {
        path = [.. new VivadPipePathBuilder(pathNodes).BuildPath().Select(point => point.Position)];
        // Needs the finished path, because the duration is measured on it.
        traffic = new PipeTraffic(GetPathDuration());
    }

    protected override void OnStart()
    {
        IActorFilter mayBeDropped = actorDraggedInAreaActorFilterObject!.Get<IActorFilter>()!;
        IActorFilter mayBeCalled = entranceTappedActorFilterObject!.Get<IActorFilter>()!;
        // The throttle comes after the merge, so a tap on one mouth also silences the other for
        // that time.
        Observable.Merge(pipeEntranceDatas.Select(mouth => mouth.TouchInputComponent.OnPointerClick.Select(_ => mouth)))
            .ThrottleFirst(entranceTappedThrottleTime)
            .Subscribe(mouth => CastActorOnEntranceTapped(mouth, mayBeCalled))
            .AddTo(this);
        foreach (PipeEntranceData mouth in pipeEntranceDatas)
        {
            mouth.ActorSource?.Actors.Subscribe(actor => TrySend(actor, mouth)).AddTo(this);
        }

        CastingService.Dropped(mayBeDropped, dragTrait).Subscribe(CastActorThatIsNoLongerDragged).AddTo(this);
    }

    private float GetPathDuration()
    {
        // Adds up the straight pieces between the points: pieces of 3 and 4 units at a speed of 5
        // give 1.4 seconds. With fewer than two points the length stays 0.
        float length = 0;
        for (int i = 1; i < path.Length; i++)
        {
            length += Vector3.Distance(path[i - 1], path[i]);
        }

        return length / pathSpeed;
    }

    /// <summary>
    /// From A this is the stored array itself and not a copy, so callers must not change it.
    /// </summary>
    private Vector3[] GetPathArray(PipeEnd end) => end == PipeEnd.A ? path : [.. path.Reverse()];

    private float GetEntranceDuration(IActor actor, PipeEnd end) =>
        Vector3.Distance(actor.Place(Body), end == PipeEnd.A ? path[0] : path[^1]) / JumpEntranceSpeed;

    private void CastActorOnEntranceTapped(PipeEntranceData mouth, IActorFilter mayBeCalled)
    {
        // False sorts before true, so the actor who was active last is asked first and the others
        // follow by their time to the mouth. Any stops at the first who can be sent, so a tap
        // brings in one at most.
        IActor? last = actorActivityTracker.LastActiveActor();
        _ = CastingService.AllActors.Where(mayBeCalled.IsAllowed)
            .OrderBy(actor => actor != last)
            .ThenBy(actor => GetEntranceDuration(actor, mouth.PipeEnd))
            .Any(actor => TrySend(actor, mouth));
    }

    private void CastActorThatIsNoLongerDragged(IActor actor)
    {
        if (actor.GetActorComponent<IAnchoringComponent>() is { } dropped)
        {
            _ = pipeEntranceDatas.Where(mouth => mouth.Takes(dropped, mainCamera)).Any(mouth => TrySend(actor, mouth));
        }
    }

    private bool TrySend(IActor actor, PipeEntranceData mouth, UrgencyLevel urgency = UrgencyLevel.Normal)
    {
        float seconds = GetEntranceDuration(actor, mouth.PipeEnd);
        // The mouth is checked before borrowing, so nobody is taken from another activity only to
        // be turned away. Say somebody sent into A at time 10 needs 0.5 seconds to the mouth, and
        // the path takes 1.4. Another who also needs 0.5 seconds is then let into A after 11, and
        // into B only before 11.4 or once the first has been freed.
        if (!traffic.IsEntranceClear(mouth.PipeEnd, seconds) || Borrow(actor, urgency) is not { } stay)
        {
            return false;
        }

        SendActorThroughPipe(stay, mouth, seconds);
        return true;
    }

    private void SendActorThroughPipe(Stay stay, PipeEntranceData mouth, float seconds)
    {
        mouth.EntranceInhaleParticles?.Play();
        if (mouth.ParticleForceField is { } field)
        {
            field.Enabled = true;
            // Bound to the activity and not to the stay, so the field also goes off when the stay
            // ends early.
            After.Seconds(seconds).Subscribe(_ => field.Enabled = false).AddTo(this);
        }

        // Entered before the jump starts, so the next check already counts this traveller. The
        // entry goes away with the stay.
        traffic.Enter(stay, mouth.PipeEnd, seconds);
        EnterThePipe(stay, GetPathArray(mouth.PipeEnd), mouth.PipeEnd);
    }

    private void EnterThePipe(Stay stay, Vector3[] way, PipeEnd end)
    {
        IActor actor = stay.Actor;
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        actor.SwitchWalkingOff();
        Stay jump = CastingService.BeginStay(actor, this);
        jump.Mark(windblownTrait);
        audioService.PlaySoundGroup(entranceSoundGroup, way[0]);
        actor.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(woahSoundId);

        Vector3 inwards = way[1] - way[0];
        // Along keeps only the part of the facing that is square to the pipe. In a level pipe the
        // face looks down. In one that leads straight down nothing is left of that facing, and
        // Along falls back to -Z, the same as for a pipe straight up.
        Quaternion rotation = HeadFirst.Along(inwards, facing: inwards.Y > 0 ? -Vector3.UnitZ : -Vector3.UnitY);
        // Somebody 2 units away jumps for 0.5 seconds; the limits keep very near and very far ones
        // between 0.1 and 1.
        float seconds = Math.Clamp(Vector3.Distance(anchoring.GetPosition(Body), way[0]) / JumpEntranceSpeed, 0.1f, 1);
        Join.AllEnded([anchoring.JumpToTarget(way[0], JumpPower, seconds, Ease.InExpo), anchoring.RotateToTarget(rotation, seconds, Ease.InExpo)])
            .Subscribe(_ =>
            {
                audioService.PlaySoundGroup(exitSoundGroup, way[0]);
                // Ends the jump's stay, and the windblown mark with it, before the rush begins its
                // own.
                jump.Dispose();
                entranceParticles?.Burst(way[0], Rotations.Look(-inwards));
                TravelThePath(stay, way, end);
            }).AddTo(stay);
    }

    private void TravelThePath(Stay stay, Vector3[] way, PipeEnd end)
    {
        IActor actor = stay.Actor;
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        ISoundComponent? voice = actor.GetActorComponent<ISoundComponent>();
        Stay travel = CastingService.BeginStay(actor, this);
        travel.Mark(travellingTrait);
        travel.Undo(() => voice?.StopSoundGroup(movementLoopSoundGroup));
        voice?.PlaySoundGroup(movementLoopSoundGroup, null, follow: true);
        voice?.PlaySoundOnSelf(happySoundId);
        entered.OnNext(actor);

        // Remembers the actor's scale as it is now, so it has to be made before anything shrinks
        // the actor.
        var body = new HeadFirst(((Component)anchoring).Transform, way[0], way[^1], sizeInside);
        travel.Undo(body.StraightenUp);
        Every.LateFrame.Subscribe(_ => body.Follow()).AddTo(travel);
        // The path only moves the anchor. Turning is left to HeadFirst, hence no look-ahead.
        anchoring.MoveAnchorOnPath(way, pathSpeed, Ease.Linear, speedBased: true, Body, PathType.CatmullRom, lookAhead: false)
            .WhenEnded()
            .Subscribe(_ =>
            {
                // Comes first so that the loop sound stops and the full size is back before the
                // exit quest takes over.
                travel.Dispose();
                ComeOut(stay, end);
            }).AddTo(stay);
    }

    private void ComeOut(Stay stay, PipeEnd enteredAt)
    {
        IActor actor = stay.Actor;
        Vector3 place = actor.Place(Body);
        audioService.PlaySoundGroup(exitSoundGroup, place);
        actor.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(happySoundId);
        // Somebody who entered at A matches a mapping for B or for None. Without a match the actor
        // is freed on the spot.
        if (exitMappings.Find(mapping => mapping.PipeEnd != enteredAt) is not { } exit)
        {
            stay.Free();
            return;
        }

        entranceParticles?.Burst(place, Rotations.Look(actor.GetActorComponent<IAnchoringComponent>()!.GetDirectionUp(Body)));
        stay.FreeAfter(exit.ExitQuest.StartSafely(actor, this).WhenEnded());
    }
}

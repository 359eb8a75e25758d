/*
 * Moves actors between paired pads, with each pair giving two routes, one for each direction. A
 * tap on a pad or on an actor goes through TryCall, a walk if needed and a jump; a drag goes
 * straight to PegAndTeleport. Both then share the same passage: peg at the entrance, shrink, wait,
 * and Arrive at the exit. Subscriptions of a passage hang on the borrowed Stay, so they end with
 * it. The set castableActors, which GivesUp reads, holds an actor only during its approach.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Rides;

/// <summary>
/// Pads that lead to each other. Whoever is put on one, or is near and tapped, vanishes there and comes out of the other one.
/// On the way to a pad everybody can be taken away; on the way through nobody.
/// </summary>
public sealed class TeleporterActivity : Activity
{
    private const float JumpDistance = 1.5f;
    private const float ArrivalRadius = 0.5f;
    /// <summary>
    /// Longer than the 0.45 seconds in which Beam.Out shrinks the peg, so the traveller is thin
    /// before it is moved.
    /// </summary>
    private const float SecondsOfTravel = 1.5f;
    /// <summary>
    /// Longer than the 0.4 seconds of Beam.In, so the traveller is full-grown before it is let go.
    /// </summary>
    private const float SecondsOnExit = 1.5f;
    private const string Feet = "base";
    private const string Body = AnchoringComponent.OwnAnchor;

    public List<LinkedTeleporters> linkedTeleporterCollection = [];

    /// <summary>Carries the <see cref="IActorFilter"/> of those who can travel at all.</summary>
    [Required]
    public SceneObject? initialActorFilterObject;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who come when they or a pad are tapped.</summary>
    [Required]
    public SceneObject? onClickActorFilterObject;
    public Trait draggedTrait = Traits.Dragged;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;

    /// <summary>On while somebody is on its way to a pad.</summary>
    public SimpleBehavioursActivactor simpleBehavioursActivactor = new();
    public string enterTeleporterSoundGroup = "sfx_Zbv_va_kipposwing_transporter_enter";
    public string travelThroughTeleporterSoundGroup = "sfx_Zbv_va_kipposwing_transporter_travel";
    public string arriveInTeleporterSoundGroup = "sfx_Zbv_va_kipposwing_transporter_arrive";

    private readonly HashSet<IActor> castableActors = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    private IActorFilter initialActorFilter = null!;
    private IActorFilter onClickActorFilter = null!;
    private (Teleporter Entrance, Teleporter Exit)[] routes = [];

    /// <summary>
    /// Neither the asker nor the urgency counts. Whoever was dragged onto a pad is never in the
    /// set, and whoever was called leaves it on landing.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => castableActors.Contains(actor);

    protected override void OnWake()
    {
        initialActorFilter = initialActorFilterObject!.Get<IActorFilter>()!;
        onClickActorFilter = onClickActorFilterObject!.Get<IActorFilter>()!;
        // Built once from the list, so pads that are added to it later get no route.
        routes = [.. linkedTeleporterCollection.SelectMany(pair => pair.GetLinkedTeleportersAsArray())];
    }

    protected override void OnStart()
    {
        foreach ((Teleporter entrance, Teleporter exit) in routes)
        {
            entrance.TappedStream.Subscribe(_ => CastActorOnTriggerTapped(entrance, exit)).AddTo(this);
        }

        CastingService.Tapped(initialActorFilter).Where(onClickActorFilter.IsAllowed).Subscribe(CastActorOnTapped).AddTo(this);
        CastingService.ActorsStream().Where(initialActorFilter.IsAllowed).Subscribe(WatchDrags).AddTo(this);
    }

    /// <summary>
    /// Any serves as a loop here: it tries the actors in turn and stops at the first one that can
    /// be borrowed. Whether the pads are empty is not asked here; FreeWhenNoLongerEmpty sees to
    /// that.
    /// </summary>
    private void CastActorOnTriggerTapped(Teleporter entrance, Teleporter exit) => _ = CastingService.AllActors
        .Where(actor => entrance.IsInRange(actor) && initialActorFilter.IsAllowed(actor) && onClickActorFilter.IsAllowed(actor))
        .Any(actor => TryCall(actor, entrance, exit));

    private void CastActorOnTapped(IActor actor)
    {
        foreach ((Teleporter entrance, Teleporter exit) in routes)
        {
            if (entrance.IsInRange(actor) && entrance.IsEmpty.Value && exit.IsEmpty.Value)
            {
                // The first fitting route decides. If the actor cannot be borrowed, no other route
                // is tried, as the answer would concern the same actor.
                TryCall(actor, entrance, exit);
                return;
            }
        }
    }

    private bool TryCall(IActor actor, Teleporter entrance, Teleporter exit)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        Stay approach = CastingService.BeginStay(actor, this);
        castableActors.Add(actor);
        // Tied to the approach, so that the actor stops being castable as soon as that ends.
        approach.Undo(() => castableActors.Remove(actor));
        FreeWhenNoLongerEmpty(stay, approach, entrance, exit);
        // The watch just begun can free the stay at once, when a pad is already taken. Then nobody
        // should set off.
        if (!stay.IsOver)
        {
            GoToJumpTarget(stay, approach, entrance, exit);
        }

        return true;
    }

    /// <summary>Somebody else was quicker.</summary>
    private static void FreeWhenNoLongerEmpty(Stay stay, Stay approach, Teleporter entrance, Teleporter exit) => entrance.IsEmpty
        .CombineLatest(exit.IsEmpty, static (isEntranceEmpty, isExitEmpty) => isEntranceEmpty && isExitEmpty)
        .Where(areBothEmpty => !areBothEmpty && entrance.SnapPeg.PeggedActors.Value != stay.Actor)
        .Take(1)
        .Subscribe(_ => stay.Free())
        .AddTo(approach);

    private void GoToJumpTarget(Stay stay, Stay approach, Teleporter entrance, Teleporter exit)
    {
        IActor actor = stay.Actor;
        Vector3 place = actor.Place(Body);
        Vector3 pad = entrance.SnapPeg.ApproachPosition();
        Vector3 offset = (place - pad) with { Y = 0 };
        Stay walk = CastingService.BeginStay(actor, this);
        walk.Activate(simpleBehavioursActivactor);
        // Heights are left out of the distance. With the body 5 units from the pad, the goal lies
        // 1.5 units from it on the actor's own side. Anybody closer than that jumps from where it
        // stands, which also keeps a zero offset from being normalized.
        Observable<Unit> isThere = offset.Length() < JumpDistance
            ? Observable.Return(Unit.Default)
            : goToBehaviourDescriptor.GoTo(actor, (pad with { Y = place.Y }) + JumpDistance * offset.Normalized(), ArrivalRadius);
        isThere.Subscribe(_ =>
        {
            // Ends what was activated for walking, before the jump begins.
            walk.Dispose();
            JumpOntoTheTeleporter(stay, approach, entrance, exit);
        }).AddTo(stay);
    }

    private void JumpOntoTheTeleporter(Stay stay, Stay approach, Teleporter entrance, Teleporter exit)
    {
        stay.Actor.SwitchWalkingOff();
        jumpToBehaviourDescriptor.MoveTo(stay.Actor, entrance.SnapPeg.ApproachPosition()).Subscribe(_ =>
        {
            // The approach has to end before the passage starts: this takes the actor out of
            // castableActors and ends the watch for others on the pads.
            approach.Dispose();
            PegAndTeleport(stay, entrance, exit);
        }).AddTo(stay);
    }

    private void WatchDrags(IActor actor) => actor
        .PegsMeant([.. routes.Select(static route => route.Entrance.SnapPeg)], Snapping.InPassing, draggedTrait, mainCamera, zPlane)
        .Subscribe(peg => TakeFromFinger(actor, peg))
        .AddTo(this);

    private void TakeFromFinger(IActor actor, MonoSnapPeg peg)
    {
        (Teleporter entrance, Teleporter exit) = Array.Find(routes, route => route.Entrance.SnapPeg == peg);
        // Borrow comes last, so nobody is taken from another activity while a pad is occupied.
        if (entrance.IsEmpty.Value && exit.IsEmpty.Value && Borrow(actor) is { } stay)
        {
            PegAndTeleport(stay, entrance, exit);
        }
    }

    private void PegAndTeleport(Stay stay, Teleporter entrance, Teleporter exit)
    {
        if (!entrance.SnapPeg.PegActor(stay.Actor, Feet, matchRotation: true))
        {
            stay.Free();
            return;
        }

        Vector3 place = entrance.SnapPeg.ApproachPosition();
        audioService.PlaySoundGroup(enterTeleporterSoundGroup, place);
        audioService.PlaySoundGroup(travelThroughTeleporterSoundGroup, place);
        entrance.TeleportParticles?.Play();
        Beam.Out(entrance.SnapPeg);
        // Somebody may have got onto the exit during the travel time. The traveller then stays
        // pegged at the entrance until the exit is empty, and Take(1) lets it arrive only once.
        After.Seconds(SecondsOfTravel)
            .SelectMany(_ => exit.IsEmpty.Where(static isEmpty => isEmpty))
            .Take(1)
            .Subscribe(_ => Arrive(stay, entrance, exit))
            .AddTo(stay);
    }

    private void Arrive(Stay stay, Teleporter entrance, Teleporter exit)
    {
        Vector3 place = exit.SnapPeg.ApproachPosition();
        exit.TeleportParticles?.Play();
        // The entrance must let go before the exit takes hold. Pegging comes before Beam.In, which
        // works by scaling the exit's peg and so needs the traveller on it.
        entrance.SnapPeg.UnpegActor();
        stay.Actor.GetActorComponent<IAnchoringComponent>()!.SetPosition(place, Body);
        exit.SnapPeg.PegActor(stay.Actor, Feet, matchRotation: true);
        Beam.In(exit.SnapPeg, stay.Actor);
        audioService.PlaySoundGroup(arriveInTeleporterSoundGroup, place);
        // Until then the traveller occupies the exit, so both directions of this pair count as
        // taken.
        After.Seconds(SecondsOnExit).Subscribe(_ =>
        {
            exit.SnapPeg.UnpegActor();
            stay.Free();
        }).AddTo(stay);
    }
}

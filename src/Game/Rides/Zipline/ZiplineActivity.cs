/*
 * Lets borrowed actors slide along a wire between two points that OnWake works out once, ordered
 * from start to end. Taps on the wire, taps on actors and drops each yield a grab point and meet
 * in TryRide. Ride then works out the path, lets the actor jump up, hangs on the gear and moves it
 * to the end. Sounds and subscriptions are tied to the rider's Stay, so they end with it, whether
 * the end is reached or the rider is taken away.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Navigation;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Rides;

/// <summary>
/// A wire on which everybody slides from its higher end to the lower one. Who is tapped at the higher end, or is let go over the wire,
/// jumps up and rides; a tap on the wire calls somebody. The child can pick riders off at any moment.
/// </summary>
public sealed class ZiplineActivity : Activity
{
    private const float StepFromEnd = 2.5f;
    private const float JumpPower = 1.2f;
    private const float TrailBelowHook = 1.5f;
    private const float SecondsBetweenCalls = 2.5f;
    private const string Body = AnchoringComponent.OwnAnchor;

    /// <summary>
    /// Has to lie at the smaller X of the two, because Ride compares X values to tell what is still
    /// ahead.
    /// </summary>
    public WireEnd wireLeft = new();
    public WireEnd wireRight = new();

    /// <summary>How far from its ends the ride begins and ends.</summary>
    public float wirePosOffset = 1;
    public List<TouchColliderMapping> touchColliderMappings = [];

    /// <summary>One unit long in z. It is laid along the wire.</summary>
    [Required]
    public Collider? wireCollider;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who can ride.</summary>
    [Required]
    public SceneObject? initialActorFilterObject;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who come from farther away when the wire is tapped.</summary>
    [Required]
    public SceneObject? notInStartingAreaActorFilterObject;
    public Trait dragTrait = Traits.Dragged;

    /// <summary>Units a second.</summary>
    public float speed = 5;
    public BehaviourDescriptor jumpInPlaceBehaviourDescriptor = new();

    /// <summary>Riders carry them.</summary>
    public List<Trait> traitsToAdd = [];

    /// <summary>This anchor of a rider is fixed below the wire.</summary>
    public string hangingAnchor = "drag";

    /// <summary>From the wire to it, for one that goes to the left and has nothing in its hands.</summary>
    public Vector3 hookOffset = new(0.4f, -1.05f, 0.4f);
    public SceneObject? hookPrefab;
    public ParticleSystem? hookSpawnParticles;
    public SceneObject? trailParticles;
    public ParticleSystem? sparksParticles;
    public string zipliningLoopSoundGroup = "sfx_Zbv_va_kipposwing_zipine_travel_loop";
    public string ziplineMountSoundGroup = "sfx_Zbv_va_kipposwing_zipline_mount";
    public string ziplineDismountSoundGroup = "sfx_Zbv_va_kipposwing_zipline_dismount";
    public string jumpSoundGroup = "sfx_Zbv_jump";
    public SoundId calloutSoundId = SoundIds.Whee;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActorFilter initialActorFilter = null!;
    /// <summary>
    /// Asked only when the wire is tapped, and only for actors outside the starting area.
    /// </summary>
    private IActorFilter notInStartingAreaActorFilter = null!;
    private Direction direction;
    /// <summary>
    /// The start of the ride is at index 0 and its end at index 1, both already moved inwards.
    /// </summary>
    private Vector3[] positions = [];
    private MonoArea startingArea = null!;

    public enum Direction
    {
        Left = 0,
        Right = 1,
    }

    protected override void OnWake()
    {
        SetWireCollider();
        // A level wire counts as going right. The direction must be known before the path and the
        // starting area are chosen.
        direction = wireLeft.Position.Y >= wireRight.Position.Y ? Direction.Right : Direction.Left;
        positions = GetPathPositions();
        startingArea = (direction == Direction.Right ? wireLeft : wireRight).StartingArea;
        initialActorFilter = initialActorFilterObject!.Get<IActorFilter>()!;
        notInStartingAreaActorFilter = notInStartingAreaActorFilterObject!.Get<IActorFilter>()!;
    }

    protected override void OnStart()
    {
        Observable.Merge(touchColliderMappings.Select(static part => part.PointerClick))
            .Subscribe(click => CastBestActorOnWireTapped(click.TapCollider, click.Pointer))
            .AddTo(this);
        // Whoever is tapped takes hold at the very start, and not where the tap was.
        CastingService.Tapped(initialActorFilter).Where(IsInStartingArea).Subscribe(actor => TryRide(actor, positions[0])).AddTo(this);
        CastingService.Dropped(initialActorFilter, dragTrait).Subscribe(CastActorOnReleasedOverZipline).AddTo(this);
    }

    private void SetWireCollider()
    {
        (Vector3 left, Vector3 right) = (wireLeft.Position, wireRight.Position);
        Transform wire = wireCollider!.Transform;
        wire.SetPositionAndRotation((left + right) / 2, Rotations.Look(right - left));
        // The collider is one unit long, so its z scale is the length of the wire.
        wire.LocalScale = new Vector3(1, 1, Vector3.Distance(left, right));
    }

    private Vector3[] GetPathPositions()
    {
        // With ends at x 0 and 10 and an offset of 1, the points are 1 and 9: [1, 9] when going
        // right, [9, 1] when going left.
        Vector3 inwards = (wireRight.Position - wireLeft.Position).Normalized() * wirePosOffset;
        Vector3 left = wireLeft.Position + inwards;
        Vector3 right = wireRight.Position - inwards;
        return direction == Direction.Right ? [left, right] : [right, left];
    }

    /// <summary>
    /// Goes by where the body is at this moment.
    /// </summary>
    private bool IsInStartingArea(IActor actor) => startingArea.IsInsideArea(actor.Place(Body));

    private void CastBestActorOnWireTapped(Collider tapped, PointerData pointer)
    {
        if (pointer.TryFindPlaceOn([tapped], out Vector3 touched))
        {
            Vector3 grabPoint = GetTargetPositionFromTouchPoint(touched);
            // Tries the actors in order until one can be borrowed. That one counts even if Ride
            // frees it again at once, so no second one is called.
            _ = CastingService.AllActors
                .Where(actor => initialActorFilter.IsAllowed(actor) && (IsInStartingArea(actor) || notInStartingAreaActorFilter.IsAllowed(actor)))
                .Any(actor => TryRide(actor, grabPoint));
        }
    }

    private void CastActorOnReleasedOverZipline(IActor actor)
    {
        // He was led there by his head, so that is where the finger was.
        if (wireCollider!.Raycast(mainCamera.ScreenRay(mainCamera.WorldToScreen(actor.Place("drag")).XY()), out Hit hit))
        {
            TryRide(actor, GetTargetPositionFromTouchPoint(hit.Point));
        }
    }

    /// <summary>Where on the wire somebody takes hold: not right at its ends.</summary>
    private Vector3 GetTargetPositionFromTouchPoint(Vector3 touched)
    {
        (Vector3 closest, Vector3 second) = Vector3.Distance(positions[1], touched) < Vector3.Distance(positions[0], touched)
            ? (positions[1], positions[0])
            : (positions[0], positions[1]);
        float toClosest = Vector3.Distance(closest, touched);
        float toSecond = Vector3.Distance(second, touched);
        // Farther from the second point than the whole length means that the touch was beyond the
        // closest one, and the grip is moved 2.5 units inwards. With points at 1 and 9, a touch at
        // 0.5 is 8.5 away from the second, so it gives 3.5. A touch at 4 has distances 3 and 5, so
        // the share is 3/8 and the result is 4 again. Beside the wire the share is an
        // approximation.
        return toSecond > Vector3.Distance(closest, second)
            ? closest + StepFromEnd * (second - closest).Normalized()
            : Vector3.Lerp(closest, second, Math.Clamp(toClosest / (toClosest + toSecond), 0, 1));
    }

    private bool TryRide(IActor actor, Vector3 grabPoint)
    {
        // False tells the caller that it may try somebody else.
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        actor.SwitchWalkingOff();
        traitsToAdd.ForEach(stay.Mark);
        Ride(stay, grabPoint);
        return true;
    }

    private void Ride(Stay stay, Vector3 grabPoint)
    {
        IActor actor = stay.Actor;
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        Vector3 hook = GetHookOffset(isHolding: actor.Held().Any());
        // Added to a point on the wire, this gives the place of the body at which the hanging
        // anchor sits at the hook. If the body is 1 below that anchor and the hook 1.05 below the
        // wire, the body comes 2.05 below the wire.
        Vector3 body = anchoring.GetPosition(Body) - anchoring.GetPosition(hangingAnchor) + hook;
        // Keeps only the points that are still ahead. Going right from x 4 with points at 1 and 9
        // leaves just 9. The comparison is strict, so a grip right at the start drops that point
        // too.
        Vector3[] way = [.. positions.Where(place => direction == Direction.Right ? place.X > grabPoint.X : place.X < grabPoint.X)
            .Select(place => place + body)];
        // Nothing is ahead when the grip is at the end or past it, which can happen on a wire
        // shorter than StepFromEnd. The path's last point is needed below.
        if (way.Length == 0)
        {
            stay.Free();
            return;
        }

        var gear = new ZiplineGear(this, stay, grabPoint, hook + new Vector3(0, -TrailBelowHook, 0), grabPoint - way[^1]);
        // What follows waits for the jump. If the rider is taken away in mid-air, the subscription
        // ends with the stay and no ride begins.
        JumpAndTurn(actor, anchoring, grabPoint + body, way[^1]).Subscribe(_ =>
        {
            gear.HangOn(anchoring);
            PlayZipliningSounds(stay, grabPoint + body, way[^1]);
            stay.FreeAfter(anchoring.MoveAnchorOnPath(way, speed, Ease.Linear, speedBased: true, "base", PathType.CatmullRom,
                lookAhead: false).WhenEnded());
        }).AddTo(stay);
    }

    /// <summary>
    /// The offset is given for a ride to the left. Going right mirrors x and z, so (0.4, -1.05,
    /// 0.4) becomes (-0.4, -1.05, -0.4), whatever the hands hold. Going left, full hands turn only
    /// z around.
    /// </summary>
    private Vector3 GetHookOffset(bool isHolding) => direction == Direction.Right
        ? hookOffset * new Vector3(-1, 1, -1)
        : hookOffset * new Vector3(1, 1, isHolding ? -1 : 1);

    private Observable<Unit> JumpAndTurn(IActor actor, IAnchoringComponent anchoring, Vector3 target, Vector3 end)
    {
        Vector3 place = anchoring.GetPosition(Body);
        float seconds = GetJumpDuration(Vector3.Distance(place, target));
        audioService.PlaySoundGroup(jumpSoundGroup, place);
        // The turn takes three quarters of the jump, so the rider faces the end before it gets
        // hold. Without the height in its direction, it stays upright on a sloping wire.
        return Join.AllEnded([
            jumpInPlaceBehaviourDescriptor.Play(actor),
            anchoring.JumpToTarget(target, JumpPower, seconds, Ease.OutQuad),
            anchoring.RotateToTarget(Rotations.Look((end - target) with { Y = 0 }), 0.75f * seconds, Ease.InOutSine)]);
    }

    /// <summary>
    /// A jump of 0.5 units takes 0.2 seconds and one of 5 units 0.65; 2.75 lies halfway and takes
    /// 0.425.
    /// </summary>
    private static float GetJumpDuration(float distance) => float.Lerp(0.2f, 0.65f, Scalars.InverseLerp(0.5f, 5, distance));

    private void PlayZipliningSounds(Stay stay, Vector3 start, Vector3 end)
    {
        IActor actor = stay.Actor;
        ISoundComponent? voice = actor.GetActorComponent<ISoundComponent>();
        audioService.PlaySoundGroup(ziplineMountSoundGroup, start);
        voice?.PlaySoundGroup(zipliningLoopSoundGroup, null, follow: true);
        // Left to the stay, so that the loop also stops when the rider is picked off before the
        // end.
        stay.Undo(() =>
        {
            voice?.StopSoundGroup(zipliningLoopSoundGroup);
            audioService.PlaySoundGroup(ziplineDismountSoundGroup, actor.Place(Body));
        });

        // Not so late that the last call is cut short.
        int furtherCalls = (int)(Vector3.Distance(start, end) / speed * 0.8f / SecondsBetweenCalls);
        // One call comes at once, the others every 2.5 seconds within the first 80 percent of the
        // ride. For 30 units at speed 5 that is 6 seconds, and 4.8 / 2.5 is cut to one further
        // call. A ride of 8 units has none.
        Every.Seconds(SecondsBetweenCalls).Take(furtherCalls).AsUnitObservable().StartWith(Unit.Default)
            .Subscribe(_ => voice?.PlaySoundOnSelf(calloutSoundId))
            .AddTo(stay);
    }
}

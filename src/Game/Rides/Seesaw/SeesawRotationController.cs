/*
 * Tilts the pivot of a seesaw around its z axis in answer to weights, taps and drags. Each of them
 * picks a target state, and MoveTo stops what is running, plans angle and speed and starts a
 * tween. When that arrives, ComeToRest decides whether the plank bounces on, settles where the
 * weights want it, or rocks gently. Show publishes the state, from which IsAtRest follows, and
 * ComeToRest reads it back, so it has to be set before that call. A tilt above 0 belongs to
 * State.Up, where seat A is down.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Rides;

/// <summary>
/// The plank of a seesaw. One rider lets it sink on that side; two bounce for a while and then rest as their weights say.
/// A tap sends it the other way, and the child can tilt it by hand.
/// </summary>
public sealed class SeesawRotationController : Component
{
    private const float SecondsOfBouncing = 10;
    private const float SecondsBeforeSettling = 0.4f;
    /// <summary>
    /// Degrees to either side of level while two equally heavy riders sit still.
    /// </summary>
    private const float RockingAngle = 5;
    private const float RockingSpeed = 5;

    [Required]
    public Transform? pivot;
    [Required]
    public SeesawSeat? seatA;
    [Required]
    public SeesawSeat? seatB;
    [Required]
    public TouchInputComponent? touchInputComponent;

    /// <summary>Degrees a second.</summary>
    public float minRotationSpeed = 10;
    public float maxRotationSpeed = 50;

    /// <summary>Degrees to either side.</summary>
    public float maxRotationDelta = 30;

    /// <summary>How far the plank goes at least against the weights, as a share of its full tilt.</summary>
    public float minPartialRotationMultiplier = 0.33f;

    /// <summary>With the weights.</summary>
    public Curve rotationEase = Curve.EaseInOut(0, 0, 1, 1);

    /// <summary>Against them, and where they are even.</summary>
    public Curve smoothEase = Curve.EaseInOut(0, 0, 1, 1);
    public string rotateSoundGroup = "sfx_Zbv_nc_seesaw";

    private readonly ObservableValue<(State State, Direction Direction)> rotationState = new((State.Equal, Direction.None));
    /// <summary>
    /// Holds the delayed return to the weights' side. Setting it anew, or to null, cancels the one
    /// that waits.
    /// </summary>
    private readonly SerialDisposable settling = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private ReadOnlyObservableValue<bool>? isAtRest;
    private Vector3 rest;
    private float weightRange;

    /// <summary>Degrees away from level, above 0 with seat B up.</summary>
    private float tilt;
    private Tween? motion;
    private bool isDragged;
    /// <summary>
    /// The game time up to which two riders keep bouncing; 0 ends it.
    /// </summary>
    private float bouncesUntil;

    /// <summary>Where a tap on a level plank sent it last.</summary>
    private State lastChoice;

    public enum State
    {
        Up = 0,
        Down = 1,
        Equal = 2,
        Moving = 3,
        DragEnded = 4,
    }

    public enum Direction
    {
        None = 0,
        Up = 1,
        Down = 2,
    }

    public ReadOnlyObservableValue<bool> IsAtRest =>
        isAtRest ??= rotationState.Select(static now => now.State is State.Up or State.Down or State.Equal).ToValue(this);

    /// <summary>Above 0 seat A is the heavier one.</summary>
    private float Difference => seatA!.SeatedWeight.Value - seatB!.SeatedWeight.Value;

    /// <summary>
    /// Goes by weight and not by presence, so a rider who weighs 0 does not count as filling a
    /// seat.
    /// </summary>
    private bool AreBothFull => seatA!.SeatedWeight.Value != 0 && seatB!.SeatedWeight.Value != 0;

    private bool IsOneSeated => seatA!.IsEmpty.Value != seatB!.IsEmpty.Value;

    /// <summary>
    /// With 3 on seat A and 1 on seat B the difference is 2, so A sinks and the state is Up.
    /// </summary>
    private State Implied => Difference > 0 ? State.Up : Difference < 0 ? State.Down : State.Equal;

    protected override void OnStart()
    {
        // The rotation in the scene counts as level, and each tilt is added to it.
        rest = pivot!.EulerAngles;
        // The span between the lightest and heaviest listed weights of both seats, against which
        // PlanMove measures a difference.
        weightRange = MathF.Max(seatA!.MaxWeight, seatB!.MaxWeight) - MathF.Min(seatA.MinWeight, seatB.MinWeight);
        settling.AddTo(this);
        seatA.SeatedWeight.CombineLatest(seatB.SeatedWeight, static (a, b) => (a, b)).DistinctUntilChanged()
            .Subscribe(_ => FollowWeights()).AddTo(this);
        touchInputComponent!.OnPointerClick.Merge(seatA.peg!.RiderTapped()).Merge(seatB.peg!.RiderTapped()).Subscribe(_ => AnswerTap()).AddTo(this);
        touchInputComponent.OnDragBegin.Subscribe(_ => BeginDrag()).AddTo(this);
        touchInputComponent.OnDragUpdate.Where(_ => isDragged).Subscribe(Drag).AddTo(this);
        touchInputComponent.OnDragEnd.Where(_ => isDragged).Subscribe(_ => EndDrag()).AddTo(this);
    }

    private void FollowWeights()
    {
        // Makes the next tap on a level plank send it Up.
        lastChoice = State.Down;
        if (AreBothFull)
        {
            Bounce();
        }
        else
        {
            bouncesUntil = 0;
            MoveTo(Implied);
        }
    }

    private void AnswerTap()
    {
        State state = rotationState.Value.State;
        if (AreBothFull)
        {
            if (!isDragged && Time.Now >= bouncesUntil)
            {
                Bounce();
            }
        }
        else if (IsOneSeated && state != State.Moving)
        {
            // Neither state has a side to turn from, so the taps alternate. With lastChoice at
            // Down, state becomes Down, lastChoice becomes Up and the plank goes Up; the next time
            // it goes Down.
            if (state is State.Equal or State.DragEnded)
            {
                state = lastChoice;
                lastChoice = Opposite(lastChoice);
            }

            MoveTo(Opposite(state));
        }
    }

    private void Bounce()
    {
        bouncesUntil = Time.Now + SecondsOfBouncing;
        // A plank on the move needs no push: when its tween ends, ComeToRest sees the new deadline
        // and carries on.
        if (rotationState.Value.State != State.Moving)
        {
            ComeToRest();
        }
    }

    /// <summary>What follows when the plank has arrived somewhere.</summary>
    private void ComeToRest(Direction way = Direction.None)
    {
        State state = rotationState.Value.State;
        if (AreBothFull && Time.Now < bouncesUntil)
        {
            // From any state but Down it goes Down first, so a level plank or one just let go
            // starts that way.
            MoveTo(state == State.Down ? State.Up : State.Down);
        }
        else if (state != Implied)
        {
            // Brings back a plank that was tapped against the weights. DragEnded is never the
            // implied state, so a released plank also comes through here unless it bounces.
            settling.Disposable = After.Seconds(SecondsBeforeSettling).Subscribe(_ => MoveTo(Implied));
        }
        else if (state == State.Equal && !seatA!.IsEmpty.Value && !seatB!.IsEmpty.Value)
        {
            // Swings back against the way it came. The first swing covers 5 degrees at half speed
            // and later ones 10 at full speed, so each takes 2 seconds.
            Rock(way == Direction.Up ? -RockingAngle : RockingAngle, RockingSpeed / 2);
        }
    }

    private void MoveTo(State target)
    {
        // The hand has precedence: weights that change during a drag move nothing until it ends.
        if (isDragged)
        {
            return;
        }

        Halt();
        (float angle, float speed, Curve ease) = PlanMove(target);
        Direction way = angle > tilt ? Direction.Up : angle < tilt ? Direction.Down : Direction.None;
        Show(State.Moving, way);
        motion = Tilt(angle, speed, ease).OnComplete(() =>
        {
            // The target has to be shown first, because ComeToRest compares the current state with
            // the weights.
            Show(target, Direction.None);
            ComeToRest(way);
        });
    }

    /// <summary>Against the weights it goes slower, and less far.</summary>
    private (float Angle, float Speed, Curve Ease) PlanMove(State target)
    {
        float full = target switch
        {
            State.Up => maxRotationDelta,
            State.Down => -maxRotationDelta,
            _ => 0,
        };
        // Level targets and even weights have no with or against, so the middle speed serves: 30
        // degrees a second by default.
        if (full == 0 || Difference == 0)
        {
            return (full, float.Lerp(minRotationSpeed, maxRotationSpeed, 0.5f), smoothEase);
        }

        // A difference of 1 in a range of 2 gives a share of 0.5. By default, moving with the
        // weights then means 30 degrees at 40 a second, and against them about 20 degrees at 20 a
        // second. The cap is needed because a default weight may lie outside the listed ones; a
        // range of 0 counts as the full share.
        float share = weightRange > 0 ? MathF.Min(1, MathF.Abs(Difference) / weightRange) : 1;
        return target == Implied
            ? (full, float.Lerp(minRotationSpeed, maxRotationSpeed, 0.5f + share / 2), rotationEase)
            : (full * float.Lerp(1, minPartialRotationMultiplier, share),
                float.Lerp(minRotationSpeed, maxRotationSpeed, 0.5f - share / 2), smoothEase);
    }

    /// <summary>
    /// Each swing starts the opposite one until Halt kills it. The state is not touched and stays
    /// Equal, so the plank counts as resting and riders go on waving.
    /// </summary>
    private void Rock(float angle, float speed) => motion = Tilt(angle, speed, smoothEase).OnComplete(() => Rock(-angle, RockingSpeed));

    private Tween<float> Tilt(float angle, float speed, Curve ease) =>
        this.Tween(static plank => plank.tilt, static (plank, degrees) => plank.SetTilt(degrees), angle, speed).SpeedBased().Ease(ease);

    private void BeginDrag()
    {
        isDragged = true;
        bouncesUntil = 0;
        Halt();
    }

    private void Drag(PointerData finger)
    {
        float before = tilt;
        SetTilt(Math.Clamp(tilt - finger.DegreesAround(pivot!.Position, mainCamera), -maxRotationDelta, maxRotationDelta));
        // Pulling on at the limit leaves the tilt as it is, and then nothing is shown.
        if (tilt != before)
        {
            Show(State.Moving, tilt > before ? Direction.Up : Direction.Down);
        }
    }

    private void EndDrag()
    {
        // Has to be cleared before anything below, since MoveTo refuses while it is set.
        isDragged = false;
        // Replaces Moving, without which Bounce would wait for a tween that is not running.
        Show(State.DragEnded, Direction.None);
        if (AreBothFull)
        {
            Bounce();
        }
        else
        {
            ComeToRest();
        }
    }

    private void Halt()
    {
        settling.Disposable = null;
        motion?.Kill();
        motion = null;
    }

    private void Show(State state, Direction direction)
    {
        // A drag reports Moving on each update, but the sound plays only when the state or the
        // direction changes.
        if (rotationState.Value != (state, direction) && state == State.Moving)
        {
            audioService.PlaySoundGroup(rotateSoundGroup, pivot!.Position);
        }

        rotationState.Value = (state, direction);
    }

    private void SetTilt(float degrees)
    {
        tilt = degrees;
        pivot!.EulerAngles = rest + new Vector3(0, 0, degrees);
    }

    /// <summary>
    /// Whatever is not Up counts as Down here, so the answer is Up.
    /// </summary>
    private static State Opposite(State state) => state == State.Up ? State.Down : State.Up;
}

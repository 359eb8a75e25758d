/*
 * Turns the touches of one finger into the motion and sound of a crane. A press claims the crane,
 * stops the running motion and drops the ball; a release without a drag then starts a wobble,
 * while a drag hands cabin and arm to a Drag object until its end starts Settle. Drag, Settle and
 * the wobble share angularVelocity, from which OnUpdate derives volume and pitch of the pivot
 * loop. OnWake must have built that loop before the first update, and OnStart must have stored the
 * home rotation before Settle compares against it.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.Commanded;

namespace quillory.prototyping;

/// <summary>
/// A crane to play with: a finger spins its cabin and raises its arm notch by notch, a tap makes it wobble, and the first touch
/// lets the ball fall.
/// </summary>
public sealed class DemolitionCrane : Component, IPointerDownHandler, IPointerUpHandler, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    private const float FullTurn = 360;
    /// <summary>
    /// Limits the arm to both sides of level. With steps of 11.25 the last notch within reach is
    /// 45, since 50 / 11.25 = 4.4 rounds to 4.
    /// </summary>
    private const float SteepestArm = 50;
    private const float SecondsBetweenSamples = 0.1f;

    /// <summary>So near to the axis a finger turns the cabin no faster than here.</summary>
    private const float ShortestLever = 0.5f;

    private const float SlowSpin = 90;
    private const float NearHome = 25;
    private const float Standing = 0.01f;

    private const float SecondsOfWobble = 1.5f;
    private const float WidestWobble = 35;

    /// <summary>
    /// Only sets how long the fall lasts; its path comes from the easing in LetBallFall.
    /// </summary>
    private const float BallGravity = 20;
    private const float BallRests = 0.4f;

    /// <summary>Turns per second by which a spinning cabin gets slower each second.</summary>
    public float damping = 1;
    [Required] public SceneObject? armObject;
    [Required] public Transform? cabinTransform;

    /// <summary>Degrees.</summary>
    public float armAngleStep = 11.25f;
    [Required] public SceneObject? ballGO;
    [Required] public SceneObject? stringGO;

    public ParticleSystem? dustParticlesFloor;
    public ParticleSystem? dustParticlesString;

    /// <summary>From degrees per second.</summary>
    public Map pitchMap;
    public Map volumeMap;
    public float smoothing = 0.1f;
    public float maxPitch = 1;
    [Required] public AudioSource? pivotLoopAudioSource;

    /// <summary>From 0 to 1: how far it has swung, of the widest wobble.</summary>
    public Curve wobbleCurve = Curve.Constant(0);

    /// <summary>Says where on the ground the ball came down.</summary>
    public MyVector3Event OnBallDropped = new();

    private SpeedLoop pivot = null!;
    /// <summary>
    /// The finger that owns the crane, or null while it is free. Events of other fingers are
    /// ignored.
    /// </summary>
    private PointerData? touchEventData;
    private Drag? drag;
    /// <summary>
    /// Settle or the wobble, never both, as each turns the cabin. The falling ball is not kept
    /// here, so a new press does not halt it.
    /// </summary>
    private Routine? motion;
    private Quaternion defaultRotation;
    private float angularVelocity;
    private float prevAngularVelocity;
    private int wobbleAlternator = 1;
    private bool ballDropped;

    public sealed class MyVector3Event : PrivateEvents.Slot<MyVector3Event, Vector3>;

    private Transform Cabin => cabinTransform!;

    private float ScreenHeight => Stage.Get<Screen>().Size.Y;

    public void OnPointerDown(PointerData data)
    {
        if (touchEventData != null)
        {
            return;
        }

        touchEventData = data;
        motion?.Stop();
        // A stopped routine never reaches its own closing reset, so the speed is cleared here.
        angularVelocity = 0;
        DropBall();
    }

    public void OnPointerUp(PointerData data)
    {
        // After a drag the finger stays the owner here, because OnEndDrag needs it to recognise
        // its own event.
        if (data == touchEventData && !data.IsDragging)
        {
            touchEventData = null;
            Wobble();
        }
    }

    public void OnBeginDrag(PointerData data)
    {
        if (data == touchEventData)
        {
            drag = new Drag(this, data);
        }
    }

    /// <summary>It follows every frame, whether the finger moves or not.</summary>
    public void OnDrag(PointerData data) { }

    public void OnEndDrag(PointerData data)
    {
        if (data == touchEventData)
        {
            (touchEventData, drag) = (null, null);
            // Starts with the last speed that Drag sampled. Drag is dropped first, or its Follow
            // would overwrite the rotation in the next update.
            motion = StartRoutine(Settle());
        }
    }

    /// <summary>The ball falls only once.</summary>
    public void DropBall()
    {
        if (!ballDropped)
        {
            ballDropped = true;
            StartRoutine(LetBallFall());
        }
    }

    public void Wobble()
    {
        motion?.Stop();
        // Flips before use, so the first wobble goes with -1, the next with 1.
        wobbleAlternator = -wobbleAlternator;
        motion = StartRoutine(SwingToAndFro());
    }

    protected override void OnWake() => pivot = new SpeedLoop(pivotLoopAudioSource!, smoothing);

    protected override void OnStart() => defaultRotation = Cabin.LocalRotation;

    /// <summary>
    /// Without this a finger lost while disabled would block later presses.
    /// </summary>
    protected override void OnDisable() => (touchEventData, drag) = (null, null);

    protected override void OnUpdate()
    {
        drag?.Follow();
        // Negative only if the direction flipped between two frames, as from 40 to -30. A frame at
        // zero in between gives no restart.
        if (prevAngularVelocity * angularVelocity < 0)
        {
            pivot.Restart();
        }

        float speed = MathF.Abs(angularVelocity);
        pivot.Follow(volumeMap.Of(speed), Math.Clamp(pitchMap.Of(speed), 0, maxPitch));
        prevAngularVelocity = angularVelocity;
    }

    /// <summary>A fast spin slows down; a slow one goes on until the cabin is nearly home.</summary>
    private IEnumerator Settle()
    {
        float direction = MathF.Sign(angularVelocity);
        // Measured along the first direction, so braking past zero also ends the loop. A speed of
        // 0 has direction 0 and ends it at once.
        while (angularVelocity * direction > Standing)
        {
            Cabin.LocalRotation *= Rotations.About(Vector3.UnitY, angularVelocity * Time.Delta);
            // With damping 1, a spin of 200 brakes to 90 in about 0.3 seconds, then keeps that
            // speed until within 25 degrees of home, where it stops in a further 0.25 seconds. A
            // damping of 0 would let it turn on until the next press.
            if (MathF.Abs(angularVelocity) > SlowSpin || Rotations.Angle(Cabin.LocalRotation, defaultRotation) < NearHome)
            {
                angularVelocity -= direction * FullTurn * damping * Time.Delta;
            }

            yield return null;
        }

        angularVelocity = 0;
    }

    private IEnumerator SwingToAndFro()
    {
        Quaternion start = Cabin.LocalRotation;
        Curve speed = Utils.Derivative(wobbleCurve);
        for (float time = 0; time < SecondsOfWobble; time += Time.Delta)
        {
            float share = time / SecondsOfWobble;
            // Computed from the start rotation, not the last frame, so errors do not add up. A
            // curve value of 0.5 gives 17.5 degrees.
            Cabin.LocalRotation = start * Rotations.About(Vector3.UnitY, wobbleCurve.Evaluate(share) * WidestWobble * wobbleAlternator);
            angularVelocity = speed.Evaluate(share) * WidestWobble;
            yield return null;
        }

        // The loop ends before share reaches 1, so the exact start is restored.
        Cabin.LocalRotation = start;
        angularVelocity = 0;
    }

    private IEnumerator LetBallFall()
    {
        Transform ball = ballGO!.Transform;
        // Detached, so that a turning cabin does not carry it along.
        ball.SetParent(null);
        Vector3 start = ball.Position;
        Vector3 end = start with { Y = BallRests };
        dustParticlesString?.Emit(10);
        stringGO!.Destroy();
        ball.PlaySound("sfx_Zbv_rubber_band_snap");
        float duration = Utils.CalculateFallDuration(start.Y, BallGravity);
        for (float time = 0; time < duration; time += Time.Delta)
        {
            // First the freed arm tears it up a little.
            ball.Position = start + (end - start) * quillory.Easing.Back.In(time / duration);
            yield return null;
        }

        if (dustParticlesFloor != null)
        {
            dustParticlesFloor.Transform.Position = end with { Y = 0 };
            dustParticlesFloor.Emit(25);
        }

        ballGO.Destroy();
        Transform.PlaySound("sfx_Zbv_wreckingBallDrop");
        // Listeners get the point on the ground, not the height of 0.4 where the ball ends.
        OnBallDropped.Raise(end with { Y = 0 });
    }

    /// <summary>One finger on the crane, from where it began.</summary>
    private sealed class Drag
    {
        private readonly DemolitionCrane crane;
        private readonly PointerData finger;
        private readonly Vector2 from;
        private readonly Quaternion cabinFrom;
        private readonly float armFrom;
        private readonly float degreesPerScreen;
        private readonly bool hasArm;
        private float turnAtSample;
        private float sinceSample;
        private float notch;

        public Drag(DemolitionCrane crane, PointerData finger)
        {
            (this.crane, this.finger, from) = (crane, finger, finger.Position);
            cabinFrom = crane.Cabin.LocalRotation;
            // Makes the angle signed, 350 becoming -10, to suit limits around 0. An arm that
            // starts between notches, say at 10, clicks to 11.25 on the first Follow.
            notch = armFrom = Rotations.DeltaAngle(0, crane.armObject!.Transform.LocalEulerAngles.X);
            // The arm moves only if the press landed on something beneath it in the hierarchy;
            // otherwise the drag just turns the cabin.
            hasArm = finger.PressHit.Exists && finger.PressHit.Object!.Transform.IsBelow(crane.armObject.Transform);
            float lever = ((finger.PressHit.Point - crane.Cabin.Position) with { Y = 0 }).Length();
            // Pressed 2 units from the axis, a screen height of travel gives -360 degrees; at 0.5
            // or nearer it stays at -1440.
            degreesPerScreen = -FullTurn * 2 / MathF.Max(lever, ShortestLever);
            crane.angularVelocity = 0;
        }

        public void Follow()
        {
            Vector2 way = (finger.Position - from) / crane.ScreenHeight * degreesPerScreen;
            crane.Cabin.LocalRotation = cabinFrom * Rotations.About(Vector3.UnitY, way.X);
            // Turning 12 degrees in 0.12 seconds gives 100 degrees per second. A finger that rests
            // brings the next sample to 0, and a drag shorter than one sample leaves no spin.
            if (sinceSample > SecondsBetweenSamples)
            {
                crane.angularVelocity = (way.X - turnAtSample) / sinceSample;
                (turnAtSample, sinceSample) = (way.X, 0);
            }

            sinceSample += Time.Delta;
            if (hasArm)
            {
                RaiseArm(Math.Clamp(armFrom + way.Y, -SteepestArm, SteepestArm));
            }
        }

        private void RaiseArm(float degrees)
        {
            // The step must not be 0, or the angle becomes NaN. 20 degrees are 1.78 steps, which
            // round to 2 and give 22.5.
            float next = MathF.Round(degrees / crane.armAngleStep) * crane.armAngleStep;
            if (next != notch)
            {
                notch = next;
                crane.armObject!.Transform.LocalEulerAngles = new Vector3(next, 0, 0);
                crane.Cabin.PlaySound("sfx_Zbv_crane_click_01");
            }
        }
    }
}

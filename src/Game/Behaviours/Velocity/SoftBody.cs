using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// Lets a body give way on top of whatever it does: it is squashed by a touch, leans into its speeding up and braking,
/// swings from the finger that holds it, and its loose parts follow. Where somebody is put elsewhere from one frame to the next,
/// the body comes after in a short glide.
/// </summary>
public sealed class SoftBody : Component
{
    private const float SecondsOfSmoothing = 0.04f;

    /// <summary>A way in one frame that nobody goes, and one that is too far to come after.</summary>
    private const float ShortestLeap = 0.3f;
    private const float LongestLeap = 10;
    private const float SmallestLeapOfTurn = 25;
    private const float SecondsOfGlide = 0.08f;

    private const float SlowestBounce = 3;
    private const float MostLean = 11;
    private const float MostSwing = 55;
    private const float MostStretch = 0.22f;
    private const float GraspPerSecond = 9;
    private const float ReleasePerSecond = 4;

    /// <summary>What is seen of it. Nobody else moves this object.</summary>
    public Transform? body;

    /// <summary>From its foot to where a finger holds it.</summary>
    public float height = 1;

    /// <summary>The share of its speed with which it springs off the ground again.</summary>
    public float bounce;

    /// <summary>Who carries both hangs from the finger.</summary>
    public Trait? draggedTrait;
    public Trait? inAirTrait;

    /// <summary>Moves the loose parts, if there are any.</summary>
    public Animator? animator;
    public List<LoosePart> looseParts = [];

    private readonly ObservableValue<bool> isHanging = new();

    private Vector3 place;
    private Vector3 velocity;
    private float heading;
    private Vector3 behind;
    private Vector3 behindVelocity;
    private float turnBehind;
    private float turnVelocity;
    private Spring sideways;
    private Spring forward;
    private Spring looseSideways;
    private Spring looseForward;
    private Spring stretch;
    private Hop hop;
    private float fallingSpeed;
    private float held;
    private int version;
    private bool isStill;

    public ReadOnlyObservableValue<bool> IsHanging => isHanging;

    /// <summary>How wildly it swings from the finger, in degrees a second.</summary>
    public float SwingSpeed => held > 0.5f ? new Vector2(sideways.Velocity, forward.Velocity).Length() : 0;

    /// <summary>As by a touch, or by arriving somewhere.</summary>
    public void Squash(float speed = 2)
    {
        isStill = false;
        stretch.Value -= speed * 0.02f;
        stretch.Velocity -= speed;
    }

    protected override void OnStart()
    {
        Get<ITouchInputComponent>()?.OnPointerDown.Subscribe(_ => Squash()).AddTo(this);
        if (Get<IActor>() is { } actor && draggedTrait != null && inAirTrait != null)
        {
            actor.GetTrait(draggedTrait)
                .CombineLatest(actor.GetTrait(inAirTrait), static (isDragged, isInAir) => isDragged && isInAir)
                .Subscribe(isNow => isHanging.Value = isNow)
                .AddTo(this);
        }
    }

    protected override void OnEnable()
    {
        (place, heading) = (Transform.Position, Heading());
        (velocity, behind, behindVelocity, turnBehind, turnVelocity) = (default, default, default, 0, 0);
        (sideways, forward, looseSideways, looseForward, stretch, held) = (default, default, default, default, default, 0);
        (hop, fallingSpeed) = (default, 0);
        isStill = false;
    }

    protected override void OnLateUpdate()
    {
        if (isStill && version == Transform.Version)
        {
            return;
        }

        version = Transform.Version;
        float seconds = Time.Delta;
        if (seconds > 0)
        {
            Vector3 push = Follow(seconds);
            Swing(push, seconds);
            if (hop.Step(seconds, bounce) is > 0 and var speed)
            {
                Squash(speed * 0.35f);
            }
        }

        isStill = !hop.IsOn && velocity.Length() < 0.01f && behind.Length() < 0.002f && MathF.Abs(turnBehind) < 0.3f && (held is 0 or 1)
            && sideways.IsStill(0.1f) && forward.IsStill(0.1f) && looseSideways.IsStill(0.2f) && looseForward.IsStill(0.2f) && stretch.IsStill(0.002f);
        if (isStill)
        {
            (behind, turnBehind, sideways, forward, looseSideways, looseForward, stretch) = (default, 0, default, default, default, default, default);
        }

        Show();
    }

    /// <summary>Answers how fast the body's speed changes.</summary>
    private Vector3 Follow(float seconds)
    {
        Vector3 step = Transform.Position - place;
        place += step;
        float turn = Rotations.DeltaAngle(heading, Heading());
        heading += turn;
        if (MathF.Abs(turn) > SmallestLeapOfTurn)
        {
            turnBehind = Rotations.DeltaAngle(0, turnBehind - turn);
        }

        turnBehind = SmoothDamp.Float(turnBehind, 0, ref turnVelocity, SecondsOfGlide);
        float length = step.Length();
        if (length > ShortestLeap + 2 * velocity.Length() * seconds)
        {
            if (length < LongestLeap)
            {
                behind -= step;
            }

            step = velocity * seconds;
        }

        float falls = -step.Y / seconds;
        if (bounce > 0 && fallingSpeed > SlowestBounce && falls < fallingSpeed * 0.3f)
        {
            hop.Start(fallingSpeed);
        }

        fallingSpeed = falls;
        bool wasBehind = behind.LengthSquared() > 0.01f;
        behind = SmoothDamp.Vector(behind, Vector3.Zero, ref behindVelocity, SecondsOfGlide);
        if (wasBehind && behind.LengthSquared() <= 0.01f)
        {
            Squash(1.2f);
        }

        Vector3 before = velocity;
        velocity = Vector3.Lerp(velocity, step / seconds, 1 - MathF.Exp(-seconds / SecondsOfSmoothing));
        return (velocity - before) / seconds;
    }

    private void Swing(Vector3 push, float seconds)
    {
        bool isHeld = isHanging.Value;
        held = Scalars.MoveToward(held, isHeld ? 1 : 0, (isHeld ? GraspPerSecond : ReleasePerSecond) * seconds);

        // Who flies or falls has nothing to lean on.
        float grip = isHeld ? 42 : MathF.Abs(velocity.Y) < 0.5f ? 30 : 0;
        (float stiffness, float damping, float most) = isHeld ? (42, 2.6f, MostSwing) : (150, 15f, MostLean);
        sideways.Step(-push.X * grip, stiffness, damping, most, seconds);
        forward.Step(push.Z * grip, stiffness, damping, most, seconds);
        looseSideways.Step(-push.X * 45, 130, 7, 50, seconds);
        looseForward.Step(push.Z * 45, 130, 7, 50, seconds);
        stretch.Step(isHeld ? push.Y * 0.25f : 0, 330, 15, MostStretch, seconds);
    }

    private void Show()
    {
        Transform model = body!.Parent!;
        Quaternion facing = model.Rotation;
        Quaternion back = Quaternion.Inverse(facing);
        Quaternion tilt = Tilt(forward.Value, sideways.Value) * Rotations.About(Vector3.UnitY, turnBehind);
        Quaternion turn = back * tilt * facing;
        float tall = 1 + stretch.Value;
        float wide = 1 / MathF.Sqrt(tall);

        // From the ground up, or down from the finger at the top of its head.
        Vector3 hold = new(0, height * held, 0);
        body.LocalScale = new Vector3(wide, tall, wide);
        body.LocalRotation = turn;
        body.LocalPosition = hold - Vector3.Transform(hold * tall, turn) + Vector3.Transform(behind + new Vector3(0, hop.Height, 0), back) / MathF.Max(0.01f, model.WorldScale.Y);
        if (isStill || animator is not { Enabled: true })
        {
            return;
        }

        foreach (LoosePart part in looseParts)
        {
            float share = float.Lerp(part.Standing, part.Hanging, held);
            if (share != 0)
            {
                part.Bone!.Rotation = Tilt(looseForward.Value * share, looseSideways.Value * share) * part.Bone.Rotation;
            }
        }
    }

    private static Quaternion Tilt(float forward, float sideways) => Rotations.About(Vector3.UnitX, forward) * Rotations.About(Vector3.UnitZ, sideways);

    /// <summary>What looks up or down has none: it keeps the last one.</summary>
    private float Heading()
    {
        Vector3 ahead = Transform.Forward;
        return MathF.Abs(ahead.Y) > 0.8f ? heading : MathF.Atan2(ahead.X, ahead.Z) * 180 / MathF.PI;
    }

    /// <summary>Something that is flung about: its own share of the swing while its owner stands or hangs, below 0 if it sticks up.</summary>
    [Authored]
    public sealed class LoosePart
    {
        public Transform? Bone;
        public float Standing;
        public float Hanging;
    }

    /// <summary>Off the ground and back, lower each time.</summary>
    private struct Hop
    {
        private const float Gravity = 26;
        private const float SlowestHop = 0.9f;
        private const float HardestLanding = 10;

        private float speed;

        public float Height { get; private set; }

        public bool IsOn { get; private set; }

        public void Start(float landingSpeed) => (IsOn, speed) = (true, -MathF.Min(HardestLanding, landingSpeed));

        /// <summary>Answers how hard it has hit the ground, if it has.</summary>
        public float Step(float seconds, float bounce)
        {
            if (!IsOn)
            {
                return 0;
            }

            speed -= Gravity * seconds;
            Height += speed * seconds;
            if (Height > 0)
            {
                return 0;
            }

            float impact = -speed;
            (Height, speed) = (0, impact * bounce);
            IsOn = speed > SlowestHop;
            return impact;
        }
    }

    private struct Spring
    {
        public float Value;
        public float Velocity;

        /// <param name="most">Whoever is beyond it already, since it was just let go, comes back smoothly.</param>
        public void Step(float push, float stiffness, float damping, float most, float seconds)
        {
            most = MathF.Max(most, MathF.Abs(Value));
            Velocity += (push - stiffness * Value - damping * Velocity) * seconds;
            Value += Velocity * seconds;
            if (MathF.Abs(Value) > most)
            {
                (Value, Velocity) = (Math.Clamp(Value, -most, most), Velocity * 0.5f);
            }
        }

        public readonly bool IsStill(float limit) => MathF.Abs(Value) < limit && MathF.Abs(Velocity) < limit * 10;
    }
}

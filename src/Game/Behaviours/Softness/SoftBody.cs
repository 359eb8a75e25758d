using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// Lets a body give way on top of whatever it does: it is squashed by a touch, leans into its speeding up and braking,
/// swings from the finger that holds it, and its loose parts follow. Where somebody is put elsewhere from one frame to the next,
/// the body comes after in a short glide.
/// </summary>
public sealed class SoftBody : Component, IRemembersPlaces
{
    private const float SecondsOfSmoothing = 0.04f;

    private const float TouchSpeed = 2;

    /// <summary>As <see cref="TouchSpeed"/> brings it about.</summary>
    private static readonly Vector3 SquashOfTouch = new(0.04f, -0.1f, 0);

    private const float SlowestBounce = 3;
    private const float MostLean = 11;
    private const float MostSwing = 55;
    private const float MostStretch = 0.22f;
    private const float GraspPerSecond = 9;
    private const float ReleasePerSecond = 4;
    private const float SecondsToGrow = 0.3f;
    private const float SmallestSize = 0.02f;

    /// <summary>What is seen of it. Nobody else moves this object.</summary>
    [Required] public Transform? body;

    /// <summary>From its foot to where a finger holds it.</summary>
    public float height = 1;

    /// <summary>The share of its speed with which it springs off the ground again.</summary>
    public float bounce;

    /// <summary>It grows out of nothing when it comes, and shrinks away when it ends.</summary>
    public bool grows;

    /// <summary>Who carries both hangs from the finger.</summary>
    public Trait? draggedTrait = Traits.Dragged;
    public Trait? inAirTrait = Traits.InAir;

    /// <summary>Moves the loose parts, if there are any.</summary>
    public Animator? animator;
    public List<LoosePart> looseParts = [];

    private readonly ObservableValue<bool> isHanging = new();

    private IActor? actor;
    private IDisposable? following;
    private Transform? holder;
    private SoftBody? carrier;
    private long followedIn;
    private Grip grip;
    private CatchingUp behind;
    private Vector3 velocity;
    private Spring sideways;
    private Spring forward;
    private Spring looseSideways;
    private Spring looseForward;
    private Spring stretch;
    private Hop hop;
    private float fallingSpeed;
    private float held;
    private float grown = 1;
    private float shownSize;
    private int version;
    private bool isStill;
    private bool isHeld;
    private bool isNew;
    private bool isLeft;

    public ReadOnlyObservableValue<bool> IsHanging => isHanging;

    /// <summary>How wildly it swings from the finger, in degrees a second.</summary>
    public float SwingSpeed => held > 0.5f ? new Vector2(sideways.Velocity, forward.Velocity).Length() : 0;

    /// <summary>As by a touch, or by arriving somewhere.</summary>
    public void Squash(float speed = TouchSpeed)
    {
        isStill = false;

        // A whole hand that comes down at once doesn't flatten it.
        stretch.Value = MathF.Max(stretch.Value - speed * 0.02f, -MostStretch);
        stretch.Velocity -= speed;
    }

    /// <summary>For figures without traits: whether a finger has it, and whether it hangs from there.</summary>
    public void Hold(bool isHeld, bool hangs) => (this.isHeld, isHanging.Value) = (isHeld, hangs);

    /// <summary>For those who come out of nothing in full view.</summary>
    public void GrowIn() => (grown, isStill) = (0, false);

    public void ShiftBy(Vector3 way) => behind.ShiftBy(way);

    protected override void OnStart()
    {
        Get<ITouchInputComponent>()?.OnPointerDown.Subscribe(_ => Squash(TouchSpeed * SceneObject.TimesToBeSeen(SquashOfTouch))).AddTo(this);
        actor = Get<IActor>();
        if (grows && actor is MonoActor { destroyOnDestroy: true } ending)
        {
            ending.Destroyed.Subscribe(_ => LeaveBody()).AddTo(this);
        }

        if (actor != null && draggedTrait != null && inAirTrait != null)
        {
            actor.GetTrait(draggedTrait)
                .CombineLatest(actor.GetTrait(inAirTrait), static (isDragged, isInAir) => isDragged && isInAir)
                .Subscribe(isNow => isHanging.Value = isNow)
                .AddTo(this);
        }
    }

    protected override void OnEnable()
    {
        BeginAnew();
        grown = grows ? 0 : 1;
        following = Stage.On(FramePhase.Following, Follow);
    }

    protected override void OnDisable() => following?.Dispose();

    /// <summary>
    /// Forgets where it was before, for those who vanish in one place and appear in another. Where it is at the end of the frame counts:
    /// it may still be put in its place.
    /// </summary>
    public void BeginAnew()
    {
        isNew = true;
        isStill = false;
    }

    /// <summary>What was eaten up is not seen any more, though it may have its full size again by now.</summary>
    private void LeaveBody()
    {
        if (IsOn && shownSize > SmallestSize)
        {
            isLeft = true;
            body!.LocalScale *= MathF.Min(1, shownSize / body.WorldScale.Y);
            body.StayBehind();
        }
    }

    /// <summary>After whoever carries it, or it would give way to the same move twice.</summary>
    private void Follow()
    {
        if (isLeft || followedIn == Time.Frame)
        {
            return;
        }

        followedIn = Time.Frame;
        if (holder != Transform.Parent)
        {
            holder = Transform.Parent;
            carrier = holder?.SceneObject.GetInParents<SoftBody>();
        }

        if (carrier is { IsOn: true })
        {
            carrier.Follow();
        }

        if (isStill && version == Transform.Version)
        {
            return;
        }

        version = Transform.Version;
        if (isNew)
        {
            isNew = false;
            behind = CatchingUp.From(Transform);
            velocity = Vector3.Zero;
            hop = default;
            fallingSpeed = 0;
            held = 0;
            CalmDown();
        }

        float seconds = Time.Delta;
        if (seconds > 0)
        {
            Vector3 push = CatchUp(seconds);
            Swing(push, seconds);
            if (hop.Step(seconds, bounce) is > 0 and var speed)
            {
                Squash(speed * 0.35f);
            }
        }

        grown = MathF.Min(1, grown + seconds / SecondsToGrow);
        isStill = grown == 1 && !hop.IsOn && behind.IsOver && velocity.Length() < 0.01f && (held is 0 or 1)
            && sideways.IsStill(0.1f) && forward.IsStill(0.1f) && looseSideways.IsStill(0.2f)
            && looseForward.IsStill(0.2f) && stretch.IsStill(0.002f);
        if (isStill)
        {
            behind.End();
            CalmDown();
        }

        Show();
    }

    private void CalmDown()
    {
        sideways = default;
        forward = default;
        looseSideways = default;
        looseForward = default;
        stretch = default;
    }

    /// <summary>Answers how fast the body's speed changes.</summary>
    private Vector3 CatchUp(float seconds)
    {
        // Only where a finger takes hold, or sets down and lifts again, the body glides.
        Grip before = grip;
        grip = isHanging.Value ? Grip.Hanging : isHeld || actor?.Has(draggedTrait) == true ? Grip.Standing : Grip.None;
        Vector3 step = behind.Follow(Transform, velocity, grip != Grip.None && grip == before, seconds, out bool hasArrived);
        if (hasArrived)
        {
            Squash(1.2f);
        }

        float falls = -step.Y / seconds;
        if (bounce > 0 && fallingSpeed > SlowestBounce && falls < fallingSpeed * 0.3f)
        {
            hop.Start(fallingSpeed);
        }

        fallingSpeed = falls;
        Vector3 slower = velocity;
        velocity = Vector3.Lerp(velocity, step / seconds, 1 - MathF.Exp(-seconds / SecondsOfSmoothing));
        return (velocity - slower) / seconds;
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
        Quaternion turnBehind = back * behind.Turn * facing;
        Quaternion turn = back * Tilt(forward.Value, sideways.Value) * behind.Turn * facing;
        float size = grown < 1 ? MathF.Max(SmallestSize, Ease.OutBack.At(grown)) : 1;
        float tall = (1 + stretch.Value) * size;
        float wide = size / MathF.Sqrt(1 + stretch.Value);

        // From the ground up, or down from the finger at the top of its head.
        Vector3 hold = new(0, height * held, 0);
        body.LocalScale = new Vector3(wide, tall, wide);
        body.LocalRotation = turn;
        body.LocalPosition = Vector3.Transform(hold, turnBehind) - Vector3.Transform(hold * tall, turn)
            + Vector3.Transform(behind.Way + new Vector3(0, hop.Height, 0), back) / MathF.Max(0.01f, model.WorldScale.Y);
        shownSize = body.WorldScale.Y;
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

    private enum Grip
    {
        None,
        Standing,
        Hanging,
    }

    private static Quaternion Tilt(float forward, float sideways) =>
        Rotations.About(Vector3.UnitX, forward) * Rotations.About(Vector3.UnitZ, sideways);

    /// <summary>Something that is flung about: its own share of the swing while its owner stands or hangs, below 0 if it sticks up.</summary>
    [Authored]
    public sealed class LoosePart
    {
        [Required] public Transform? Bone;
        public float Standing;
        public float Hanging;
    }
}

using System.Numerics;
using Bravonauts.Sounds;
using R3;

namespace quillory.bulkavalorix.hockey;

/// <summary>A body that physics moves, but only within bounds.</summary>
public interface IConstrainedPhysicsBody
{
    /// <summary>Wherever it is.</summary>
    void SetPosition(Vector3 position);

    void ToggleConstrainBounds(bool value);

    void SetVelocity(Vector3 velocity);

    void MultiplyVelocity(float factor);

    /// <summary>The nearest place where it may be now.</summary>
    Vector3 ConstrainedPosition(Vector3 position);

    /// <summary>The nearest place on the rink, also for a body that is off it.</summary>
    Vector3 GetConstrainedPosition(Vector3 position);
}

/// <summary>A puck, or whatever else glides over a rink. It stays on the ice as long as it belongs there.</summary>
public sealed class IcePhysicsBody : Component, IConstrainedPhysicsBody, IContactListener
{
    private const float MovementThreshold = 0.2f;

    /// <summary>Units a second. Faster, it would pass through others.</summary>
    private const float FastestMeeting = 24;

    /// <summary>Who only leans against the boards is not heard.</summary>
    private const float SoftestBump = 1;

    [Required] public Body? rb;

    /// <summary>It is on the rink.</summary>
    public bool constrainToBounds;

    /// <summary>How high it glides.</summary>
    public float constrainedY = 0.75f;
    [Required] public Collider? bounds;
    public bool kinematicOnDrag;
    public string impactSound = "";
    public float collisionRadius;

    /// <summary>The share of its speed with which it comes back from the boards.</summary>
    public float bounce = 0.85f;

    private readonly ObservableValue<bool> dragging = new();
    private readonly ObservableValue<bool> isIdle = new();
    private readonly Subject<Unit> impactSubject = new();
    private readonly Hit[] ahead = new Hit[8];

    /// <summary>Where a finger wants it.</summary>
    private Vector3? pull;

    /// <summary>Where it was when this physics step began.</summary>
    private Vector3 place;

    [Inject]
    private readonly IAudioService audioService = null!;

    public bool ConstrainedToBounds => constrainToBounds;

    public ReadOnlyObservableValue<bool> Dragging => dragging;

    /// <summary>It rests on the rink.</summary>
    public ReadOnlyObservableValue<bool> Idle => isIdle;

    /// <summary>It has hit another one.</summary>
    public Observable<Unit> Impact => impactSubject;

    public Vector3 Position => Transform.Position;

    public float CollisionRadius => collisionRadius;

    public Vector3 ConstrainedPosition(Vector3 position) => constrainToBounds ? GetConstrainedPosition(position) : position;

    public Vector3 GetConstrainedPosition(Vector3 position) => bounds!.ClosestPoint(position) with { Y = constrainedY };

    public void SetPosition(Vector3 position) => rb!.Transform.Position = position;

    public void ToggleConstrainBounds(bool value) => constrainToBounds = value;

    public void SetVelocity(Vector3 velocity) => rb!.Velocity = velocity;

    public void MultiplyVelocity(float factor) => rb!.Velocity *= factor;

    public void DraggingToggle(bool value)
    {
        dragging.Value = value;
        pull = null;
        if (kinematicOnDrag)
        {
            KinematicToggle(value);
        }
    }

    public void KinematicToggle(bool value) => rb!.isKinematic = value;

    /// <summary>Goes there and pushes aside what is in the way. One that physics moves is stopped by what it can't push.</summary>
    public void MovePosition(Vector3 position)
    {
        if (rb!.isKinematic)
        {
            rb.MoveTo(position);
        }
        else
        {
            pull = position;
        }
    }

    /// <summary>Answers once when it has arrived, or was stopped.</summary>
    /// <param name="speed">In fact how many seconds it takes.</param>
    public Observable<Unit> SlideTo(Vector3 target, float speed, Ease ease) =>
        AsSlide(rb!.Transform.MoveTo(ConstrainedPosition(target), speed), ease);

    /// <inheritdoc cref="SlideTo"/>
    /// <param name="path">Its points move onto the rink.</param>
    public Observable<Unit> PathSlideTo(Vector3[] path, float speed, Ease ease)
    {
        for (int i = 0; i < path.Length; i++)
        {
            path[i] = ConstrainedPosition(path[i]);
        }

        return AsSlide(rb!.Transform.MoveAlong(path, speed), ease);
    }

    void IContactListener.OnContactEnter(Contact contact)
    {
        audioService.PlaySoundGroup(impactSound, Position);
        if (contact.Other.SceneObject.Get<IcePhysicsBody>() != null)
        {
            impactSubject.OnNext(Unit.Default);
        }
    }

    protected override void OnPhysicsStep()
    {
        isIdle.Value = constrainToBounds && !dragging.Value && rb!.Velocity.Length() <= MovementThreshold;
        Vector3 present = rb!.Transform.Position;
        place = ConstrainedPosition(present);
        if (place != present)
        {
            rb.Transform.Position = place;
            Rebound((place - present) with { Y = 0 });
        }

        if (pull is { } goal && !rb.isKinematic)
        {
            Vector3 velocity = (ConstrainedPosition(goal) - place) / Time.PhysicsDelta;
            rb.Velocity = velocity.Length() > FastestMeeting ? velocity.Normalized() * FastestMeeting : velocity;
        }
        else if (!rb.isKinematic && rb.Velocity.Length() is var speed && speed > FastestMeeting && IsSomebodyWithin(speed * Time.PhysicsDelta))
        {
            rb.Velocity = rb.Velocity.Normalized() * FastestMeeting;
        }
    }

    /// <summary>On its way.</summary>
    private bool IsSomebodyWithin(float distance)
    {
        Vector3 middle = rb!.Get<Collider>()!.Bounds.Center;
        int count = Stage.Get<PhysicsWorld>()
            .CastAll(Solid.Sphere(middle, collisionRadius), rb.Velocity.Normalized(), ahead, distance + collisionRadius);
        for (int i = 0; i < count; i++)
        {
            if (ahead[i].Collider.SceneObject.GetInParents<IcePhysicsBody>() is { } other && other != this)
            {
                return true;
            }
        }

        return false;
    }

    private void Rebound(Vector3 inwards)
    {
        inwards = inwards.Normalized();
        float speed = -Vector3.Dot(rb!.Velocity, inwards);
        if (rb.isKinematic || speed <= 0)
        {
            return;
        }

        rb.Velocity += inwards * (speed * (1 + bounce));
        if (speed > SoftestBump)
        {
            audioService.PlaySoundGroup(impactSound, Position);
        }
    }

    private Observable<Unit> AsSlide<T>(T tween, Ease ease) where T : Tween
    {
        bool isOnRink = constrainToBounds;
        bool isUnderWay = false;
        return tween.Ease(ease).Clock(TweenClock.Physics).OnStep(() =>
        {
            if (isUnderWay && isOnRink && !rb!.isKinematic && rb.Velocity.Length() > MovementThreshold)
            {
                // Somebody has struck it: now it flies.
                tween.Kill();
                return;
            }

            isUnderWay = true;
            if (constrainToBounds == isOnRink)
            {
                Push();
                return;
            }

            // Somebody has taken it off the ice, or put it back, meanwhile.
            rb!.Transform.Position = place;
            tween.Kill();
        }).ToObservable(emitOnKill: true).AsUnitObservable();
    }

    /// <summary>The tween has put it there. One that code moves has to go the way, or it would pass through others without touching them.</summary>
    private void Push()
    {
        if (!rb!.isKinematic)
        {
            rb.Velocity = Vector3.Zero;
            return;
        }

        Vector3 goal = rb.Transform.Position;
        rb.Transform.Position = place;
        rb.MoveTo(goal);
    }
}

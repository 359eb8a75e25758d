using System.Numerics;

namespace Engine;

/// <summary>
/// Makes an object, with all colliders on and below it, one thing to the physics, which moves it unless it is kinematic.
/// </summary>
public sealed class Body : Component
{
    /// <summary>Code moves it; nothing pushes it.</summary>
    public bool isKinematic;
    public bool useGravity = true;
    public float mass = 1;

    /// <summary>The share of its speed that it loses in a second.</summary>
    public float drag;
    public float spinDrag = 0.05f;
    public Freeze freeze;

    /// <summary>The share of its speed with which it comes back from what it hits; of two bodies the larger one counts.</summary>
    public float bounce;

    /// <summary>Radians per second that it never spins faster than.</summary>
    public float mostSpin = 7;

    /// <summary>Seen moving evenly from frame to frame; off, it moves with the physics steps.</summary>
    public bool isSmooth = true;

    private StepSmoothing.Motion? motion;
    private Vector3 velocity;
    private Vector3 spin;
    private Vector3? destination;

    /// <summary>Units per second. A kinematic body has one only while it moves by <see cref="MoveTo"/>.</summary>
    public Vector3 Velocity
    {
        get => velocity;
        set
        {
            if (Guard.IsFinite(value))
            {
                velocity = value;
                IsPushed = true;
            }
        }
    }

    /// <summary>Radians per second about each axis of the world.</summary>
    public Vector3 Spin
    {
        get => spin;
        set
        {
            if (Guard.IsFinite(value))
            {
                spin = value;
                IsPushed = true;
            }
        }
    }

    /// <summary>It has come to rest. A kinematic body rests whenever it does not move by <see cref="MoveTo"/>.</summary>
    public bool IsAsleep => isKinematic ? velocity == Vector3.Zero && spin == Vector3.Zero : Mover is { IsAsleep: true };

    /// <summary>The centre of its weight in the world.</summary>
    public Vector3 WorldCenter => Mover?.WorldCenter ?? Transform.Position;

    internal bool IsMovedByPhysics => IsOn && !isKinematic && !IsDestroyed;

    /// <summary>Its counterpart in the simulation.</summary>
    internal BodyMover? Mover { get; set; }

    /// <summary>Code changed how it moves since the last step.</summary>
    internal bool IsPushed { get; set; }

    /// <summary>The change of velocity that forces have gathered for the next step.</summary>
    internal Vector3 Push { get; set; }

    /// <summary>The angular impulse gathered for the next step.</summary>
    internal Vector3 Turn { get; set; }

    internal bool HasDestination => destination != null;

    /// <summary>Where <see cref="MoveTo"/> sends it.</summary>
    internal Placement Destination => new(destination ?? Transform.Position, Transform.Rotation);

    /// <summary>Moves a kinematic body there in the next physics step, pushing aside what is in the way.</summary>
    public void MoveTo(Vector3 place) => destination = place;

    /// <summary>Pushes at the centre of its weight.</summary>
    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force)
    {
        if (isKinematic || !Guard.IsFinite(force))
        {
            return;
        }

        switch (mode)
        {
            case ForceMode.Force:
                Push += force * (Clock.PhysicsSeconds / mass);
                break;
            case ForceMode.Acceleration:
                Push += force * Clock.PhysicsSeconds;
                break;
            case ForceMode.Impulse:
                Velocity += force / mass;
                break;
            case ForceMode.Velocity:
                Velocity += force;
                break;
        }
    }

    /// <summary>Pushes at a point of the world, which also turns it.</summary>
    public void AddForceAt(Vector3 force, Vector3 point, ForceMode mode = ForceMode.Force)
    {
        AddForce(force, mode);
        AddTorque(Vector3.Cross(point - WorldCenter, force), mode);
    }

    /// <summary>Turns it about the world's axes; use <see cref="Transform.ToWorldDirection"/> for its own.</summary>
    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Force)
    {
        if (isKinematic || !Guard.IsFinite(torque))
        {
            return;
        }

        Turn += mode switch
        {
            ForceMode.Force => torque * Clock.PhysicsSeconds,
            ForceMode.Acceleration => torque * (mass * Clock.PhysicsSeconds),
            ForceMode.Impulse => torque,
            _ => torque * mass,
        };
    }

    /// <summary>
    /// Pushes it away from a point, fully there and less towards the radius. <paramref name="lift"/> lowers the point that
    /// it is pushed away from, so that it flies up.
    /// </summary>
    public void AddExplosionForce(float force, Vector3 center, float radius, float lift = 0, ForceMode mode = ForceMode.Force)
    {
        float distance = Vector3.Distance(WorldCenter, center);
        if (distance > radius)
        {
            return;
        }

        Vector3 away = (WorldCenter - center + new Vector3(0, lift, 0)).Normalized();
        float share = radius > 0 ? 1 - distance / radius : 1;
        AddForce((away == Vector3.Zero ? Vector3.UnitY : away) * (force * share), mode);
    }

    /// <summary>Takes over how the simulation moved it.</summary>
    internal void SetMotion(Vector3 newVelocity, Vector3 newSpin)
    {
        velocity = newVelocity;
        spin = newSpin;
        IsPushed = false;
    }

    /// <summary>Brings a kinematic body where it was sent.</summary>
    internal void Arrive()
    {
        if (!isKinematic)
        {
            // Or it would go there much later, when code moves it again.
            destination = null;
            return;
        }

        if (!HasDestination)
        {
            SetMotion(Vector3.Zero, Vector3.Zero);
            return;
        }

        Placement from = Placement.Of(Transform);
        Placement to = Destination;
        SetMotion(from.VelocityTo(to), from.SpinTo(to));
        Transform.SetPositionAndRotation(to.Position, to.Rotation);
        destination = null;
    }

    protected internal override void OnEnable()
    {
        Stage.Get<PhysicsWorld>().Simulation.Add(this);
        motion = isSmooth ? Stage.Get<StepSmoothing>().Add(Transform) : null;
        MarkColliders();
    }

    protected internal override void OnDisable()
    {
        Stage.Get<PhysicsWorld>().Simulation.Remove(this);
        if (motion != null)
        {
            Stage.Get<StepSmoothing>().Remove(motion);
        }

        MarkColliders();
    }

    /// <summary>They belong to another body now.</summary>
    private void MarkColliders()
    {
        foreach (Collider collider in SceneObject.GetAllInChildren<Collider>())
        {
            collider.Entry?.MarkMoved();
        }
    }
}

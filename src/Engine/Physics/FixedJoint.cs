using System.Numerics;
using Jitter2;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using R3;

namespace Engine;

/// <summary>
/// Holds the body of its object to another one as the two stand when they are joined. Without a partner, or when the partner
/// is switched off or ends, it holds nothing.
/// </summary>
public sealed class FixedJoint : Component
{
    private const float SolverSeconds = Clock.PhysicsSeconds / Simulation.StepsOfSolver;

    /// <summary>Clear it to let go.</summary>
    public Body? partner;

    /// <summary>Where it holds, as seen from its own object.</summary>
    public Vector3 anchor;

    /// <summary>The load under which it breaks.</summary>
    public float breakForce = float.PositiveInfinity;
    public float breakTorque = float.PositiveInfinity;

    private readonly Subject<Unit> broken = new();
    private RigidBody? own;
    private RigidBody? other;
    private WeldJoint? weld;

    /// <summary>Emits when a load breaks it, not when code lets go.</summary>
    public Observable<Unit> Broken => broken;

    /// <summary>The last step was too much for it.</summary>
    internal bool IsOverloaded { get; private set; }

    /// <summary>Joins the two anew when one of them has changed.</summary>
    internal void Prepare(World world)
    {
        RigidBody? wantedOwn = IsOn ? Get<Body>()?.Mover?.Rigid : null;
        RigidBody? wantedOther = partner.Exists() && partner.IsOn ? partner.Mover?.Rigid ?? world.NullBody : null;
        if (wantedOwn == own && wantedOther == other)
        {
            return;
        }

        Release();
        own = wantedOwn;
        other = wantedOther;
        if (own != null && other != null && own != other)
        {
            weld = new WeldJoint(world, own, other, Transform.ToWorldPoint(anchor));
        }
    }

    /// <summary>Feels the load of one step of the solver.</summary>
    internal void Measure()
    {
        if (weld != null)
        {
            IsOverloaded |= weld.BallSocket.Impulse.Length() > breakForce * SolverSeconds
                || weld.FixedAngle.Impulse.Length() > breakTorque * SolverSeconds;
        }
    }

    internal void Break()
    {
        Release();
        partner = null;
        broken.OnNext(Unit.Default);
    }

    protected internal override void OnEnable() => Stage.Get<PhysicsWorld>().Simulation.Add(this);

    protected internal override void OnDisable()
    {
        Stage.Get<PhysicsWorld>().Simulation.Remove(this);
        Release();
    }

    protected internal override void OnDestroy() => broken.OnCompleted();

    private void Release()
    {
        // The constraints of a body end with it.
        if (weld is { BallSocket.IsValid: true })
        {
            weld.Remove();
            BodyMover.Stir(own);
            BodyMover.Stir(other);
        }

        IsOverloaded = false;
        weld = null;
        own = null;
        other = null;
    }
}

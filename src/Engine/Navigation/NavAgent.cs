using System.Numerics;

namespace Engine;

/// <summary>
/// Walks its object over the ground to where it is sent, round walls, obstacles and others.
/// It writes the object's place only while it walks, so that anything else may move the object meanwhile.
/// </summary>
public sealed class NavAgent : Component
{
    public float radius = 0.3f;

    /// <summary>Units per second.</summary>
    public float speed = 2;

    public float acceleration = 16;

    /// <summary>It counts as there when no more than this is left, and stands still at once.</summary>
    public float stoppingDistance;

    /// <summary>How high the object's origin is above its feet.</summary>
    public float heightOffset;

    /// <summary>The smaller number has the right of way.</summary>
    public int priority = 50;

    /// <summary>The areas it walks on; see <see cref="NavigationWorld.AreaBit"/>.</summary>
    public int areaMask = NavMesh.AllAreas;

    /// <summary>Whether it faces where it goes. Off for characters that turn by themselves.</summary>
    public bool turnsObject = true;

    /// <summary>Degrees per second.</summary>
    public float turnSpeed = 720;

    public NavAgent() => Walker = new Walker(this);

    /// <summary>Holds it where it is; it goes on when released. A stop and a new destination in one frame keep its speed.</summary>
    public bool IsStopped { get; set; }

    /// <summary>Units per second, in the world; exactly zero while it stands.</summary>
    public Vector3 Velocity
    {
        get => Walker.Velocity;
        set => Walker.Velocity = value;
    }

    /// <summary>The way is found in the agent's next step. Until then nothing is known of it.</summary>
    public bool IsPathPending => Walker.IsPathPending;

    /// <summary>It has somewhere to go. False once it is there, or has come as near as it can.</summary>
    public bool HasPath => Walker.HasPath;

    /// <summary>How far it still has to walk: 0 without a path, endless while the path is pending.</summary>
    public float RemainingDistance => Walker.RemainingDistance;

    /// <summary>The point it walks toward right now; its own place if it walks nowhere.</summary>
    public Vector3 NextCorner => Walker.NextCorner;

    /// <summary>Where it was sent; its own place if it walks nowhere.</summary>
    public Vector3 Destination => IsOn && !IsStopped && (IsPathPending || HasPath) ? Walker.Destination : Transform.Position;

    /// <summary>Whether there is ground for it to walk on.</summary>
    public bool IsOnMesh => IsOn && Walker.IsOnMesh;

    internal Walker Walker { get; }

    /// <summary>Any point will do, also in the air: it goes to the ground nearest to it, as far as it can get.</summary>
    public void SetDestination(Vector3 destination)
    {
        if (IsOn && Guard.IsFinite(destination))
        {
            Walker.SetDestination(destination);
        }
    }

    /// <summary>
    /// Puts the object on the ground nearest to a point, at once and also while the agent is off. It forgets where it went.
    /// Answers false, and moves nothing, if there is no ground near.
    /// </summary>
    public bool Warp(Vector3 position) => Walker.Warp(position);

    protected internal override void OnEnable()
    {
        Walker.Begin();
        Stage.Get<NavigationWorld>().Add(this);
    }

    protected internal override void OnDisable()
    {
        Walker.End();
        Stage.Get<NavigationWorld>().Remove(this);
    }
}

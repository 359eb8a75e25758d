using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Engine;

/// <summary>
/// Lets bodies fall, bump and rest. It costs nothing while there is no body that physics moves, and then only what lies near those.
/// </summary>
internal sealed class Simulation(PhysicsWorld physics) : IBroadPhaseFilter
{
    public const float Friction = 0.5f;
    public const int StepsOfSolver = 2;

    /// <summary>What has left the neighbourhood of all moved bodies for this long is taken out.</summary>
    private const int StepsToForget = 50;

    private readonly List<Body> bodies = [];
    private readonly List<Obstacle> obstacles = [];
    private readonly List<FixedJoint> joints = [];
    private World? world;
    private int step;

    public void Add(Body body) => bodies.Add(body);

    public void Remove(Body body)
    {
        bodies.Remove(body);
        body.Mover?.End();
        body.Mover = null;
    }

    public void Add(FixedJoint joint) => joints.Add(joint);

    public void Remove(FixedJoint joint) => joints.Remove(joint);

    /// <summary>Takes a collider out that was switched off or has ended.</summary>
    public void Remove(ColliderTree.Entry entry)
    {
        entry.Mover?.Remove(entry);
        entry.Mover = null;
        if (entry.Obstacle is { } obstacle)
        {
            obstacle.End();
            obstacles.Remove(obstacle);
        }
    }

    public void Step()
    {
        if (bodies.Exists(body => body.IsMovedByPhysics))
        {
            MoveBodies(world ??= Open());
        }

        bodies.ForEach(static body => body.Arrive());
    }

    /// <summary>To be called between scenes. Lists of the physics library keep what has left them, and whole scenes with it.</summary>
    public void Forget()
    {
        if (obstacles.Count == 0 && !bodies.Exists(body => body.Mover != null))
        {
            world?.Dispose();
            world = null;
        }
    }

    public void Close() => world?.Dispose();

    bool IBroadPhaseFilter.Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
        physics.Collisions[LayerOf(a), LayerOf(b)];

    private static int LayerOf(IDynamicTreeProxy proxy) => proxy switch
    {
        SolidShape solid => solid.Collider.SceneObject.Layer,
        RigidBodyShape { RigidBody.Tag: Collider collider } => collider.SceneObject.Layer,
        _ => Layers.Default,
    };

    private World Open()
    {
        // Deterministic, so that a game repeats with its seed.
        var opened = new World { SubstepCount = StepsOfSolver, BroadPhaseFilter = this, SolveMode = SolveMode.Deterministic };
        opened.PostSubStep += _ => joints.ForEach(joint => joint.Measure());
        return opened;
    }

    private void MoveBodies(World into)
    {
        step++;
        physics.Colliders.Refresh();
        FindMovers(into);
        foreach (ColliderTree.Entry entry in physics.Colliders.All)
        {
            Assign(entry, into);
        }

        foreach (Body body in bodies)
        {
            if (body.Mover is { } mover)
            {
                mover.Prepare();
                Surround(mover, into);
            }
        }

        FollowObstacles();
        foreach (FixedJoint joint in joints)
        {
            joint.Prepare(into);
        }

        into.Gravity = physics.Gravity;
        into.Step(Clock.PhysicsSeconds, multiThread: false);
        foreach (Body body in bodies)
        {
            body.Mover?.Finish();
        }

        BreakJoints();
    }

    /// <summary>Whoever hears of it may end other joints.</summary>
    private void BreakJoints()
    {
        for (int i = joints.Count - 1; i >= 0; i--)
        {
            if (i < joints.Count && joints[i].IsOverloaded)
            {
                joints[i].Break();
            }
        }
    }

    private void FindMovers(World into)
    {
        foreach (Body body in bodies)
        {
            if (body.IsMovedByPhysics)
            {
                body.Mover ??= new BodyMover(into, body);
            }
            else if (body.Mover is { } mover)
            {
                mover.End();
                body.Mover = null;
            }
        }
    }

    /// <summary>Gives each solid collider to the body that physics moves it with.</summary>
    private void Assign(ColliderTree.Entry entry, World into)
    {
        BodyMover? mover = entry.IsSolid ? entry.Body?.Mover : null;
        if (entry.Mover != mover)
        {
            entry.Mover?.Remove(entry);
            mover?.Add(entry);
            entry.Mover = mover;
        }

        if (mover == null && entry.IsSolid && entry.Body is { isKinematic: true, HasDestination: true })
        {
            StandInTheWay(entry, into);
        }
    }

    /// <summary>Only what lies near a moved body needs to be in its way.</summary>
    private void Surround(BodyMover mover, World into)
    {
        foreach (Collider near in physics.Colliders.Find(mover.Surroundings))
        {
            if (near.Entry is { IsSolid: true, Mover: null } entry)
            {
                StandInTheWay(entry, into);
            }
        }
    }

    private void StandInTheWay(ColliderTree.Entry entry, World into)
    {
        if (entry.Obstacle == null)
        {
            entry.Obstacle = new Obstacle(into, entry);
            obstacles.Add(entry.Obstacle);
        }

        entry.Obstacle.LastNeeded = step;
    }

    private void FollowObstacles()
    {
        for (int i = obstacles.Count - 1; i >= 0; i--)
        {
            Obstacle obstacle = obstacles[i];
            if (obstacle.Entry is { IsSolid: true, Mover: null } && step - obstacle.LastNeeded < StepsToForget)
            {
                obstacle.Follow();
            }
            else
            {
                obstacle.End();
                obstacles.RemoveAt(i);
            }
        }
    }
}

using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Engine;

/// <summary>
/// Lets bodies fall, bump and rest. It knows all solid colliders, but costs nothing while there is no body that physics moves.
/// </summary>
internal sealed class Simulation(PhysicsWorld physics) : IBroadPhaseFilter
{
    public const float Friction = 0.5f;

    private readonly List<Body> bodies = [];
    private World? world;

    public void Add(Body body) => bodies.Add(body);

    public void Remove(Body body)
    {
        bodies.Remove(body);
        body.Mover?.End();
        body.Mover = null;
    }

    /// <summary>Takes a collider out that was switched off or has ended.</summary>
    public void Remove(ColliderTree.Entry entry)
    {
        entry.Mover?.Remove(entry);
        entry.Obstacle?.End();
        entry.Mover = null;
        entry.Obstacle = null;
    }

    public void Step()
    {
        if (bodies.Exists(body => body.IsMovedByPhysics))
        {
            MoveBodies(world ??= Open());
        }

        foreach (Body body in bodies)
        {
            if (body.isKinematic)
            {
                body.Arrive();
            }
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

    private World Open() => new() { SubstepCount = 2, BroadPhaseFilter = this };

    private void MoveBodies(World into)
    {
        physics.Colliders.Refresh();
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

        foreach (ColliderTree.Entry entry in physics.Colliders.All)
        {
            Assign(entry, into);
        }

        foreach (Body body in bodies)
        {
            body.Mover?.Prepare();
        }

        into.Gravity = physics.Gravity;
        into.Step(Clock.PhysicsSeconds, multiThread: false);
        foreach (Body body in bodies)
        {
            body.Mover?.Finish();
        }
    }

    /// <summary>Each solid collider is part of a moved body or stands in the way of those.</summary>
    private static void Assign(ColliderTree.Entry entry, World world)
    {
        bool isSolid = entry.IsThere && !entry.Collider.IsTrigger && !entry.Collider.IsAbsent;
        BodyMover? mover = isSolid ? entry.Body?.Mover : null;
        if (entry.Mover != mover)
        {
            entry.Mover?.Remove(entry);
            mover?.Add(entry);
            entry.Mover = mover;
        }

        if (!isSolid || mover != null)
        {
            entry.Obstacle?.End();
            entry.Obstacle = null;
            return;
        }

        entry.Obstacle ??= new Obstacle(world, entry.Collider);
        entry.Obstacle.Follow();
        if (entry.Body is { isKinematic: true, HasDestination: true } pushing)
        {
            entry.Obstacle.Push(pushing);
        }
    }
}

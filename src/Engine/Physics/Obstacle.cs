using System.Numerics;
using Jitter2;
using Jitter2.Dynamics;

namespace Engine;

/// <summary>A collider that physics does not move, as the things see it that are moved.</summary>
internal sealed class Obstacle
{
    /// <summary>Setting a place costs the memory of what rests on it.</summary>
    private const float SamePlace = 1e-4f;

    private readonly Collider collider;
    private readonly World world;
    private readonly RigidBody rigid;
    private int shapeVersion = -1;
    private int formVersion = -1;

    public Obstacle(World world, ColliderTree.Entry entry)
    {
        this.world = world;
        Entry = entry;
        collider = entry.Collider;
        rigid = world.CreateRigidBody();
        rigid.MotionType = MotionType.Static;
        rigid.Friction = Simulation.Friction;
        rigid.Tag = collider;
    }

    public ColliderTree.Entry Entry { get; }

    /// <summary>The last physics step in which it was near a moved body.</summary>
    public int LastNeeded { get; set; }

    /// <summary>Takes over where the collider is, and moves on with its body if that is on its way.</summary>
    public void Follow()
    {
        TakePlace();
        if (Entry.Body is { isKinematic: true, HasDestination: true } body)
        {
            Push(body);
        }
    }

    public void End()
    {
        Entry.Obstacle = null;
        BodyMover.StirNeighbours(rigid);
        world.Remove(rigid);
    }

    /// <summary>Things that are in the way at the new place are eased out, not pushed.</summary>
    private void TakePlace()
    {
        if (rigid.MotionType == MotionType.Kinematic)
        {
            rigid.Velocity = Vector3.Zero;
            rigid.AngularVelocity = Vector3.Zero;
        }

        if (shapeVersion == collider.ShapeVersion)
        {
            return;
        }

        shapeVersion = collider.ShapeVersion;
        if (formVersion != collider.FormVersion)
        {
            formVersion = collider.FormVersion;
            rigid.ClearShapes(MassInertiaUpdateMode.Preserve);
            rigid.AddShapes(collider.MakeShapes(), MassInertiaUpdateMode.Preserve);
        }

        Placement frame = collider.Frame;
        if (!frame.IsNear(new Placement(rigid.Position, rigid.Orientation), SamePlace))
        {
            BodyMover.StirNeighbours(rigid);
            rigid.Position = frame.Position;
            rigid.Orientation = frame.Rotation;
        }
    }

    private void Push(Body body)
    {
        Placement frame = collider.Frame;
        Placement target = body.Destination.ToWorld(Placement.Of(body.Transform).ToLocal(frame));
        rigid.MotionType = MotionType.Kinematic;
        rigid.Velocity = frame.VelocityTo(target);
        rigid.AngularVelocity = frame.SpinTo(target);
    }
}

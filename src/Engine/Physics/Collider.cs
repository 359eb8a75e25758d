using System.Numerics;
using Jitter2.Collision.Shapes;
using R3;

namespace Engine;

/// <summary>
/// Gives an object a shape that rays meet and others bump into or, as a trigger, are noticed by. It moves with its
/// object at once and belongs to the nearest <see cref="Body"/> above it, or to none.
/// </summary>
public abstract class Collider : Component
{
    [Authored]
    private bool isTrigger;

    private int poseVersion;
    private bool isFitted;
    private Vector3 fittedScale;
    private Bounds bounds;

    /// <summary>
    /// Triggers notice it on its whole way between two physics steps: for shots, which would skip a thin trigger.
    /// A jump to another place counts as a way too.
    /// </summary>
    public bool isFast;

    /// <summary>A trigger lets everything through and notices it.</summary>
    public bool IsTrigger
    {
        get => isTrigger;
        set => Change(ref isTrigger, value);
    }

    /// <summary>The box around it in the world, as its object stands now.</summary>
    public Bounds Bounds
    {
        get
        {
            Refit();
            return bounds;
        }
    }

    /// <summary>The body that carries it at this moment.</summary>
    public Body? Body
    {
        get
        {
            for (Transform? at = Transform; at != null; at = at.Parent)
            {
                if (at.SceneObject.Get<Body>() is { Enabled: true } body)
                {
                    return body;
                }
            }

            return null;
        }
    }

    /// <summary>Emits the other collider when one of the two is a trigger and they begin to overlap. See <see cref="ITriggerListener"/>.</summary>
    public Observable<Collider> TriggerEnter => (Streams ??= new()).Trigger.Enter;

    public Observable<Collider> TriggerStay => (Streams ??= new()).Trigger.Stay;

    public Observable<Collider> TriggerExit => (Streams ??= new()).Trigger.Exit;

    /// <summary>Emits when it begins to touch another solid collider. See <see cref="IContactListener"/>.</summary>
    public Observable<Contact> ContactEnter => (Streams ??= new()).Contact.Enter;

    public Observable<Contact> ContactStay => (Streams ??= new()).Contact.Stay;

    public Observable<Contact> ContactExit => (Streams ??= new()).Contact.Exit;

    internal ColliderStreams? Streams { get; private set; }

    /// <summary>Changes with the place and the shape.</summary>
    internal int ShapeVersion { get; private set; }

    /// <summary>Changes with the shape alone.</summary>
    internal int FormVersion { get; private set; }

    /// <summary>A thing scaled to nothing is not there for the time.</summary>
    internal bool IsAbsent { get; private set; }

    internal ColliderTree.Entry? Entry { get; set; }

    /// <summary>The nearest point of it; the point itself if it lies inside.</summary>
    public Vector3 ClosestPoint(Vector3 point)
    {
        Refit();
        return IsAbsent ? Transform.Position : FindClosestPoint(point);
    }

    /// <summary>Whether the ray meets this collider, whatever lies before it and whichever its layer is.</summary>
    public bool Raycast(Ray ray, out Hit hit, float length = float.PositiveInfinity)
    {
        hit = default;
        Refit();
        if (!IsOn || IsAbsent || !Cast(Solid.Point(ray.Origin), ray.Direction, MathF.Min(length, PhysicsWorld.Farthest),
            out Meeting meeting) || meeting.IsFromStart)
        {
            return false;
        }

        hit = new Hit(this, meeting);
        return true;
    }

    /// <summary>Brings the shape in line with the transform and the settings.</summary>
    internal void Refit()
    {
        int version = Transform.Version;
        if (isFitted && poseVersion == version)
        {
            return;
        }

        bool hasOldForm = isFitted;
        isFitted = true;
        poseVersion = version;
        ShapeVersion++;
        Matrix4x4 matrix = Transform.WorldMatrix;
        var scale = new Vector3(
            new Vector3(matrix.M11, matrix.M12, matrix.M13).Length(),
            new Vector3(matrix.M21, matrix.M22, matrix.M23).Length(),
            new Vector3(matrix.M31, matrix.M32, matrix.M33).Length());
        if (!hasOldForm || Vector3.DistanceSquared(scale, fittedScale) > 1e-8f * scale.LengthSquared())
        {
            FormVersion++;
            fittedScale = scale;
        }

        IsAbsent = MathF.Min(scale.X, MathF.Min(scale.Y, scale.Z)) < 1e-5f;
        bounds = IsAbsent ? new Bounds(Transform.Position, Transform.Position) : Fit(matrix, scale);
    }

    /// <summary>Whether the two overlap or are nearer than this.</summary>
    internal abstract bool Touches(Collider other, float distance);

    /// <summary>The place and rotation in which its form stays the same while its object moves.</summary>
    internal abstract Placement Frame { get; }

    /// <summary>A solid of about this shape, in the frame.</summary>
    internal abstract Solid Form { get; }

    /// <summary>The exact shape for the simulation, in the frame.</summary>
    internal abstract IEnumerable<RigidBodyShape> MakeShapes();

    internal abstract bool Overlaps(in Solid solid);

    internal abstract bool Cast(in Solid solid, Vector3 direction, float length, out Meeting meeting);

    protected internal override void OnEnable() => Stage.Get<PhysicsWorld>().Add(this);

    protected internal override void OnDisable() => Stage.Get<PhysicsWorld>().Remove(this);

    protected internal override void OnDestroy() => Streams?.Complete();

    /// <summary>Takes a new value for a setting that the shape depends on.</summary>
    protected void Change<T>(ref T setting, T value)
    {
        setting = value;
        MarkChanged();
    }

    /// <summary>What it touches has to be found out anew, though it may not have moved.</summary>
    internal void MarkChanged()
    {
        isFitted = false;
        Entry?.MarkMoved();
    }

    private protected abstract Bounds Fit(in Matrix4x4 matrix, Vector3 scale);

    private protected abstract Vector3 FindClosestPoint(Vector3 point);
}

using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Where an object is, and what hangs on it. x points right, y up, z away from the viewer.</summary>
public sealed class Transform : Component
{
    /// <summary>What all have that carry nothing: most things in a scene.</summary>
    private static readonly List<Transform> NoChildren = [];

    /// <summary>How far the square of a rotation's length may be from 1. Most come in order, and a root is dear.</summary>
    private const float NearlyOne = 1e-6f;

    private List<Transform> children = NoChildren;
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private SetAngles? angles;
    private Matrix4x4 worldMatrix = Matrix4x4.Identity;
    private Quaternion worldRotation = Quaternion.Identity;
    private int version;
    private bool isStale;

    /// <summary>
    /// Tells that the world pose is no longer what it was when last read. Further changes stay silent until it is read again.
    /// Only take a note: the move is still under way.
    /// </summary>
    internal event Action? BecameStale;

    public Transform? Parent { get; private set; }

    public TransformChildren Children => new(children);

    public Transform Root => Parent?.Root ?? this;

    /// <summary>Changes whenever the world pose does.</summary>
    public int Version
    {
        get
        {
            Refresh();
            return version;
        }
    }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition != value && Guard.IsFinite(value))
            {
                localPosition = value;
                MarkStale();
            }
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            angles?.Forget();
            SetLocalRotation(value);
        }
    }

    /// <summary>
    /// Degrees in [0, 360), turned about z, then x, then y. Angles that were set are read back as they were,
    /// until the rotation changes by another route.
    /// </summary>
    public Vector3 LocalEulerAngles
    {
        get => angles?.Local.Read(Quaternion.Identity) ?? Rotations.ToEuler(localRotation);
        set
        {
            SetLocalRotation(Rotations.FromEuler(value));
            angles ??= new SetAngles();
            (angles.Local, angles.World) = (new EulerMemory(value, Quaternion.Identity), default);
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale != value && Guard.IsFinite(value))
            {
                localScale = value;
                MarkStale();
            }
        }
    }

    public Vector3 Position
    {
        get
        {
            Refresh();
            return worldMatrix.Translation;
        }
        set => LocalPosition = Parent == null ? value : Parent.ToLocalPoint(value);
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return worldRotation;
        }
        set => LocalRotation = Parent == null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>As <see cref="LocalEulerAngles"/>, in the world.</summary>
    public Vector3 EulerAngles
    {
        get => Parent == null ? LocalEulerAngles : angles?.World.Read(Parent.Rotation) ?? Rotations.ToEuler(Rotation);
        set
        {
            if (Parent == null)
            {
                LocalEulerAngles = value;
                return;
            }

            Rotation = Rotations.FromEuler(value);
            angles ??= new SetAngles();
            angles.World = new EulerMemory(value, Parent.Rotation);
        }
    }

    /// <summary>The scales of this object and its parents multiplied; exact as long as no turned object is stretched.</summary>
    public Vector3 WorldScale => Parent == null ? localScale : localScale * Parent.WorldScale;

    public Matrix4x4 WorldMatrix
    {
        get
        {
            Refresh();
            return worldMatrix;
        }
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>The place among the parent's children. In a canvas the last one is drawn on top.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings)
            {
                return;
            }

            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    /// <summary>The local rotation with the angles that it was set by, so that it can be put back exactly.</summary>
    internal Turn LocalTurn
    {
        get => new(localRotation, angles?.Local ?? default, angles?.World ?? default);
        set
        {
            SetLocalRotation(value.Rotation);
            Remember(value.LocalAngles, value.WorldAngles);
        }
    }

    private List<Transform>? Siblings => Parent?.children ?? SceneObject.Scene?.RootTransforms;

    public void SetParent(Transform? parent, bool keepWorldPose = true)
    {
        if (parent == Parent || SceneObject.IsGone)
        {
            return;
        }

        if (parent is { SceneObject.IsGone: true })
        {
            StandWhere(parent, keepWorldPose);
            return;
        }

        if (parent != null && parent.IsBelow(this))
        {
            throw new InvalidOperationException($"{parent} can't carry {this}, which carries it.");
        }

        (Vector3 position, Quaternion rotation, Vector3 scale) = (Position, Rotation, WorldScale);
        LeaveSiblings();
        Parent = parent;
        if (parent != null)
        {
            parent.children = parent.children == NoChildren ? [] : parent.children;
            parent.children.Add(this);
        }
        else
        {
            SceneObject.Scene?.RootTransforms.Add(this);
        }

        MarkStale();
        if (keepWorldPose)
        {
            Position = position;
            Rotation = rotation;
            LocalScale = parent == null ? scale : Vectors.Divide(scale, parent.WorldScale);
        }

        SceneObject.Get<UIRect>()?.ParentChanged(keepWorldPose);
        bool isSaved = SceneObject.IsDestroyed && parent is not { SceneObject.IsDestroyed: true } && SceneObject.GoOnLiving();
        if ((parent?.SceneObject.Scene ?? SceneObject.Scene) is { } scene && (scene != SceneObject.Scene || isSaved))
        {
            SceneObject.Enter(scene);
        }
        else
        {
            SceneObject.RefreshActive();
        }
    }

    /// <summary>Whether this is the other one or hangs below it.</summary>
    public bool IsBelow(Transform ancestor)
    {
        for (Transform? at = this; at != null; at = at.Parent)
        {
            if (at == ancestor)
            {
                return true;
            }
        }

        return false;
    }

    public void SetPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    public Vector3 ToWorldPoint(Vector3 local) => Vector3.Transform(local, WorldMatrix);

    /// <summary>The world point as this object sees it. An object of no size sees everything at its origin.</summary>
    public Vector3 ToLocalPoint(Vector3 world) =>
        Matrix4x4.Invert(WorldMatrix, out Matrix4x4 toLocal) ? Vector3.Transform(world, toLocal) : Vector3.Zero;

    /// <summary>Turns a direction into the world without changing its length.</summary>
    public Vector3 ToWorldDirection(Vector3 local) => Vector3.Transform(local, Rotation);

    public Vector3 ToLocalDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(Rotation));

    /// <summary>Turns by these angles about the object's own axes, or about the world's.</summary>
    public void Rotate(Vector3 eulerAngles, bool aboutWorldAxes = false)
    {
        Quaternion turn = Rotations.FromEuler(eulerAngles);
        if (aboutWorldAxes)
        {
            Rotation = turn * Rotation;
        }
        else
        {
            LocalRotation *= turn;
        }
    }

    public void LookAt(Vector3 worldPoint, Vector3? up = null) =>
        Rotation = Rotations.Look(worldPoint - Position, up ?? Vector3.UnitY);

    internal void Detach()
    {
        LeaveSiblings();
        Parent = null;
    }

    internal void CopyPoseFrom(Transform original)
    {
        localPosition = original.localPosition;
        localRotation = original.localRotation;
        localScale = original.localScale;
        Remember(original.LocalTurn.LocalAngles, default);
        MarkStale();
    }

    /// <summary>A parent that has ended can't carry anything: the object stands by itself in the place that it would have had.</summary>
    private void StandWhere(Transform gone, bool keepWorldPose)
    {
        (Vector3 position, Quaternion rotation) = keepWorldPose
            ? (Position, Rotation)
            : (gone.ToWorldPoint(localPosition), gone.Rotation * localRotation);
        SetParent(null);
        SetPositionAndRotation(position, rotation);
        if (SceneObject.Scene == null && gone.SceneObject.Scene != null)
        {
            Stage.Scenes.Active.Add(SceneObject);
        }
    }

    /// <summary>Looks from the end: what came last mostly goes first.</summary>
    private void LeaveSiblings()
    {
        if (Siblings is { } siblings && siblings.LastIndexOf(this) is >= 0 and var at)
        {
            siblings.RemoveAt(at);
        }
    }

    private void SetLocalRotation(Quaternion value)
    {
        float square = value.LengthSquared();
        if (localRotation == value || !float.IsFinite(square))
        {
            return;
        }

        localRotation = MathF.Abs(square - 1) < NearlyOne ? value : square < 1e-12f ? Quaternion.Identity : value * (1 / MathF.Sqrt(square));
        MarkStale();
    }

    private void MarkStale()
    {
        if (isStale)
        {
            return;
        }

        isStale = true;
        BecameStale?.Invoke();
        foreach (Transform child in CollectionsMarshal.AsSpan(children))
        {
            child.MarkStale();
        }
    }

    private void Remember(EulerMemory local, EulerMemory world)
    {
        if (angles != null || local.IsKnown || world.IsKnown)
        {
            angles ??= new SetAngles();
            (angles.Local, angles.World) = (local, world);
        }
    }

    private void Refresh()
    {
        if (!isStale)
        {
            return;
        }

        Matrix4x4 local = Matrix4x4.CreateFromQuaternion(localRotation);
        local.M11 *= localScale.X;
        local.M12 *= localScale.X;
        local.M13 *= localScale.X;
        local.M21 *= localScale.Y;
        local.M22 *= localScale.Y;
        local.M23 *= localScale.Y;
        local.M31 *= localScale.Z;
        local.M32 *= localScale.Z;
        local.M33 *= localScale.Z;
        local.Translation = localPosition;
        if (Parent == null)
        {
            worldMatrix = local;
            worldRotation = localRotation;
        }
        else
        {
            worldMatrix = local * Parent.WorldMatrix;
            worldRotation = Parent.worldRotation * localRotation;
        }

        isStale = false;
        version++;
    }

    /// <summary>Angles as they were set. They hold while nothing else turned the object or what it hangs on.</summary>
    internal readonly record struct EulerMemory
    {
        private readonly Vector3 angles;
        private readonly Quaternion frame;

        public EulerMemory(Vector3 angles, Quaternion frame)
        {
            this.angles = Rotations.WrapAngles(angles);
            this.frame = frame;
            IsKnown = true;
        }

        public bool IsKnown { get; }

        public Vector3? Read(Quaternion currentFrame) => IsKnown && frame == currentFrame ? angles : null;
    }

    /// <summary>Few objects are turned by angles, so only these carry them.</summary>
    private sealed class SetAngles
    {
        public EulerMemory Local;
        public EulerMemory World;

        public void Forget() => (Local, World) = (default, default);
    }

    internal readonly record struct Turn(Quaternion Rotation, EulerMemory LocalAngles, EulerMemory WorldAngles);
}

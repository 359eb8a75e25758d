using System.Numerics;

namespace Engine;

/// <summary>Where a ray or a cast met a collider. A miss has no collider, and its point is the world's origin.</summary>
public readonly struct Hit
{
    internal Hit(Collider collider, in Meeting meeting)
    {
        Collider = collider;
        Point = meeting.Point;
        Normal = meeting.Normal;
        Distance = meeting.Distance;
    }

    /// <summary>Null only for a miss.</summary>
    public Collider Collider { get; }

    public Vector3 Point { get; }

    /// <summary>Points out of the surface; zero for what was touched from the start.</summary>
    public Vector3 Normal { get; }

    /// <summary>How far the ray or the cast shape went.</summary>
    public float Distance { get; }

    public SceneObject SceneObject => Collider.SceneObject;

    public Transform Transform => Collider.Transform;

    public Body? Body => Collider?.Body;
}

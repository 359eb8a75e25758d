using System.Numerics;

namespace Engine;

public enum NavObstacleShape
{
    Capsule,
    Box,
}

/// <summary>
/// Something that agents walk round while it is on. If it carves, there is no ground where it is, and a place behind it
/// may be out of reach for everyone who asks. On an object that has an agent of its own, it stands for a figure
/// that keeps its place; it never stands in that agent's way.
/// </summary>
public sealed class NavObstacle : Component
{
    public NavObstacleShape shape;

    public Vector3 center;

    /// <summary>Of the capsule.</summary>
    public float radius = 0.5f;

    /// <summary>Of the capsule, from end to end.</summary>
    public float height = 2;

    /// <summary>Of the box.</summary>
    public Vector3 size = Vector3.One;

    public bool carves;

    /// <summary>While it moves, agents only walk round it.</summary>
    public bool carvesOnlyWhenStill = true;

    public NavObstacle() => Mark = new ObstacleMark(this);

    internal ObstacleMark Mark { get; }

    internal NavAgent? Agent { get; private set; }

    protected internal override void OnEnable()
    {
        Agent = Get<NavAgent>();
        Stage.Get<NavigationWorld>().Add(this);
    }

    protected internal override void OnDisable()
    {
        Mark.Clear();
        Stage.Get<NavigationWorld>().Remove(this);
    }

    internal Footprint Footprint()
    {
        Vector3 scale = Vector3.Abs(Transform.WorldScale);
        Vector3 place = Transform.ToWorldPoint(center);
        if (shape == NavObstacleShape.Box)
        {
            return new Footprint(place, Transform.Rotation, size * scale / 2, 0);
        }

        return new Footprint(place, Transform.Rotation, new Vector3(0, height * scale.Y / 2, 0), radius * MathF.Max(scale.X, scale.Z));
    }
}

using System.Numerics;
using Bravonauts.Behaviours;

namespace Bravonauts.TapToys;

/// <summary>Jumps to one of several places.</summary>
public sealed class TeleportToWaypoint : Component
{
    /// <summary>Appears where it arrives. It has to end by itself.</summary>
    public SceneObject? optionalArrivalEffect;
    public bool randomOnStart;
    [Required] public List<Transform> waypoints = [];

    /// <summary>What jumps, if it is not this object.</summary>
    public Transform? optionalTransformOverride;

    private Transform? currentWaypoint;

    /// <summary>Never to where it is already.</summary>
    public void ToRandom()
    {
        List<Transform> others = waypoints.FindAll(waypoint => waypoint != currentWaypoint);
        if (others.Count > 0)
        {
            TeleportTo(Rng.Pick(others));
        }
    }

    public void ToIndex(int index)
    {
        if (index >= 0 && index < waypoints.Count)
        {
            TeleportTo(waypoints[index]);
        }
    }

    public void TeleportTo(Transform waypoint)
    {
        Transform jumping = optionalTransformOverride ?? Transform;
        jumping.PutElsewhere(() => jumping.Position = waypoint.Position);

        // Nobody is to be seen on the way.
        jumping.SceneObject.GetAllInChildren<SoftBody>().ForEach(static body => body.BeginAnew());
        currentWaypoint = waypoint;
        optionalArrivalEffect?.Spawn(waypoint.Position, waypoint.Rotation);
    }

    protected override void OnStart()
    {
        if (randomOnStart)
        {
            ToRandom();
        }
    }
}

/// <summary>Gives its object a turn to begin with, by chance where it is asked to.</summary>
public sealed class SetRotationOnStart : Component
{
    public bool randomX;
    public bool randomY;
    public bool randomZ;

    /// <summary>In degrees.</summary>
    public Vector3 startRotation;

    protected override void OnStart() =>
        Transform.EulerAngles = new Vector3(Angle(randomX, startRotation.X), Angle(randomY, startRotation.Y), Angle(randomZ, startRotation.Z));

    private static float Angle(bool isRandom, float authored) => isRandom ? Rng.Range(0, 360) : authored;
}

using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Cameras;

/// <summary>Follows the hero with a view that is mixed from several; each counts the more, the nearer the hero is to its middle.</summary>
public sealed class MultiCameraTarget : Component, ICameraTarget
{
    public int priority;

    /// <summary>At least one.</summary>
    public List<WeightedCameraTargetData> weightedCameraTargets = [];

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    public Observable<Quaternion> TargetRotationStream => field ??= activityTracker.LastHeroPositions().Select(MixRotation);

    public Observable<Vector3> TargetPositionStream => field ??= activityTracker.LastHeroPositions().Select(MixPosition);

    public int Priority => priority;

    private Vector3 MixPosition(Vector3 hero)
    {
        Vector3 sum = Vector3.Zero;
        float weights = 0;
        foreach (WeightedCameraTargetData target in weightedCameraTargets)
        {
            float weight = target.Weight.GetActiveWeight(hero);
            sum += new Vector3(target.PosOffset.XY(), target.ZPos) * weight;
            weights += weight;
        }

        return new Vector3(hero.XY(), 0) + sum / weights;
    }

    private Quaternion MixRotation(Vector3 hero)
    {
        Vector3 first = weightedCameraTargets[0].Rotation;
        Vector3 sum = Vector3.Zero;
        float weights = 0;
        foreach (WeightedCameraTargetData target in weightedCameraTargets)
        {
            float weight = target.Weight.GetActiveWeight(hero);
            sum += Angles.Way(first, target.Rotation) * weight;
            weights += weight;
        }

        return Rotations.FromEuler(first + sum / weights);
    }
}

/// <summary>One of the views that are mixed.</summary>
[Authored]
public sealed class WeightedCameraTargetData
{
    public DistanceBasedWeight weight = new();

    /// <summary>In degrees.</summary>
    public Vector3 rotation;

    /// <summary>From the hero to the camera; its depth does not count.</summary>
    public Vector3 posOffset;
    public float zPos;

    public DistanceBasedWeight Weight => weight;

    public Vector3 Rotation => rotation;

    public Vector3 PosOffset => posOffset;

    public float ZPos => zPos;
}

/// <summary>A weight that changes with the distance from a middle.</summary>
[Authored]
public sealed class DistanceBasedWeight
{
    private const float Least = 0.01f;

    public float weight = 1;
    [Required] public Transform? center;
    public float radius = 0.01f;

    /// <summary>The share of the weight from the middle (0) to the radius (1) and beyond.</summary>
    public Curve weightFallOffCurve = Curve.Linear(0, 1, 1, 0);

    /// <summary>Never quite nothing, so that there is always something to mix.</summary>
    public float GetActiveWeight(Vector3 position)
    {
        float distance = Vector3.Distance(position, center!.Position) / MathF.Max(radius, Least);
        return MathF.Max(weightFallOffCurve.Evaluate(Math.Clamp(distance, 0, 1)) * weight, Least);
    }
}

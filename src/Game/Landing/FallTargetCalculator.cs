using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Finds good ground for somebody who falls: below it, seen by the child, not under a roof.</summary>
public static class FallTargetCalculator
{
    private const float DeepestFall = 1000;

    /// <summary>On a fence neither feet nor balls find a hold.</summary>
    private const float NarrowestHold = 0.3f;

    /// <summary>Feet that touch a board are on it.</summary>
    private const float Touch = 0.1f;

    /// <summary>Points that are no farther up or down than this are equally near.</summary>
    private const float NearInHeight = 2;

    /// <summary>
    /// Tries ground in a row toward and away from the child, and answers the best, or none.
    /// Without a list of preferred or unpreferred traits every trait of an area counts as one.
    /// </summary>
    public static FallTargetData? GetGroundTargetData(
        Vector3 actorPos,
        int layerMask,
        int blockFallingLayerMask,
        int obstacleLayerMask,
        Camera mainCamera,
        IAreaService areaService,
        IEnumerable<ITrait>? preferredFallAreaTraits,
        IEnumerable<Trait>? unpreferredFallAreaTraits,
        float zStepDistance,
        int zStepsFromActor,
        float radius,
        float maxWorldZ)
    {
        float highestOnScreen = mainCamera.WorldToScreen(actorPos).Y;
        var candidates = new List<FallTargetData>();
        for (int step = -zStepsFromActor; step <= zStepsFromActor + 1; step++)
        {
            Vector3 above = actorPos + new Vector3(0, radius, step * zStepDistance);
            if (TryFindGround(above, radius, layerMask, blockFallingLayerMask, out Vector3 ground)
                && mainCamera.WorldToScreen(ground).Y <= highestOnScreen
                && ground.Z < maxWorldZ)
            {
                candidates.Add(new FallTargetData(ground, areaService.TraitsAt(ground)));
            }
        }

        return candidates
            .OrderBy(candidate => IsHidden(candidate.FallTarget, mainCamera, obstacleLayerMask))
            .ThenBy(candidate => MathF.Abs(actorPos.Y - candidate.FallTarget.Y) >= NearInHeight)
            .ThenBy(candidate => !mainCamera.Sees(candidate.FallTarget))
            .ThenBy(candidate => !HasAny(candidate, preferredFallAreaTraits))
            .ThenBy(candidate => HasAny(candidate, unpreferredFallAreaTraits))
            .ThenByDescending(candidate => MathF.Round(candidate.FallTarget.Y, 3))
            .ThenBy(candidate => MathF.Abs(candidate.FallTarget.Z - actorPos.Z))
            .FirstOrDefault();
    }

    public static bool IsLayerInBlockFallingLayerMask(int layer, int blockFallingLayerMask) => Layers.Contains(blockFallingLayerMask, layer);

    /// <summary>
    /// The board through which somebody reaches, if there is one. Whoever hangs from a finger above it was put onto it, also with his feet
    /// below, and must not sink through it.
    /// </summary>
    public static Vector3? FindTopInBody(IAnchoringComponent anchoring, int layerMask, int blockFallingLayerMask)
    {
        (Vector3 feet, float hold) = (anchoring.GetPosition("base"), anchoring.GetPosition("drag").Y);
        float height = hold - feet.Y;
        return height > 0
            && Stage.Current.Get<PhysicsWorld>().Raycast(new Ray(feet with { Y = hold }, -Vector3.UnitY), out Hit top, height + Touch, layerMask)
            && CanStandOn(top, blockFallingLayerMask)
            ? top.Point
            : null;
    }

    public static List<ITrait> TraitsAt(this IAreaService areaService, Vector3 ground) =>
        [.. areaService.GetAreasByPosition(ground).SelectMany(static area => area.AreaTraits)];

    private static bool CanStandOn(Hit ground, int blockFallingLayerMask) =>
        !IsLayerInBlockFallingLayerMask(ground.SceneObject.Layer, blockFallingLayerMask)
        && ground.Collider.Bounds.Size is var size && MathF.Min(size.X, size.Z) >= NarrowestHold;

    private static bool TryFindGround(Vector3 from, float radius, int layerMask, int blockFallingLayerMask, out Vector3 ground)
    {
        var physics = Stage.Current.Get<PhysicsWorld>();
        bool isThere = physics.Cast(Solid.Sphere(from, radius), -Vector3.UnitY, out Hit below, DeepestFall, layerMask);
        ground = below.Point;
        return isThere && CanStandOn(below, blockFallingLayerMask) && !IsUnderRoof();

        bool IsUnderRoof() =>
            below.Distance > radius
            && physics.Cast(Solid.Sphere(below.Point + new Vector3(0, radius, 0), radius), Vector3.UnitY, out Hit above,
                below.Distance - radius, layerMask)
            && IsLayerInBlockFallingLayerMask(above.SceneObject.Layer, blockFallingLayerMask);
    }

    private static bool IsHidden(Vector3 ground, Camera camera, int obstacleLayerMask)
    {
        Vector3 seen = ground + new Vector3(0, 0.2f, 0);
        Ray ray = camera.ScreenRay(camera.WorldToScreen(seen).XY());
        return Stage.Current.Get<PhysicsWorld>().Raycast(ray, out _, Vector3.Distance(ray.Origin, seen), obstacleLayerMask);
    }

    private static bool HasAny(FallTargetData candidate, IEnumerable<ITrait>? traits) =>
        candidate.FallTargetTraits.Any(trait => traits?.Contains(trait) != false);
}

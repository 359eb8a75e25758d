using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Areas;

/// <summary>Finds good ground in view for somebody who has to be put down somewhere.</summary>
/// <param name="mustHaveAll">Of an area's own traits, as <paramref name="cannotHaveAny"/>.</param>
/// <param name="groundLayers">What counts as ground.</param>
internal sealed class SafeSpots(IAreaService areaService, Camera camera, List<Trait> mustHaveAll, List<Trait> cannotHaveAny, int groundLayers)
{
    private const int Probes = 6;
    private const float ProbeHeight = 0.5f;
    private const float LongestProbe = 1.5f;
    private const float NearPath = 0.3f;
    private const float AboveGround = 0.1f;

    /// <summary>So that no two stand on exactly the same point.</summary>
    private const float Spread = 0.01f;

    /// <summary>
    /// In the nearest area in view that has ground, from its edge towards its middle: the first place where one can stand and walk on.
    /// No area if there is none.
    /// </summary>
    public (IArea? Area, Vector3 Place) Find(Vector3 from) => areaService.Areas
        .Where(area => mustHaveAll.TrueForAll(area.AreaTraits.Contains) && !cannotHaveAny.Exists(area.AreaTraits.Contains))
        .Select(area => (Area: area, Edge: area.GetClosestPointInArea(from)))
        .OrderBy(candidate => Vector3.DistanceSquared(candidate.Edge, from))
        .Where(candidate => camera.Sees(candidate.Edge))
        .Select(candidate => ((IArea? Area, Vector3? Place))(candidate.Area, FindGround(candidate.Edge, candidate.Area.AreaCenter)))
        .Where(found => found.Place != null)
        .Select(found => (found.Area, found.Place!.Value))
        .FirstOrDefault();

    private Vector3? FindGround(Vector3 edge, Vector3 middle)
    {
        Stage stage = Stage.Current;
        for (int i = 0; i < Probes; i++)
        {
            Vector3 above = Vector3.Lerp(edge, middle, (float)i / Probes) with { Y = middle.Y + ProbeHeight };
            if (stage.Get<PhysicsWorld>().Raycast(new Ray(above, -Vector3.UnitY), out Hit ground, LongestProbe, groundLayers)
                && stage.Get<NavigationWorld>().TryFindNearest(ground.Point, NearPath, out Vector3 place))
            {
                return place + new Vector3(Rng.Range(-Spread, Spread), AboveGround, 0);
            }
        }

        return null;
    }
}

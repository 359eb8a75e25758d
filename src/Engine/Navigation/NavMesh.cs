using System.Numerics;

namespace Engine;

/// <summary>
/// The ground on which characters can stand, baked from triangles. It belongs to what carries it:
/// when that moves or turns, the ground goes along. All points are given and answered in the world.
/// </summary>
public sealed class NavMesh
{
    /// <summary>Every area.</summary>
    public const int AllAreas = -1;

    /// <summary>A path's ends may be this far from the ground; farther out, they are somewhere else.</summary>
    internal const float PathReach = 1;

    private const float FartherEachTime = 4;

    private readonly Transform carrier;

    private NavMesh(GroundGrid grid, GroundPatches patches, NavSettings settings, Transform carrier)
    {
        this.carrier = carrier;
        Grid = grid;
        Settings = settings;
        Patches = patches;
        Search = new PathSearch(grid, patches);
    }

    internal GroundGrid Grid { get; }

    internal GroundPatches Patches { get; }

    internal PathSearch Search { get; }

    internal NavSettings Settings { get; }

    /// <summary>Counts the changes that obstacles make.</summary>
    internal int Version { get; private set; }

    /// <summary>False once another bake has taken its place, or what it belongs to is off.</summary>
    internal bool IsInUse { get; set; } = true;

    internal Vector3 Up => ToWorldDirection(Vector3.UnitY);

    /// <param name="areas">With the numbers by which they are known.</param>
    public static NavMesh Bake(NavGeometry geometry, NavSettings settings, Transform carrier, List<(NavArea Area, int Number)> areas)
    {
        geometry = geometry.SeenFrom(carrier.Position, carrier.Rotation);
        UInt128 scenery = BakedGrounds.Describe(geometry, settings, carrier, areas);
        if (BakedGrounds.Find(scenery) is var (knownGrid, knownPatches))
        {
            var copy = new GroundGrid(knownGrid);
            return new NavMesh(copy, new GroundPatches(copy, knownPatches), settings, carrier);
        }

        GroundGrid grid = GroundBake.Bake(geometry, settings);
        var mesh = new NavMesh(grid, new GroundPatches(grid), settings, carrier);
        foreach ((NavArea area, int number) in areas)
        {
            mesh.Apply(area, number);
        }

        mesh.Refresh();
        var kept = new GroundGrid(grid);
        BakedGrounds.Add(scenery, kept, new GroundPatches(kept, mesh.Patches));
        return mesh;
    }

    /// <summary>The ground point nearest to this one, if there is any within the radius.</summary>
    public bool TryFindNearest(Vector3 point, float radius, out Vector3 nearest, int areaMask = AllAreas)
    {
        bool isFound = TryLocate(ToLocal(point), radius, ForAsking(areaMask), out _, out Vector3 local);
        nearest = isFound ? ToWorld(local) : point;
        return isFound;
    }

    /// <summary>
    /// Finds the way between two points near the ground and answers whether it leads all the way.
    /// If not, the path ends where one can come nearest.
    /// </summary>
    public bool FindPath(Vector3 from, Vector3 to, NavPath path, int areaMask = AllAreas)
    {
        path.Clear();
        Passage passage = ForAsking(areaMask);
        Vector3 end = ToLocal(to);
        if (!TryLocate(ToLocal(from), PathReach, passage, out int startCell, out Vector3 start)
            || !TryLocate(end, float.PositiveInfinity, passage, out int goalCell, out Vector3 goal))
        {
            return false;
        }

        Search.Find(startCell, start, goalCell, goal, passage, path);
        path.IsComplete &= Vector3.Distance(goal, end) <= PathReach;
        for (int i = 0; i < path.Points.Count; i++)
        {
            path.Points[i] = ToWorld(path.Points[i]);
        }

        return path.IsComplete;
    }

    /// <summary>Whether one can go straight over the ground from one point to another, and how far one gets.</summary>
    public bool IsStraight(Vector3 from, Vector3 to, out Vector3 reached, int areaMask = AllAreas)
    {
        reached = from;
        Passage passage = ForAsking(areaMask);
        if (!TryLocate(ToLocal(from), PathReach, passage, out int cell, out Vector3 start))
        {
            return false;
        }

        Vector3 goal = ToLocal(to);
        bool isStraight = GroundWalk.Go(Grid, ref cell, Flat(start), Flat(goal), passage, out Vector2 place, out _);
        Vector3 end = OnGround(cell, place);
        reached = ToWorld(end);
        return isStraight && MathF.Abs(end.Y - goal.Y) <= PathReach;
    }

    internal static Vector2 Flat(Vector3 point) => new(point.X, point.Z);

    internal Vector3 OnGround(int cell, Vector2 place) => new(place.X, Grid.HeightAt(cell, place), place.Y);

    internal Vector3 ToLocal(Vector3 world) => Vector3.Transform(world - carrier.Position, Quaternion.Inverse(carrier.Rotation));

    internal Footprint ToLocal(Footprint footprint) => footprint with
    {
        Center = ToLocal(footprint.Center),
        Rotation = Quaternion.Inverse(carrier.Rotation) * footprint.Rotation,
    };

    internal Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, carrier.Rotation) + carrier.Position;

    internal Vector3 ToWorldDirection(Vector3 local) => Vector3.Transform(local, carrier.Rotation);

    internal Vector3 ToLocalDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(carrier.Rotation));

    /// <summary>
    /// Where something at a point of the mesh's own space would stand: straight below it if it can,
    /// else on the nearest ground within reach.
    /// </summary>
    internal bool TryStand(Vector3 point, float reach, Passage passage, out int cell, out Vector3 place)
    {
        cell = Grid.FindUnder(point, Settings.stepHeight);
        Vector3 below = point;
        if (cell != GroundGrid.None)
        {
            below = OnGround(cell, Flat(point));
            if (point.Y - below.Y > reach)
            {
                below = point;
            }
            else if (passage.Allows(Grid, cell))
            {
                place = below;
                return true;
            }
        }

        return TryLocate(below, reach, passage, out cell, out place);
    }

    /// <summary>The cell nearest to a point of the mesh's own space, and the nearest place in it.</summary>
    internal bool TryLocate(Vector3 point, float radius, Passage passage, out int cell, out Vector3 place)
    {
        // It is near by most of the time, and a large place has thousands of patches.
        for (float reach = PathReach; reach < radius; reach *= FartherEachTime)
        {
            GroundPatches.Tiles tiles = Patches.TilesAround(Flat(point), reach);
            if (tiles == Patches.AllTiles)
            {
                break;
            }

            if (TryLocate(point, reach, passage, tiles, out cell, out place))
            {
                return true;
            }
        }

        GroundPatches.Tiles all = float.IsFinite(radius) ? Patches.TilesAround(Flat(point), radius) : Patches.AllTiles;
        return TryLocate(point, radius, passage, all, out cell, out place);
    }

    private bool TryLocate(Vector3 point, float radius, Passage passage, GroundPatches.Tiles tiles, out int cell, out Vector3 place)
    {
        cell = GroundGrid.None;
        place = point;
        float least = radius * radius;
        int last = GroundGrid.None;
        Vector2 at = Flat(point);
        for (int z = tiles.MinZ; z < tiles.EndZ; z++)
        {
            for (int x = tiles.MinX; x < tiles.EndX; x++)
            {
                foreach (int i in Patches.InTile(x, z))
                {
                    ref readonly GroundPatches.Patch patch = ref Patches[i];
                    if (!passage.Allows(patch))
                    {
                        continue;
                    }

                    Vector2 nearest = Patches.NearestIn(i, at);
                    float above = point.Y - Math.Clamp(point.Y, patch.Low, patch.High);
                    if (Vector2.DistanceSquared(nearest, at) + above * above > least)
                    {
                        continue;
                    }

                    // On a slope the patch as a whole may reach nearer than its ground does.
                    int candidate = Patches.CellAt(i, Grid.CellX(nearest.X), Grid.CellZ(nearest.Y));
                    Vector3 ground = OnGround(candidate, nearest);
                    float distance = Vector3.DistanceSquared(ground, point);

                    // Of two that are equally near the same one is found each time, wherever the search began.
                    if (distance < least || (distance == least && i > last))
                    {
                        (least, last) = (distance, i);
                        cell = candidate;
                        place = ground;
                    }
                }
            }
        }

        return cell != GroundGrid.None;
    }

    /// <summary>Gives the ground inside an area its number, or closes it.</summary>
    private void Apply(NavArea area, int number)
    {
        Bounds bounds = area.Bounds;
        for (int z = 0; z < Grid.Depth; z++)
        {
            for (int x = 0; x < Grid.Width; x++)
            {
                for (int cell = Grid.First(x, z), end = Grid.End(x, z); cell < end; cell++)
                {
                    Vector3 center = ToWorld(Grid.Center(x, z, cell));
                    if (bounds.Contains(center) && area.Contains(center))
                    {
                        Grid.Areas[cell] = (byte)number;
                        Grid.IsGround[cell] &= !area.isClosed;
                        Patches.MarkStale(x, z);
                    }
                }
            }
        }
    }

    /// <summary>Takes in what obstacles opened and closed.</summary>
    internal void Refresh()
    {
        if (Patches.Refresh())
        {
            Version++;
        }
    }

    private static Passage ForAsking(int areaMask) => new(areaMask, IsForWalking: false);
}

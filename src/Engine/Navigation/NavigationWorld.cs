using System.Numerics;

namespace Engine;

/// <summary>All ground of the open scenes, and those who walk on it: <c>Stage.Get&lt;NavigationWorld&gt;()</c>.</summary>
public sealed class NavigationWorld : StageSystem
{
    private readonly List<NavSurface> surfaces = [];
    private readonly List<NavObstacle> obstacles = [];
    private readonly List<NavAgent> agents = [];
    private readonly List<string> areas = ["Walkable"];
    private readonly Crowd crowd = new();

    internal IReadOnlyList<NavSurface> Surfaces => surfaces;

    /// <summary>Counts up whenever ground appears, disappears or is baked anew.</summary>
    internal int SurfaceChanges { get; set; } = 1;

    /// <summary>The bit that stands for an area in every mask. See <see cref="NavArea"/>.</summary>
    public int AreaBit(string name) => 1 << AreaNumber(name);

    /// <summary>The ground point nearest to this one, if there is any within the radius.</summary>
    public bool TryFindNearest(Vector3 point, float radius, out Vector3 nearest, int areaMask = NavMesh.AllAreas)
    {
        nearest = point;
        bool isFound = false;
        foreach (NavSurface surface in surfaces)
        {
            if (surface.Mesh.TryFindNearest(point, radius, out Vector3 candidate, areaMask))
            {
                isFound = true;
                nearest = candidate;
                radius = Vector3.Distance(point, candidate);
            }
        }

        return isFound;
    }

    /// <summary>A ground point somewhere around a centre, drawn from the game's chance.</summary>
    public bool TryFindRandom(Vector3 center, float radius, out Vector3 point, int areaMask = NavMesh.AllAreas)
    {
        const int Tries = 30;
        for (int i = 0; i < Tries; i++)
        {
            if (TryFindNearest(center + Rng.InBall() * radius, 1, out point, areaMask))
            {
                return true;
            }
        }

        point = center;
        return false;
    }

    /// <summary>
    /// Finds the way between two points near the ground and answers whether it leads all the way.
    /// If not, the path ends where one can come nearest.
    /// </summary>
    public bool FindPath(Vector3 from, Vector3 to, NavPath path, int areaMask = NavMesh.AllAreas)
    {
        path.Clear();
        return MeshAt(from, areaMask)?.FindPath(from, to, path, areaMask) ?? false;
    }

    /// <summary>Whether one can go straight over the ground from one point to another, and how far one gets.</summary>
    public bool IsStraight(Vector3 from, Vector3 to, out Vector3 reached, int areaMask = NavMesh.AllAreas)
    {
        reached = from;
        return MeshAt(from, areaMask)?.IsStraight(from, to, out reached, areaMask) ?? false;
    }

    internal void Add(NavSurface surface)
    {
        surfaces.Add(surface);
        SurfaceChanges++;
    }

    internal void Remove(NavSurface surface)
    {
        surfaces.Remove(surface);
        SurfaceChanges++;
    }

    internal void Add(NavObstacle obstacle) => obstacles.Add(obstacle);

    internal void Remove(NavObstacle obstacle) => obstacles.Remove(obstacle);

    internal void Add(NavAgent agent) => agents.Add(agent);

    internal void Remove(NavAgent agent) => agents.Remove(agent);

    internal int AreaNumber(string name)
    {
        int known = areas.IndexOf(name);
        if (known >= 0)
        {
            return known;
        }

        if (areas.Count == 32)
        {
            throw new InvalidOperationException($"There are 32 areas already, so none is left for '{name}'.");
        }

        areas.Add(name);
        return areas.Count - 1;
    }

    /// <summary>The ground on which something at a point would stand, and where on it, in that ground's own space.</summary>
    internal NavMesh? FindGround(Vector3 point, float heightOffset, float reach, Passage passage, out int cell, out Vector3 place)
    {
        NavMesh? best = null;
        cell = GroundGrid.None;
        place = point;
        foreach (NavSurface surface in surfaces)
        {
            NavMesh mesh = surface.Mesh;
            Vector3 feet = mesh.ToLocal(point) - new Vector3(0, heightOffset, 0);
            if (mesh.TryStand(feet, reach, passage, out int candidate, out Vector3 ground))
            {
                best = mesh;
                cell = candidate;
                place = ground;
                reach = Vector3.Distance(feet, ground);
            }
        }

        return best;
    }

    /// <summary>Gives back, until the next step, the ground that an agent's own obstacle takes.</summary>
    internal void LiftObstacleOf(NavAgent agent)
    {
        foreach (NavObstacle obstacle in obstacles)
        {
            if (obstacle.Agent == agent && obstacle.Mark.Clear())
            {
                RefreshGround();
            }
        }
    }

    protected override void OnOpen() => Stage.On(FramePhase.Navigation, Step);

    private void Step()
    {
        float seconds = Stage.Clock.Delta;
        foreach (NavObstacle obstacle in obstacles)
        {
            obstacle.Mark.Refresh(this, seconds);
        }

        RefreshGround();
        crowd.Clear();
        foreach (NavObstacle obstacle in obstacles)
        {
            AddFigure(obstacle);
        }

        foreach (NavAgent agent in agents)
        {
            agent.Walker.Prepare(crowd, seconds);
        }

        if (seconds == 0)
        {
            return;
        }

        foreach (NavAgent agent in agents)
        {
            agent.Walker.Look(crowd, seconds);
        }

        foreach (NavAgent agent in agents)
        {
            agent.Walker.Move(crowd, seconds);
        }
    }

    private void RefreshGround()
    {
        foreach (NavSurface surface in surfaces)
        {
            surface.Mesh.Refresh();
        }
    }

    private void AddFigure(NavObstacle obstacle)
    {
        if (!obstacle.Mark.IsFigure)
        {
            return;
        }

        Footprint footprint = obstacle.Mark.Place;
        Vector3 feet = footprint.Center - new Vector3(0, footprint.Half.Y, 0);
        var anywhere = new Passage(NavMesh.AllAreas, IsForWalking: false);
        if (FindGround(feet, 0, 1, anywhere, out _, out Vector3 place) is { } mesh)
        {
            crowd.Add(new Crowd.Body(mesh, place, Vector2.Zero, 0, footprint.Reach, 0, IsWalking: false, IsPassing: false));
        }
    }

    private NavMesh? MeshAt(Vector3 point, int areaMask)
    {
        NavMesh? best = null;
        float radius = NavMesh.PathReach;
        foreach (NavSurface surface in surfaces)
        {
            if (surface.Mesh.TryFindNearest(point, radius, out Vector3 candidate, areaMask))
            {
                best = surface.Mesh;
                radius = Vector3.Distance(point, candidate);
            }
        }

        return best;
    }
}

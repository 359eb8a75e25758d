/*
 * Keeps the list of areas that the queries search from front to back, so where areas overlap, the
 * one registered first wins. An area enters through RegisterArea and leaves when its Destroyed
 * emits. Others reach the list through IAreaService, which Install binds to this component.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Areas;

/// <summary>The areas of a scene, in order of registration.</summary>
public interface IAreaService
{
    IReadOnlyList<IArea> Areas { get; }

    /// <summary>The first that holds the position.</summary>
    IArea? GetAreaByPosition(Vector3 position);

    IEnumerable<IArea> GetAreasByPosition(Vector3 position);

    /// <summary>The first that the actor is in.</summary>
    IArea? GetAreaContainingActor(IActor actor);

    IEnumerable<IArea> GetAreasContainingActor(IActor actor);

    void RegisterArea(IArea area);
}

public sealed class MonoAreaService : Component, IAreaService, IInstaller
{
    private readonly List<IArea> areas = [];

    /// <summary>
    /// This is the live list, whereas the FindAll queries return lists of their own.
    /// </summary>
    public IReadOnlyList<IArea> Areas => areas;

    public void Install(Container container) => container.Bind<IAreaService>(this);

    public IArea? GetAreaByPosition(Vector3 position) => areas.Find(area => area.IsInsideArea(position));

    public IEnumerable<IArea> GetAreasByPosition(Vector3 position) => areas.FindAll(area => area.IsInsideArea(position));

    public IArea? GetAreaContainingActor(IActor actor) => areas.Find(area => area.ContainedActors.Contains(actor));

    public IEnumerable<IArea> GetAreasContainingActor(IActor actor) => areas.FindAll(area => area.ContainedActors.Contains(actor));

    /// <summary>
    /// Measures to the nearest point of each area, not to its centre. Gives null when no area is
    /// registered.
    /// </summary>
    public IArea? GetClosestAreaToPosition(Vector3 position) =>
        areas.MinBy(area => Vector3.DistanceSquared(position, area.GetClosestPointInArea(position)));

    public void RegisterArea(IArea area)
    {
        areas.Add(area);
        area.Destroyed.Subscribe(gone => areas.Remove(gone)).AddTo(this);
    }
}

using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Areas;

/// <summary>A region of the scene that knows who is in it.</summary>
public interface IArea
{
    IEnumerable<ITrait> AreaTraits { get; }

    /// <summary>An actor that is destroyed inside leaves it in the next frame.</summary>
    ReadOnlyObservableList<IActor> ContainedActors { get; }

    bool IsInsideArea(Vector3 position);

    /// <summary>The position itself, if it lies inside.</summary>
    Vector3 GetClosestPointInArea(Vector3 position);

    Vector3 AreaCenter { get; }

    Vector3 AreaBoundsSize { get; }

    /// <summary>Emits the area itself.</summary>
    Observable<IArea> Destroyed { get; }
}

public static class IAreaExtensions
{
    /// <summary>Who is inside, then who comes in.</summary>
    public static Observable<IActor> ActorEntrances(this IArea area) => area.ContainedActors.Each;

    public static Observable<IActor> ActorExits(this IArea area) => area.ContainedActors.Removed;
}

using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// All that would take what a finger carries at the moment. Where two such places are near each other in the picture, neither takes in passing
/// what may be on its way to the other: the child says which it means by letting go.
/// </summary>
internal sealed class NearbyPlaces : StageSystem
{
    /// <summary>In pixels: two figures beside each other.</summary>
    private const float Near = 0.2f * Screen.Height;

    private readonly List<Place> places = [];

    /// <summary>Emits nothing. It counts as long as somebody listens.</summary>
    /// <param name="distance">In pixels from a point of the picture; none while it takes nothing.</param>
    public Observable<T> Tell<T>(IActor carried, object owner, Func<Vector2, float?> distance) => Cold.Create<T>(_ =>
    {
        var place = new Place(carried, owner, distance);
        places.Add(place);
        return Disposable.Create(() => places.Remove(place));
    });

    /// <summary>Whether it has to be let go here, since another place may be meant.</summary>
    public bool IsAnyBeside(IActor carried, object owner, Vector2 seen)
    {
        foreach (Place place in places)
        {
            if (place.Carried == carried && place.Owner != owner && place.Distance(seen) < Near)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whether what hangs there is nearer to another place.</summary>
    public bool IsAnyNearer(IActor carried, object owner, Vector2 seen, float than)
    {
        foreach (Place place in places)
        {
            if (place.Carried == carried && place.Owner != owner && place.Distance(seen) < than)
            {
                return true;
            }
        }

        return false;
    }

    private sealed record Place(IActor Carried, object Owner, Func<Vector2, float?> Distance);
}

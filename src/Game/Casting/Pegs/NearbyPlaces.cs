using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// All that would take what a finger carries at the moment. Where two such places are near each other in the picture, neither takes in passing
/// what may be on its way to the other: the child says which it means by letting go, and then the nearest gets it (<see cref="LetGoBids"/>).
/// </summary>
internal sealed class NearbyPlaces : StageSystem
{
    /// <summary>In pixels: two figures beside each other.</summary>
    private const float Near = 0.2f * Screen.Height;

    private readonly List<Place> places = [];

    /// <summary>What comes to a place while the finger holds on, unless another one is near. The place counts as long as somebody listens.</summary>
    /// <param name="owner">Who may have several such places.</param>
    /// <param name="seen">Where the picture shows the place.</param>
    /// <param name="distance">In pixels from a point of the picture; none while it takes nothing.</param>
    public Observable<PointerData> UnlessOtherMeant(Observable<PointerData> comes, IActor carried, object owner, Func<Vector2> seen,
        Func<Vector2, float?> distance) =>
        comes.Where(_ => !IsAnyBeside(carried, owner, seen())).Merge(Cold.Create<PointerData>(_ =>
        {
            var place = new Place(carried, owner, distance);
            places.Add(place);
            return Disposable.Create(() => places.Remove(place));
        }));

    private bool IsAnyBeside(IActor carried, object owner, Vector2 seen)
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

    private sealed record Place(IActor Carried, object Owner, Func<Vector2, float?> Distance);
}

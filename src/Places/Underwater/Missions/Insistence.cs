using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>A child that touches one and the same place again and again wants to get on, whatever lies there.</summary>
internal static class Insistence
{
    /// <summary>So many touches may be for fun.</summary>
    private const int Patience = 8;

    /// <summary>In pixels.</summary>
    private const float SamePlace = 80;

    /// <summary>The water answers such a touch first, when the finger lifts.</summary>
    private const float Pause = 0.25f;

    /// <summary>After each such touch.</summary>
    public static Observable<Unit> In(Stage stage) => stage.Get<Pointers>().Presses.Select(static finger => finger.Position)
        .Scan((Place: Vector2.Zero, Count: 0), static (last, place) => (place, Vector2.Distance(last.Place, place) < SamePlace ? last.Count + 1 : 1))
        .Where(static touch => touch.Count >= Patience).SelectMany(static _ => After.Seconds(Pause));
}

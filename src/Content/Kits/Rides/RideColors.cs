namespace Bravonauts.Content.Kits;

/// <summary>What a place paints its ride with.</summary>
/// <param name="Frame">All that carries the rest.</param>
/// <param name="Cars">Taken in turn by seats, gondolas and whatever else one sits in.</param>
public sealed record RideColors(Color Frame, Color Trim, params Color[] Cars)
{
    public Color Car(int number) => Cars.Length == 0 ? Trim : Cars[number % Cars.Length];
}

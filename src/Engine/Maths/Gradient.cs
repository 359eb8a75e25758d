namespace Engine;

/// <summary>
/// Colours that pass into one another, alpha included. Outside its stops it holds the nearest one's colour.
/// A gradient never changes, so all copies of a component may share theirs.
/// </summary>
public sealed class Gradient
{
    private readonly (float Time, Color Color)[] stops;

    /// <param name="stops">Times are usually from 0 to 1.</param>
    public Gradient(params ReadOnlySpan<(float Time, Color Color)> stops)
    {
        this.stops = stops.ToArray();
        Array.Sort(this.stops, static (a, b) => a.Time.CompareTo(b.Time));
    }

    /// <summary>From one colour at 0 to the other at 1.</summary>
    public Gradient(Color from, Color to) : this((0, from), (1, to)) { }

    public Color Evaluate(float time)
    {
        if (stops.Length == 0)
        {
            return Color.White;
        }

        int next = 0;
        while (next < stops.Length && stops[next].Time <= time)
        {
            next++;
        }

        if (next == 0 || next == stops.Length)
        {
            return stops[Math.Max(0, next - 1)].Color;
        }

        (float start, Color from) = stops[next - 1];
        (float end, Color to) = stops[next];
        return Color.Lerp(from, to, (time - start) / (end - start));
    }
}

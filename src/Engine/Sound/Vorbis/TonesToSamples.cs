using System.Numerics;

namespace Engine;

/// <summary>Turns the strengths of tones into a stretch of sound. The next stretch overlaps half of it.</summary>
internal sealed class TonesToSamples
{
    /// <summary>Each for a pair of tones.</summary>
    private readonly Vector2[] turns;
    private readonly Vector2[] steps;
    private readonly ushort[] order;

    /// <param name="count">Of tones: a power of two.</param>
    public TonesToSamples(int count)
    {
        Count = count;
        int pairs = count / 2;
        turns = [.. Enumerable.Range(0, pairs).Select(i => Turn((i + 0.125) / count))];
        steps = [.. Enumerable.Range(0, pairs / 2).Select(i => Turn(2.0 * i / pairs))];
        order = new ushort[pairs];
        for (int i = 1; i < pairs; i++)
        {
            order[i] = (ushort)((order[i / 2] / 2) | ((i & 1) * pairs / 2));
        }

        Rise = [.. Enumerable.Range(0, count).Select(i => (float)Math.Sin(Math.PI / 2 * Math.Pow(Math.Sin((i + 0.5) / count * Math.PI / 2), 2)))];
    }

    public int Count { get; }

    /// <summary>How a stretch is faded in over so many samples, and out the other way round.</summary>
    public float[] Rise { get; }

    /// <summary>A sample of the earlier half of a stretch, which its second row of samples tells.</summary>
    public static float Earlier(ReadOnlySpan<float> row, int i) => i < row.Length ? row[i] : -row[2 * row.Length - 1 - i];

    /// <summary>A sample of the later half, which its first row tells.</summary>
    public static float Later(ReadOnlySpan<float> row, int i) => -row[i < row.Length ? row.Length - 1 - i : i - row.Length];

    /// <summary>
    /// A stretch is twice as long as it has tones, but each half mirrors itself. So there is one row of samples for each, in the place of
    /// the tones.
    /// </summary>
    /// <param name="work">Room for half as many.</param>
    public void Run(Span<float> tones, Span<Vector2> work)
    {
        int pairs = Count / 2;
        for (int i = 0; i < pairs; i++)
        {
            work[order[i]] = Times(new Vector2(tones[2 * i], tones[Count - 1 - 2 * i]), turns[i]);
        }

        for (int half = 1; half < pairs; half *= 2)
        {
            int stride = pairs / 2 / half;
            for (int first = 0; first < pairs; first += 2 * half)
            {
                for (int i = 0; i < half; i++)
                {
                    ref Vector2 upper = ref work[first + i];
                    ref Vector2 lower = ref work[first + half + i];
                    Vector2 turned = Times(lower, steps[i * stride]);
                    (upper, lower) = (upper + turned, upper - turned);
                }
            }
        }

        for (int i = 0; i < pairs; i++)
        {
            Vector2 pair = Times(work[i], turns[i]);
            tones[2 * i] = pair.X;
            tones[Count - 1 - 2 * i] = -pair.Y;
        }
    }

    private static Vector2 Turn(double halfRounds) => new((float)Math.Cos(Math.PI * halfRounds), (float)-Math.Sin(Math.PI * halfRounds));

    private static Vector2 Times(Vector2 a, Vector2 b) => new(a.X * b.X - a.Y * b.Y, a.X * b.Y + a.Y * b.X);
}

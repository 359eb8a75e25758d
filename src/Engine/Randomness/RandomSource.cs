using System.Numerics;

namespace Engine;

/// <summary>
/// Random numbers that repeat with the same seed. Every method that returns one number takes one draw,
/// which tests can set beforehand with <see cref="SetNext"/> and count with <see cref="Draws"/>.
/// </summary>
public sealed class RandomSource(long seed)
{
    private const ulong Step = 0x9E3779B97F4A7C15;

    private readonly Queue<double> nextShares = new();
    private ulong state = (ulong)seed;
    private ulong childSeed = ~(ulong)seed;

    public long Draws { get; private set; }

    /// <summary>From 0 to 1, both ends possible.</summary>
    public float Value => (float)NextShare();

    /// <summary>From one bound to the other, both possible.</summary>
    public float Range(float a, float b) => (float)(a + ((double)b - a) * NextShare());

    /// <summary>A whole number from the first bound up to, but not including, the second. Equal bounds give that number.</summary>
    public int Range(int a, int b)
    {
        long count = Math.Abs((long)b - a);
        long steps = Math.Min((long)(NextShare() * count), Math.Max(0, count - 1));
        return (int)(b >= a ? a + steps : a - steps);
    }

    /// <summary>Anywhere in the disc of radius 1.</summary>
    public Vector2 InDisc()
    {
        (float sin, float cos) = MathF.SinCos(Range(0, MathF.Tau));
        return new Vector2(cos, sin) * MathF.Sqrt(Value);
    }

    /// <summary>Anywhere in the ball of radius 1.</summary>
    public Vector3 InBall() => OnSphere() * MathF.Cbrt(Value);

    /// <summary>Anywhere on the surface of the ball of radius 1.</summary>
    public Vector3 OnSphere()
    {
        float y = Range(-1f, 1f);
        (float sin, float cos) = MathF.SinCos(Range(0, MathF.Tau));
        float radius = MathF.Sqrt(1 - y * y);
        return new Vector3(cos * radius, y, sin * radius);
    }

    /// <summary>Puts the list itself into random order. It takes one draw less than there are items.</summary>
    public void Shuffle<T>(IList<T> list)
    {
        for (int i = list.Count - 1; i > 0; i--)
        {
            int j = Range(0, i + 1);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    /// <summary>A source of its own, for what would otherwise shift the numbers of all others. It takes no draw from this one.</summary>
    public RandomSource Child() => new((long)Mix(childSeed += Step));

    /// <summary>Begins anew.</summary>
    public void Seed(long newSeed)
    {
        state = (ulong)newSeed;
        childSeed = ~state;
    }

    /// <summary>Fixes the next draws, for tests: each is a share from 0 (the lowest result) to 1 (the highest).</summary>
    public void SetNext(params ReadOnlySpan<double> shares)
    {
        foreach (double share in shares)
        {
            nextShares.Enqueue(share);
        }
    }

    private static ulong Mix(ulong z)
    {
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }

    private double NextShare()
    {
        Draws++;
        if (nextShares.TryDequeue(out double share))
        {
            return share;
        }

        const int bits = 53;
        return (Mix(state += Step) >> (64 - bits)) / (double)((1L << bits) - 1);
    }
}

/*
 * Draws a ring of random key values once for each instance and blends between neighbouring ones,
 * in one, two or three dimensions. Evaluate lets Place turn a time into two key numbers and an
 * eased share, then interpolates. Nothing changes after construction, so the same time gives the
 * same value.
 */
using System.Numerics;
using quillory;

namespace Bravonauts.Commanded;

/// <summary>Soft random wandering that begins again after a time of 1. For shaking and drifting.</summary>
public static class Noise
{
    private static T[] Keys<T>(int steps, Func<T> draw) => [.. Enumerable.Range(0, steps).Select(_ => draw())];

    /// <summary>
    /// With 10 steps, t = 0.97 lies at 9.7: from key 9 on to key 0, with 0.7 eased as the share.
    /// That wrap joins end and beginning without a jump. There must be at least 1 step.
    /// </summary>
    private static (int From, int To, float Share) Place(float t, int steps)
    {
        float place = Utils.Mod(t, 1) * steps;
        // Just below a time of 1, rounding can bring place up to steps itself, which is no key.
        int from = Math.Min((int)place, steps - 1);
        return (from, (from + 1) % steps, Easing.Quadratic.InOut(place - from));
    }

    /// <summary>From 0 to 1.</summary>
    public sealed class D1(int steps = 10)
    {
        private readonly float[] keyValues = Keys(steps, static () => Rng.Value);

        public float Evaluate(float t)
        {
            (int from, int to, float share) = Place(t, keyValues.Length);
            return float.Lerp(keyValues[from], keyValues[to], share);
        }
    }

    /// <summary>In a square from 0 to 1.</summary>
    public sealed class D2(int steps = 10)
    {
        private readonly Vector2[] keyValues = Keys(steps, static () => new Vector2(Rng.Value, Rng.Value));

        public Vector2 Evaluate(float t)
        {
            (int from, int to, float share) = Place(t, keyValues.Length);
            return Vector2.Lerp(keyValues[from], keyValues[to], share);
        }
    }

    /// <summary>In a cube from 0 to 1.</summary>
    public sealed class D3(int steps = 10)
    {
        private readonly Vector3[] keyValues = Keys(steps, static () => new Vector3(Rng.Value, Rng.Value, Rng.Value));

        public Vector3 Evaluate(float t)
        {
            (int from, int to, float share) = Place(t, keyValues.Length);
            return Vector3.Lerp(keyValues[from], keyValues[to], share);
        }
    }
}

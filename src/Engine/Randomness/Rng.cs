using System.Numerics;

namespace Engine;

/// <summary>The random numbers of the running stage. All game code draws from this one source, so that a run repeats with its seed.</summary>
public static class Rng
{
    public static RandomSource Source => Stage.Current.Get<StageRandom>().Source;

    /// <inheritdoc cref="RandomSource.Value"/>
    public static float Value => Source.Value;

    /// <inheritdoc cref="RandomSource.Range(float, float)"/>
    public static float Range(float a, float b) => Source.Range(a, b);

    /// <inheritdoc cref="RandomSource.Range(int, int)"/>
    public static int Range(int a, int b) => Source.Range(a, b);

    /// <inheritdoc cref="RandomSource.InDisc"/>
    public static Vector2 InDisc() => Source.InDisc();

    /// <inheritdoc cref="RandomSource.InBall"/>
    public static Vector3 InBall() => Source.InBall();

    /// <inheritdoc cref="RandomSource.OnSphere"/>
    public static Vector3 OnSphere() => Source.OnSphere();

    public static Vector3 InBounds(Bounds box) => box.Min + box.Size * new Vector3(Value, Value, Value);

    /// <summary>Any of them, all equally likely. There must be one.</summary>
    public static T Pick<T>(IReadOnlyList<T> choices) => choices[Range(0, choices.Count)];

    /// <summary>
    /// One of them, the likelier the more it weighs. What weighs nothing is never drawn; if that is all there is, the answer is the type's
    /// default.
    /// </summary>
    public static T? Pick<T>(IReadOnlyList<T> choices, Func<T, float> weight)
    {
        float rest = Range(0, choices.Sum(weight));
        T? last = default;
        foreach (T choice in choices)
        {
            float own = weight(choice);
            if (rest < own)
            {
                return choice;
            }

            rest -= own;
            last = own > 0 ? choice : last;
        }

        return last;
    }

    /// <inheritdoc cref="RandomSource.Shuffle"/>
    public static void Shuffle<T>(IList<T> list) => Source.Shuffle(list);

    /// <inheritdoc cref="RandomSource.Child"/>
    public static RandomSource Child() => Source.Child();

    private sealed class StageRandom : StageSystem
    {
        public RandomSource Source { get; } = new(seed: 1);
    }
}

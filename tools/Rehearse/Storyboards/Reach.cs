using System.Globalization;

namespace Rehearsals;

/// <summary>From the least to the most that something was in all plays, as in "5..7".</summary>
internal readonly record struct Reach(float Least, float Most)
{
    /// <summary>A sound lasts to its own end, a thing stays as long as the story goes.</summary>
    public const float End = 999;

    /// <summary>Stands for what could be anything.</summary>
    public const string AnyWord = "*";
    private const string EndWord = "end";

    /// <summary>Larger numbers are written without their tenths.</summary>
    private const float ShortFrom = 10;

    public static readonly Reach Any = new(float.NegativeInfinity, float.PositiveInfinity);

    public Reach(float value)
        : this(value, value)
    {
    }

    public float Spread => Most - Least;

    /// <summary>Leaving out what has no end.</summary>
    public float Largest => MathF.Max(MathF.Abs(Least), Most == End ? 0 : MathF.Abs(Most));

    /// <summary>How far the number that is written may be from the true one.</summary>
    public float Rounding => Largest < ShortFrom ? 0.05f : 0.5f;

    /// <summary>As exactly as it is written.</summary>
    public Reach Rounded => new(Round(Least), Round(Most));

    public static Reach Of(IEnumerable<float> values) => new(values.Min(), values.Max());

    public static Reach Parse(string text)
    {
        if (text == AnyWord)
        {
            return Any;
        }

        float[] ends = [.. text.Split("..").Select(static number => number == EndWord ? End : float.Parse(number, CultureInfo.InvariantCulture))];
        return new Reach(ends[0], ends[^1]);
    }

    public static float Round(float value) => MathF.Round(value, MathF.Abs(value) < ShortFrom ? 1 : 0) + 0f;

    public Reach Including(Reach other) => new(MathF.Min(Least, other.Least), MathF.Max(Most, other.Most));

    public override string ToString()
    {
        (string least, string most) = (Text(Least), Text(Most));
        return least == most ? least : $"{least}..{most}";
    }

    private static string Text(float value) => value == End ? EndWord : Round(value).ToString("0.#", CultureInfo.InvariantCulture);
}

using System.Globalization;
using System.Numerics;

namespace Rehearsals;

/// <summary>How a thing is in one respect, as it stands in a record: a word, some numbers, or some colours.</summary>
internal sealed class LookValue
{
    /// <summary>Stands before the numbers of a crowd: how many there are, around which middle, and how far they reach from it.</summary>
    private const char Crowd = '~';

    /// <summary>Of the last digit that is written. Rounding alone makes half of one. It is no round number, as authored ones are.</summary>
    private const float MostOff = 0.73f;
    private const float LastOfColor = 1f / byte.MaxValue;

    private readonly string text;
    private readonly float[] numbers = [];

    private LookValue(string text) => this.text = text;

    private LookValue(string text, float[] numbers) : this(text) => this.numbers = numbers;

    public static LookValue Of(params float[] numbers) => new(string.Join(' ', numbers.Select(Write)), numbers);

    public static LookValue Of(Vector3 place) => Of(place.X, place.Y, place.Z);

    public static LookValue Of(params Color[] colors) =>
        new(string.Join(' ', colors.Select(Write)), [.. colors.SelectMany(static it => (float[])[it.R, it.G, it.B, it.A])]);

    /// <param name="text">A word, or whatever <see cref="ToString"/> has written.</param>
    public static LookValue Parse(string text)
    {
        string[] parts = text.TrimStart(Crowd).Split(' ');
        if (Array.TrueForAll(parts, static part => Color.TryFromHex(part, out _) && part[0] == '#'))
        {
            return Of([.. parts.Select(Color.FromHex)]);
        }

        float[] numbers = new float[parts.Length];
        bool areNumbers = parts.Index().All(part => float.TryParse(part.Item, CultureInfo.InvariantCulture, out numbers[part.Index]));
        return areNumbers ? new LookValue(text, numbers) : new LookValue(text);
    }

    /// <summary>What is left to say of so many that nobody would read each.</summary>
    public static LookValue OfCrowd(IReadOnlyCollection<LookValue> all)
    {
        int length = all.Min(static value => value.numbers.Length);
        float[] middle = [.. Enumerable.Range(0, length).Select(i => all.Average(value => value.numbers[i]))];
        float[] reach = [.. Enumerable.Range(0, length).Select(i => MathF.Sqrt(all.Average(value => MathF.Pow(value.numbers[i] - middle[i], 2))))];
        LookValue crowd = Of([all.Count, .. middle, .. reach]);
        return new LookValue(Crowd + crowd.text, crowd.numbers);
    }

    public bool IsWord => numbers.Length == 0;

    public bool IsCrowd => text.StartsWith(Crowd);

    /// <summary>No eye tells them apart, and no machine that rounds in another way.</summary>
    public bool IsLike(LookValue other)
    {
        if (IsWord || other.IsWord || numbers.Length != other.numbers.Length)
        {
            return text == other.text;
        }

        for (int i = 0; i < numbers.Length; i++)
        {
            float last = text.StartsWith('#') ? LastOfColor : MathF.Max(LastDigit(numbers[i]), LastDigit(other.numbers[i]));
            if (MathF.Abs(numbers[i] - other.numbers[i]) > last * MostOff)
            {
                return false;
            }
        }

        return true;
    }

    public float DistanceTo(LookValue other) => numbers.Length != other.numbers.Length || IsWord ? float.MaxValue
        : numbers.Zip(other.numbers, static (one, another) => MathF.Abs(one - another)).Sum();

    public override string ToString() => text;

    private static float LastDigit(float number) => MathF.Abs(number) switch
    {
        < 0.0995f => 0.001f,
        < 9.95f => 0.01f,
        _ => 0.1f,
    };

    private static string Write(float number)
    {
        float last = LastDigit(number);
        return (MathF.Round(number / last) * (double)last + 0.0).ToString("#.###;-#.###;0", CultureInfo.InvariantCulture);
    }

    private static string Write(Color color)
    {
        string all = string.Concat(((float[])[color.R, color.G, color.B, color.A])
            .Select(static part => ((int)MathF.Round(Math.Clamp(part, 0, 1) * byte.MaxValue)).ToString("X2", CultureInfo.InvariantCulture)));
        return $"#{(all.EndsWith("FF", StringComparison.Ordinal) ? all[..6] : all)}";
    }
}

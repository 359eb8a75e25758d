namespace Engine;

/// <summary>Anything from one number to another, or just one: <c>size = 0.2f; speed = (1, 3);</c></summary>
public readonly record struct FloatRange(float Least, float Most)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    public static implicit operator FloatRange((float Least, float Most) bounds) => new(bounds.Least, bounds.Most);

    public float Pick(RandomSource random) => Least == Most ? Least : random.Range(Least, Most);
}

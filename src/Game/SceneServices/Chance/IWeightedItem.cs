namespace Bravonauts.SceneServices;

/// <summary>Something that is drawn the more often, the greater its weight.</summary>
public interface IWeightedItem<out T>
{
    T Item { get; }

    int Weight { get; }
}

[Authored]
public sealed class SerializedWeightedItem<T> : IWeightedItem<T>
{
    public T item = default!;

    /// <summary>From 0 for never to 100.</summary>
    public int weight;

    public T Item => item;

    public int Weight => weight;
}

[Authored]
public sealed class WeightedObject<T>
{
    public T element = default!;
    public float weight;
}

/// <summary>To be drawn from with <see cref="ListExtensions.GetWeighted"/>.</summary>
[Authored]
public sealed class WeightedList<T>
{
    public List<WeightedObject<T>> values = [];
}

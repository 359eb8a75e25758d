using R3;

namespace Bravonauts.Older;

/// <summary>A number that several things of a scene share, such as how much strength a villain has left. It is full from the start.</summary>
public abstract class CharacterAttribute<T> : DataAsset
    where T : struct
{
    /// <summary>The most there is of it.</summary>
    public T attributeMaxValue;

    private readonly Subject<T> attribute = new();
    private T? attributeValue;

    /// <summary>Each value that is written, also one that it had already.</summary>
    public Observable<T> Attribute => attribute;

    public T MaxValue => attributeMaxValue;

    public T Value
    {
        get => attributeValue ?? attributeMaxValue;
        set
        {
            attributeValue = value;
            attribute.OnNext(value);
        }
    }
}

public sealed class IntegerAttribute : CharacterAttribute<int>;

public sealed class FloatAttribute : CharacterAttribute<float>;

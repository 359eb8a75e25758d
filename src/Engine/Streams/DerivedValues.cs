using R3;

namespace Engine;

public static class DerivedValues
{
    /// <summary>Follows the stream until the owner ends. Who subscribes before the stream's first value hears nothing until it comes.</summary>
    public static ReadOnlyObservableValue<T> ToValue<T>(this Observable<T> source, Component owner) =>
        Follow(source, ObservableValue<T>.Unset(), owner);

    /// <inheritdoc cref="ToValue{T}(Observable{T}, Component)"/>
    /// <param name="first">The value until the stream's first one.</param>
    public static ReadOnlyObservableValue<T> ToValue<T>(this Observable<T> source, T first, Component owner) =>
        Follow(source, new ObservableValue<T>(first), owner);

    private static ObservableValue<T> Follow<T>(Observable<T> source, ObservableValue<T> value, Component owner)
    {
        source.Subscribe(value.Set).AddTo(owner);
        return value;
    }
}

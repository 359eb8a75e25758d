namespace Bulka;

public static class ReactiveStreamExtensions
{
    /// <summary>Adds all items in their order, also those that come while it is at it.</summary>
    public static void AddRange<T>(this ObservableList<T> target, ReadOnlyObservableList<T> source)
    {
        for (int i = 0; i < source.Count; i++)
        {
            target.Add(source[i]);
        }
    }
}

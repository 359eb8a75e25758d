/*
 * Picks single items out of a sequence and plays a sequence out over time. The pickers differ only
 * in the index function they hand to ElementOr, which counts first and then fetches by index. A
 * sequence without direct access by index is therefore walked twice for one pick, and SetInterval
 * walks it again for each item it gives out.
 */
using System.Diagnostics.CodeAnalysis;
using R3;

namespace Bulka;

public static class IEnumerableExtensions
{
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? FirstElement<T>(this IEnumerable<T> sequence, T? defaultValue = default) => ElementOr(sequence, static _ => 0, defaultValue);

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? LastElement<T>(this IEnumerable<T> sequence, T? defaultValue = default) =>
        ElementOr(sequence, static count => count - 1, defaultValue);

    /// <summary>Any item, all equally likely; the default value if there is none.</summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? RandomElement<T>(this IEnumerable<T> sequence, T? defaultValue = default) =>
        ElementOr(sequence, static count => Rng.Range(0, count), defaultValue);

    /// <summary>The items one after another, the whole row as often as asked. An empty row gives one default value.</summary>
    public static Observable<T?> SetInterval<T>(this IEnumerable<T> sequence, float intervalInSeconds, float delayInSeconds, int loopCount)
    {
        int count = sequence.Count();
        if (count == 0)
        {
            return Observable.Return<T?>(default);
        }

        // With 3 items and a loopCount of 2 the stream ends after 6 ticks; numbers 0 to 5 give
        // items 0, 1, 2, 0, 1, 2.
        return Every.Seconds(intervalInSeconds, first: delayInSeconds)
            .Take(loopCount * count)
            .Select((_, number) => (T?)sequence.ElementAt(number % count));
    }

    public static string Join(this IEnumerable<string> texts, string separator) => string.Join(separator, texts);

    private static T? ElementOr<T>(IEnumerable<T> sequence, Func<int, int> choose, T? defaultValue)
    {
        // An empty sequence returns before choose is called, so count - 1 never becomes -1 here.
        int count = sequence.Count();
        return count == 0 ? defaultValue : sequence.ElementAt(choose(count));
    }
}

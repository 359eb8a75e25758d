namespace quillory;

public static partial class Utils
{
    /// <summary>Whole numbers below a limit. Without repeats all are different, as long as there are enough of them.</summary>
    public static List<int> GetRandomNumbers(int howMany, int maxExclusive, bool allowRepeat)
    {
        var numbers = new List<int>();
        while (numbers.Count < howMany && maxExclusive > 0)
        {
            int number = Rng.Range(0, maxExclusive);
            if (allowRepeat || numbers.Count >= maxExclusive || !numbers.Contains(number))
            {
                numbers.Add(number);
            }
        }

        return numbers;
    }

    /// <summary>Different items, in any order. When more are asked for than there are, the same row begins again.</summary>
    public static List<T> PickRandomItems<T>(IReadOnlyList<T> list, int howMany)
    {
        if (list.Count == 0)
        {
            Log.Error("PickRandomItems --> Input list.Count = 0 !!!");
            return [];
        }

        var shuffled = new List<T>(list);
        Rng.Shuffle(shuffled);
        return [.. Enumerable.Range(0, Math.Max(0, howMany)).Select(i => shuffled[i % shuffled.Count])];
    }
}

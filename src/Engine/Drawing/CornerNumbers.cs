using System.Collections;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Which corners of a mesh make up its triangles, three for each. Hardly any mesh has so many corners that two bytes can't number them.
/// </summary>
[CollectionBuilder(typeof(CornerNumbers), nameof(Of))]
public readonly struct CornerNumbers : IReadOnlyList<int>
{
    private readonly ushort[]? small;
    private readonly int[]? large;

    private CornerNumbers(ReadOnlySpan<int> numbers)
    {
        if (numbers.ContainsAnyExceptInRange(0, ushort.MaxValue))
        {
            large = numbers.ToArray();
            return;
        }

        small = new ushort[numbers.Length];
        for (int i = 0; i < small.Length; i++)
        {
            small[i] = (ushort)numbers[i];
        }
    }

    public int Length => small?.Length ?? large?.Length ?? 0;

    /// <summary>All of them in two bytes each, if none is too large for that.</summary>
    internal ReadOnlySpan<ushort> Small => small;

    int IReadOnlyCollection<int>.Count => Length;

    public int this[int index] => small != null ? small[index] : large![index];

    public static implicit operator CornerNumbers(int[] numbers) => new(numbers);

    public static CornerNumbers Of(ReadOnlySpan<int> numbers) => new(numbers);

    /// <summary>Lets <c>[from..to]</c> take a stretch of them.</summary>
    public int[] Slice(int start, int length)
    {
        int[] stretch = new int[length];
        for (int i = 0; i < length; i++)
        {
            stretch[i] = this[start + i];
        }

        return stretch;
    }

    public void CopyTo(Span<int> target)
    {
        for (int i = 0; i < Length; i++)
        {
            target[i] = this[i];
        }
    }

    public IEnumerator<int> GetEnumerator()
    {
        for (int i = 0; i < Length; i++)
        {
            yield return this[i];
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

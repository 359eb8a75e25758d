using System.Runtime.CompilerServices;
using quillory.utils;

namespace Bravonauts.SceneServices;

public static class CoreExtensions
{
    public static bool ToBoolean(this string? value) => string.Equals(value, "true", StringComparison.OrdinalIgnoreCase);

    /// <inheritdoc cref="CollectionsUtils.InPlaceSuffle"/>
    public static IList<T> Shuffle<T>(this IList<T> list) => list.InPlaceSuffle();

    /// <summary>Any item, all equally likely; the type's default if there is none.</summary>
    public static T? Pick<T>(this T[]? array) => array is { Length: > 0 } ? Rng.Pick(array) : default;

    /// <summary>The items of an array one after another, call by call, and again from the first.</summary>
    public static T? Next<T>(this T[] array) => array.Length > 0 ? array[Indexes.Advance(array)] : default;

    /// <summary>Every array begins again at its first item.</summary>
    public static void ClearNextIndexes() => Indexes.Clear();

    private static ArrayCursors Indexes => Stage.Current.Get<ArrayCursors>();

    /// <summary>Where in each array the next call is. It keeps no array alive.</summary>
    private sealed class ArrayCursors : StageSystem
    {
        private readonly ConditionalWeakTable<Array, StrongBox<int>> cursors = [];

        public int Advance(Array array)
        {
            StrongBox<int> cursor = cursors.GetValue(array, static _ => new StrongBox<int>(-1));
            return cursor.Value = (cursor.Value + 1) % array.Length;
        }

        public void Clear() => cursors.Clear();
    }
}

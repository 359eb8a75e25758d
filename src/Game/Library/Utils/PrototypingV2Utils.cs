using System.Diagnostics.CodeAnalysis;
using Bulka;

namespace quillory.prototyping_V2;

public static partial class Utils
{
    /// <inheritdoc cref="IEnumerableExtensions.RandomElement"/>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? RandomElement<T>(IEnumerable<T> sequence, T? defaultValue = default) =>
        IEnumerableExtensions.RandomElement(sequence, defaultValue);
}

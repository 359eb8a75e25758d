using System.Diagnostics.CodeAnalysis;

namespace Quillory.Caches;

/// <summary>Finds what ships with the app, in one folder of its resources.</summary>
public sealed class ResourcesObjectReadCache<T, TKey>(string root, Func<TKey, string?>? keyToPath = null) : IReadCache<T, TKey>
    where T : class
{
    private readonly Func<TKey, string?> keyToPath = keyToPath ?? KeyTransformations.AsString;

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out T data) => Stage.Current.Get<Resources>().TryGet($"{root}/{keyToPath(key)}", out data);
}

using Quillory.Crosspromo.Logging;

namespace Quillory.Crosspromo;

/// <summary>
/// Keeps the last text in the preferences. One from an earlier run may be out of date, so it only counts once the server has confirmed it.
/// </summary>
public sealed class PlayerPrefsETagStringCache(string address, ILogger logger) : IStringGetter.IStringCache
{
    private const string TagKey = "PlayerPrefsETagStringCache_etag";
    private const string ContentKey = "PlayerPrefsETagStringCache_content";

    private bool needsToCheckEtag = true;

    private static Preferences Preferences => Stage.Current.Get<Preferences>();

    public IEnumerator<string?> Get() =>
        Preferences.GetText(TagKey).Length == 0 ? new List<string?> { "" }.GetEnumerator()
        : needsToCheckEtag ? new ETagStringCacheGetter(this, address, logger)
        : new CachedValueEnumerator(Preferences.GetText(ContentKey));

    public void Save(string etag, string content)
    {
        Preferences.SetText(TagKey, etag);
        Preferences.SetText(ContentKey, content);
        needsToCheckEtag = false;
    }

    private sealed class CachedValueEnumerator : StepwiseRequest<string>
    {
        public CachedValueEnumerator(string text) => Current = text;

        public override bool MoveNext() => false;
    }

    /// <summary>Asks the server whether the text still holds, from the first time it is advanced. Ends with an empty text if not.</summary>
    private sealed class ETagStringCacheGetter(PlayerPrefsETagStringCache cache, string address, ILogger logger) : StepwiseRequest<string>
    {
        private WebRequest? request;

        public override bool MoveNext()
        {
            if (Current != null)
            {
                return false;
            }

            request ??= new WebRequest(HttpMethod.Head, address);
            if (request.Answer is { } answer)
            {
                bool holds = answer.IsSuccess && answer.Headers.GetValueOrDefault("ETag") == Preferences.GetText(TagKey);
                logger.LogDebug(holds ? "The stored campaign still holds" : "The stored campaign is out of date");
                cache.needsToCheckEtag &= !holds;
                Current = holds ? Preferences.GetText(ContentKey) : "";
            }

            return true;
        }

        public override void Dispose() => request?.Dispose();
    }
}

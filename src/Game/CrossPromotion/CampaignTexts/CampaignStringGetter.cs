/*
 * Supplies the campaign's text as an enumerator to be advanced step by step. The plain getter
 * downloads it and may save it; the two decorators decide at each Get whether their inner getter
 * is asked at all. While Current is null, the text isn't known yet.
 */
using Quillory.Crosspromo.Logging;

namespace Quillory.Crosspromo;

/// <summary>Downloads the text anew each time.</summary>
public sealed class CampaignStringGetter(string address, IStringGetter.IStringWriteCache? cache, ILogger logger) : IStringGetter
{
    /// <summary>
    /// The request is sent here already, not at the first MoveNext.
    /// </summary>
    public IEnumerator<string?> Get() => new WrappedWebRequest(new WebRequest(HttpMethod.Get, address), cache, logger);

    private sealed class WrappedWebRequest(WebRequest request, IStringGetter.IStringWriteCache? cache, ILogger logger) : StepwiseRequest<string>
    {
        private bool isRead;

        public override bool MoveNext()
        {
            if (isRead || request.Answer is not { } answer)
            {
                // True while waiting, false once the text has been handed out.
                return !isRead;
            }

            isRead = true;
            // A text without a tag isn't saved, since the tag is what the server can later confirm
            // it by.
            if (cache != null && answer.IsSuccess && answer.Headers.TryGetValue("ETag", out string? etag))
            {
                logger.LogInfo($"Adding {answer.Text} to cache with etag {etag}");
                cache.Save(etag, answer.Text);
            }

            if (answer.IsSuccess)
            {
                logger.LogInfo($"Campaign downloaded: {answer.Text}");
                Current = answer.Text;
            }
            else
            {
                logger.LogError(answer.Problem);
                // Empty rather than null, because null would mean that the answer is still to
                // come.
                Current = "";
            }

            // The text comes with a true, and only the next call answers false: CampaigRequest
            // takes the text over only on true.
            return true;
        }

        public override void Dispose() => request.Dispose();
    }
}

/// <summary>Saves the way to the source when a cache has the text already.</summary>
public sealed class CachedStringGetterDecorator(IStringGetter decoratee, IStringGetter.IStringReadCache cache, ILogger logger) : IStringGetter
{
    public IEnumerator<string?> Get()
    {
        IEnumerator<string?> cached = cache.Get();
        // This looks at Current before any MoveNext, so only a text known at once is a hit. A
        // cache that must first ask the server counts as a miss.
        if (cached.Current == null)
        {
            return decoratee.Get();
        }

        logger.LogInfo($"Cache Hit :{cached.Current}");
        return cached;
    }
}

/// <summary>Asks the source only while the condition holds, and answers with a text of its own otherwise.</summary>
public sealed class ConditionalStringGetterDecorator(Func<bool> condition, IStringGetter decoratee, string defaultContent, ILogger logger)
    : IStringGetter
{
    /// <summary>
    /// A list's enumerator keeps to the same steps: null at first, then true with the text, then
    /// false.
    /// </summary>
    private readonly List<string?> defaultContent = [defaultContent];

    public IEnumerator<string?> Get()
    {
        if (condition())
        {
            return decoratee.Get();
        }

        logger.LogInfo("Failed condition, serving default content");
        return defaultContent.GetEnumerator();
    }
}

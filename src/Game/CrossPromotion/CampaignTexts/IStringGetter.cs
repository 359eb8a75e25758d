namespace Quillory.Crosspromo;

/// <summary>Where the campaign's text comes from.</summary>
public interface IStringGetter
{
    /// <summary>A request whose current value is the text once it is known, perhaps at once: see <see cref="StepwiseRequest{T}"/>.</summary>
    IEnumerator<string?> Get();

    public interface IStringReadCache
    {
        IEnumerator<string?> Get();
    }

    public interface IStringWriteCache
    {
        /// <param name="etag">The server's name for this state of the text.</param>
        void Save(string etag, string content);
    }

    public interface IStringCache : IStringReadCache, IStringWriteCache;
}

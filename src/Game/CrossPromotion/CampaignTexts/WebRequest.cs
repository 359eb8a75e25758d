namespace Quillory.Crosspromo;

/// <summary>Asks the campaign server, and can be looked at every frame.</summary>
internal sealed class WebRequest : IDisposable
{
    private const int MostBytes = 500_000;

    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(3);

    private readonly CancellationTokenSource end = new();
    private readonly Task<WebAnswer> asking;

    public WebRequest(HttpMethod method, string address) => asking = Web.TryRead(address, out Uri? uri)
        ? Stage.Current.Get<Web>().Send(new HttpRequestMessage(method, uri), LongestWait, MostBytes, end.Token)
        : Task.FromResult(WebAnswer.Failed($"'{address}' is no address of the web."));

    /// <summary>Null until it has come.</summary>
    public WebAnswer? Answer => asking.IsCompleted ? asking.Result : null;

    public void Dispose() => end.Cancel();
}

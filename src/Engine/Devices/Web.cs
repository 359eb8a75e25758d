using System.Net;

namespace Engine;

/// <summary>What came of a request: a status and text, or the reason why there is none.</summary>
public sealed record WebAnswer(HttpStatusCode Status, string Text, IReadOnlyDictionary<string, string> Headers, string? Failure = null)
{
    public bool IsSuccess => Failure == null && (int)Status is >= 200 and < 300;

    public static WebAnswer Failed(string reason) => new(0, "", new Dictionary<string, string>(), reason);
}

/// <summary>Requests to web servers, with the system's certificate checks. Tests put a handler of their own in place.</summary>
public sealed class Web : StageSystem
{
    private HttpClient? client;

    /// <summary>Answers requests instead of the network.</summary>
    public HttpMessageHandler? Handler { get; set; }

    private HttpClient Client => client ??= new HttpClient(Handler ?? new SocketsHttpHandler(), disposeHandler: Handler == null) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Sends a request. Never throws: whatever goes wrong is in the answer.</summary>
    public async Task<WebAnswer> Send(HttpRequestMessage request, TimeSpan timeout, CancellationToken cancellation = default)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        limit.CancelAfter(timeout);
        try
        {
            using HttpResponseMessage response = await Client.SendAsync(request, limit.Token);
            string text = await response.Content.ReadAsStringAsync(limit.Token);
            var headers = response.Headers.Concat(response.Content.Headers)
                .ToDictionary(header => header.Key, header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase);
            return new WebAnswer(response.StatusCode, text, headers);
        }
        catch (Exception exception) when (exception is HttpRequestException or OperationCanceledException or InvalidOperationException or IOException)
        {
            return WebAnswer.Failed(exception is OperationCanceledException ? "The request took too long or was given up." : exception.Message);
        }
    }

    public Task<WebAnswer> Get(Uri address, TimeSpan timeout, CancellationToken cancellation = default) =>
        Send(new HttpRequestMessage(HttpMethod.Get, address), timeout, cancellation);

    protected override void OnClose() => client?.Dispose();
}

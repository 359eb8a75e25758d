using System.Diagnostics.CodeAnalysis;
using System.Net;

namespace Engine;

/// <summary>What came of a request: a status and text, or the reason why there is none.</summary>
public sealed record WebAnswer(HttpStatusCode Status, string Text, IReadOnlyDictionary<string, string> Headers, string? Failure = null)
{
    public bool IsSuccess => Failure == null && (int)Status is >= 200 and < 300;

    /// <summary>What went wrong, or the status of an answer that is no success.</summary>
    public string Problem => Failure ?? $"{(int)Status}";

    /// <summary>The text as it came, for what isn't text.</summary>
    public byte[] Bytes { get; init; } = [];

    public static WebAnswer Failed(string reason) => new(0, "", new Dictionary<string, string>(), reason);
}

/// <summary>Requests to web servers, with the system's certificate checks. Tests put a handler of their own in place.</summary>
public sealed class Web : StageSystem
{
    /// <summary>A server that never ends would fill the memory.</summary>
    private const int LargestAnswer = 50_000_000;

    private HttpClient? client;

    /// <summary>Answers requests instead of the network.</summary>
    public HttpMessageHandler? Handler { get; set; }

    /// <summary>No request is given up sooner: for tests on a busy machine.</summary>
    public TimeSpan LeastPatience { get; set; }

    private HttpClient Client =>
        client ??= new HttpClient(Handler ?? new SocketsHttpHandler(),
            disposeHandler: Handler == null)
        { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>
    /// Reads an address of the web. Other kinds could open files or start programs, and what comes unencrypted could be changed on its way;
    /// only this machine may speak to itself like that.
    /// </summary>
    public static bool TryRead([NotNullWhen(true)] string? text, [NotNullWhen(true)] out Uri? address) =>
        Uri.TryCreate(text, UriKind.Absolute, out address)
            && (address.Scheme == Uri.UriSchemeHttps || (address.Scheme == Uri.UriSchemeHttp && address.IsLoopback));

    /// <summary>Sends a request. Never throws: whatever goes wrong is in the answer.</summary>
    /// <param name="mostBytes">A longer answer counts as a failure, and is not read to its end.</param>
    public async Task<WebAnswer> Send(HttpRequestMessage request, TimeSpan timeout, int mostBytes = LargestAnswer,
        CancellationToken cancellation = default)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        limit.CancelAfter(timeout > LeastPatience ? timeout : LeastPatience);
        try
        {
            using HttpResponseMessage response = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, limit.Token);
            await response.Content.LoadIntoBufferAsync(mostBytes, limit.Token);
            string text = await response.Content.ReadAsStringAsync(limit.Token);
            var headers = response.Headers.Concat(response.Content.Headers)
                .ToDictionary(header => header.Key, header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase);
            return new WebAnswer(response.StatusCode, text, headers) { Bytes = await response.Content.ReadAsByteArrayAsync(limit.Token) };
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            // A server may send us on to an address that no request can be made of, which fails in a way of its own.
            return WebAnswer.Failed(exception is OperationCanceledException ? "The request took too long or was given up." : exception.Message);
        }
    }

    public Task<WebAnswer> Get(Uri address, TimeSpan timeout, int mostBytes = LargestAnswer, CancellationToken cancellation = default) =>
        Send(new HttpRequestMessage(HttpMethod.Get, address), timeout, mostBytes, cancellation);

    protected override void OnClose() => client?.Dispose();
}

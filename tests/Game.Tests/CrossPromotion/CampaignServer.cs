using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Bravonauts.Tests.CrossPromotion;

/// <summary>A small web server on this machine that knows a few pages.</summary>
internal sealed class CampaignServer : IDisposable
{
    private readonly HttpListener listener;

    public CampaignServer()
    {
        (listener, Address) = Open();
        _ = Task.Run(Serve);
    }

    public string Address { get; }

    /// <summary>By path. Whoever asks for another one hears that it isn't there.</summary>
    public Dictionary<string, byte[]> Pages { get; } = [];

    /// <summary>The name of the pages' state, or none.</summary>
    public string? ETag { get; set; }

    /// <summary>Methods and paths.</summary>
    public List<string> Asked { get; } = [];

    public void Publish(string path, string text) => Pages[path] = Encoding.UTF8.GetBytes(text);

    /// <summary>Of the pages that there are.</summary>
    public int Status { get; set; } = 200;

    public void Dispose() => listener.Close();

    /// <summary>A port that was free a moment ago may be taken by now.</summary>
    private static (HttpListener Listener, string Address) Open()
    {
        while (true)
        {
            using var probe = new TcpListener(IPAddress.Loopback, 0);
            probe.Start();
            string address = $"http://localhost:{((IPEndPoint)probe.LocalEndpoint).Port}";
            probe.Stop();
            var listener = new HttpListener { Prefixes = { address + "/" } };
            try
            {
                listener.Start();
                return (listener, address);
            }
            catch (HttpListenerException)
            {
                listener.Close();
            }
        }
    }

    private async Task Serve()
    {
        try
        {
            while (true)
            {
                HttpListenerContext visit = await listener.GetContextAsync();
                Asked.Add($"{visit.Request.HttpMethod} {visit.Request.Url!.AbsolutePath}");
                Answer(visit);
            }
        }
        catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException)
        {
            // Closed, or the visitor left.
        }
    }

    private void Answer(HttpListenerContext visit)
    {
        using HttpListenerResponse response = visit.Response;
        if (!Pages.TryGetValue(visit.Request.Url!.AbsolutePath, out byte[]? page))
        {
            response.StatusCode = 404;
            return;
        }

        response.StatusCode = Status;
        if (ETag != null)
        {
            response.Headers["ETag"] = ETag;
        }

        response.ContentLength64 = page.Length;
        if (visit.Request.HttpMethod == "GET")
        {
            response.OutputStream.Write(page);
        }
    }
}

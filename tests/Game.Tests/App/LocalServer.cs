/*
 * Answers a single HTTPS request on the loopback address, so that code which sends over the
 * network can be tested on one machine. The constructor starts listening and leaves Serve running
 * in the background; a test sends to Host through Visitor and then reads Asked. Serve takes one
 * connection, reads the request to its end, notes the first line and answers 201 with no body.
 */
using System.Globalization;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Bravonauts.Tests.App;

/// <summary>Takes one request over HTTPS on this machine. Nobody but its own visitor trusts its certificate.</summary>
internal sealed class LocalServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free port; Host reports the one chosen, which is known once
    /// the listener has started.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly X509Certificate2 certificate = MakeCertificate();

    public LocalServer()
    {
        listener.Start();
        // Nobody awaits this task, so an exception that Serve doesn't catch would go unnoticed.
        _ = Task.Run(Serve);
    }

    public string Host => $"localhost:{((IPEndPoint)listener.LocalEndpoint).Port}";

    /// <summary>The first line of what was asked.</summary>
    public string Asked { get; private set; } = "";

    /// <summary>
    /// Each call makes a new handler. It accepts a certificate by comparing its hash with this
    /// server's, so the usual checks of issuer and name don't decide.
    /// </summary>
    public HttpMessageHandler Visitor => new SocketsHttpHandler
    {
        UseProxy = false,
        SslOptions = { RemoteCertificateValidationCallback = (_, shown, _, _) => shown?.GetCertHashString() == certificate.GetCertHashString() },
    };

    public void Dispose()
    {
        // Stopping the listener also ends a Serve that is still waiting for a visitor.
        listener.Dispose();
        certificate.Dispose();
    }

    private static X509Certificate2 MakeCertificate()
    {
        using var key = RSA.Create(2048);
        var request = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        using X509Certificate2 made = request.CreateSelfSigned(DateTimeOffset.Now.AddDays(-1), DateTimeOffset.Now.AddDays(1));

        // Some systems serve only with a key that has been stored once.
        return X509CertificateLoader.LoadPkcs12(made.Export(X509ContentType.Pkcs12), null);
    }

    private async Task Serve()
    {
        try
        {
            using TcpClient visitor = await listener.AcceptTcpClientAsync();
            await using var stream = new SslStream(visitor.GetStream());
            await stream.AuthenticateAsServerAsync(certificate);
            // Latin1 turns each byte into one character, so the Content-Length in bytes is also
            // the number of characters to read.
            using var reader = new StreamReader(stream, Encoding.Latin1);
            string first = await reader.ReadLineAsync() ?? "";
            int length = 0;
            // An empty line ends the headers; null, when the visitor hangs up, ends the loop as
            // well.
            while (await reader.ReadLineAsync() is { Length: > 0 } header)
            {
                if (header.StartsWith("Content-Length:", StringComparison.Ordinal))
                {
                    // The name and its colon take 15 characters. From "Content-Length: 12" this
                    // leaves " 12", and the parser accepts the leading space.
                    length = int.Parse(header[15..], CultureInfo.InvariantCulture);
                }
            }

            await reader.ReadBlockAsync(new char[length]);
            // Set before the answer goes out, so a visitor that has received the 201 finds it
            // filled.
            Asked = first;
            await stream.WriteAsync("HTTP/1.1 201 Created\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"u8.ToArray());
        }
        catch (Exception exception) when (exception is IOException or AuthenticationException or SocketException or ObjectDisposedException)
        {
            // The visitor left: it didn't trust the certificate.
        }
    }
}

/*
 * Uploads the packed log as a form post to a configured host. Remote values switch the service on,
 * and each subscription to the upload starts a routine that looks for hindrances, packs the log
 * into memory, sends it and waits for the answer. The routine reports through the observer it was
 * given: true and completion, or a failure with a short reason. Packing shares the log file with
 * FileSystemLog, which has to let go of it first.
 */
using System.Collections;
using System.Net.Http.Headers;
using Bravonauts.Library;
using Quillory.Core;
using R3;

namespace Bravonauts.App;

/// <summary>Sends the log to the maker's support.</summary>
public interface IFileSystemService
{
    /// <summary>The support identifier, under which the log is filed.</summary>
    string Uuid { get; }

    bool IsEnabled { get; set; }

    bool IsSandbox { get; set; }

    /// <summary>The host that takes the log.</summary>
    string baseUri { get; set; }

    /// <summary>Sends once for each subscriber. Emits true when the log has arrived, or fails with the reason.</summary>
    Observable<bool> UploadBugReport();
}

/// <summary>Works once remote values have come that don't forbid it, and if there is a host to send to.</summary>
public sealed class FileSystemService : Singleton<FileSystemService>, IFileSystemService
{
    private const string EnabledKey = "Common.Support.FileSystemLog.Enabled";
    /// <summary>
    /// Two mebibytes, compared with the log before it is packed, not with what is sent.
    /// </summary>
    private const long LargestLog = 2_097_152;

    private static readonly TimeSpan LongestUpload = TimeSpan.FromMinutes(1);

    private IRemoteConfig? remoteConfig;
    private string uuid = "";

    /// <summary>
    /// Asks for the identifier on first use and keeps it. An empty answer isn't kept, so the next
    /// read asks again.
    /// </summary>
    public string Uuid => uuid.Length > 0 ? uuid : uuid = SupportIdentifierService.GetUUID();

    public bool IsEnabled { get; set; }

    public bool IsSandbox { get; set; }

    public string baseUri { get; set; } = "";

    /// <summary>
    /// Null when no host is set or the text doesn't make a valid address. FindHindrance tests this,
    /// which is why Send may rely on a value.
    /// </summary>
    private Uri? Host => baseUri.Length > 0 && Uri.TryCreate($"https://{baseUri}", UriKind.Absolute, out Uri? host) ? host : null;

    private string PackedName => $"file-{Stage.Get<Device>().AppId}.zip";

    public Observable<bool> UploadBugReport() => Cold.Create<bool>(observer =>
    {
        Routine upload = StartRoutine(Upload(observer));
        // Unsubscribing stops the routine and so the reporting. A request already handed to Web
        // gets no cancellation from here.
        return Disposable.Create(upload.Stop);
    });

    protected override void OnStart()
    {
        remoteConfig = ServiceContainer.GetService<IRemoteConfig>();
        if (remoteConfig == null)
        {
            Log.Warning("Unable to read FileSystemService config. Invalid Remote service.");
            return;
        }

        remoteConfig.RemoteConfigUpdatedEvent += ReadSettings;
    }

    protected override void OnDestroy()
    {
        if (remoteConfig != null)
        {
            // Undoes the subscription from OnStart; otherwise the remote configuration would keep
            // this object alive and go on calling it after its end.
            remoteConfig.RemoteConfigUpdatedEvent -= ReadSettings;
        }

        base.OnDestroy();
    }

    /// <summary>
    /// Ends the stream with the failure, so nothing may be emitted to the observer afterwards.
    /// </summary>
    private static void Fail(Observer<bool> observer, string reason) => observer.OnCompleted(Result.Failure(new InvalidOperationException(reason)));

    /// <summary>
    /// Whole-number division rounds down: 1536 bytes read as "1KB", and 1,048,575 as "1023KB".
    /// </summary>
    private static string SizeText(long bytes) => bytes switch
    {
        < 1024 => $"{bytes}B",
        < 1024 * 1024 => $"{bytes / 1024}KB",
        _ => $"{bytes / (1024 * 1024)}MB",
    };

    private void ReadSettings(IRemoteConfig source)
    {
        // A missing key counts as allowed; only an explicit false forbids. The host is looked at
        // just when values arrive, so baseUri must be set before the event.
        IsEnabled = baseUri.Length > 0 && (!source.TryGetValue(EnabledKey, out bool isEnabled) || isEnabled);
        if (IsEnabled && Uuid is not ("" or "unknown"))
        {
            Log.Info($"FileSystemService::OnInitialize - initializing with UUID: {Uuid}.");
        }
    }

    /// <summary>
    /// The first hindrance found is the one reported. A missing log passes the size test here and
    /// fails later in Pack, which reads its length.
    /// </summary>
    private string? FindHindrance(string file) =>
        Stage.Get<Device>().Reachability == Reachability.None ? "Internet Error"
        : Host == null ? "Invalid URL"
        : Uuid is "" or "unknown" ? "Invalid UUID"
        : new FileInfo(file) is { Exists: true, Length: > LargestLog } ? "File Size too big"
        : null;

    private IEnumerator Upload(Observer<bool> observer)
    {
        FileSystemLog log = FileSystemLog.Instance;
        if (FindHindrance(log.FilePath) is { } hindrance)
        {
            Fail(observer, hindrance);
            yield break;
        }

        if (Pack(log) is not { } packed)
        {
            Fail(observer, "Internet Error");
            yield break;
        }

        Task<WebAnswer> sending = Send(packed);
        // Gives control back until the task is done, so reading Result below doesn't block the
        // app.
        yield return Wait.Until(() => sending.IsCompleted);
        if (sending.Result.IsSuccess)
        {
            Log.Info("FileSystemService::PrepareFile - Uploaded log file Successfully");
            observer.OnNext(true);
            observer.OnCompleted();
        }
        else
        {
            Log.Warning($"FileSystemService::PrepareFile Network Error - {sending.Result.Problem}");
            Fail(observer, "Internet Error");
        }
    }

    private byte[]? Pack(FileSystemLog log)
    {
        string packed = Path.Combine(Stage.Get<Folders>().Data, PackedName);
        try
        {
            Log.Info($"FileSystemService::PrepareFile - GetFile from location {log.FilePath} and Size {SizeText(new FileInfo(log.FilePath).Length)}");
            // FileSystemLog holds the file without sharing, so it must be closed before it is
            // read. Nothing may be logged between this line and the end of Compress, for the next
            // message opens the file again.
            log.DisposeFileStream();
            Archiver.Compress(log.FilePath, packed, replaceExisting: true);
            Log.Info($"FileSystemService::PrepareFile - Saved Compress File to location {packed}");
            byte[] content = File.ReadAllBytes(packed);
            // The archive is only needed until its bytes are in memory. If one is left behind by a
            // failure, the next attempt replaces it.
            File.Delete(packed);
            return content;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"FileSystemService::PrepareFile - An unhandled exception of type '{exception.GetType().Name}' occured trying to compress log file. Message: '{exception.Message}'.");
            Log.Error($"FileSystemService::PrepareFile - Stacktrace: {exception.StackTrace}");
            return null;
        }
    }

    private Task<WebAnswer> Send(byte[] packed)
    {
        var file = new ByteArrayContent(packed);
        file.Headers.ContentType = new MediaTypeHeaderValue("application/zip");
        // The identifier is escaped so that special characters in it can't change the path. The
        // suffix tells sandbox reports from the others.
        var address = new Uri(Host!, $"/filesys/{Uri.EscapeDataString(Uuid)}{(IsSandbox ? "&Sandbox" : "&PROD")}");
        Log.Info($"FileSystemService::PrepareFile sending verify data to {address}");
        Log.Info("Loaded file successfully");
        var request = new HttpRequestMessage(HttpMethod.Post, address)
        {
            Content = new MultipartFormDataContent { { file, "file", PackedName } },
        };
        return Stage.Get<Web>().Send(request, LongestUpload);
    }
}

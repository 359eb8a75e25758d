using System.Globalization;
using Quillory.Core;
using R3;

namespace Bravonauts.App;

/// <summary>
/// Keeps the log of this run in "Log.txt" in the data folder, for bug reports. It is deleted when the app ends well;
/// after a crash the next run goes on writing. A parent may send it, so it doesn't tell whose computer this is.
/// </summary>
public sealed class FileSystemLog : Singleton<FileSystemLog>
{
    /// <summary>A fault that comes back in every frame would fill the disk within a day.</summary>
    private const long MostBytes = 20_000_000;

    /// <summary>After that, a full disk may have room again.</summary>
    private static readonly TimeSpan Rest = TimeSpan.FromMinutes(1);

    private HiddenFolders hidden = null!;
    private StreamWriter? writer;
    private TimeSpan restsUntil;

    public string FilePath => Path.Combine(Stage.Get<Folders>().Data, "Log.txt");

    /// <summary>Lets go of the file, so that it can be read. The next message opens it again.</summary>
    public void DisposeFileStream()
    {
        writer?.Dispose();
        writer = null;
    }

    protected override void OnInitialize()
    {
        hidden = new HiddenFolders(Stage.Get<Folders>());
        Try(Open);
        Own(Log.Listen(message => Try(() => Write(message))));
        Own(Stage.Get<Device>().Quitting.Subscribe(_ => Try(Delete)));
    }

    protected override void OnDestroy()
    {
        DisposeFileStream();
        base.OnDestroy();
    }

    private static string NameOf(LogLevel level) => level switch
    {
        LogLevel.Error => "ERROR",
        LogLevel.Assert => "ASSERT",
        LogLevel.Warning => "WARNING",
        LogLevel.Exception => "EXCEPTION",
        _ => "INFO",
    };

    /// <summary>
    /// The disk may be full. Then it tries again later, and what it has written can still be saved. A file that another window holds is left
    /// to that one.
    /// </summary>
    private void Try(Action action)
    {
        if (Stage.Clock.RealNow < restsUntil)
        {
            return;
        }

        try
        {
            action();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            restsUntil = writer == null ? TimeSpan.MaxValue : Stage.Clock.RealNow + Rest;
            DisposeFileStream();
            Log.Warning($"There is no log file now: {exception.Message}");
        }
    }

    private void Open()
    {
        // A pipe looks like an empty file, and nobody may ever read what is written there.
        if (new FileInfo(FilePath) is { Exists: true, Length: 0 or > MostBytes })
        {
            File.Delete(FilePath);
        }

        // Without a buffer, nothing is left to be written when a full disk ends it.
        writer = new StreamWriter(new FileStream(FilePath, FileMode.Append, FileAccess.Write, FileShare.None, bufferSize: 0)) { AutoFlush = true };
    }

    private void Write(LogMessage message)
    {
        if (writer == null)
        {
            Open();
        }

        string trace = message.Level == LogLevel.Exception ? message.StackTrace + Environment.NewLine : "";
        string time = Stage.Get<Device>().Clock().ToString("T", CultureInfo.CurrentCulture);
        writer!.Write(hidden.HideIn($"{time} [{NameOf(message.Level)}] - {message.Text}{Environment.NewLine}{trace}"));
        if (writer.BaseStream.Length > MostBytes)
        {
            DisposeFileStream();
        }
    }

    private void Delete()
    {
        DisposeFileStream();
        File.Delete(FilePath);
        restsUntil = TimeSpan.MaxValue;
    }
}

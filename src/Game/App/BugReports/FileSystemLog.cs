using Quillory.Core;
using R3;

namespace Bravonauts.App;

/// <summary>
/// Keeps the log of this run in "Log.txt" in the data folder, for bug reports. It is deleted when the app ends well;
/// after a crash the next run goes on writing. A parent may send it, so it tells neither when somebody played nor whose computer this is.
/// </summary>
public sealed class FileSystemLog : Singleton<FileSystemLog>
{
    /// <summary>A fault that comes back in every frame would fill the disk within a day.</summary>
    private const long MostBytes = 20_000_000;

    private readonly string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
    private StreamWriter? writer;
    private bool isOver;

    public string FilePath => Path.Combine(Stage.Get<Folders>().Data, "Log.txt");

    /// <summary>Lets go of the file, so that it can be read. The next message opens it again.</summary>
    public void DisposeFileStream()
    {
        writer?.Dispose();
        writer = null;
    }

    protected override void OnInitialize()
    {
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

    /// <summary>Another window may hold the file, or the disk may be full. Then this run has no log file.</summary>
    private void Try(Action action)
    {
        if (isOver)
        {
            return;
        }

        try
        {
            action();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            isOver = true;
            writer = null;
            Log.Warning($"This run keeps no log file: {exception.Message}");
        }
    }

    private void Open()
    {
        if (new FileInfo(FilePath) is { Exists: true, Length: > MostBytes })
        {
            File.Delete(FilePath);
        }

        writer = new StreamWriter(new FileStream(FilePath, FileMode.Append, FileAccess.Write, FileShare.None)) { AutoFlush = true };
    }

    private void Write(LogMessage message)
    {
        if (writer == null)
        {
            Open();
        }

        string trace = message.Level == LogLevel.Exception ? message.StackTrace + Environment.NewLine : "";
        writer!.Write(WithoutName($"[{NameOf(message.Level)}] - {message.Text}{Environment.NewLine}{trace}"));
        if (writer.BaseStream.Length > MostBytes)
        {
            DisposeFileStream();
        }
    }

    /// <summary>The home folder's path mostly ends in the name of its owner.</summary>
    private string WithoutName(string text) => home.Length > 1 ? text.Replace(home, "~", StringComparison.OrdinalIgnoreCase) : text;

    private void Delete()
    {
        DisposeFileStream();
        File.Delete(FilePath);
        isOver = true;
    }
}

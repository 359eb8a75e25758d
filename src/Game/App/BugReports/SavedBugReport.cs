using System.Globalization;

namespace Bravonauts.App;

/// <summary>The log as a file that parents can find, read and send themselves: for builds without a support that takes it.</summary>
public static class SavedBugReport
{
    /// <returns>Where it lies, or nothing if it couldn't be written.</returns>
    public static string? Save()
    {
        FileSystemLog log = FileSystemLog.Instance;
        string time = DateTime.Now.ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture);
        string path = Path.Combine(log.Stage.Get<Folders>().Documents, $"Bravonauts {time}.txt");
        try
        {
            log.DisposeFileStream();
            if (new FileInfo(log.FilePath).Length == 0)
            {
                throw new IOException("On a full disk, the log has stayed empty.");
            }

            SafeFile.Copy(log.FilePath, path);
            return path;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The report can't be saved: {exception.Message}");
            return null;
        }
    }
}

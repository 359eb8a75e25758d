namespace Engine;

/// <summary>Writes files so that a crash, a full disk or a power cut leaves either the old content or the new one, never half of it.</summary>
public static class SafeFile
{
    /// <summary>Nobody writes for so long: what is older was left behind by a program that was ended meanwhile.</summary>
    private static readonly TimeSpan LongestWrite = TimeSpan.FromMinutes(1);

    public static void WriteText(string path, string text) => Replace(path, aside =>
    {
        using var stream = new FileStream(aside, FileMode.Create, FileAccess.Write);
        using var writer = new StreamWriter(stream);
        writer.Write(text);
        writer.Flush();
        stream.Flush(flushToDisk: true);
    });

    public static void Copy(string source, string path) => Replace(path, aside => File.WriteAllBytes(aside, File.ReadAllBytes(source)));

    /// <summary>Clears away what runs that were killed while they wrote this file have left beside it.</summary>
    public static void ClearLeftovers(string path)
    {
        try
        {
            foreach (string aside in Directory.GetFiles(Path.GetDirectoryName(path)!, $"{Path.GetFileName(path)}.*.new"))
            {
                if (DateTime.UtcNow - File.GetLastWriteTimeUtc(aside) > LongestWrite)
                {
                    File.Delete(aside);
                }
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // They do no harm.
        }
    }

    private static void Replace(string path, Action<string> write)
    {
        string aside = $"{path}.{Environment.ProcessId}.new";
        try
        {
            write(aside);
            File.Move(aside, path, overwrite: true);
        }
        finally
        {
            // Still there only after a failure, such as a full disk.
            File.Delete(aside);
        }
    }
}

namespace Engine;

/// <summary>Writes files so that a crash or a power cut leaves either the old text or the new one, never half of it.</summary>
public static class SafeFile
{
    public static void WriteText(string path, string text)
    {
        string aside = $"{path}.{Environment.ProcessId}.new";
        try
        {
            using (var stream = new FileStream(aside, FileMode.Create, FileAccess.Write))
            using (var writer = new StreamWriter(stream))
            {
                writer.Write(text);
                writer.Flush();
                stream.Flush(flushToDisk: true);
            }

            File.Move(aside, path, overwrite: true);
        }
        finally
        {
            // Still there only after a failure, such as a full disk.
            File.Delete(aside);
        }
    }
}

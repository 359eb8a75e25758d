using System.IO.Compression;

namespace Bravonauts.App;

public static class Archiver
{
    /// <summary>Writes the file as one gzip stream. That is what the receiver expects, although the name must end in ".zip".</summary>
    public static void Compress(string source, string destination, bool replaceExisting)
    {
        ArgumentException.ThrowIfNullOrEmpty(source);
        ArgumentException.ThrowIfNullOrEmpty(destination);
        if (Path.GetExtension(destination) != ".zip")
        {
            throw new ArgumentException("Destination path is not valid. You need to specify the name of a zip file, instead.");
        }

        using FileStream from = File.OpenRead(source);
        using FileStream to = new(destination, replaceExisting ? FileMode.Create : FileMode.CreateNew);
        using var gzip = new GZipStream(to, CompressionLevel.Optimal);
        from.CopyTo(gzip);
    }
}

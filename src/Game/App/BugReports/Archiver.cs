/*
 * Packs a file or folder into one destination file and unpacks zip archives into folders. The
 * overloads for file and directory objects only turn their arguments into full paths and pass them
 * to the string versions, which check them before they touch the disk. Failures of the disk reach
 * the caller as exceptions.
 */
using System.IO.Compression;

namespace Bravonauts.App;

/// <summary>Packs files and folders, and unpacks folders again.</summary>
public static class Archiver
{
    private const string Ending = ".zip";

    /// <summary>
    /// A folder becomes a zip archive, a file one gzip stream: that is what the support's server expects, although the name must end in ".zip".
    /// </summary>
    public static void Compress(string source, string destination, bool replaceExisting)
    {
        if (string.IsNullOrEmpty(source))
        {
            throw new ArgumentNullException(nameof(source), "Source path is null or empty.");
        }

        if (string.IsNullOrEmpty(destination))
        {
            throw new ArgumentNullException(nameof(destination), "Destination path is null or empty.");
        }

        // The comparison is exact, so "log.ZIP" is refused.
        if (Path.GetExtension(destination) != Ending)
        {
            throw new ArgumentException("Destination path is not valid. You need to specify the name of a zip file, instead.");
        }

        if (replaceExisting)
        {
            // Deleting a file that isn't there does nothing. Without this step, an existing
            // destination makes both ways of packing below throw an IOException, because neither
            // overwrites.
            File.Delete(destination);
        }

        if (Directory.Exists(source))
        {
            ZipFile.CreateFromDirectory(source, destination);
            return;
        }

        using FileStream from = File.OpenRead(source);
        // Such a source is left alone without an exception and no destination is written, so a
        // normal return doesn't prove that there is a packed file.
        if (Path.GetExtension(source) == Ending || File.GetAttributes(source) == FileAttributes.Hidden)
        {
            return;
        }

        using FileStream to = new(destination, FileMode.CreateNew);
        // Declared after the file stream and so disposed before it: the gzip stream writes its
        // last bytes on disposal and needs the file still open.
        using var gzip = new GZipStream(to, CompressionLevel.Optimal);
        from.CopyTo(gzip);
    }

    public static void Compress(DirectoryInfo source, FileInfo destination, bool replaceExisting) =>
        Compress(PathOf(source, "Source directory"), PathOf(destination, "Destination file"), replaceExisting);

    public static void Compress(FileInfo source, FileInfo destination, bool replaceExisting) =>
        Compress(PathOf(source, "Source file"), PathOf(destination, "Destination file"), replaceExisting);

    /// <summary>Unpacks a zip archive into a folder that exists.</summary>
    public static void Decompress(string source, string destination)
    {
        if (string.IsNullOrEmpty(source))
        {
            throw new ArgumentNullException(nameof(source), "Source file path is null or empty.");
        }

        if (string.IsNullOrEmpty(destination))
        {
            throw new ArgumentNullException(nameof(destination), "Destination path is null or empty.");
        }

        if (Directory.Exists(source))
        {
            throw new ArgumentException("Source is a directory. You need to specify the name of a zip file, instead.");
        }

        if (!Directory.Exists(destination))
        {
            throw new ArgumentException("Destination is not a directory. You need to specify the name of a directory, instead.");
        }

        if (!File.Exists(source))
        {
            throw new FileNotFoundException("Source file does not exist.");
        }

        // This overload doesn't overwrite: a file that already exists in the destination ends the
        // unpacking with an IOException.
        ZipFile.ExtractToDirectory(source, destination);
    }

    public static void Decompress(FileInfo source, DirectoryInfo destination) =>
        Decompress(PathOf(source, "Source file"), PathOf(destination, "Destination directory"));

    /// <summary>
    /// The exception names this method's own parameter, so the message has to tell which argument
    /// was null.
    /// </summary>
    private static string PathOf(FileSystemInfo place, string what) =>
        place?.FullName ?? throw new ArgumentNullException(nameof(place), $"{what} is null.");
}

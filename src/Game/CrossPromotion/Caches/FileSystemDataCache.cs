/*
 * Stores bytes under a folder and uses the files' access times as the order in which Prune
 * deletes. Reading and writing both set that time, so the files unused for longest go first. Disk
 * work runs through Try, which turns a refusal into a warning and a false.
 */
using System.Diagnostics.CodeAnalysis;

namespace Quillory.Caches;

/// <summary>Keeps each entry in a file of its own. What the disk refuses is simply not kept.</summary>
/// <param name="keyToPath">Names the file. Keys without a name are neither kept nor found.</param>
public sealed class FileSystemDataCache<TKey>(string basePath, Func<TKey, string?> keyToPath) : ICache<byte[], byte[], TKey>
{
    private bool directoryCreated;

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out byte[] data)
    {
        byte[]? found = null;
        // Try only answers whether it worked, so the bytes come out through the captured variable.
        data = PathOf(key) is { } path && File.Exists(path) && Try(() => found = Read(path)) ? found : null;
        return data != null;
    }

    public void Add(TKey key, byte[] data)
    {
        if (PathOf(key) is not { } path)
        {
            return;
        }

        Try(() =>
        {
            if (!directoryCreated)
            {
                Directory.CreateDirectory(basePath);
                // Set only after success, so a failed creation is tried again at the next Add.
                directoryCreated = true;
            }

            File.WriteAllBytes(path, data);
            MarkUsed(path);
        });
    }

    public void Remove(TKey key)
    {
        if (PathOf(key) is { } path && File.Exists(path))
        {
            Try(() => File.Delete(path));
        }
    }

    public void Prune(int maximumNumberOfElements)
    {
        // PruneOnWriteDecorator prunes when it is made, perhaps before the first Add has created
        // the folder. Listing a missing folder would throw.
        if (!Directory.Exists(basePath))
        {
            return;
        }

        Try(() =>
        {
            FileInfo[] files = new DirectoryInfo(basePath).GetFiles();
            // With 12 files and a limit of 10, two go; below the limit the count is negative and
            // none do. Every file directly in the folder counts, whoever wrote it.
            foreach (FileInfo file in files.OrderBy(static file => file.LastAccessTimeUtc).Take(files.Length - maximumNumberOfElements))
            {
                file.Delete();
            }
        });
    }

    private static byte[] Read(string path)
    {
        byte[] data = File.ReadAllBytes(path);
        MarkUsed(path);
        return data;
    }

    /// <summary>Many disks don't note by themselves when a file was read.</summary>
    private static void MarkUsed(string path) => File.SetLastAccessTimeUtc(path, DateTime.UtcNow);

    /// <summary>
    /// Other exceptions, such as those for a malformed path, still reach the caller.
    /// </summary>
    private static bool Try(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A cache file can't be used: {exception.Message}");
            return false;
        }
    }

    private string? PathOf(TKey key) => keyToPath(key) is { } name ? Path.Combine(basePath, name) : null;
}

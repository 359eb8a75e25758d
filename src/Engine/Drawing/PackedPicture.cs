namespace Engine;

/// <summary>
/// A picture in a file of the app's own. It is opened in the background when it comes near the screen, and its dots are forgotten
/// as soon as the renderer has taken them over.
/// </summary>
public sealed class PackedPicture : Texture
{
    private readonly string file;
    private Task<byte[]>? opening;

    private PackedPicture(string file, int width, int height) : base(Path.GetFileNameWithoutExtension(file), width, height, []) =>
        this.file = file;

    /// <summary>Any thread may ask.</summary>
    public override byte[] Pixels => Interlocked.Exchange(ref opening, null)?.Result ?? Read();

    internal override bool IsShownWhole => true;

    /// <summary>Nothing, and a line in the log, if there is no such picture.</summary>
    public static PackedPicture? Open(string file)
    {
        try
        {
            using FileStream stream = File.OpenRead(file);
            if (PictureHead.Read(stream) is { } size)
            {
                return new PackedPicture(file, size.Width, size.Height);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // As good as none.
        }

        Log.Warning($"There is no picture '{file}'.");
        return null;
    }

    internal override bool GetReady()
    {
        Task<byte[]> reading = opening ??= Task.Run(Read);
        return reading.IsCompleted;
    }

    /// <summary>Nothing if the file was damaged or taken away.</summary>
    private byte[] Read()
    {
        try
        {
            return PictureFile.Open(Name, File.ReadAllBytes(file), Math.Max(Width, Height))?.Pixels ?? [];
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }
}

using StbImageSharp;

namespace Engine;

/// <summary>
/// A picture in a file of the app's own. It is opened in the background when it comes near the screen, and its dots are forgotten
/// as soon as the renderer has taken them over.
/// </summary>
public sealed class PackedPicture : Texture
{
    private readonly string file;
    private Task<byte[]>? opening;

    private PackedPicture(string file, ImageInfo info) : base(Path.GetFileNameWithoutExtension(file), info.Width, info.Height, []) =>
        this.file = file;

    public override byte[] Pixels
    {
        get
        {
            byte[] opened = opening?.Result ?? Read();
            opening = null;
            return opened;
        }
    }

    internal override bool IsShownWhole => true;

    /// <summary>Nothing, and a line in the log, if there is no such picture.</summary>
    public static PackedPicture? Open(string file)
    {
        if (File.Exists(file))
        {
            using FileStream stream = File.OpenRead(file);
            if (ImageInfo.FromStream(stream) is { } info)
            {
                return new PackedPicture(file, info);
            }
        }

        Log.Warning($"There is no picture '{file}'.");
        return null;
    }

    internal override bool GetReady()
    {
        opening ??= Task.Run(Read);
        return opening.IsCompleted;
    }

    private byte[] Read() => PictureFile.Open(Name, File.ReadAllBytes(file), Math.Max(Width, Height))?.Pixels ?? [];
}

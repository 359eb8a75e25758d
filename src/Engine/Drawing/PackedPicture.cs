using StbImageSharp;

namespace Engine;

/// <summary>
/// A picture in a file of the app's own. It is opened in the background, and its dots are forgotten as soon as the renderer has
/// taken them over.
/// </summary>
public sealed class PackedPicture : Texture
{
    private readonly string file;
    private Task<byte[]>? opening;

    private PackedPicture(string file, ImageInfo info, bool isNext) : base(Path.GetFileNameWithoutExtension(file), info.Width, info.Height, [])
    {
        this.file = file;
        opening = isNext ? Task.Run(Read) : null;
    }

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
    /// <param name="isNext">Shown soon, and therefore opened right away. One of many that may be shown some time waits until then.</param>
    public static PackedPicture? Open(string file, bool isNext = true)
    {
        if (File.Exists(file))
        {
            using FileStream stream = File.OpenRead(file);
            if (ImageInfo.FromStream(stream) is { } info)
            {
                return new PackedPicture(file, info, isNext);
            }
        }

        Log.Warning($"There is no picture '{file}'.");
        return null;
    }

    private byte[] Read() => PictureFile.Open(Name, File.ReadAllBytes(file), Math.Max(Width, Height))?.Pixels ?? [];
}

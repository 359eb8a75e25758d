namespace Engine.Desktop;

/// <summary>A finished picture: four bytes a dot (red, green, blue, alpha), the top row first.</summary>
public sealed record Picture(int Width, int Height, byte[] Pixels)
{
    public Color this[int x, int yFromTop]
    {
        get
        {
            int at = (yFromTop * Width + x) * 4;
            return new Color(Pixels[at] / 255f, Pixels[at + 1] / 255f, Pixels[at + 2] / 255f, Pixels[at + 3] / 255f);
        }
    }

    /// <param name="quality">From 1 to 100.</param>
    public byte[] ToJpeg(int quality) => JpegFile.Pack(Width, Height, Pixels, quality);

    public void SavePng(string path)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder)
        {
            Directory.CreateDirectory(folder);
        }

        using FileStream file = File.Create(path);
        PngFile.Write(file, Width, Height, Pixels);
    }
}

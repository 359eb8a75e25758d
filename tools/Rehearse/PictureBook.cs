using System.Globalization;
using Engine.Desktop;

namespace Rehearsals;

/// <summary>Takes the pictures that were asked for and saves them one by one or side by side.</summary>
internal sealed class PictureBook(Options options, TextWriter output)
{
    private readonly List<Picture> strip = [];
    private int next;

    public void Take(Stage stage)
    {
        while (next < options.Pictures.Length && options.Pictures[next] <= stage.Clock.RealNow.TotalSeconds + 1e-3)
        {
            Picture picture = OffscreenPictures.Take(stage, options.Size.Width, options.Size.Height);
            if (options.IsStrip)
            {
                strip.Add(picture);
            }
            else
            {
                Save(picture, options.Pictures[next].ToString(CultureInfo.InvariantCulture));
            }

            next++;
        }
    }

    public void Finish()
    {
        if (strip.Count > 0)
        {
            Save(SideBySide(), "strip");
        }
    }

    private Picture SideBySide()
    {
        (int width, int height) = options.Size;
        byte[] pixels = new byte[width * height * strip.Count * 4];
        for (int i = 0; i < strip.Count; i++)
        {
            for (int row = 0; row < height; row++)
            {
                strip[i].Pixels.AsSpan(row * width * 4, width * 4).CopyTo(pixels.AsSpan((row * strip.Count + i) * width * 4));
            }
        }

        return new Picture(width * strip.Count, height, pixels);
    }

    private void Save(Picture picture, string ending)
    {
        string path = Path.Combine(options.Folder, $"{options.SceneName}-{ending}.png");
        picture.SavePng(path);
        output.WriteLine(path);
    }
}

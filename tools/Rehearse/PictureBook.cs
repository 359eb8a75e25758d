/*
 * Photographs a running stage at the moments listed in the options. Take is to be called
 * repeatedly while the stage runs, and works through the list by one index that only moves
 * forward. In strip mode the pictures stay in memory until Finish writes them as one sheet.
 */
using System.Globalization;
using Engine.Desktop;

namespace Rehearsals;

/// <summary>Takes the pictures that were asked for and saves them one by one or side by side.</summary>
internal sealed class PictureBook(Options options, TextWriter output)
{
    /// <summary>A strip from near by goes on in the next line.</summary>
    private const int WidestLine = 2000;

    private readonly List<Picture> strip = [];
    private readonly CloseUp? closeUp = options.Near == null ? null : new CloseUp(options.Near);
    private int next;

    public void Take(Stage stage)
    {
        // Moments must ascend, as one not yet due holds up those behind it. Several due together
        // show the same frame.
        while (next < options.Pictures.Length && options.Pictures[next] <= stage.Clock.RealNow.TotalSeconds + 1e-3)
        {
            Picture picture = closeUp?.Take(stage, options.Size) ?? OffscreenPictures.TakeWindow(stage, options.Size.Width, options.Size.Height);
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

    /// <summary>
    /// Relies on all pictures being as large as the first.
    /// </summary>
    private Picture SideBySide()
    {
        (int width, int height) = (strip[0].Width, strip[0].Height);
        // Close-ups 600 wide stand three to a line; one wider than the limit still gets a column.
        int columns = closeUp == null ? strip.Count : Math.Clamp(WidestLine / width, 1, strip.Count);
        // Rounds up: seven pictures in three columns need three lines, and unfilled places stay
        // zero.
        int lines = (strip.Count + columns - 1) / columns;
        byte[] pixels = new byte[width * height * columns * lines * 4];
        for (int i = 0; i < strip.Count; i++)
        {
            for (int row = 0; row < height; row++)
            {
                // With three columns, picture 4 starts at byte (height * 3 + 1) * width * 4.
                int to = ((i / columns * height + row) * columns + i % columns) * width * 4;
                strip[i].Pixels.AsSpan(row * width * 4, width * 4).CopyTo(pixels.AsSpan(to));
            }
        }

        return new Picture(width * columns, height * lines, pixels);
    }

    private void Save(Picture picture, string ending)
    {
        string path = Path.Combine(options.Folder, $"{options.SceneName.Replace('/', ' ')}-{ending}.png");
        picture.SavePng(path);
        output.WriteLine(path);
    }
}

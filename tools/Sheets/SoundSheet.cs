/*
 * Turns sound files into a grid of small graphs with titles. All groups the files of the game's
 * sound folder into sheets; Draw then reads each file into one channel and has DrawLoudness and
 * DrawTones colour its cell dot by dot. The titles need the engine's text, so Write renders them
 * in a scene of their own at the end and lays the dots over that picture. This works because Dot
 * marks what it has drawn with full alpha, while the rest of the sheet stays at zero.
 */
using Bravonauts.Content;
using Engine.Desktop;
using NAudio.Dsp;
using NVorbis;
using Complex = NAudio.Dsp.Complex;

namespace Sheets;

/// <summary>
/// Sounds for the eye: above the loudness from beginning to end, below the tones, from 60 hertz up to 12,000. Bright is loud.
/// </summary>
internal sealed record SoundSheet(string Name, IReadOnlyList<string> Files) : ISheet
{
    private const int Columns = 5;
    /// <summary>
    /// Five columns make this 18 rows of 170 pixels, a sheet 3060 pixels high.
    /// </summary>
    private const int MostOnSheet = 90;
    private const int Width = 300;
    private const int WaveHeight = 34;
    private const int ToneHeight = 110;
    private const int TextHeight = 20;
    private const int Height = WaveHeight + ToneHeight + TextHeight + 6;
    /// <summary>
    /// Must be a power of two, and the 11 given to the transform is its exponent: 2^11 = 2048.
    /// </summary>
    private const int Window = 2048;
    private const double LowestTone = 60;
    /// <summary>
    /// The highest row ends near 60 * 2^7.6, about 11,640 hertz.
    /// </summary>
    private const double Octaves = 7.6;

    /// <summary>Effects, music, and a sheet for each voice.</summary>
    public static IEnumerable<SoundSheet> All => Directory.Exists(GameSounds.Folder)
        ? Directory.EnumerateFiles(GameSounds.Folder, "*.ogg", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .GroupBy(file => Path.GetFileName(Path.GetDirectoryName(file)) is "voices"
                ? Path.GetFileNameWithoutExtension(file).Split('_')[0] : Path.GetFileName(Path.GetDirectoryName(file))!)
            .SelectMany(files => files.Chunk(MostOnSheet)
                .Select((page, i) => new SoundSheet($"Sounds {files.Key}" + (i > 0 ? $" {i + 1}" : ""), page)))
        : [];

    public Picture Draw()
    {
        // Fewer than five files make a narrower sheet. Files must not be empty, or the next line
        // divides by zero; the groups in All have at least one file each.
        int columns = Math.Min(Columns, Files.Count);
        // Rounds up: seven files in five columns give (7 + 4) / 5 = 2 rows.
        int rows = (Files.Count + columns - 1) / columns;
        var sheet = new Picture(columns * Width, rows * Height, new byte[columns * Width * rows * Height * 4]);
        string[] titles = new string[Files.Count];
        for (int i = 0; i < Files.Count; i++)
        {
            float[] sound = Read(Files[i], out int rate);
            titles[i] = $"{Path.GetFileNameWithoutExtension(Files[i])}  {(float)sound.Length / rate:0.00} s";
            DrawLoudness(sheet, sound, i % columns * Width, i / columns * Height + TextHeight);
            DrawTones(sheet, sound, rate, i % columns * Width, i / columns * Height + TextHeight + WaveHeight);
        }

        return Write(sheet, titles, columns);
    }

    private static float[] Read(string path, out int rate)
    {
        using var reader = new VorbisReader(path);
        rate = reader.SampleRate;
        float[] all = new float[reader.TotalSamples * reader.Channels];
        // The count that ReadSamples returns is taken per channel, so it is multiplied to step
        // through the interleaved array. Starting more at 1 lets the loop begin; a read that
        // yields nothing ends it.
        for (int read = 0, more = 1; more > 0; read += more)
        {
            more = reader.ReadSamples(all, read, all.Length - read) * reader.Channels;
        }

        int channels = reader.Channels;
        // Mixes the first two channels to their mean, so 0.4 and 0.2 become 0.3.
        return channels == 1 ? all : [.. Enumerable.Range(0, all.Length / channels).Select(i => (all[i * channels] + all[i * channels + 1]) / 2)];
    }

    private static void DrawLoudness(Picture sheet, float[] sound, int left, int top)
    {
        for (int x = 0; x < Width - 4; x++)
        {
            // The long keeps x * Length from overflowing, which an int would do from about 7.2
            // million samples on. A sound with fewer samples than columns gives some empty parts,
            // drawn as silence.
            ReadOnlySpan<float> part = sound.AsSpan((int)((long)x * sound.Length / (Width - 4))..(int)((long)(x + 1) * sound.Length / (Width - 4)));
            float peak = 0;
            foreach (float sample in part)
            {
                peak = Math.Max(peak, Math.Abs(sample));
            }

            // A peak of 0.5 reaches 8 pixels up and down from the middle. Silence still leaves a
            // line one pixel thick, and at a peak of 1 the loop's bound cuts off row 34, which
            // belongs to the tones.
            int reach = (int)(peak * WaveHeight / 2);
            for (int y = WaveHeight / 2 - reach; y <= WaveHeight / 2 + reach && y < WaveHeight; y++)
            {
                Dot(sheet, left + x, top + y, new Color(0.45f, 0.85f, 1));
            }
        }
    }

    private static void DrawTones(Picture sheet, float[] sound, int rate, int left, int top)
    {
        Complex[] work = new Complex[Window];
        for (int x = 0; x < Width - 4; x++)
        {
            // Centres the window on the column's moment. At both ends it sticks out of the sound,
            // and what lies outside counts as zero.
            int start = (int)((long)x * sound.Length / (Width - 4)) - Window / 2;
            for (int i = 0; i < Window; i++)
            {
                int at = start + i;
                work[i].X = at >= 0 && at < sound.Length ? sound[at] * (float)FastFourierTransform.HannWindow(i, Window) : 0;
                work[i].Y = 0;
            }

            // Works in place and overwrites the samples, which is why the window is filled anew
            // for each column.
            FastFourierTransform.FFT(true, 11, work);
            for (int y = 0; y < ToneHeight; y++)
            {
                // Rows are spaced evenly in octaves, not in hertz. At 48 kHz the lowest row starts
                // at bin 2.56 and is read from bin 3 alone, while the highest takes the loudest of
                // bins 473 to 495.
                double Bin(int row) => LowestTone * Math.Pow(2, Octaves * row / ToneHeight) / rate * Window;
                int first = (int)Math.Round(Bin(y));
                int last = Math.Max(first, (int)Bin(y + 1) - 1);
                float power = 0;
                // Only the lower half of the bins holds tones of their own; rows above half the
                // sample rate find none and stay dark.
                for (int bin = first; bin <= last && bin < Window / 2; bin++)
                {
                    power = Math.Max(power, work[bin].X * work[bin].X + work[bin].Y * work[bin].Y);
                }

                // Maps -75 decibels to 0 and -15 to 1. The tiny addend keeps the logarithm finite
                // in silence.
                float share = Math.Clamp((10 * MathF.Log10(power + 1e-12f) + 75) / 60, 0, 1);
                Dot(sheet, left + x, top + ToneHeight - 1 - y,
                    new Color(MathF.Min(1, share * 1.6f), MathF.Max(0, share * 1.8f - 0.8f), share < 0.5f ? share : 1 - share));
            }
        }
    }

    private static void Dot(Picture sheet, int x, int y, Color color)
    {
        int at = (y * sheet.Width + x) * 4;
        sheet.Pixels[at] = (byte)(color.R * 255);
        sheet.Pixels[at + 1] = (byte)(color.G * 255);
        sheet.Pixels[at + 2] = (byte)(color.B * 255);
        sheet.Pixels[at + 3] = 255;
    }

    private static Picture Write(Picture sheet, string[] titles, int columns)
    {
        using var stage = new Stage();
        // Turns pixels of the sheet into canvas units, of which the whole height has 1080.
        float scale = 1080f / sheet.Height;
        stage.Get<Screen>().SetShape(sheet.Width, sheet.Height);
        stage.Scenes.Open(new SceneDefinition("Titles", 0, scene =>
        {
            scene.Create("Camera").Add<Camera>();
            Canvas canvas = scene.Create("Titles").Add<Canvas>();
            for (int i = 0; i < titles.Length; i++)
            {
                // Anchored at the top left, so y runs downwards as a negative number. The division
                // drops the remainder: title 7 of five columns gets -7 / 5 = -1, the second row.
                Vector2 place = new Vector2(i % columns * Width + 4, -i / columns * Height) * scale;
                // Copied out of the array because the callback would otherwise capture i, which
                // all turns of the loop share.
                string title = titles[i];
                canvas.AddElement<Label>(title, new Vector2(Width, TextHeight) * scale, author: label =>
                {
                    label.text = title;
                    label.color = Color.White;
                    label.style = new TextStyle { fontSize = 15 * scale, alignment = Alignment.MiddleLeft };
                    label.Box.AnchorMin = label.Box.AnchorMax = label.Box.Pivot = new Vector2(0, 1);
                    label.Box.AnchoredPosition = place;
                });
            }
        }));
        stage.Step();
        Picture written = OffscreenPictures.Take(stage, sheet.Width, sheet.Height);
        for (int i = 0; i < sheet.Pixels.Length; i += 4)
        {
            if (sheet.Pixels[i + 3] > 0)
            {
                sheet.Pixels.AsSpan(i, 4).CopyTo(written.Pixels.AsSpan(i));
            }
        }

        return written;
    }
}

/*
 * Turns a rendered sound into an Ogg file by way of a temporary .wav beside it, which oggenc
 * reads. The .wav must be closed before the encoder starts and may be deleted only after it has
 * exited.
 */
using System.Diagnostics;
using NAudio.Wave;

namespace SoundKit;

/// <summary>Writes Ogg Vorbis files with the system's encoder.</summary>
public static class SoundFile
{
    public static void Write(string path, Rendered sound)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string plain = Path.ChangeExtension(path, ".wav");
        int channels = sound.Channels.Length;
        using (var writer = new WaveFileWriter(plain, new WaveFormat(Wave.Rate, 16, channels)))
        {
            // Samples are interleaved, one from each channel for every moment; the first channel's
            // length counts for all.
            for (int i = 0; i < sound.Channels[0].Length; i++)
            {
                foreach (float[] channel in sound.Channels)
                {
                    writer.WriteSample(channel[i]);
                }
            }
        }

        // A fixed serial number: the same recipe gives the same file.
        using Process encoder = Process.Start("oggenc",
            ["-Q", "-q", sound.Quality.ToString(System.Globalization.CultureInfo.InvariantCulture), "--serial", "1", "-o", path, plain]);
        encoder.WaitForExit();
        File.Delete(plain);
        // Checked after the deletion, so that the .wav goes even when encoding fails.
        if (encoder.ExitCode != 0)
        {
            throw new IOException($"The encoder could not write '{path}'.");
        }
    }
}

/*
 * Builds a film in memory and writes it out at the end. Record, called once for each rehearsed
 * frame, adds that frame's sound and, at a steady interval, a JPEG picture. Finish then writes the
 * pictures to the given path and the sound beside it as an Ogg file, by way of a temporary WAV.
 */
using System.ComponentModel;
using System.Diagnostics;
using Engine.Desktop;
using NAudio.Wave;

namespace Rehearsals;

/// <summary>Films a rehearsal, picture by picture, with what a speaker would play.</summary>
internal sealed class FilmRecorder(string path, (int Width, int Height) size)
{
    private const int PicturesPerSecond = 20;
    private const int Quality = 80;

    private readonly List<byte[]> pictures = [];
    private readonly List<float> sound = [];
    /// <summary>
    /// Reused for each frame, which works because AddRange copies its values into the sound list.
    /// </summary>
    private readonly float[] frame = new float[VoiceMixer.Rate / Clock.FramesPerSecond * VoiceMixer.Channels];
    private int frames;

    public void Record(Stage stage)
    {
        SoundSystem sounds = stage.Get<SoundSystem>();
        foreach (PlayingSound playing in sounds.Playing)
        {
            playing.ReadNow();
        }

        sounds.Mixer.Render(frame);
        sound.AddRange(frame);
        // The first frame is always pictured. Pictures keep pace with the sound only while the
        // frame rate is a multiple of 20: at 60, each third frame would be taken.
        if (frames++ % (Clock.FramesPerSecond / PicturesPerSecond) == 0)
        {
            Picture picture = OffscreenPictures.TakeWindow(stage, size.Width, size.Height);
            pictures.Add(UpsideDown(picture).ToJpeg(Quality));
        }
    }

    public void Finish()
    {
        FilmFile.Write(path, size.Width, size.Height, PicturesPerSecond, pictures);
        string plain = Path.ChangeExtension(path, ".wav");
        // Must be closed before encoding, since disposing completes the WAV header.
        using (var writer = new WaveFileWriter(plain, new WaveFormat(VoiceMixer.Rate, 16, VoiceMixer.Channels)))
        {
            sound.ForEach(writer.WriteSample);
        }

        Encode(plain);
        File.Delete(plain);
    }

    private void Encode(string plain)
    {
        // The fixed serial replaces oggenc's random one, so equal sound can give equal files.
        try
        {
            using Process encoder = Process.Start("oggenc", ["-Q", "-q", "4", "--serial", "1", "-o", Path.ChangeExtension(path, ".ogg"), plain]);
            encoder.WaitForExit();
        }
        catch (Win32Exception)
        {
            throw new IOException("An encoder is missing: sudo apt-get install vorbis-tools");
        }
    }

    private static Picture UpsideDown(Picture picture)
    {
        int row = picture.Width * 4;
        byte[] turned = new byte[picture.Pixels.Length];
        for (int y = 0; y < picture.Height; y++)
        {
            // Of three rows, 0 goes to 2, 1 stays and 2 goes to 0.
            picture.Pixels.AsSpan(y * row, row).CopyTo(turned.AsSpan((picture.Height - 1 - y) * row));
        }

        return picture with { Pixels = turned };
    }
}

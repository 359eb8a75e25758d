using MeltySynth;

namespace SoundKit;

/// <summary>Plays notes on the General MIDI sound font.</summary>
public static class Orchestra
{
    private const string UsualFont = "/usr/share/sounds/sf2/FluidR3_GM.sf2";

    private const int DrumChannel = 9;
    private const double DecibelsPerLoudness = 0.4;
    private const double DrumsBehind = 6;

    /// <summary>No speaker that a child has plays tones below this. They would only make it rattle.</summary>
    private const double LowestTone = 55;

    private static readonly Lazy<SoundFont> Font = new(Open);

    /// <summary>Only who asks for notes needs the instruments: they are large.</summary>
    private static SoundFont Open()
    {
        string file = Environment.GetEnvironmentVariable("SOUND_FONT") ?? UsualFont;
        return File.Exists(file) ? new SoundFont(file) : throw new MissingInstrumentsException(file);
    }

    /// <summary>The left and the right channel, this many samples long.</summary>
    public static float[][] Play(IEnumerable<Tune.Part> parts, int length)
    {
        float[][] all = [new float[length], new float[length]];
        foreach (Tune.Part part in parts.Where(part => part.Notes.Count > 0))
        {
            float[][] sound = Play(part, length);

            // Instruments are recorded at all sorts of levels. A drum is short: equally loud, it would hammer.
            double target = (part.Loudness - 100) * DecibelsPerLoudness - (part.Instrument == null ? DrumsBehind : 0) + Levels.Target;
            float gain = (float)Math.Pow(10, (target - Levels.Loudness(sound)) / 20);
            for (int side = 0; side < 2; side++)
            {
                var rumble = new StateFilter();
                for (int i = 0; i < length; i++)
                {
                    all[side][i] += (float)rumble.Pass(sound[side][i], LowestTone, 1.4, Filter.High) * gain;
                }
            }
        }

        return all;
    }

    private static float[][] Play(Tune.Part part, int length)
    {
        int channel = part.Instrument == null ? DrumChannel : 0;
        var synthesizer = new Synthesizer(Font.Value, new SynthesizerSettings(Wave.Rate) { MaximumPolyphony = 128 });
        synthesizer.ProcessMidiMessage(channel, 0xC0, part.Instrument ?? 0, 0);
        synthesizer.ProcessMidiMessage(channel, 0xB0, 10, (int)Math.Clamp(64 + part.Side * 63, 0, 127));

        // An end comes before a start at the same moment, or a repeated note would be cut off.
        var events = part.Notes
            .SelectMany(note => new[] { (Time: note.Start, IsStart: true, Note: note), (Time: note.Start + note.Seconds,
                IsStart: false, Note: note) })
            .OrderBy(step => step.Time).ThenBy(step => step.IsStart);
        float[][] sound = [new float[length], new float[length]];
        int at = 0;
        foreach ((double time, bool isStart, Tune.Note note) in events)
        {
            int next = Math.Clamp((int)(time * Wave.Rate), at, length);
            synthesizer.Render(sound[0].AsSpan(at, next - at), sound[1].AsSpan(at, next - at));
            at = next;
            if (isStart)
            {
                synthesizer.NoteOn(channel, note.Key, note.Touch);
            }
            else
            {
                synthesizer.NoteOff(channel, note.Key);
            }
        }

        synthesizer.Render(sound[0].AsSpan(at), sound[1].AsSpan(at));
        return sound;
    }

    /// <summary>A few notes in a row as part of an effect, a step of sixteenths each at this tempo.</summary>
    public static Wave Phrase(Instrument instrument, string melody, double beatsPerMinute = 120, double tail = 1)
    {
        int steps = melody.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length;
        double seconds = steps * 15 / beatsPerMinute;
        Tune tune = new Tune(beatsPerMinute, 1, (steps + 3) / 4) { IsEven = true }
            .Play(instrument, 100, 0, melody + string.Concat(Enumerable.Repeat(" .", (4 - steps % 4) % 4)), stepsPerBeat: 4);
        return Phrase(tune, seconds, tail);
    }

    /// <summary>The beginning of a tune as an effect, as large as other waves are.</summary>
    public static Wave Phrase(Tune tune, double seconds, double tail)
    {
        float[][] sound = tune.Sound(seconds + tail);
        float[] both = [.. sound[0].Zip(sound[1], (left, right) => left + right)];
        return (new Wave(both) * (1 / Levels.Peak([both])))
            .Shaped(t => Math.Clamp((seconds + tail - t) / 0.15, 0, 1));
    }
}

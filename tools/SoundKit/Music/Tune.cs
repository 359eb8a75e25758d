namespace SoundKit;

/// <summary>
/// A piece of music, part by part. Patterns that are shorter than the piece begin again, so an accompaniment
/// is written down once.
/// </summary>
/// <param name="swing">How late every second eighth comes, as a share of an eighth.</param>
public sealed class Tune(double beatsPerMinute, int bars, int beatsPerBar = 4, double swing = 0)
{
    /// <summary>How many thousandths of a second players are early or late.</summary>
    private const int Looseness = 6;

    /// <summary>Whoever is at least so loud has the melody.</summary>
    private const int Leading = 78;

    /// <summary>The sound font begins notes only every so many samples.</summary>
    private const int Step = 64;

    private readonly List<Part> parts = [];
    private readonly List<Part> melodies = [];

    private (int First, int End) heard = (0, bars);

    /// <summary>Without stress and looseness: what answers a finger comes at once, and its takes are all alike.</summary>
    public bool IsEven { get; init; }

    /// <summary>How much later than written every second eighth comes, in seconds.</summary>
    public double Lateness => swing / 2 * 60 / beatsPerMinute;

    /// <summary>The keys of the melody with which it begins.</summary>
    public int[] Theme => [.. melodies.Where(part => part.Notes.Count > 0 && part.Loudness >= Leading)
        .OrderBy(part => part.Notes[0].Start).ThenByDescending(part => part.Loudness).First()
        .Notes.Select(note => note.Key)];

    public double Seconds => Beats * 60 / beatsPerMinute;

    private int Beats => bars * beatsPerBar;

    /// <summary>What is added from here on keeps silent outside these bars, so that the same tune comes back in other colours.</summary>
    public Tune During(int firstBar, int endBar)
    {
        heard = (firstBar, endBar);
        return this;
    }

    /// <summary>
    /// Loops without a click: its tempo is changed by a hair, so that it lasts a whole number of the steps in which the sound font begins
    /// notes.
    /// </summary>
    public static Tune Endless(double beatsPerMinute, int bars, int beatsPerBar = 4, double swing = 0)
    {
        double samples = bars * beatsPerBar * 60 * Wave.Rate / beatsPerMinute;
        return new Tune(beatsPerMinute * samples / (Math.Round(samples / Step) * Step), bars, beatsPerBar, swing);
    }

    /// <summary>
    /// Notes on a grid: "C5 - E5+G5 ." is a note held for two steps, two notes together and a rest. Bar lines don't count.
    /// </summary>
    /// <param name="loudness">As it is heard beside the other parts, whatever the instrument: a melody has about 90, chords behind it 65.
    /// Five more are 2 decibels.</param>
    /// <param name="side">From −1, left, to 1, right.</param>
    public Tune Play(Instrument instrument, int loudness, double side, string melody, int stepsPerBeat = 2, int octave = 0)
    {
        Part part = Take((int)instrument, loudness, side);
        melodies.Add(part);
        string[] steps = Split(melody, Beats * stepsPerBeat);
        for (int i = 0; i < Beats * stepsPerBeat; i++)
        {
            string step = steps[i % steps.Length];
            if (step is "." or "-")
            {
                continue;
            }

            int length = 1;
            while (steps[(i + length) % steps.Length] == "-" && length < steps.Length)
            {
                length++;
            }

            foreach (string name in step.Split('+'))
            {
                Add(part, Pitch.Key(name) + 12 * octave, 0, (double)i / stepsPerBeat, (double)length / stepsPerBeat * 0.95);
            }
        }

        return this;
    }

    /// <summary>
    /// Chords, one for each bar or "F,G" for half a bar each, in a rhythm of eighths: x strikes, o does so softly, - holds. Mind
    /// that F6 has the same keys as Dm7: one after the other, they stand still.
    /// </summary>
    public Tune Strum(Instrument instrument, int loudness, double side, string chords, string rhythm, string lowest = "E3")
    {
        Part part = Take((int)instrument, loudness, side);
        bool isDownwards = false;
        OnEachStep(chords, rhythm, (chord, mark, beat, length) =>
        {
            int[] keys = Pitch.Chord(chord, Pitch.Key(lowest));
            for (int i = 0; i < keys.Length; i++)
            {
                // A hand passes over the strings one by one, and back.
                Add(part, keys[isDownwards ? ^(i + 1) : i], mark == 'o' ? -18 : 0, beat, length * 0.9, delay: i * 0.012);
            }

            isDownwards = !isDownwards;
        });
        return this;
    }

    /// <summary>The same chords from low to high and back, a note at a time.</summary>
    public Tune Pick(Instrument instrument, int loudness, double side, string chords, string rhythm = "xxxxxxxx", string lowest = "G3")
    {
        Part part = Take((int)instrument, loudness, side);
        int place = 0;
        OnEachStep(chords, rhythm, (chord, _, beat, length) =>
        {
            int[] keys = Pitch.Chord(chord, Pitch.Key(lowest));
            place = beat % beatsPerBar == 0 ? 0 : place + 1;
            int at = place % (2 * keys.Length - 2);
            Add(part, at < keys.Length ? keys[at] : keys[2 * keys.Length - 2 - at], 0, beat, length);
        });
        return this;
    }

    /// <summary>The bass of the chords: x is the root, 5 the fifth above, 8 the octave.</summary>
    public Tune Bass(Instrument instrument, int loudness, string chords, string rhythm, string lowest = "E2")
    {
        Part part = Take((int)instrument, loudness, 0);
        OnEachStep(chords, rhythm, (chord, mark, beat, length) =>
        {
            int above = mark switch
            {
                '5' => Pitch.FifthAboveBass(chord),
                '8' => 12,
                '3' => Pitch.Chord(chord,
                0).Contains((Pitch.Bass(chord, 0) + 3) % 12) ? 3 : 4,
                _ => 0
            };
            Add(part, Pitch.Bass(chord, Pitch.Key(lowest)) + above, 0, beat, length * 0.85);
        });
        return this;
    }

    /// <summary>One drum on a grid of sixteenths: X is loud, x as it comes, o soft.</summary>
    public Tune Beat(Drum drum, int loudness, string rhythm)
    {
        Part part = Take(null, loudness, 0);
        for (int i = 0; i < Beats * 4; i++)
        {
            int change = rhythm[i % rhythm.Length] switch { 'X' => 14, 'x' => 0, 'o' => -22, _ => int.MinValue };
            if (change > int.MinValue)
            {
                Add(part, (int)drum, change, i / 4.0, 0.2);
            }
        }

        return this;
    }

    /// <summary>A piece that goes on for ever: what still sounds at its end sounds on over its beginning.</summary>
    public Rendered Loop()
    {
        int length = (int)Math.Round(Seconds * Wave.Rate);
        IEnumerable<Part> endless = parts.Select(part =>
            part with
            {
                Notes = [.. Enumerable.Range(0, 3)
                .SelectMany(pass => part.Notes.Select(note => note with { Start = note.Start + pass * Seconds }))]
            });
        float[][] passes = Orchestra.Play(endless, 2 * length);
        return Rendered.Music(passes[0][length..], passes[1][length..]);
    }

    /// <summary>The piece as it is played, left and right.</summary>
    public float[][] Sound(double seconds) => Orchestra.Play(parts, (int)(seconds * Wave.Rate));

    /// <summary>A piece with an end, and time for it to die away.</summary>
    public Rendered Once(double tail = 2)
    {
        float[][] sound = Sound(Seconds + tail);
        foreach (float[] channel in sound)
        {
            int fade = Wave.Rate / 2;
            for (int i = 0; i < fade; i++)
            {
                channel[^(i + 1)] *= (float)i / fade;
            }
        }

        return Rendered.Music(sound[0], sound[1]);
    }

    private void OnEachStep(string chords, string rhythm, Action<string, char, double, double> play)
    {
        string[] list = Split(chords, bars);
        int stepsPerBar = beatsPerBar * 2;
        for (int i = 0; i < bars * stepsPerBar; i++)
        {
            char mark = rhythm[i % rhythm.Length];
            if (mark is '.' or '-')
            {
                continue;
            }

            int length = 1;
            while (rhythm[(i + length) % rhythm.Length] == '-' && length < rhythm.Length)
            {
                length++;
            }

            string[] bar = list[i / stepsPerBar % list.Length].Split(',');
            play(bar[i % stepsPerBar * bar.Length / stepsPerBar], mark, i / 2.0, length / 2.0);
        }
    }

    /// <summary>A pattern that does not fit into the whole would drift against the others: one note too many does it.</summary>
    private static string[] Split(string pattern, int whole)
    {
        string[] steps = pattern.Split([' ', '|', '\n'], StringSplitOptions.RemoveEmptyEntries);
        return whole % steps.Length == 0 ? steps : throw new FormatException($"{steps.Length} steps don't fit into {whole}: {pattern}");
    }

    private Part Take(int? instrument, int loudness, double side)
    {
        var part = new Part(instrument, loudness, side, []);
        parts.Add(part);
        return part;
    }

    private void Add(Part part, int key, int accent, double beat, double beats, double delay = 0)
    {
        if (beat < heard.First * beatsPerBar || beat >= heard.End * beatsPerBar)
        {
            return;
        }

        double eighth = beat * 2 % 2;
        double late = Math.Abs(eighth - 1) < 0.1 ? swing / 2 : 0;
        double beatSeconds = 60 / beatsPerMinute;

        // Who plays softly has a softer tone, too; and nobody strikes twice alike.
        int touch = Math.Clamp(50 + part.Loudness * 2 / 5 + accent + Stress(beat) + (part.Notes.Count * 37 % 9) - 4, 1, 127);

        // Only the beginning moves. An end that came late would cut off the same key's next note.
        double loose = Loose(part, beat);
        part.Notes.Add(new Note(key, touch, (beat + late + delay) * beatSeconds + loose, (beats - late) * beatSeconds - loose));
    }

    /// <summary>The one is the heaviest, then the middle of the bar. What lies between the beats is light.</summary>
    private int Stress(double beat) => (beat % beatsPerBar) switch
    {
        _ when IsEven => 0,
        0 => 8,
        2 when beatsPerBar == 4 => 4,
        double inBar when inBar % 1 != 0 => -6,
        _ => 0,
    };

    /// <summary>
    /// Seconds by which a player misses this beat, always the same ones. Drummers are exact, and so are all at the beginning, where loops
    /// are joined.
    /// </summary>
    private double Loose(Part part, double beat) =>
        IsEven || part.Instrument == null || beat == 0 ? 0 : (((int)(beat * 4) * 37 + parts.Count * 17) % (2 * Looseness + 1) - Looseness) / 1000.0;

    /// <summary>What one player plays.</summary>
    /// <param name="Instrument">None for the drums, whose keys are drums.</param>
    public sealed record Part(int? Instrument, int Loudness, double Side, List<Note> Notes);

    public sealed record Note(int Key, int Touch, double Start, double Seconds);
}

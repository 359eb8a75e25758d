using System.Diagnostics;
using System.Globalization;
using NAudio.Wave;

namespace SoundKit;

/// <summary>
/// Someone who counts to ten in every language of the game, a little higher each time. Our own voices have no words,
/// so the system's speech programs lend theirs.
/// </summary>
public static class Numbers
{
    private const double HighestTone = 7000;

    private static readonly string[] Names = ["one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "ten"];

    private static readonly Dictionary<string, Func<int, Wave>> Speakers = new()
    {
        ["English"] = SayInEnglish,
        ["French"] = number => Say("fr", number),
        ["German"] = number => Say("de", number),
        ["Spanish"] = number => Say("es", number),
        ["Arabic"] = number => Say("ar", number),
    };

    public static IEnumerable<Recipe> All =>
        from speaker in Speakers
        from number in Enumerable.Range(1, Names.Length)
        select new Recipe($"numbers/{speaker.Key}/{Names[number - 1]}", 1, _ => Rendered.Effect(speaker.Value(number).Room(0.1, 0.2).Ended()));

    /// <summary>The most natural speaker, but one who sounds as if behind a curtain.</summary>
    private static Wave SayInEnglish(int number)
    {
        Wave said = Record("flite", "-voice", "slt", "--setf", "duration_stretch=1.15", "--setf", $"int_f0_target_mean={220 + number * 6}",
            "-t", Names[number - 1], "-o");
        return said + said.High(700);
    }

    private static Wave Say(string language, int number) =>
        Record("espeak-ng", "-v", $"{language}+f3", "-s", "130", "-p", $"{55 + number * 2}", number.ToString(CultureInfo.InvariantCulture), "-w");

    /// <param name="arguments">The file to write is added to them.</param>
    private static Wave Record(string program, params string[] arguments)
    {
        string file = Path.GetTempFileName();
        using Process speaker = Process.Start(program, [.. arguments, file]);
        speaker.WaitForExit();
        using var reader = new WaveFileReader(file);
        float[] samples = new float[reader.SampleCount];
        reader.ToSampleProvider().Read(samples);
        File.Delete(file);
        return WithoutSilence(new Wave(samples).Pitched((double)reader.WaveFormat.SampleRate / Wave.Rate).Low(HighestTone));
    }

    private static Wave WithoutSilence(Wave said)
    {
        // The first sound of "four" is but a breath.
        double breath = Levels.Peak([said.Samples]) * 0.015;
        int first = Array.FindIndex(said.Samples, sample => Math.Abs(sample) > breath);
        int last = Array.FindLastIndex(said.Samples, sample => Math.Abs(sample) > breath);
        return new Wave(said.Samples[first..last]);
    }
}

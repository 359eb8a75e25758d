/*
 * Tests which voice clip NumberReader picks for a number and what length it returns. Clips are
 * recorded under a language's folder before the reader is built, because the constructor already
 * reports numbers without audio. Clip lengths differ by position, so the returned seconds reveal
 * which clip was chosen.
 */
using Bravonauts.App;
using Bravonauts.Tests.App;
using Bulka;

namespace Bravonauts.Tests.Library;

public sealed class NumberReaderTests : AppTest
{
    private readonly AudioSource mouth;

    public NumberReaderTests()
    {
        Ship("Words/English.json", """{"code":"en","words":{}}""");
        Ship("Words/German.json", """{"code":"de","words":{}}""");
        mouth = Scene.Create("Mouth").Add<AudioSource>();
    }

    [Fact]
    public void Numbers_are_said_by_the_first_clip_that_holds_their_word()
    {
        Record("English", "Fourteen", "One_EN", "two", "Three", "four", "Five", "six", "SEVEN_EN", "eight", "nine");
        var reader = new NumberReader(mouth);
        Assert.Equal("[NumberReader::InitializeNumbers] No localized audio for the number (10) in Language (English)", Assert.Single(TakeErrors()));

        // SEVEN_EN stands at index 7 and lasts 0.7 seconds, so case and suffix don't matter. The
        // numbers 0, 11 and -1 and the unrecorded 10 return 0, which accounts for the four
        // warnings.
        Assert.Equal((0.7f, 0, 0, 0, 0), (reader.Read(7), reader.Read(0), reader.Read(11), reader.Read(-1), reader.Read(10)));
        // "Fourteen" comes first and contains "four", so its 0.1 seconds win over the 0.4 of the
        // exact clip.
        Assert.Equal(0.1f, reader.Read(4));
        Assert.Equal(2, Stage.Get<SoundSystem>().Playing.Count);
        Assert.Equal(4, Messages.Count(message => message.Level == LogLevel.Warning));
    }

    [Fact]
    public void A_language_without_a_voice_speaks_English()
    {
        Record("English", "x", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "ten");
        Stage.Get<Languages>().Choose("German");
        // The English "ten" at index 10 has 1000 samples at 1000 a second, hence one second.
        Assert.Equal(1, new NumberReader(mouth).Read(10));
        Assert.Equal("[NumberReader::InitializeNumbers] No localized VO for (German), falling back to English", Assert.Single(TakeErrors()));
    }

    /// <summary>Each clip is a tenth of a second longer than the one before, the second one a tenth long.</summary>
    private void Record(string language, params string[] names)
    {
        for (int i = 0; i < names.Length; i++)
        {
            Stage.Get<Resources>().Add($"VO/{language}/{names[i]}", AudioClip.FromSamples(names[i], new float[Math.Max(1, i) * 100], 1000));
        }
    }
}

/*
 * Holds the sound lists of the places against the recordings beside them and against the running
 * sound system. A theory runs once for each path in `Lists`; `Load` reads that list as a plain
 * `SoundBank`, which tells what is promised, while `SoundSystem` tells what can be found by name
 * and fired. The places have to be registered on the stage before that, which the constructor
 * does. Two theories go down to the files themselves, to their bytes or their samples, and the
 * facts listen to the number reader and to two kinds of music that share a bus.
 */
using System.Security.Cryptography;
using Bulka;
using NVorbis;

namespace Bravonauts.Places.Tests;

public sealed class SoundsTests : GameTest
{
    /// <summary>Samples before and after the place where a loop begins anew.</summary>
    private const int Neighbours = 400;

    /// <summary>
    /// Relative paths keep the folder of the machine out of the test names. Whoever uses one joins
    /// it to the same base directory again, as `Load` does.
    /// </summary>
    public static TheoryData<string> Lists => [.. AllPlaces.SoundLists.Select(list => Path.GetRelativePath(AppContext.BaseDirectory, list))];

    /// <summary>
    /// xUnit makes a new instance for each case, so this runs before each one and not once for the
    /// class.
    /// </summary>
    public SoundsTests() => AllPlaces.Register(Stage);

    [Theory]
    [MemberData(nameof(Lists))]
    public void Every_name_has_its_sound_and_every_event_finds_what_it_steers(string list)
    {
        SoundBank bank = Load(list);
        SoundSystem sounds = Stage.Get<SoundSystem>();
        Transform somewhere = Scene.Create("Somewhere").Transform;
        // The names come from the bank but are looked up in the sound system, so a group that is
        // listed and not registered fails here too.
        Assert.All(bank.groups.Keys, name =>
        {
            Assert.NotEmpty(sounds.FindGroup(name)!.Variations);
            Assert.All(sounds.FindGroup(name)!.Variations, static take => Assert.True(take.Clip.Seconds > 0.05f, take.Clip.Name));
        });
        Assert.All(bank.playlists.Values.SelectMany(playlist => playlist.tracks), track => Assert.True(bank.Clip(track).Seconds > 5, track));
        // Firing asserts nothing by itself. `Missing` has to be read after the last event, or it
        // would not cover them all.
        Assert.All(bank.events.Keys, name => sounds.Fire(name, somewhere));
        Assert.Empty(sounds.Missing);
    }

    /// <summary>A waltz needs drums of its own.</summary>
    [Theory]
    [MemberData(nameof(Lists))]
    public void Every_tune_of_a_place_has_drums_in_step_a_key_and_an_instrument_to_greet_with(string list)
    {
        SoundBank bank = Load(list);
        SoundSystem sounds = Stage.Get<SoundSystem>();
        Assert.All(bank.playlists.Where(static playlist => playlist.Value.bus == "Background"), playlist =>
        {
            (string name, PlaylistData data) = playlist;
            // A beat of 2 s with 8 rounds under a tune of 16 s gives 8 * 2 / 16 = 1, which fits.
            // Under a tune of 19 s it gives 0.84 and fails. The check for null has to come before,
            // as the ratio reads the first variation of the beat.
            SoundGroup? beat = sounds.FindGroup(data.beat);
            Assert.True(beat != null && sounds.FindGroup(data.answers.GetValueOrDefault("sfx_signature")) != null,
                $"{name} needs \"beat\" and \"answers\", see docs/game/sounds.md.");

            // Farther from its own tempo, more than two half tones, it would sound like another drum, or "rounds" is wrong.
            Assert.InRange(data.rounds * beat.Variations[0].Clip.Seconds / bank.Clip(data.tracks[0]).Seconds, 0.88f, 1.13f);
        });
    }

    [Theory]
    [MemberData(nameof(Lists))]
    public void No_two_takes_are_the_same_recording(string list) => Assert.All(Load(list).groups, group =>
    {
        // A clip that a group names twice counts once; only different names with equal bytes fail.
        // For a, a, b, where b is a copy of a, there are two hashes but one distinct, so the group
        // is reported.
        string[] takes = [.. group.Value.clips.Distinct()
            .Select(clip => Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory,
                Path.GetDirectoryName(list)!, clip + ".ogg")))))];
        Assert.True(takes.Distinct().Count() == takes.Length, group.Key);
    });

    [Fact]
    public void Every_language_counts_to_ten()
    {
        AudioSource mouth = Scene.Create("Mouth").Add<AudioSource>();
        Languages languages = Stage.Get<Languages>();
        foreach (string language in languages.Enabled)
        {
            languages.Choose(language);
            // A new reader for each language, made after the choice, so that nothing of the
            // language before can be carried over.
            var reader = new NumberReader(mouth);
            Assert.All(Enumerable.Range(1, 10), number => Assert.InRange(reader.Read(number), 0.3f, 1.5f));
        }
    }

    [Theory]
    [MemberData(nameof(Lists))]
    public void Loops_run_on_without_a_click(string list)
    {
        SoundBank bank = Load(list);
        string folder = Path.Combine(AppContext.BaseDirectory, Path.GetDirectoryName(list)!);
        // Tracks of all playlists count as loops, whatever their bus; of the groups only those
        // marked as loops.
        IEnumerable<string> named = bank.groups.Values.Where(group => group.loop).SelectMany(group => group.clips)
            .Concat(bank.playlists.Values.SelectMany(playlist => playlist.tracks));

        // Some are no group's: whoever changes their pitch as they run plays them himself.
        string recordings = Path.Combine(folder, "Sounds");
        IEnumerable<string> files =
            Directory.EnumerateFiles(Directory.Exists(recordings) ? recordings : folder, "*_loop.ogg", SearchOption.AllDirectories);
        // `Union` drops a path that comes from both sides. It compares text, so the same file
        // written in two ways is merely checked twice.
        Assert.All(named.Select(loop => Path.Combine(folder, loop + ".ogg")).Union(files), loop =>
        {
            using var reader = new VorbisReader(loop);
            int channels = reader.Channels;
            // `TotalSamples` counts for one channel, and the channels lie interleaved in the
            // array. `ReadSamples` counts the same way, hence the factor in the step of the loop,
            // which does all the reading.
            float[] all = new float[reader.TotalSamples * channels];
            for (int at = 0; at < all.Length; at += reader.ReadSamples(all, at, all.Length - at) * channels)
            {
            }

            // How far the wave moves from one sample to the next near the seam is the yardstick: a
            // loud recording may step farther than a soft one. With two channels, 400 values are
            // 200 moments. A shorter recording would throw here.
            float usual = Math.Max(LargestStep(all.AsSpan(0, Neighbours), channels), LargestStep(all.AsSpan(all.Length - Neighbours), channels));
            // The jump from the last moment to the first, in the first channel. If the usual step
            // is 0.02, up to 0.034 passes; the constant leaves some room where the ends are
            // silent.
            Assert.InRange(Math.Abs(all[0] - all[^channels]), 0, usual * 1.5f + 0.004f);
        });

        static float LargestStep(ReadOnlySpan<float> samples, int channels)
        {
            float largest = 0;
            // Compares within one channel: in stereo, value 4 with value 2. The first moment has
            // none before it, so the loop starts behind it.
            for (int i = channels; i < samples.Length; i++)
            {
                largest = Math.Max(largest, Math.Abs(samples[i] - samples[i - channels]));
            }

            return largest;
        }
    }

    [Fact]
    public void The_boom_box_takes_over_from_the_soft_music_and_gives_it_back()
    {
        SoundSystem sounds = Stage.Get<SoundSystem>();
        Transform box = Scene.Create("BoomBox").Transform;
        // The soft music has to run first, or there would be nothing to take over from and to give
        // back to.
        sounds.Fire("play_KAH_indoor_music", box);
        sounds.Fire("GhettoBlasterMusic", box);
        Stage.Run(1);
        Assert.Equal((0, true), (sounds.Bus("Background").Volume, sounds.FindGroup("mus_ghettoBlaster")!.IsPlaying));
        sounds.Fire("stop_GhettoBlasterMusic", box);
        Stage.Run(3);
        Assert.Equal((1, false), (sounds.Bus("Background").Volume, sounds.FindGroup("mus_ghettoBlaster")!.IsPlaying));
    }

    private static SoundBank Load(string list) => SoundBank.Load(Path.Combine(AppContext.BaseDirectory, list));
}

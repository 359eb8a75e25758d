/*
 * Checks playlists, their beat and key, the events that start them and what becomes of music when
 * a scene or bank ends. Tests fill the shared Bank or load one from a file, start a playlist by
 * name, by event or by parameter of a scene, step the stage and then listen. Order matters: a
 * start takes effect with the next step, and positions count from there in rendered samples. Where
 * timing is tested the clip is a ramp, so that the loudness of a sample tells its place in the
 * clip.
 */
namespace Engine.Tests;

public class MusicTests : SoundTest
{
    /// <summary>
    /// One second that rises from 0 to nearly 0.5; sample i has the value i / 96000.
    /// </summary>
    private static readonly float[] Ramp = Enumerable.Range(0, 48000).Select(i => i / 96000f).ToArray();

    [Fact]
    public void Layers_that_start_in_one_frame_stay_on_the_same_sample()
    {
        Add("up", Ramp);
        Add("down", Ramp.Select(value => -value).ToArray());
        Bank.playlists["drums"] = new PlaylistData { tracks = ["up"] };
        Bank.playlists["flute"] = new PlaylistData { tracks = ["down"] };
        Bank.events["play"] = [new StartPlaylist { playlist = "drums" }, new StartPlaylist { playlist = "flute" }];
        Bank.events["mute"] = [new MuteSound { playlist = "flute" }];
        Bank.events["open"] = [new UnmuteSound { playlist = "flute" }];

        // Muting comes first, as with instruments that are silent when the music starts.
        Sounds.Fire("mute", null);
        Sounds.Fire("play", null);
        Stage.Step();
        float[] drums = Hear(1000);
        // Only the drums are heard, at sample 999. The muted flute would cancel them.
        Assert.Equal(0.5f * 999 / 48000, drums[999], 0.0001f);
        Sounds.Fire("open", null);
        Stage.Step();
        // Lets the flute come up to its full volume before the two are compared.
        Hear(777);
        // Up and down add up to zero only on the same sample; one frame apart they would leave 800
        // / 96000 = 0.008. With the samples before, this runs past 48000 and so over the end of
        // both tracks.
        Assert.All(Hear(50000), value => Assert.Equal(0, value, 0.0001f));
    }

    [Fact]
    public void Layers_that_wait_for_their_samples_begin_in_one_frame_whenever_those_are_read()
    {
        var read = new TaskCompletionSource();
        var reading = new FirstReading(read.Task);
        Assert.False(reading.IsOver(frame: 1));
        read.SetResult();
        // Frame 1 has already been told no and keeps that answer although the reading has ended in
        // between. Layers that ask at different moments of one frame thus begin together, in frame
        // 2.
        Assert.Equal((false, true), (reading.IsOver(frame: 1), reading.IsOver(frame: 2)));
    }

    [Fact]
    public void A_beat_takes_the_tempo_of_the_tune_and_joins_in_on_the_same_sample()
    {
        Add("tune", new float[96000]);
        // Half a second that rises to nearly 0.5; sample i has the value i / 48000.
        Add("drums", [.. Ramp[..24000].Select(static value => value * 2)]);
        Group("beat", new SoundGroupData { clips = ["drums"], loop = true });
        // Two rounds over the tune's 96000 samples give each round 48000, twice the length of the
        // drums, so they run at half speed.
        Bank.playlists["music"] = new PlaylistData { tracks = ["tune"], beat = "beat", rounds = 2 };
        Sounds.FindPlaylist("music")!.Start();
        Stage.Step();
        // The beat is silent until it is told to join in.
        Assert.All(Hear(20000), value => Assert.Equal(0, value, 0.0001f));
        Sounds.JoinIn(true, 0);
        Stage.Step();
        Hear(20000);
        Stage.Step();

        // Half as fast as recorded, and in its second round.
        float at = Hear(20000)[^1];
        // 60000 samples have been rendered, 12000 of them in the second round. At half speed that
        // is drum sample 6000, with the value 0.125 before the volume of the channel. The tune is
        // silent and adds nothing.
        Assert.Equal(Sounds.Playing[1].Channel.Volume * (60000 - 48000) / 2 / 48000f, at, 0.001f);
    }

    [Fact]
    public void A_tune_that_begins_when_the_beat_has_joined_in_already_has_it_from_the_start_until_the_scene_ends()
    {
        AddSteady("tune", 0, 1);
        AddSteady("drums", 0.5f, 1);
        Group("beat", new SoundGroupData { clips = ["drums"], loop = true });
        Bank.playlists["music"] = new PlaylistData { tracks = ["tune"], beat = "beat" };
        Bank.playlists["more music"] = new PlaylistData { tracks = ["tune"], beat = "beat" };

        Sounds.JoinIn(true, 0);
        Assert.True(IsBeatHeardIn("music"));
        Stage.Scenes.Open(new SceneDefinition("Next", 3, _ => { }));
        // The next scene has forgotten that the beat joined in. The second playlist has not been
        // started before, so it is no leftover of the first that is tested.
        Assert.False(IsBeatHeardIn("music"));
        Assert.False(IsBeatHeardIn("more music"));

        bool IsBeatHeardIn(string name)
        {
            Playlist music = Sounds.FindPlaylist(name)!;
            music.Start();
            Stage.Step();
            float heard = Hear(2000)[^1];
            music.Stop();
            Stage.Step();
            // Renders the end of the music away, so that the next call does not hear it.
            Hear(2000);
            return heard > 0.1f;
        }
    }

    /// <summary>
    /// The shift is taken the shorter way round: G lies 5 half tones below C, 2^(-5/12) = 0.7492,
    /// and not 7 above, while F# is 6 above, 1.4142. Minor keys count as the major key with the
    /// same notes, so Am is C and Cm is Eb, 3 half tones up.
    /// </summary>
    [Fact]
    public void What_is_recorded_in_C_is_heard_in_the_key_of_the_music()
    {
        AddSteady("star", 0.1f, 1);
        Bank.playlists["music"] = new PlaylistData { tracks = ["star"], key = "Am" };
        SoundGroup star = Group("star", new SoundGroupData { clips = ["star"], inKey = true });
        (string, double)[] keys = [("C", 1), ("Am", 1), ("G", 0.7492), ("Bb", 0.8909), ("F#", 1.4142), ("Cm", 1.1892)];
        foreach ((string key, double pitch) in keys)
        {
            Bank.playlists[key] = new PlaylistData { tracks = ["star"], key = key };
            // The playlists before are not stopped; the key is that of the one started last.
            Sounds.FindPlaylist(key)!.Start();
            Assert.Equal(pitch, star.Play()!.Pitch, 0.001);
            Stage.Run(0.05f);
        }
    }

    [Fact]
    public void A_change_of_track_keeps_the_beat_and_holds_for_later_starts()
    {
        Add("calm", Ramp);
        Add("wild", Ramp.Select(value => -value).ToArray());
        Bank.playlists["music"] = new PlaylistData { tracks = ["calm", "wild"], crossfade = 0 };
        Playlist music = Sounds.FindPlaylist("music")!;
        music.Choose("wild");
        music.Start();
        Stage.Step();
        // Below zero, so it is the wild track: a choice made before the start holds.
        Assert.Equal(-0.5f * 999 / 48000, Hear(1000)[999], 0.0001f);
        music.Choose("calm");
        music.Start();
        Stage.Step();
        Hear(1000);
        // 1000 samples of the wild track and 2000 after the change make sample 2999. The calm
        // track goes on at the place of the other and does not begin anew.
        Assert.Equal(0.5f * 2999 / 48000, Hear(1000)[999], 0.0001f);
        // The second Start adds no third sound.
        Assert.Equal(2, Sounds.Playing.Count);
    }

    [Fact]
    public void Events_come_from_a_file_and_act_where_they_are_fired()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        File.Copy(Path.Combine(AppContext.BaseDirectory, "Sound", "beep.ogg"), Path.Combine(folder, "beep_1.ogg"));
        File.WriteAllText(Path.Combine(folder, "sounds.json"), """
            {
              "buses": { "Voices": 0.5 },
              "groups": { "vo_yay": { "clips": ["beep_*"], "bus": "Voices", "loop": true } },
              "events": {
                "cheer": [ { "do": "play", "group": "vo_yay" } ],
                "hush": [ { "do": "stop", "group": "vo_yay", "here": true, "seconds": 0.1 }, { "do": "fade", "bus": "Voices", "volume": 0.2 } ]
              },
              "parameters": { "VoicePitch": { "bus": "Voices", "sets": "Pitch" } }
            }
            """);
        Sounds.Add(SoundBank.Load(Path.Combine(folder, "sounds.json")));
        Transform left = Scene.Create("Left").Transform;
        Transform right = Scene.Create("Right").Transform;
        Sounds.Fire("cheer", left);
        Sounds.Fire("cheer", right);
        Stage.Step();
        Sounds.Fire("hush", left);
        Sounds.SetParameter("VoicePitch", -1.5f);
        Stage.Run(0.2f);
        // Both objects play the same group, yet "here" stops only the sound of the left one. The
        // 0.2 seconds are longer than its fade of 0.1.
        Assert.Equal([right], Sounds.Playing.Select(sound => sound.Origin));
        Assert.Equal((0.2f, -1.5f), (Sounds.Bus("Voices").Volume, Sounds.Bus("Voices").Pitch));
    }

    [Fact]
    public void Music_and_muted_buses_end_with_their_scene()
    {
        AddSteady("tune", 0.5f, 2);
        Bank.playlists["music"] = new PlaylistData { tracks = ["tune"] };
        Sounds.FindPlaylist("music")!.Start();
        Sounds.Bus("Voices").IsMuted = true;
        AddSteady("overture", 0.5f, 20);
        AudioClip laugh = AddSteady("laugh", 0.5f, 2);
        // The overture names no bus and would last 20 seconds, so it is gone below only because it
        // counts as music.
        Group("mus_overture", new SoundGroupData { clips = ["overture"] }).Play();
        Group("vo_laugh", new SoundGroupData { clips = ["laugh"] }).Play();
        Stage.Step();
        Stage.Scenes.Open(new SceneDefinition("Next", 3, _ => { }));
        Assert.False(Sounds.Bus("Voices").IsMuted);
        Stage.Run(0.5f);
        // The laugh lasts 2 seconds and may finish in the next scene.
        Assert.Equal(laugh, Assert.Single(Sounds.Playing).Clip);
    }

    [Fact]
    public void Music_that_fades_before_its_scene_ends_is_over_when_the_next_begins()
    {
        AddSteady("tune", 0.5f, 2);
        AudioClip laugh = AddSteady("laugh", 0.5f, 2);
        Bank.playlists["music"] = new PlaylistData { tracks = ["tune"] };
        Sounds.FindPlaylist("music")!.Start();
        Group("vo_laugh", new SoundGroupData { clips = ["laugh"] }).Play();
        Stage.Step();
        Sounds.FadeScene(0.2f);
        Stage.Run(0.25f);
        Assert.Equal(laugh, Assert.Single(Sounds.Playing).Clip);
        Stage.Scenes.Open(new SceneDefinition("Next", 3, _ => { }));
        Sounds.FindPlaylist("music")!.Start();
        Stage.Step();
        // The fade of the old scene must not hold the newly started music down; the laugh is the
        // second sound.
        Assert.Equal(2, Sounds.Playing.Count(static sound => sound.IsPlaying));
    }

    [Fact]
    public void Music_ends_with_the_bank_that_it_is_from()
    {
        SoundBank pack = new();
        IDisposable offer = Sounds.Add(pack);
        pack.Add(AudioClip.FromSamples("tune", new float[2 * VoiceMixer.Rate], VoiceMixer.Rate));
        pack.playlists["music"] = new PlaylistData { tracks = ["tune"] };
        Sounds.FindPlaylist("music")!.Start();
        Stage.Step();
        Assert.Single(Sounds.Playing);
        offer.Dispose();
        Stage.Run(0.5f);
        // Disposing what Add returned takes the bank away. The tune lasts 2 seconds, so it did not
        // simply run out.
        Assert.Empty(Sounds.Playing);
    }

    /// <summary>
    /// One text breaks off, the other is valid JSON with nothing where the groups belong. Both
    /// cause a single error that names the file.
    /// </summary>
    [Theory]
    [InlineData("""{ "groups": """)]
    [InlineData("""{ "groups": null }""")]
    public void A_broken_bank_is_logged_and_empty(string text)
    {
        string path = Path.GetTempFileName();
        File.WriteAllText(path, text);
        Sounds.Add(SoundBank.Load(path));
        Assert.Contains(path, Assert.Single(TakeErrors()));
    }
}

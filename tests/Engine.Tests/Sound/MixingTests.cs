/*
 * Tests the way from clip to output: pitch and position of a source, the sum of many sounds,
 * spectra, callbacks, memory and the reading of files. Most tests add a clip made of numbers,
 * start it through a source or a group, advance the stage and compare rendered samples or
 * positions with values worked out by hand. A sound starts moving one frame after it is started,
 * so n frames move it by (n - 1) * 800 samples. Some tests leave the stage aside and drive voices,
 * streamed samples or clips directly.
 */
using NAudio.Wave;
using NVorbis;
using R3;

namespace Engine.Tests;

public class MixingTests : SoundTest
{
    [Fact]
    public void Pitch_runs_a_source_forwards_backwards_and_not_at_all()
    {
        AudioSource source = Scene.Create("Record").Add<AudioSource>(added => added.loop = true);
        source.clip = Add("count", Enumerable.Range(0, 48000).Select(i => i / 48000f).ToArray());
        source.Play();
        Stage.Run(0.5f);
        // Half a second is 30 frames, and the first only starts the sound.
        Assert.Equal(29 * 800, source.Position);
        source.Pitch = -1;
        Stage.Run(0.1f);
        // Six frames backwards would lead to 23 * 800. The speed glides through zero first, so the
        // source gets less far back, and the tolerance of two frames allows for that.
        Assert.Equal(24 * 800, source.Position, 1600.0);
        int before = source.Position;
        Stage.Run(0.5f);
        // By now the speed is steady, so the way is exact: 24000 samples back lead below zero, and
        // the loop adds its length of 48000.
        Assert.Equal(before - 24000 + 48000, source.Position);
        source.Pitch = 0;
        Stage.Step();
        Hear(1000);
        // The clip is a ramp and stands far from its zero here. A source that stands still must
        // fall silent and not hold the value it stopped on.
        Assert.Equal(0, Hear(10)[9]);
        int still = source.Position;
        Stage.Run(1);
        Assert.Equal(still, source.Position);
    }

    [Fact]
    public void Switching_the_object_off_ends_its_sounds_and_copies_keep_their_settings()
    {
        SceneObject template = new("Toy");
        template.Add<AudioSource>(source =>
        {
            source.clip = AddSteady("toy", 0.2f, 1);
            source.playOnWake = true;
            source.Volume = 7;
            source.Pitch = 0.5f;
        });
        AudioSource copy = template.Spawn().Get<AudioSource>()!;
        copy.PlayOnce(copy.clip);
        Stage.Step();
        // Volume 7 is held down to 1 and the copy takes it over with the pitch. The two sounds are
        // the one played on waking and the one from PlayOnce; the template, which is not in the
        // scene, adds none.
        Assert.Equal((1, 0.5f, 2), (copy.Volume, copy.Pitch, Sounds.Playing.Count));
        copy.SceneObject.SetActive(false);
        Stage.Step();
        Assert.Empty(Sounds.Playing);
    }

    [Fact]
    public void Many_loud_sounds_never_distort_and_none_of_it_makes_garbage()
    {
        AddSteady("loud", 0.9f, 20);
        SoundGroup group = Group("loud", new SoundGroupData { clips = ["loud"], voices = 50, pitchSpread = 0.1f });
        for (int i = 0; i < 30; i++)
        {
            group.Play();
        }

        float[] output = new float[1600];
        // These frames run before the measurement, so that what is set up once does not count as
        // garbage.
        for (int i = 0; i < 30; i++)
        {
            Play(output);
        }

        Assert.Equal(0, Garbage.Of(() =>
        {
            for (int i = 0; i < 60; i++)
            {
                // The volume changes in each frame, so the measurement also covers the work that a
                // change of volume causes.
                group.Volume = i / 60f;
                Play(output);
            }
        }));

        void Play(float[] output)
        {
            Stage.Step();
            Sounds.Mixer.Render(output);
            // Thirty sounds of 0.9 would add up to 27.
            Assert.True(output.Max() <= 0.98f);
        }
    }

    [Fact]
    public void Sounds_that_nobody_keeps_make_no_garbage_and_each_begins_anew()
    {
        AddSteady("step", 0.1f, 0.03f);
        AddSteady("knock", 0.2f, 0.05f);
        SoundGroup step = Group("step", new SoundGroupData { clips = ["step"] });
        SoundGroup knock = Group("knock", new SoundGroupData { clips = ["knock"] });
        float[] output = new float[1600];
        int heard = 0;
        using IDisposable listening = Sounds.Heard.Subscribe(_ => heard++);
        // Short sounds alternate between two loudnesses, so a sound that kept anything of the one
        // before would show the wrong number. The four calls also warm up what the measurement
        // below needs.
        Assert.Equal([0.1f, 0.2f, 0.1f, 0.2f],
            new[] { Hear(step), Hear(knock), Hear(step), Hear(knock) }.Select(loudness => MathF.Round(loudness, 3)));
        Assert.Equal(0, Garbage.Of(() =>
        {
            Hear(step);
            Hear(knock);
        }));
        // Four sounds came before the measurement and at least two within it, so the listener was
        // called there as well, and without garbage.
        Assert.True(heard > 4);

        float Hear(SoundGroup group)
        {
            // Forget says that the caller keeps no hold on the sound. Both clips last at most 0.05
            // seconds, three frames, so six frames see them through to their end.
            group.Play()!.Forget();
            float loudest = 0;
            for (int i = 0; i < 6; i++)
            {
                Stage.Step();
                Sounds.Mixer.Render(output);
                loudest = MathF.Max(loudest, output.Max());
            }

            Assert.False(group.IsPlaying);
            return loudest;
        }
    }

    /// <summary>
    /// In plain sums 5 sounds would reach 0.5 and 20 would reach 2. The limits demand half and a
    /// quarter of that.
    /// </summary>
    [Theory]
    [InlineData(1, 0.1f, 0.1f)]
    [InlineData(5, 0.1f, 0.25f)]
    [InlineData(20, 0.1f, 0.5f)]
    public void A_crowd_of_sounds_is_hardly_louder_than_a_few(int count, float least, float most)
    {
        Add("tone", [.. Enumerable.Range(0, 96000).Select(i => 0.1f * MathF.Sin(2 * MathF.PI * 500 * i / 48000))]);
        SoundGroup group = Group("tone", new SoundGroupData { clips = ["tone"], voices = 50 });
        for (int i = 0; i < count; i++)
        {
            group.Play();
            // Three frames are 2400 samples, exactly 25 waves of 500 Hz. All sounds therefore
            // swing together, which is the loudest case. The clip lasts 2 seconds, so the first is
            // still there when the twentieth has begun.
            Stage.Run(0.05f);
        }

        Hear(9600);
        Assert.InRange(Hear(960).Max(), least - 0.001f, most);
    }

    [Fact]
    public void What_starts_in_one_frame_does_not_add_up_to_a_bang()
    {
        AddSteady("step", 0.1f, 1);
        SoundGroup group = Group("step", new SoundGroupData { clips = ["step"] });
        for (int i = 0; i < 6; i++)
        {
            group.Play();
        }

        Stage.Step();
        // Six steps added up would give 0.6.
        Assert.Equal(0.1f, Hear(10)[9], 0.001f);
    }

    [Fact]
    public void A_spectrum_shows_the_tone_that_plays()
    {
        float[] sine = Enumerable.Range(0, 48000).Select(i => 0.8f * MathF.Sin(2 * MathF.PI * 3000 * i / 48000)).ToArray();
        Add("sine", sine);
        SoundGroup group = Group("sine", new SoundGroupData { clips = ["sine"], loop = true });
        float[] values = new float[1024];
        group.Play();
        Stage.Run(0.5f);
        group.Variations[0].ReadSpectrum(values, SpectrumWindow.BlackmanHarris);
        // 1024 bands reach up to 24000 Hz, so 3000 Hz is band 3000 / 24000 * 1024 = 128.
        Assert.Equal(128, Array.IndexOf(values, values.Max()));
        Assert.Equal(0.8f, values[128], 0.01f);
        Assert.True(values[200] < 0.001f);
        group.Stop();
        // The group's sound leaves the mix with the next step, so the spectrum of the whole is
        // read after it.
        Stage.Step();
        Sounds.ReadSpectrum(values, SpectrumWindow.Hamming);
        Assert.Equal(0, values.Max());
    }

    [Fact]
    public void An_audio_callback_joins_the_mix_and_runs_without_a_device()
    {
        int heard = 0;
        using (Sounds.Mixer.Add((samples, channels) =>
        {
            // The samples of all channels lie in one span; divided by the channels they give the
            // time, 800 to a frame. The first of the 60 frames brings none.
            heard += samples.Length / channels;
            samples.Fill(0.25f);
        }))
        {
            Stage.Run(1);
            Assert.Equal(59 * 800, heard);
            Assert.Equal(0.25f, Hear(4)[3]);
        }

        Stage.Step();
        Assert.Equal(0, Hear(4)[3]);
    }

    [Fact]
    public void Sounds_wait_while_the_game_stands_still()
    {
        AddSteady("long", 0.5f, 20);
        Group("long", new SoundGroupData { clips = ["long"] }).Play();
        Stage.Step();
        // One second is rendered without a single step of the stage, as when the game hangs while
        // the device goes on asking for samples.
        float[] heard = [.. Enumerable.Range(0, 100).SelectMany(_ => Hear(480))];
        int position = Sounds.Playing[0].Position;
        Assert.Equal(0.5f, heard[20000], 0.001f);
        Assert.Equal(0, heard[^1]);
        // Of the 48000 rendered samples only about half a second moved the sound on. After that it
        // faded out and kept its position.
        Assert.InRange(position, 24000, 25000);
        Stage.Step();
        heard = Hear(20000);
        // The step lets it fade in again from silence, and from the very sample where it stopped:
        // 20000 rendered samples move it by exactly 20000.
        Assert.True(heard[0] < 0.01f);
        Assert.Equal(0.5f, heard[^1], 0.05f);
        Assert.Equal(position + 20000, Sounds.Playing[0].Position);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(1.37f)]
    public void Music_that_is_read_while_it_plays_sounds_like_a_whole_clip_also_over_its_seam(float speed)
    {
        string file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "loop.wav");
        // An odd number, so that the seam does not fall on a border between rounds of 1000 frames.
        const int Frames = 150_001;
        using (var writer = new WaveFileWriter(file, new WaveFormat(VoiceMixer.Rate, 16, 2)))
        {
            writer.WriteSamples([.. Enumerable.Range(0, 2 * Frames).Select(i => MathF.Sin(i * i * 1e-9f) / 2)], 0, 2 * Frames);
        }

        var clip = new AudioClip(file);
        clip.Load();
        var streamed = new StreamedSamples(file, new ClipFormat(VoiceMixer.Rate, 2, Frames));
        Voice[] voices = [new Voice(clip.Samples, loops: true), new Voice(streamed, loops: true)];
        Array.ForEach(voices, voice => voice.Begin(new VoiceSettings(1, 1, speed, 0), 0));
        float[][] heard = [new float[2000], new float[2000]];
        // 500 rounds of 1000 frames are 500000 frames at normal speed, which passes the seam three
        // times, and 685000 at 1.37, which passes it four times.
        for (int i = 0; i < 500; i++)
        {
            // The samples must be there before the voice wants them. A round takes up to 1370
            // frames, so 5000 ahead is enough.
            streamed.DecodeTo(voices[1].Travelled + 5000);
            for (int which = 0; which < 2; which++)
            {
                heard[which].AsSpan().Clear();
                voices[which].Mix(heard[which]);
            }

            // Both must match to the last bit, without a tolerance.
            Assert.Equal(heard[0], heard[1]);
        }
    }

    [Fact]
    public void Only_what_was_heard_lately_stays_in_memory()
    {
        string file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "long.wav");
        using (var writer = new WaveFileWriter(file, new WaveFormat(VoiceMixer.Rate, 16, 2)))
        {
            writer.WriteSamples(new float[VoiceMixer.Rate * 2 * 4], 0, VoiceMixer.Rate * 2 * 4);
        }

        AudioClip[] clips = [.. Enumerable.Range(0, 4).Select(_ => new AudioClip(file))];
        var lately = new LatelyHeard();
        // The order is 0, 1, 2, 3, 2. Hearing clip 2 again must neither count twice nor push out
        // clip 3.
        foreach (AudioClip clip in (AudioClip[])[.. clips, clips[2]])
        {
            clip.Load();
            lately.Add(clip);
        }

        Assert.Equal([false, false, true, true], clips.Select(clip => clip.BytesInMemory > 0));
    }

    [Fact]
    public void Files_tell_their_length_at_once_and_broken_ones_are_silent()
    {
        var ogg = new AudioClip(Path.Combine(AppContext.BaseDirectory, "Sound", "beep.ogg"));
        // The header alone gives these, before Load: 11025 frames at 44100 are a quarter of a
        // second.
        Assert.Equal((44100, 2, 11025), (ogg.Rate, ogg.Channels, ogg.Frames));
        ogg.Load();
        Assert.Equal(0.5f, ogg.Samples.Data.Max() / 32768f, 0.05f);
        // The end of the file must have been decoded too. Two places are tried because a wave may
        // cross zero at one of them.
        Assert.True(Math.Abs((int)ogg.Samples.Data[^200]) > 0 || Math.Abs((int)ogg.Samples.Data[^300]) > 0);

        string folder = Directory.CreateTempSubdirectory().FullName;
        string wave = Path.Combine(folder, "wave.wav");
        using (var writer = new WaveFileWriter(wave, new WaveFormat(22050, 16, 1)))
        {
            writer.WriteSamples(Enumerable.Repeat(0.5f, 2205).ToArray(), 0, 2205);
        }

        var read = new AudioClip(wave);
        Assert.Equal(0.1f, read.Seconds);
        read.Load();
        Assert.Equal(0.5f, read.Samples.Data[^1] / 32768f, 0.001f);

        File.WriteAllText(Path.Combine(folder, "broken.ogg"), "this is no music, whatever the name may say about it, and it is long enough");
        foreach (string name in new[] { "broken", "missing" })
        {
            AudioSource source = Scene.Create(name).Add<AudioSource>(added => added.clip = new AudioClip(Path.Combine(folder, name + ".ogg")));
            source.Play();
            Stage.Step();
            Hear(100);
            // One step starts the sound and the next finds that there is nothing to play. Each
            // name must cause one error, so the errors are taken out within the loop.
            Stage.Step();
            Assert.False(source.IsPlaying);
            Assert.Contains(name, Assert.Single(TakeErrors()));
        }
    }

    /// <summary>In stereo and mono, with long and short pieces.</summary>
    [Theory]
    [InlineData("beep")]
    [InlineData("success")]
    [InlineData("land_2")]
    public void Sounds_are_read_just_as_another_reader_reads_them(string name)
    {
        string file = Path.Combine(AppContext.BaseDirectory, "Sound", name + ".ogg");
        var clip = new AudioClip(file);
        clip.Load();
        using var other = new VorbisReader(file);
        float[] expected = new float[clip.Samples.Data.Length];
        // The reader hands out pieces of any size and 0 at the end; more begins at 1 only to let
        // the loop start.
        for (int read = 0, more = 1; more > 0; read += more)
        {
            more = other.ReadSamples(expected, read, expected.Length - read);
        }

        Assert.Equal((other.SampleRate, other.Channels), (clip.Rate, clip.Channels));
        // A step of 16 bits is 0.00003, so the tolerance is about three steps.
        Assert.All(expected, (sample, i) => Assert.Equal(sample, clip.Samples.Data[i] / (float)short.MaxValue, 0.0001f));
    }
}

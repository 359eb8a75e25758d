/*
 * Checks how loud sounds are in relation to what else goes on: music under voices, sounds that go
 * on for long, and a game that nobody touches. The constructor sets the rules in a bank and adds
 * one audible clip and one silent one, so that a test hears the steady clip alone while the silent
 * one has its effect. Levels are read either from the rendered output through HearAfter or from
 * the volume of a sound that has begun.
 */
namespace Engine.Tests;

public sealed class ForegroundTests : SoundTest
{
    public ForegroundTests()
    {
        AddSteady("steady", 0.1f, 60);
        AddSteady("word", 0, 2);
        Sounds.Add(new SoundBank { givesWay = { ["Music"] = 0.5f }, wearsOff = { [""] = 0.2f } });
    }

    [Fact]
    public void Music_gives_way_to_voices_and_comes_back_after_a_pause_but_not_to_somebody_who_snores()
    {
        AddSteady("snore", 0, 60);
        Group("tune", new SoundGroupData { clips = ["steady"], bus = "Music", loop = true }).Play();
        Group("snore", new SoundGroupData { clips = ["snore"], loop = true }).Play();
        Assert.Equal(0.1f, HearAfter(5), 0.001f);
        SoundGroup words = Group("word", new SoundGroupData { clips = ["word"] });
        SoundGroup steps = Group("step", new SoundGroupData { clips = ["word"], volume = 0.25f });
        steps.Play();
        Assert.Equal(0.1f, HearAfter(2), 0.001f);
        for (int i = 0; i < 3; i++)
        {
            words.Play();
            // Half of 0.1, as the bank says. The word lasts 2 seconds, so the next check, 4
            // seconds after its start, finds the music still low 2 seconds after the word has
            // ended.
            Assert.Equal(0.05f, HearAfter(0.2f), 0.001f);
            Assert.Equal(0.05f, HearAfter(3.8f), 0.001f);
        }

        // It steals back in.
        Assert.InRange(HearAfter(1.5f), 0.055f, 0.075f);
        Assert.Equal(0.1f, HearAfter(3.5f), 0.001f);
    }

    [Fact]
    public void Machines_step_back_after_a_while_until_they_grow_louder()
    {
        PlayingSound machine = Group("machine", new SoundGroupData { clips = ["steady"], loop = true }).Play()!;
        machine.Volume = 0.5f;
        Assert.InRange(HearAfter(0.3f), 0.045f, 0.05f);
        // The clip's 0.1 * volume 0.5 * 0.2 from wearsOff = 0.01. If raising the volume to 1 did
        // not wake the machine, only 0.02 would follow.
        Assert.InRange(HearAfter(20), 0.0099f, 0.011f);
        machine.Volume = 1;
        Assert.InRange(HearAfter(0.1f), 0.05f, 0.07f);
    }

    [Fact]
    public void Steps_that_never_end_step_back_but_answers_to_a_finger_dont()
    {
        SoundGroup steps = Group("step", new SoundGroupData { clips = ["word"] });
        float Last(bool isTouched)
        {
            for (int i = 0; i < 40; i++)
            {
                if (isTouched)
                {
                    new Finger(Stage).Tap(Spot.Viewport(0.5f, 0.5f));
                }

                steps.Play();
                Stage.Run(0.2f);
            }

            return Sounds.Playing[^1].Volume;
        }

        // The untouched round comes first, so the second also shows that a touch undoes the wear.
        Assert.Equal(0.2f, Last(isTouched: false), 0.01f);
        Assert.Equal(1, Last(isTouched: true));

        // After a rest some are as new.
        Stage.Run(12);
        for (int i = 0; i < 4; i++)
        {
            Assert.Equal(1, steps.Play()!.Volume);
            Stage.Run(0.2f);
        }
    }

    [Fact]
    public void Where_nobody_plays_it_gets_calm()
    {
        SoundGroup steps = Group("step", new SoundGroupData { clips = ["word"] });
        float LoudnessAfter(float seconds)
        {
            Stage.Run(seconds);
            return steps.Play()!.Volume;
        }

        Assert.Equal(1, LoudnessAfter(2));
        Assert.Equal(0.5f, LoudnessAfter(16));
        new Finger(Stage).Tap(Spot.Viewport(0.5f, 0.5f));
        Assert.Equal(1, LoudnessAfter(2));
    }

    private float HearAfter(float seconds)
    {
        float[] heard = [];
        for (int frame = 0; frame < seconds * Clock.FramesPerSecond; frame++)
        {
            Stage.Step();
            heard = Hear(VoiceMixer.Rate / Clock.FramesPerSecond);
        }

        // Clips here are steady, so a single sample is the loudness. At least one frame must run,
        // or there is no last sample.
        return heard[^1];
    }
}

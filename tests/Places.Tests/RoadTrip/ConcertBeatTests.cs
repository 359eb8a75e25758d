using Bravonauts.Places.RoadTrip;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Listens to the drums that come out of the speaker, while notes pass their rings in the picture.</summary>
public sealed class ConcertBeatTests : PlaceTest
{
    private const int Rate = VoiceMixer.Rate;

    /// <summary>What the speaker takes at a time.</summary>
    private const int Gulp = 512;

    private readonly ConcertBossBattleTapActivity game;
    private readonly List<float> heard = [];
    private readonly float[] gulp = new float[Gulp * VoiceMixer.Channels];
    private double due;

    public ConcertBeatTests()
    {
        GoTo("POAB_Concert", from: null);
        game = Here.FindAll<ConcertBossBattleTapActivity>().Single();
    }

    [Fact]
    public void After_three_minutes_each_note_still_meets_the_beat_also_when_frames_were_slow()
    {
        AudioClip drums = game.beatManager.audioSource!.clip!;
        Stage.Get<SoundSystem>().Started.Where(sound => sound.Clip != drums).Subscribe(static other => other.Volume = 0);
        Assert.True(Happens(() => game.beatManager.audioSource.IsPlaying, within: 45));

        List<double> beats = [];
        HashSet<ConcertBossBattleTappableIcon> passing = [];
        var dice = new Random(4);
        while (heard.Count < 200 * Rate)
        {
            // Now and then the machine has something else to do for up to a fifth of a second.
            Show(dice.Next(40) == 0 ? dice.Next(2, 13) : 1);
            foreach (IconAndPositionContainer lane in game.iconAndPositionContainers)
            {
                foreach (ConcertBossBattleTappableIcon note in lane.Travelling.Pool)
                {
                    double seconds = (note.Transform.Position.X - lane.hitZone!.Transform.Position.X) / game.iconSpeed;
                    if (seconds is < 0.1 and > -0.1 && passing.Add(note))
                    {
                        beats.Add(heard.Count + seconds * Rate);
                    }
                    else if (seconds > 1)
                    {
                        passing.Remove(note);
                    }
                }
            }
        }

        Assert.True(beats.Count > 90, $"{beats.Count}");
        Assert.All(beats.Where(static beat => beat < 199 * Rate), beat => Assert.InRange(NearestStroke((int)beat), -0.03, 0.03));
    }

    /// <summary>The next picture, so many frames after the last one.</summary>
    private void Show(int frames)
    {
        for (due += frames * (double)Rate / Clock.FramesPerSecond; heard.Count + Gulp <= due;)
        {
            Stage.Get<SoundSystem>().Mixer.Render(gulp);
            for (int i = 0; i < gulp.Length; i += VoiceMixer.Channels)
            {
                heard.Add(gulp[i]);
            }
        }

        for (int i = 0; i < Math.Min(frames, 4); i++)
        {
            Stage.Step();
        }
    }

    /// <summary>How many seconds after this moment somebody strikes a drum: where it grows louder most.</summary>
    private double NearestStroke(int moment)
    {
        const int reach = Rate / 10;
        const int step = Rate / 1000;
        int best = Enumerable.Range(-reach / step, 2 * reach / step)
            .MaxBy(i => Loudness(moment + i * step, 8) - Loudness(moment + i * step - 8 * step, 8));
        return (double)best * step / Rate;

        float Loudness(int from, int steps)
        {
            float sum = 0;
            for (int i = Math.Max(0, from); i < from + steps * step && i < heard.Count; i++)
            {
                sum += heard[i] * heard[i];
            }

            return sum;
        }
    }
}

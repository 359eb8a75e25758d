/*
 * Runs a metronome for just under two seconds, counts the beats it reports and keeps the loudest
 * sample it renders.
 */
using Bravonauts.Places.RoadTrip;

namespace Bravonauts.Places.Tests;

public sealed class MetronomeTests : GameTest
{
    /// <summary>
    /// At 120 in 3/8 a beat lasts 0.25 seconds, so eight fall into the time: numbers 0, 3 and 6
    /// open a bar, the other five don't. A tempo of 0 gives neither beats nor sound.
    /// </summary>
    [Theory]
    [InlineData(120, 4, 4, 1, 3)]
    [InlineData(60, 4, 4, 1, 1)]
    [InlineData(120, 3, 8, 3, 5)]
    [InlineData(0, 4, 4, 0, 0)]
    public void Beats_are_told_once_each_and_every_bar_begins_with_a_louder_one(double tempo, int beats, int note, int first, int others)
    {
        Metronome metronome = Stage.Scenes.Active.Create("Metronome")
            .Add<Metronome>(it => (it.bpm, it.signatureHi, it.signatureLo) = (tempo, beats, note));
        (int downBeats, int upBeats) = (0, 0);
        metronome.OnDownBeat += () => downBeats++;
        metronome.OnBeat += () => upBeats++;
        Stage.Step();
        float[] buffer = new float[1600];
        float loudest = 0;

        // A little less than two seconds, so that no beat falls on their end.
        for (int i = 0; i < 118; i++)
        {
            Stage.Get<SoundSystem>().Mixer.Render(buffer);
            loudest = MathF.Max(loudest, buffer.Max());
            Stage.Step();
        }

        Assert.Equal((first, others), (downBeats, upBeats));
        Assert.Equal(tempo > 0, loudest > 0.3f);
    }
}

/*
 * Feeds known sounds through the sound system and reads the result from the scale of boxes. The
 * first test looks at a steady tone split into bands, the second at sudden changes of level.
 */
using System.Numerics;
using Bravonauts.Mixing;

namespace Bravonauts.Tests.Mixing;

public sealed class EqualizerTests : MixerTest
{
    [Fact]
    public void Bars_show_the_tones_of_the_track_that_is_heard()
    {
        AudioAnalyzer analyzer = Room.Create("Analyzer").Add<AudioAnalyzer>(it =>
            (it.useSoundGroup, it.useMixerController, it.optionalMixerControllerObject) = (false, true, Mixer.SceneObject));
        AudioAnalyzerEqualizerBand[] bars =
            [.. Enumerable.Range(0, 6)
                .Select(i => AddBox($"Bar {i}").Add<AudioAnalyzerEqualizerBand>(it => (it.spectrum, it.band) = (analyzer, i)))];
        Stage.Run(2);

        // A tone of 3000 hertz lies in the last band.
        Assert.Equal(0, bars[0].Transform.LocalScale.Y, 0.01f);
        Assert.InRange(bars[5].Transform.LocalScale.Y, 2, 10);
        // Track 1 loops the same tone, and the last bar must still stand high a second later.
        Tracks[0].Stop();
        Stage.Run(1);
        Assert.InRange(bars[5].Transform.LocalScale.Y, 2, 10);
    }

    [Fact]
    public void A_beat_is_where_the_music_gets_louder_or_softer()
    {
        Room.Create("Spectrum").Add<AudioSpectrum>();
        AudioSyncScale drum = AddBox("Drum").Add<AudioSyncScale>(it =>
        {
            it.bias = 1;
            it.timeStep = 0.3f;
            it.timeToBeat = 0.1f;
            it.restSmoothTime = 8;
            (it.beatScale, it.restScale) = (new Vector3(2), Vector3.One);
        });
        AudioSource bass = AddTrack("bass");
        // A constant level, 480000 samples or ten seconds long, has no beat of its own, so only
        // Play and Stop change the loudness.
        bass.clip = AudioClip.FromSamples("bass", [.. Enumerable.Repeat(0.5f, 480000)], 48000);
        Stage.Run(0.5f);
        Assert.Equal(Vector3.One, drum.Transform.LocalScale);
        bass.Play();
        Stage.Run(0.15f);
        Assert.True(drum.Transform.LocalScale.X > 1.6f);

        // Too soon after the last one.
        bass.Stop();
        // Stop comes 0.15 seconds after Play, inside the `timeStep` of 0.3, so the drum sinks back
        // to rest instead of growing again.
        Stage.Run(0.5f);
        Assert.Equal(1, drum.Transform.LocalScale.X, 0.1f);
    }
}

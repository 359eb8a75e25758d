/*
 * Checks that a drum group belonging to the music is heard during steady play or dancing and falls
 * silent afterwards. The one test builds a sound bank, starts its playlist and reads the volume of
 * a single drums channel throughout. The phases share one clock, so each begins in the silence
 * that the one before has ended in.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using Bravonauts.Tests.Casting;

namespace Bravonauts.Tests.Sounds;

public sealed class LivelyMusicTests : CastingTest
{
    [Fact]
    public void Drums_join_in_while_a_child_plays_or_somebody_dances()
    {
        var bank = new SoundBank();
        bank.Add(AudioClip.FromSamples("tune", new float[480000], 48000));
        bank.Add(AudioClip.FromSamples("drums", new float[48000], 48000));
        bank.groups["beat"] = new SoundGroupData { clips = ["drums"], loop = true };
        bank.playlists["music"] = new PlaylistData { tracks = ["tune"], beat = "beat" };
        SoundSystem sounds = Stage.Get<SoundSystem>();
        sounds.Add(bank);
        sounds.FindPlaylist("music")!.Start();
        Stage.Step();
        // Single throws unless exactly one drums sound is playing, so the beat must already run,
        // even if it is silent.
        SoundChannel drums = sounds.Playing.Single(static sound => sound.Clip.Name == "drums").Channel;
        MonoActor dancer = AddActor("Dancer", new Vector3(4, 0, 0));
        New<LivelyMusic>();
        Finger.Tap(Spot.Viewport(0.5f, 0.9f)).Wait(3);
        Assert.Equal(0, drums.Volume);

        // Six taps 0.3 seconds apart count as play, while the lone tap above left the volume at 0.
        for (int touch = 0; touch < 6; touch++)
        {
            Finger.Tap(Spot.Viewport(0.5f, 0.9f)).Wait(0.3f);
        }

        Stage.Run(2);
        Assert.True(drums.Volume > 0.1f, "A child plays.");
        Stage.Run(20);
        Assert.Equal(0, drums.Volume, 0.01f);

        dancer.AddTrait(Traits.Dancing);
        Stage.Run(3);
        Assert.True(drums.Volume > 0.1f, "Somebody dances.");
        dancer.RemoveTrait(Traits.Dancing);
        Stage.Run(6);
        Assert.Equal(0, drums.Volume, 0.01f);
    }
}

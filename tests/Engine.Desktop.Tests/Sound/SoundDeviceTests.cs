/*
 * Plays the engine's sound through SDL's dummy driver and through drivers that can't open, so that
 * no real card is needed. The driver hint is set before a SoundDevice is made over the mixer of
 * the stage's SoundSystem. The stage is then stepped until the awaited state shows or the rounds
 * run out.
 */
using Engine.Tests;
using static SDL.SDL3;

namespace Engine.Desktop.Tests;

// Beside a window's tests it could end the events that they wait for: SDL isn't made for two threads that open and close it.
[Collection("SDL")]
public class SoundDeviceTests : StageTest
{
    [Theory]
    [InlineData("dummy", true)]
    [InlineData("no such card", false)]
    public void Sounds_run_to_their_end_with_and_without_a_card(string driver, bool isOpen)
    {
        SDL_SetHint("SDL_AUDIO_DRIVER", driver);
        SoundSystem sounds = Stage.Get<SoundSystem>();
        using var device = new SoundDevice(sounds.Mixer);
        Assert.Equal(isOpen, device.IsOpen);
        AudioSource source = Scene.Create("Bell").Add<AudioSource>();
        source.clip = AudioClip.FromSamples("bell", new float[4800], VoiceMixer.Rate);
        source.Play();

        // A busy machine may keep the card waiting.
        for (int i = 0; i < 300 && (source.IsPlaying || sounds.IsHeard != isOpen); i++)
        {
            Stage.Step();
            Thread.Sleep(isOpen ? 5 : 0);
        }

        Assert.False(source.IsPlaying);
        Assert.Equal(isOpen, sounds.IsHeard);
    }

    [Theory]
    [InlineData("no such card")]
    [InlineData("disk")]
    public void Whoever_plugs_in_a_headset_later_hears_with_it(string silent)
    {
        SDL_SetHint("SDL_AUDIO_DRIVER", silent);
        // The disk driver exists but can't write into a folder that isn't there, so it fails later
        // than an unknown name does.
        SDL_SetHint("SDL_AUDIO_DISK_OUTPUT_FILE", "/no/such/folder/sound");
        SoundSystem sounds = Stage.Get<SoundSystem>();
        using var device = new SoundDevice(sounds.Mixer);
        Assert.False(device.Open());

        SDL_SetHint("SDL_AUDIO_DRIVER", "dummy");
        // The same device must open on a further try; 600 rounds of 5 ms then leave it about 3
        // seconds.
        Assert.True(device.Open());
        for (int i = 0; i < 600 && !sounds.IsHeard; i++)
        {
            Stage.Step();
            Thread.Sleep(5);
        }

        Assert.True(sounds.IsHeard);
    }
}

using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>
/// Plays a stage's sounds on the system's speaker. Without a sound card the stage stays silent and keeps time by itself.
/// </summary>
public sealed unsafe class SoundDevice : IDisposable
{
    /// <summary>What a device takes at once: less than a frame of the game, or a touch would be seen before it is heard.</summary>
    private const int BufferFrames = 512;

    private readonly VoiceMixer mixer;
    private readonly float[] buffer = new float[BufferFrames * VoiceMixer.Channels];
    private GCHandle self;
    private SDL_AudioStream* stream;

    public SoundDevice(VoiceMixer mixer)
    {
        this.mixer = mixer;
        self = GCHandle.Alloc(this);
        AlsaSilencer.Silence();
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, BufferFrames.ToString(CultureInfo.InvariantCulture));
        if (!Open())
        {
            Log.Info($"There is no sound: {SDL_GetError()}");
        }
    }

    /// <summary>Whether there is a speaker.</summary>
    public bool IsOpen => stream != null;

    /// <summary>
    /// To be tried again now and then: somebody may plug in a headset, or the system's sound may only start after the game.
    /// So each search begins anew, with the choice of whom to ask.
    /// </summary>
    /// <returns>Whether there is a speaker now.</returns>
    public bool Open()
    {
        if (IsOpen || !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            return IsOpen;
        }

        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = VoiceMixer.Channels, freq = VoiceMixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(self));
        if (stream == null)
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            return false;
        }

        SDL_ResumeAudioStreamDevice(stream);
        return true;
    }

    public void Dispose()
    {
        if (IsOpen)
        {
            // Returns when no callback runs any more.
            SDL_DestroyAudioStream(stream);
            stream = null;
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }

        if (self.IsAllocated)
        {
            self.Free();
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(IntPtr self, SDL_AudioStream* stream, int neededBytes, int totalBytes) =>
        ((SoundDevice)GCHandle.FromIntPtr(self).Target!).Fill(stream, neededBytes / sizeof(float));

    private void Fill(SDL_AudioStream* stream, int needed)
    {
        while (needed > 0)
        {
            Span<float> part = buffer.AsSpan(0, Math.Min(needed, buffer.Length));
            mixer.Render(part);
            fixed (float* samples = part)
            {
                SDL_PutAudioStreamData(stream, (IntPtr)samples, part.Length * sizeof(float));
            }

            needed -= part.Length;
        }
    }
}

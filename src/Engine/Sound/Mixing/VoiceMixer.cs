namespace Engine;

/// <summary>
/// Adds samples of its own to the output. It runs on the thread that mixes: no locks, no new objects.
/// Left and right take turns in the buffer.
/// </summary>
public delegate void AudioCallback(Span<float> samples, int channels);

/// <summary>
/// Runs all voices. A sound device pulls the mixed samples on a thread of its own; without one the game's clock
/// moves the voices on and nothing is mixed.
/// </summary>
public sealed class VoiceMixer
{
    public const int Rate = 48000;
    public const int Channels = 2;

    private const int UsualVoices = 512;

    /// <summary>A game that has not moved for half a second is hidden or busy: its sounds wait with it.</summary>
    private const int Patience = Rate / 2;

    private readonly CommandRing commands = new();
    private readonly List<Voice> voices = new(UsualVoices);
    private readonly List<AudioCallback> callbacks = new(16);
    private readonly float[] unheard = new float[Rate / Clock.FramesPerSecond * Channels];
    private readonly Leveler leveler = new();
    private readonly Limiter limiter = new();
    private int commits;
    private int seenCommits;
    private int framesAlone;
    private long pulledFrames;
    private int isBusy;

    /// <summary>How much a device has taken so far.</summary>
    internal long PulledFrames => Volatile.Read(ref pulledFrames);

    /// <summary>Fills the buffer, left and right in turn. For the device's thread.</summary>
    public void Render(Span<float> output)
    {
        output.Clear();
        if (Interlocked.Exchange(ref isBusy, 1) == 1)
        {
            return;
        }

        int frames = output.Length / Channels;
        Volatile.Write(ref pulledFrames, pulledFrames + frames);
        if (Volatile.Read(ref commits) != seenCommits)
        {
            seenCommits = commits;
            if (framesAlone > Patience)
            {
                limiter.Open();
            }

            framesAlone = 0;
        }

        if (framesAlone <= Patience)
        {
            framesAlone += frames;
            Mix(output);
            if (framesAlone > Patience)
            {
                FadeOut(output);
            }
        }

        Volatile.Write(ref isBusy, 0);
    }

    /// <summary>Runs the callback for every buffer until the answer is disposed.</summary>
    public IDisposable Add(AudioCallback callback)
    {
        commands.Add(new MixerCommand(MixerCommandKind.AddCallback, Callback: callback));
        return R3.Disposable.Create(() => commands.Add(new MixerCommand(MixerCommandKind.RemoveCallback, Callback: callback)));
    }

    /// <summary>Moves all on by one frame of the game while no device does.</summary>
    internal void Advance()
    {
        if (Interlocked.Exchange(ref isBusy, 1) == 1)
        {
            return;
        }

        TakeCommands();
        for (int i = voices.Count - 1; i >= 0; i--)
        {
            voices[i].Advance(unheard.Length / Channels);
            DropIfEnded(i);
        }

        if (callbacks.Count > 0)
        {
            unheard.AsSpan().Clear();
            RunCallbacks(unheard);
        }

        Volatile.Write(ref isBusy, 0);
    }

    internal void Send(in MixerCommand command) => commands.Add(command);

    /// <summary>Lets the mixer have all that was sent since the last call, at once.</summary>
    internal void Commit()
    {
        commands.Commit();
        Volatile.Write(ref commits, commits + 1);
    }

    private static void FadeOut(Span<float> output)
    {
        for (int i = 0; i < output.Length; i++)
        {
            output[i] *= 1 - (float)i / output.Length;
        }
    }

    private void Mix(Span<float> output)
    {
        TakeCommands();
        for (int i = voices.Count - 1; i >= 0; i--)
        {
            voices[i].Mix(output);
            DropIfEnded(i);
        }

        RunCallbacks(output);
        leveler.Level(output);
        limiter.Limit(output);
    }

    private void TakeCommands()
    {
        while (commands.TryTake(out MixerCommand command))
        {
            switch (command.Kind)
            {
                case MixerCommandKind.Start:
                    command.Voice!.Begin(command.Settings, command.Position);
                    voices.Add(command.Voice);
                    break;
                case MixerCommandKind.Change:
                    command.Voice!.Change(command.Settings);
                    break;
                case MixerCommandKind.Stop:
                    command.Voice!.Stop();
                    break;
                case MixerCommandKind.AddCallback:
                    callbacks.Add(command.Callback!);
                    break;
                case MixerCommandKind.RemoveCallback:
                    callbacks.Remove(command.Callback!);
                    break;
            }
        }
    }

    private void DropIfEnded(int at)
    {
        Voice voice = voices[at];
        if (voice.IsOver)
        {
            voices[at] = voices[^1];
            voices.RemoveAt(voices.Count - 1);
            voice.LetGo();
        }
    }

    private void RunCallbacks(Span<float> output)
    {
        for (int i = callbacks.Count - 1; i >= 0; i--)
        {
            try
            {
                callbacks[i](output, Channels);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, callbacks[i].Target);
                callbacks.RemoveAt(i);
            }
        }
    }
}

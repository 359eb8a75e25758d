namespace Engine;

/// <summary>
/// One clip that runs through the mixer. The game's thread makes it and reads <see cref="Position"/> and
/// <see cref="HasEnded"/>; all else belongs to the thread that mixes.
/// </summary>
internal sealed class Voice(ClipSamples clip, bool loops)
{
    /// <summary>Slower than this a voice fades, for a clip that stands still would be a constant push on the speaker.</summary>
    private const float SlowestAudible = 0.05f;

    private readonly HighPass highPassLeft = new();
    private readonly HighPass highPassRight = new();
    private readonly double step = (double)clip.Format.Rate / VoiceMixer.Rate;
    private VoiceSettings settings;
    private double position;
    private float left;
    private float right;
    private double publishedPosition;
    private bool isStopping;
    private volatile bool hasEnded;

    public ClipSamples Clip => clip;

    public bool HasEnded => hasEnded;

    /// <summary>In samples of the clip, with the part between two samples.</summary>
    public double Position => Volatile.Read(ref publishedPosition);

    private int Length => clip.Format.Frames;

    public void Begin(in VoiceSettings first, double at)
    {
        Change(first);

        // What begins in the middle of a swing would click.
        (left, right) = loops || at > 0 ? (0, 0) : Loudness();
        position = Math.Clamp(at, 0, Math.Max(0, Length - 1));
        Publish();
    }

    public void Change(in VoiceSettings changed) => settings = changed;

    /// <summary>Falls silent within the next buffer, without a click.</summary>
    public void Stop() => isStopping = true;

    /// <summary>Moves on without being heard.</summary>
    public void Advance(int frames)
    {
        position += frames * step * settings.Speed;
        (left, right) = Loudness();
        KeepInside();
        hasEnded |= isStopping;
        Publish();
    }

    /// <summary>Adds the next samples to the output, left and right in turn.</summary>
    public void Mix(Span<float> output)
    {
        (float leftGoal, float rightGoal) = isStopping ? (0, 0) : Loudness();
        bool isSilent = left == 0 && right == 0 && leftGoal == 0 && rightGoal == 0;
        if (isSilent || clip.Data.Length == 0)
        {
            Advance(output.Length / 2);
            return;
        }

        float toLeft = (leftGoal - left) * 2 / output.Length;
        float toRight = (rightGoal - right) * 2 / output.Length;
        double speed = step * settings.Speed;
        bool isStereo = clip.Format.Channels == 2;
        bool isFiltered = settings.HighPass > 0;
        if (isFiltered)
        {
            highPassLeft.SetFrequency(settings.HighPass);
            highPassRight.SetFrequency(settings.HighPass);
        }

        for (int i = 0; i < output.Length && !hasEnded; i += 2)
        {
            int frame = (int)position;
            float between = (float)(position - frame);
            float leftSample = Sample(frame, between, 0);
            float rightSample = isStereo ? Sample(frame, between, 1) : leftSample;
            if (isFiltered)
            {
                leftSample = highPassLeft.Pass(leftSample);
                rightSample = isStereo ? highPassRight.Pass(rightSample) : leftSample;
            }

            left += toLeft;
            right += toRight;
            output[i] += leftSample * left;
            output[i + 1] += rightSample * right;
            position += speed;
            if (position >= Length || position < 0)
            {
                KeepInside();
            }
        }

        (left, right) = (leftGoal, rightGoal);
        hasEnded |= isStopping;
        Publish();
    }

    /// <summary>Adds the samples before the present position, as they sound with these settings. For the game's thread.</summary>
    public void AddRecent(Span<float> signal, in VoiceSettings heard)
    {
        float gain = Math.Max(heard.Left, heard.Right);
        double speed = step * heard.Speed;
        if (gain == 0 || speed == 0 || Length == 0)
        {
            return;
        }

        double from = Position - signal.Length * speed;
        clip.DecodeTo((int)Math.Max(Position, from) + 2);
        for (int i = 0; i < signal.Length; i++)
        {
            int frame = (int)Math.Floor(from + i * speed);
            if (frame >= 0 && frame < Length)
            {
                signal[i] += Sample(frame, 0, 0) * gain;
            }
        }
    }

    private (float Left, float Right) Loudness()
    {
        float moving = Math.Min(1, MathF.Abs(settings.Speed) / SlowestAudible);
        return (settings.Left * moving, settings.Right * moving);
    }

    private void KeepInside()
    {
        if (position >= 0 && position < Length)
        {
            return;
        }

        if (!loops || Length == 0)
        {
            hasEnded = true;
            position = 0;
            return;
        }

        position -= Math.Floor(position / Length) * Length;
    }

    private void Publish() => Volatile.Write(ref publishedPosition, position);

    private float Sample(int frame, float between, int channel)
    {
        short[] data = clip.Data;
        int channels = clip.Format.Channels;
        int at = frame * channels + channel;
        if (between == 0)
        {
            return data[at] * (1f / 32768);
        }

        if (frame > 0 && frame + 2 < Length)
        {
            return Interpolation.Cubic(data[at - channels], data[at], data[at + channels], data[at + 2 * channels], between) * (1f / 32768);
        }

        return Interpolation.Cubic(Beyond(frame - 1, channel), data[at], Beyond(frame + 1, channel), Beyond(frame + 2, channel), between) * (1f / 32768);
    }

    /// <summary>A sample that may lie past an end: a loop goes on there, anything else is silent.</summary>
    private float Beyond(int frame, int channel)
    {
        if (frame < 0 || frame >= Length)
        {
            if (!loops)
            {
                return 0;
            }

            frame = (frame + Length) % Length;
        }

        return clip.Data[frame * clip.Format.Channels + channel];
    }
}

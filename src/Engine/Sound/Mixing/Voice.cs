using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// One clip that runs through the mixer. The game's thread makes it and reads <see cref="Position"/> and
/// <see cref="HasEnded"/>; all else belongs to the thread that mixes.
/// </summary>
internal sealed class Voice
{
    /// <summary>Slower than this a voice fades, for a clip that stands still would be a constant push on the speaker.</summary>
    private const float SlowestAudible = 0.05f;

    private ClipSamples clip;
    private bool loops;
    private double step;
    private ToneFilter filter;
    private VoiceSettings settings;
    private double position;
    private float left;
    private float right;

    /// <summary>In samples of the clip for each one that is heard.</summary>
    private double speed;
    private double publishedPosition;

    /// <summary>All rounds of a loop before this one.</summary>
    private long framesBefore;
    private long travelled;
    private bool isStopping;
    private volatile bool hasGoneRound;
    private volatile bool hasEnded;

    public Voice(ClipSamples clip, bool loops) => Take(clip, loops);

    public ClipSamples Clip => clip;

    /// <summary>The mixer has nothing more to do with it.</summary>
    public bool HasEnded => hasEnded;

    /// <summary>For the mixer, which lets go of it then.</summary>
    public bool IsOver { get; private set; }

    /// <summary>In samples of the clip, with the part between two samples.</summary>
    public double Position => Volatile.Read(ref publishedPosition);

    /// <summary>The whole samples that it has run over since its start, or its place in a clip that is there as a whole.</summary>
    public long Travelled => Volatile.Read(ref travelled);

    private int Length => clip.Format.Frames;

    /// <summary>For the game's thread: after its end it can serve another sound.</summary>
    [MemberNotNull(nameof(clip))]
    public void Take(ClipSamples nextClip, bool isLoop)
    {
        (clip, loops) = (nextClip, isLoop);
        step = (double)clip.Format.Rate / VoiceMixer.Rate;
        (publishedPosition, travelled) = (0, 0);
        hasEnded = false;
    }

    public void Begin(in VoiceSettings first, double at)
    {
        Change(first);
        (isStopping, IsOver) = (false, false);
        filter = ToneFilter.For(first);
        speed = step * first.Speed;
        framesBefore = 0;
        hasGoneRound = false;

        // What begins in the middle of a swing would click.
        (left, right) = loops || at > 0 ? (0, 0) : Loudness();
        position = Math.Clamp(at, 0, Math.Max(0, Length - 1));
        Publish();
    }

    public void Change(in VoiceSettings changed) => settings = changed;

    /// <summary>Falls silent within the next buffer, without a click.</summary>
    public void Stop() => isStopping = true;

    public void LetGo() => hasEnded = true;

    /// <summary>Moves on without being heard.</summary>
    public void Advance(int frames)
    {
        speed = step * settings.Speed;
        position += frames * speed;
        (left, right) = Loudness();
        KeepInside();
        IsOver |= isStopping;
        Publish();
    }

    /// <summary>Adds the next samples to the output, left and right in turn.</summary>
    public void Mix(Span<float> output)
    {
        (float leftGoal, float rightGoal) = isStopping ? (0, 0) : Loudness();
        double speedGoal = step * settings.Speed;
        bool isSilent = left == 0 && right == 0 && leftGoal == 0 && rightGoal == 0;
        if (isSilent || !clip.Has(framesBefore + (long)position, (int)(output.Length * Math.Max(Math.Abs(speed), Math.Abs(speedGoal))) / 2 + 4))
        {
            Advance(output.Length / 2);
            return;
        }

        float toLeft = (leftGoal - left) * 2 / output.Length;
        float toRight = (rightGoal - right) * 2 / output.Length;
        double toSpeed = (speedGoal - speed) * 2 / output.Length;
        bool isStereo = clip.Format.Channels == 2;
        filter.GlideTo(settings);

        for (int i = 0; i < output.Length && !IsOver; i += 2)
        {
            int frame = (int)position;
            float between = (float)(position - frame);
            float leftSample = Sample(frame, between, 0);
            float rightSample = isStereo ? Sample(frame, between, 1) : leftSample;
            if (filter.IsInUse)
            {
                filter.Pass(ref leftSample, ref rightSample);
            }

            left += toLeft;
            right += toRight;
            output[i] += leftSample * left;
            output[i + 1] += rightSample * right;
            speed += toSpeed;
            position += speed;
            if (position >= Length || position < 0)
            {
                KeepInside();
            }
        }

        (left, right, speed) = (leftGoal, rightGoal, speedGoal);
        IsOver |= isStopping;
        Publish();
    }

    /// <summary>Adds the samples before the present position, as they sound with these settings. For the game's thread.</summary>
    public void AddRecent(Span<float> signal, in VoiceSettings heard)
    {
        float gain = Math.Max(heard.Left, heard.Right);
        double heardSpeed = step * heard.Speed;
        if (gain == 0 || heardSpeed == 0 || Length == 0)
        {
            return;
        }

        double heardTo = clip.CountsOn ? Travelled : Position;
        double from = heardTo - signal.Length * heardSpeed;
        clip.DecodeTo((long)Math.Max(heardTo, from) + 2);
        short[] data = clip.Data;
        var tones = ToneFilter.For(heard);
        for (int i = 0; i < signal.Length; i++)
        {
            long frame = (long)Math.Floor(from + i * heardSpeed);
            if (hasGoneRound && !clip.CountsOn)
            {
                frame = (frame % Length + Length) % Length;
            }

            if (frame >= 0 && (clip.CountsOn || frame < Length))
            {
                float sample = data[(int)(frame & clip.Mask) * clip.Format.Channels] * (1f / 32768) * gain;
                if (tones.IsInUse)
                {
                    float other = 0;
                    tones.Pass(ref sample, ref other);
                }

                signal[i] += sample;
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
            IsOver = true;
            position = 0;
            return;
        }

        hasGoneRound = true;
        double rounds = Math.Floor(position / Length);
        position -= rounds * Length;
        framesBefore += clip.CountsOn ? (long)rounds * Length : 0;
    }

    private void Publish()
    {
        Volatile.Write(ref publishedPosition, position);
        Volatile.Write(ref travelled, framesBefore + (long)position);
    }

    private float Sample(int frame, float between, int channel)
    {
        short[] data = clip.Data;
        if (between == 0)
        {
            return data[PlaceOf(frame, channel)] * (1f / 32768);
        }

        // Where frames count on, a loop's next round lies right behind its end.
        if (clip.CountsOn || (frame > 0 && frame + 2 < Length))
        {
            return Interpolation.Cubic(
                data[PlaceOf(frame - 1, channel)],
                data[PlaceOf(frame, channel)],
                data[PlaceOf(frame + 1, channel)],
                data[PlaceOf(frame + 2, channel)],
                between) * (1f / 32768);
        }

        return Interpolation.Cubic(Beyond(frame - 1, channel), data[PlaceOf(frame, channel)], Beyond(frame + 1, channel),
            Beyond(frame + 2, channel), between) * (1f / 32768);
    }

    private int PlaceOf(int frame, int channel) => ((int)framesBefore + frame & clip.Mask) * clip.Format.Channels + channel;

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

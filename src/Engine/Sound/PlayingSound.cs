using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using R3;

namespace Engine;

/// <summary>One sound on its way from start to end. Whoever started it may steer it; after its end that does nothing.</summary>
public sealed class PlayingSound
{
    private const float FastestPitch = 3;
    private const float FirstMoment = 0.25f;

    /// <summary>In each frame at most, however fast somebody or the camera leaves.</summary>
    private const float ChangeOfNearness = 0.05f;

    /// <summary>Of what still sounds when its scene has ended.</summary>
    internal const float LongestEcho = 3;

    private readonly SoundSystem system;
    private readonly Voice voice;
    private SoundStart start;
    private Scene scene;
    private TimeSpan startsAt;
    private Life life;
    private VoiceSettings sent;
    private Vector3 point;
    private Fade ending;
    private Habit habit;
    private float? nearness;
    private ChannelLevels? lastLevels;
    private Subject<Unit>? ended;
    private FirstReading? reading;
    private bool isRead;
    private bool isOver;
    private bool isForgotten;

    internal PlayingSound(SoundSystem system, in SoundStart start)
    {
        this.system = system;
        voice = new Voice(start.Samples, start.Loops);
        Begin(start);
    }

    private enum Life
    {
        Waiting,
        Running,
        Ended,
    }

    public AudioClip Clip => start.Clip;

    /// <summary>The variation, track or source that it plays through.</summary>
    public SoundChannel Channel => start.Channel;

    public bool IsLoop => start.Loops;

    /// <summary>The object at which it was started.</summary>
    public Transform? Origin => start.Place.Origin;

    public bool IsPlaying => life != Life.Ended;

    /// <summary>This sound's own volume, from 0 to 1, on top of those of its group and bus.</summary>
    public float Volume { get; set => field = Math.Clamp(value, 0, 1); }

    public float Pitch { get; set; }

    /// <summary>Where it plays, as a whole number of the clip's samples.</summary>
    public int Position => IsPlaying ? (int)voice.Position : 0;

    /// <summary>Emits once in the frame after the end, whatever ended it.</summary>
    public Observable<Unit> Ended => isOver ? Observable.Return(Unit.Default) : ended ??= new Subject<Unit>();

    /// <summary>None as long as it waits for its moment. It may still have to be read then.</summary>
    internal TimeSpan? BeganAt { get; private set; }

    /// <summary>A single sound that was asked for since the last frame. It may still have to be read.</summary>
    internal bool IsNew { get; set; }

    /// <summary>Whoever hears of all starts may have kept it.</summary>
    internal bool IsKnown { get; set; }

    /// <summary>Nobody can know it any more, so it may become another one. It would keep a scene that has ended.</summary>
    internal bool CanBeReused => isForgotten && !IsKnown && ended == null && voice.HasEnded && scene.IsRunning;

    /// <summary>In the last frame, from 0 to 1.</summary>
    internal float Loudness => life == Life.Running ? MathF.Max(sent.Left, sent.Right) : 0;

    /// <summary>It could begin in this frame.</summary>
    internal bool IsDue => life == Life.Waiting && reading == null && system.Stage.Clock.Now >= startsAt;

    /// <summary>Its first moment, which must be there when it begins. The rest is read while it plays.</summary>
    internal (ClipSamples Clip, long End) Beginning => (voice.Clip, (long)((start.From + FirstMoment) * Clip.Rate));

    internal bool IsFadingOut => lastLevels != null;

    internal Scene Scene => scene;

    /// <summary>What is short may ring out in the next scene: a door, a laugh.</summary>
    internal bool EndsWithScene => IsLoop || Clip.Seconds - (float)Position / Clip.Rate > LongestEcho;

    public void Stop(float fadeSeconds = 0)
    {
        if (life == Life.Running && fadeSeconds > 0)
        {
            // From here on it keeps its loudness: what happens to the channel concerns the next sound.
            lastLevels ??= Channel.Levels;
            ending = new Fade(ending.At(system.Now), 0, system.Now, fadeSeconds);
            return;
        }

        if (life == Life.Running)
        {
            system.Mixer.Send(new MixerCommand(MixerCommandKind.Stop, voice));
        }

        life = Life.Ended;
    }

    /// <summary>Says that nobody keeps it. Steps, and whatever else is heard all the time, leave no garbage then.</summary>
    public void Forget() => isForgotten = true;

    /// <summary>Reads inside this call what is heard next. For tools that run ahead of the thread that reads sounds while they play.</summary>
    public void ReadNow()
    {
        reading?.Finish();
        voice.Clip.DecodeTo(voice.Travelled + Clip.Rate / 2);
    }

    /// <summary>Begins as soon as this is over.</summary>
    internal void WaitFor(FirstReading first) => reading = first;

    internal void Reuse(in SoundStart next)
    {
        voice.Take(next.Samples, next.Loops);
        Begin(next);
    }

    internal bool IsAt(in SoundPlace other) => start.Place.IsSameAs(other);

    /// <summary>Lets the mixer know what has changed since the last frame.</summary>
    internal void Update()
    {
        SoundPlace place = start.Place;
        bool isTooLate = place.HasLostOrigin && (IsLoop || (start.Delay > 0 && life == Life.Waiting));
        if (isTooLate || (ending.To == 0 && ending.At(system.Now) == 0))
        {
            Stop();
        }

        if (life == Life.Ended || system.Stage.Clock.Now < startsAt || reading?.IsOver(system.Stage.Clock.Frame) == false)
        {
            return;
        }

        BeganAt ??= system.Now;
        if (place.Follows && place.Origin.Exists())
        {
            point = place.Origin.Position;
        }

        ReadAhead();
        VoiceSettings settings = Settle();
        if (life == Life.Waiting)
        {
            life = Life.Running;
            system.Mixer.Send(new MixerCommand(MixerCommandKind.Start, voice, settings, start.From * Clip.Rate));
        }
        else if (settings != sent)
        {
            system.Mixer.Send(new MixerCommand(MixerCommandKind.Change, voice, settings));
        }

        sent = settings;
    }

    /// <summary>Whether it has ended since it was last asked.</summary>
    internal bool TakeEnd()
    {
        if (life == Life.Running && voice.HasEnded)
        {
            life = Life.Ended;
        }

        return life == Life.Ended;
    }

    internal void TellEnd()
    {
        isOver = true;
        ended?.OnNext(Unit.Default);
        ended?.OnCompleted();
    }

    /// <summary>Adds the samples that were heard last.</summary>
    internal void AddRecent(Span<float> signal)
    {
        if (life == Life.Running)
        {
            voice.AddRecent(signal, sent);
        }
    }

    [MemberNotNull(nameof(scene))]
    private void Begin(in SoundStart first)
    {
        start = first;
        Volume = first.Volume;
        Pitch = first.Pitch;
        point = first.Place.Point;
        BeganAt = first.Delay > 0 ? null : system.Now;
        IsNew = !first.Loops && first.Delay <= 0;
        scene = Origin?.SceneObject.Scene ?? system.Stage.Scenes.Active;
        startsAt = first.Delay > 0 ? system.Stage.Clock.Now + TimeSpan.FromSeconds(first.Delay) : default;
        ending = Fade.Steady(1);
        habit = default;
        nearness = null;
        lastLevels = null;
        (life, sent) = (Life.Waiting, default);
        reading = null;
        isRead = false;
        isOver = false;
        isForgotten = false;
    }

    private void ReadAhead()
    {
        if (!system.IsHeard)
        {
            return;
        }

        if (!isRead)
        {
            isRead = true;
            (ClipSamples clip, long end) = Beginning;
            clip.DecodeTo(end);
        }

        voice.Clip.ReadAhead(voice.Travelled);
    }

    private VoiceSettings Settle()
    {
        ChannelLevels levels = lastLevels ?? Channel.Levels;
        (float pan, float near) = start.Place.IsHeardFromThere ? system.Hear(point) : (0, 1);
        nearness = nearness is { } last ? Math.Clamp(near, last - ChangeOfNearness, last + ChangeOfNearness) : near;
        float gain = levels.Gain * Volume * nearness.Value;
        gain = (IsLoop ? habit.Hear(gain, Channel.RemainsOfSteady) : gain) * ending.At(system.Now);
        float speed = Math.Clamp(levels.Pitch * Pitch, -FastestPitch, FastestPitch);
        if (!float.IsFinite(gain + speed + pan + levels.HighPass + levels.LowPass))
        {
            // One number gone wrong would silence all that is mixed with it.
            return default;
        }

        return new VoiceSettings(gain * Math.Min(1, 1 - pan), gain * Math.Min(1, 1 + pan), speed, levels.HighPass, levels.LowPass);
    }
}

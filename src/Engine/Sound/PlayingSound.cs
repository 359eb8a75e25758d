using System.Numerics;
using R3;

namespace Engine;

/// <summary>One sound on its way from start to end. Whoever started it may steer it; after its end that does nothing.</summary>
public sealed class PlayingSound
{
    private const float FastestPitch = 3;
    private const float FirstMoment = 0.25f;

    /// <summary>Of what still sounds when its scene has ended.</summary>
    internal const float LongestEcho = 3;

    private readonly SoundSystem system;
    private readonly Voice voice;
    private readonly SoundPlace place;
    private readonly Scene scene;
    private readonly TimeSpan startsAt;
    private readonly float from;
    private readonly bool isDelayed;
    private Life life;
    private VoiceSettings sent;
    private Vector3 point;
    private Fade ending = Fade.Steady(1);
    private ChannelLevels? lastLevels;
    private Subject<Unit>? ended;
    private bool isRead;
    private bool isOver;

    internal PlayingSound(SoundSystem system, in SoundStart start)
    {
        this.system = system;
        Clip = start.Clip;
        Channel = start.Channel;
        IsLoop = start.Loops;
        Volume = start.Volume;
        Pitch = start.Pitch;
        voice = new Voice(start.OnlyRunsOn ? start.Clip.SamplesForOneVoice() : start.Clip.Samples, start.Loops);
        place = start.Place;
        point = start.Place.Point;
        scene = place.Origin?.SceneObject.Scene ?? system.Stage.Scenes.Active;
        isDelayed = start.Delay > 0;
        startsAt = isDelayed ? system.Stage.Clock.Now + TimeSpan.FromSeconds(start.Delay) : default;
        from = start.From;
    }

    private enum Life
    {
        Waiting,
        Running,
        Ended,
    }

    public AudioClip Clip { get; }

    /// <summary>The variation, track or source that it plays through.</summary>
    public SoundChannel Channel { get; }

    public bool IsLoop { get; }

    /// <summary>The object at which it was started.</summary>
    public Transform? Origin => place.Origin;

    public bool IsPlaying => life != Life.Ended;

    /// <summary>This sound's own volume, from 0 to 1, on top of those of its group and bus.</summary>
    public float Volume { get; set => field = Math.Clamp(value, 0, 1); }

    public float Pitch { get; set; }

    /// <summary>Where it plays, as a whole number of the clip's samples.</summary>
    public int Position => IsPlaying ? (int)voice.Position : 0;

    /// <summary>Emits once in the frame after the end, whatever ended it.</summary>
    public Observable<Unit> Ended => isOver ? Observable.Return(Unit.Default) : ended ??= new Subject<Unit>();

    /// <summary>It was asked for in this frame, to be heard at its end.</summary>
    internal bool IsStarting => life == Life.Waiting && !isDelayed;

    internal bool IsFadingOut => lastLevels != null;

    /// <summary>What is short may ring out in the next scene: a door, a laugh.</summary>
    internal bool HasLostScene => !scene.IsRunning && (IsLoop || Clip.Seconds - (float)Position / Clip.Rate > LongestEcho);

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

    internal bool IsAt(in SoundPlace other) => place.IsSameAs(other);

    /// <summary>Lets the mixer know what has changed since the last frame.</summary>
    internal void Update()
    {
        bool isTooLate = place.HasLostOrigin && (IsLoop || (isDelayed && life == Life.Waiting));
        if (isTooLate || (ending.To == 0 && ending.At(system.Now) == 0))
        {
            Stop();
        }

        if (life == Life.Ended || system.Stage.Clock.Now < startsAt)
        {
            return;
        }

        if (place.Follows && place.Origin.Exists())
        {
            point = place.Origin.Position;
        }

        ReadAhead();
        VoiceSettings settings = Settle();
        if (life == Life.Waiting)
        {
            life = Life.Running;
            system.Mixer.Send(new MixerCommand(MixerCommandKind.Start, voice, settings, from * Clip.Rate));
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

    /// <summary>The first moment must be there when the voice starts; the rest is read while it plays.</summary>
    private void ReadAhead()
    {
        if (!system.IsHeard)
        {
            return;
        }

        if (!isRead)
        {
            isRead = true;
            voice.Clip.DecodeTo((long)((from + FirstMoment) * Clip.Rate));
        }

        voice.Clip.ReadAhead(voice.Travelled);
    }

    private VoiceSettings Settle()
    {
        ChannelLevels levels = lastLevels ?? Channel.Levels;
        float gain = levels.Gain * Volume * ending.At(system.Now);
        float pan = place.IsHeardFromThere ? system.PanOf(point) : 0;
        float speed = Math.Clamp(levels.Pitch * Pitch, -FastestPitch, FastestPitch);
        if (!float.IsFinite(gain + speed + pan))
        {
            // One number gone wrong would silence all that is mixed with it.
            return default;
        }

        return new VoiceSettings(gain * Math.Min(1, 1 - pan), gain * Math.Min(1, 1 + pan), speed, levels.HighPass);
    }
}

using Bravonauts.Sounds;

namespace Bravonauts.Casting;

/// <summary>An actor's own voice and noises. No origin means the actor itself.</summary>
public interface ISoundComponent : IActorComponent
{
    void Stop();

    void Stop(SoundId soundId, Transform? origin);

    void Stop(SoundId soundId);

    void PlaySound(SoundId soundId, Transform? origin);

    void PlaySound(SoundMapSo soundMap, Transform? origin);

    void PlaySoundOnSelf(SoundMapSo soundMap);

    void PlaySoundOnSelf(SoundId soundId);

    bool PlaySoundGroup(string group, Transform? origin, bool follow);

    bool StopSoundGroup(string group);

    /// <summary>A loop whose volume and pitch the caller keeps changing.</summary>
    IPlaySoundResult AdjustableLoopingSoundGroup(string group);
}

/// <summary>When in an animation a sound belongs.</summary>
[Authored]
public sealed class EventTiming
{
    public float NormalizedTime;
    public EventTimingType eventTimingType;

    public enum EventTimingType
    {
        NormalizedTime = 0,
        OnStart = 1,
        OnEnd = 2,
        OnInterrupted = 3,
        OnEndOrInterrupted = 4,
        Key1 = 5,
        Key2 = 6,
        Key3 = 7,
        Key4 = 8,
        Key5 = 9,
        Key6 = 10,
        Key7 = 11,
        Key8 = 12,
        Key9 = 13,
        Key10 = 14,
    }
}

[Authored]
public sealed class SoundEvent
{
    public EventTiming eventTiming = new();
    public SoundId? soundId;

    public EventTiming EventTiming => eventTiming;

    public SoundId? SoundId => soundId;
}

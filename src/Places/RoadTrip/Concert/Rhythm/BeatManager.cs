using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Hears the beat in a piece of music that plays.</summary>
[Authored]
public sealed class BeatManager
{
    /// <summary>That of the music.</summary>
    public float bpm = 120;
    [Required] public AudioSource? audioSource;

    private int lastInterval;

    /// <summary>At most one in a frame. One subscription: a second one would miss every beat that the first has heard.</summary>
    public Observable<Unit> OnBeat => field ??= OnBeatStream();

    public Observable<Unit> OnBeatStream() => Every.Frame.Where(_ => IsNewInterval(PositionInBeats())).Share();

    /// <summary>Of one beat, in seconds.</summary>
    public static float GetIntervalLength(float bpm) => 60 / bpm;

    public bool IsNewInterval(float interval)
    {
        int index = (int)MathF.Floor(interval);
        bool isNew = index != lastInterval;
        lastInterval = index;
        return isNew;
    }

    public void PlayAudioSource() => audioSource!.Play();

    public void StopAudioSource() => audioSource!.Stop();

    private float PositionInBeats() => audioSource!.Position / (GetIntervalLength(bpm) * audioSource.clip!.Rate);
}

using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>What one friend adds to the music from its place.</summary>
[Authored]
public sealed class BandPart
{
    [Required] public MonoSnapPeg? place;

    /// <summary>A loop. All parts are equally long.</summary>
    public string soundGroup = "";

    /// <summary>Sounds only if such a one is there: everybody sings in its own voice.</summary>
    public Trait? who;

    public PlayingSound? Sound { get; set; }

    public bool IsPlayed => place!.PeggedActors.Value is { } musician && (who == null || musician.Has(who));
}

/// <summary>
/// Lets friends at their instruments play together. All parts run all the time, in step with each other and with the
/// disco; one hears those that somebody plays.
/// </summary>
public sealed class Band : Component
{
    private const float SecondsToGiveWay = 0.5f;

    [Required] public DanceActivity? disco;

    /// <summary>What is heard when nobody makes music.</summary>
    public string background = "";
    [Required] public List<BandPart> parts = [];

    private bool isDiscoOn;
    private bool isRunning;

    protected override void OnStart()
    {
        Observable.Merge(parts.Select(part => part.place!.PeggedActors.Skip(1))).Subscribe(_ => Listen()).AddTo(this);
        disco!.MusicToggled.Subscribe(FollowDisco).AddTo(this);
    }

    private void FollowDisco(bool isOn)
    {
        isDiscoOn = isOn;
        Stop();
        Listen();

        // The boom box gives the background back when it falls silent.
        After.Frames().Subscribe(_ => Listen()).AddTo(this);
    }

    private void Listen()
    {
        bool isAnyonePlaying = parts.Exists(static part => part.IsPlayed);
        if (!isAnyonePlaying && !isDiscoOn)
        {
            Stop();
        }
        else if (!isRunning)
        {
            Begin();
        }

        foreach (BandPart part in parts)
        {
            part.Sound?.Volume = part.IsPlayed ? 1 : 0;
        }

        Stage.Get<SoundSystem>().FindPlaylist(background)?.FadeTo(isAnyonePlaying || isDiscoOn ? 0 : 1, SecondsToGiveWay);
    }

    private void Begin()
    {
        isRunning = true;
        foreach (BandPart part in parts)
        {
            part.Sound = part.place!.Transform.StartSound(part.soundGroup);
        }
    }

    private void Stop()
    {
        isRunning = false;
        foreach (BandPart part in parts)
        {
            part.Sound?.Stop(fadeSeconds: 0.2f);
            part.Sound = null;
        }
    }
}

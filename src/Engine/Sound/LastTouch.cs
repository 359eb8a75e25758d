namespace Engine;

/// <summary>When a finger last touched the picture: what begins right then answers it, and where nobody plays it gets calm.</summary>
internal sealed class LastTouch(SoundSystem sounds)
{
    /// <summary>How loud those are who play there by themselves.</summary>
    private const float VolumeAtRest = 0.5f;

    private static readonly TimeSpan FirstMoment = TimeSpan.FromSeconds(0.1);
    private static readonly TimeSpan LongestReaction = TimeSpan.FromSeconds(0.4);
    private static readonly TimeSpan LongestRest = TimeSpan.FromSeconds(15);

    private TimeSpan lastChange = -LongestReaction;
    private TimeSpan lastTouch = -LongestReaction;

    /// <summary>A finger has just gone down or up.</summary>
    public bool IsFresh => Fingers.HasAnyChanged || sounds.Now - lastChange < FirstMoment;

    /// <summary>What begins now probably answers a finger, and must be heard.</summary>
    public bool IsAnswered => Fingers.IsAnyHeld || sounds.Now - lastTouch < LongestReaction;

    /// <summary>Nobody has touched anything for a while.</summary>
    public bool IsLongAgo => sounds.Now - lastTouch >= LongestRest;

    public float Liveliness => IsLongAgo ? VolumeAtRest : 1;

    private Pointers Fingers => sounds.Stage.Get<Pointers>();

    public void Update()
    {
        lastTouch = Fingers.IsAnyHeld ? sounds.Now : lastTouch;
        lastChange = Fingers.HasAnyChanged ? sounds.Now : lastChange;
    }
}

using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>The bell on top: it rings, sparkles, and sways or shakes.</summary>
public sealed class HighStrikerAlarmController : Component
{
    private const string BellRingTag = "sfx_HighStriker_bell_ring";
    private const int Vibrato = 10;

    private static readonly AnimatorName ShakeTag = "Shake";

    /// <summary>What sways.</summary>
    [Required] public Transform? alarmBrick;

    /// <summary>Seconds until the puck is there.</summary>
    public float initialDelay;

    /// <summary>In degrees.</summary>
    public float force;

    /// <summary>Seconds for which it sways.</summary>
    public float duration;
    public Ease easing = Ease.Linear;
    [Required] public ParticleSystem? stars;

    private readonly Subject<bool> activateAlarm = new();
    private Tween? sway;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <param name="shakeBrick">Shakes the whole bell, for the strongest of all.</param>
    public void ActivateAlarm(bool shakeBrick) => activateAlarm.OnNext(shakeBrick);

    protected override void OnStart() =>
        activateAlarm.Select(shakes => After.Seconds(initialDelay).Select(_ => shakes)).Switch().Subscribe(Ring).AddTo(this);

    private void Ring(bool shakes)
    {
        audioService.TriggerCustomEvent(BellRingTag, Transform);
        stars!.Burst(alarmBrick!.Position, Quaternion.Identity);
        if (shakes)
        {
            Get<Animator>()!.SetTrigger(ShakeTag);
        }
        else if (sway is not { IsPlaying: true })
        {
            sway = alarmBrick!.PunchRotation(new Vector3(0, 0, force), duration, Vibrato).Ease(easing);
        }
    }
}

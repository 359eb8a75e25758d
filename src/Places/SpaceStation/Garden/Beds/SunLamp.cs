/*
 * Turns taps on the lamp into sun for the plant in its bed, and prompts for such a tap by
 * wobbling. Prompts come from the bed's sign or from Wobble, taps from the lamp itself; the two
 * are throttled apart but share one swing, so a new one replaces the one still running.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Shines on a bed when it is tapped, whatever the plant needs. It wobbles when somebody asks for sun.</summary>
public sealed class SunLamp : Component
{
    private const float SecondsToReachPlant = 0.35f;
    private const float SecondsBetweenPrompts = 1;

    [Required] public PlantMapping? plantMapping;

    /// <summary>Carries the lamp's own <see cref="ITouchInputComponent"/>.</summary>
    [Required] public SceneObject? touchInputComponent;
    [Required] public PlantGrowingDisplay? plantGrowingDisplay;

    /// <summary>Seconds, also until the next tap counts.</summary>
    public float sunShineDuration = 1;
    public ParticleSystem? sunShineVfx;
    public SoundData? onSunShine;

    /// <summary>Of the wobble, in degrees.</summary>
    public Vector3 rotation = new(0, 0, 30);
    public float duration = 1;
    public int vibrato = 7;
    public SoundData? onSunLampWobble;

    private readonly Subject<Unit> wobbles = new();
    private Quaternion rest;
    private Tween? wobble;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>Asks for a touch.</summary>
    public void Wobble() => wobbles.OnNext(Unit.Default);

    protected override void OnStart()
    {
        // Kept before any swing, as the rotation to which each swing returns.
        rest = Transform.Rotation;
        // Both sources share one throttle: a tap on the sign half a second after a call of Wobble
        // does nothing.
        plantGrowingDisplay!.TappedStream.Where(static need => need == PlantNeed.Sun).AsUnitObservable().Merge(wobbles)
            .ThrottleFirst(SecondsBetweenPrompts)
            .Subscribe(_ =>
            {
                Play(onSunLampWobble);
                Swing();
            })
            .AddTo(this);
        ITouchInputComponent touch = touchInputComponent!.Get<ITouchInputComponent>()!;
        // In an empty bed taps are ignored. Each new plant gets a fresh throttle, so its first tap
        // counts at once.
        plantMapping!.Plant
            .Select(plant => plant == null
                ? Observable.Empty<IGrowablePlant>() : touch.OnPointerClick.ThrottleFirst(sunShineDuration).Select(_ => plant)).Switch()
            .Subscribe(Shine)
            .AddTo(this);
    }

    private void Shine(IGrowablePlant plant)
    {
        sunShineVfx?.Play();
        Play(onSunShine);
        Swing();
        // The sun goes to the plant that was there at the tap, even if the bed changes within the
        // 0.35 seconds.
        After.Seconds(SecondsToReachPlant).Subscribe(_ => plant.ApplySun()).AddTo(this);
    }

    private void Swing()
    {
        // Killing the old swing puts the lamp back to rest first; otherwise the new one would
        // start from a tilt, and the lamp would end up askew.
        wobble?.Kill();
        wobble = Transform.PunchRotation(rotation, duration, vibrato).OnKill(() => Transform.Rotation = rest);
    }

    private void Play(SoundData? sound)
    {
        if (sound != null)
        {
            audioService.PlaySoundData(sound);
        }
    }
}

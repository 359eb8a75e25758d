/*
 * Shows the state of an IChargeable without changing it. OnWake finds the charger, and OnStart
 * subscribes to its values: the position moves the bubble, readiness swaps the sign for the bar,
 * and the charge sets the bar's width and colour and the hum's pitch. ToggleBubble and ToggleAudio
 * first end the tweens still running on their object, so a quick change of state can't be undone
 * by an older one. OnUpdate just pulses the icons while something waits or charges.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>One of the pictures beside the bar.</summary>
[Authored]
public sealed class ChargeIcon
{
    public Gradient electricIconPulseGradient = new(Color.White, Color.White);
    [Required] public SpriteRenderer? electricIcon;
    public float pulseSpeed = 1;

    /// <summary>
    /// A pulse takes a full turn divided by pulseSpeed: at 2.5 about 2.5 seconds, and a third of
    /// that while charging.
    /// </summary>
    public void Pulse(float radians) => electricIcon!.color = electricIconPulseGradient.Evaluate(MathF.Sin(radians * pulseSpeed));
}

/// <summary>Floats with what is charged: first a sign that its battery is empty, then a bar that fills and a hum that rises.</summary>
public sealed class ChargingBubble : Component
{
    private const float SecondsToShow = 0.75f;
    private const float SecondsToFade = 0.1f;
    /// <summary>
    /// Measured like CurrentCharge itself, not as a share of FullCharge; so is SmallestChange.
    /// </summary>
    private const float AlmostEmpty = 0.1f;
    private const float SmallestChange = 0.001f;
    private const float FasterWhileCharging = 3;

    /// <summary>Carries the <see cref="IChargeable"/>.</summary>
    [Required] public SceneObject? chargerObject;
    [Required] public SceneObject? bubbleParentTransform;
    [Required] public SceneObject? barSpriteObject;
    [Required] public SceneObject? indicatorSpriteObject;
    public Gradient chargeProgressColorGradient = new((0, Bright.Cherry), (0.5f, Bright.Sun), (1, Bright.Lime));

    /// <summary>As wide as a full charge.</summary>
    [Required] public SpriteRenderer? chargeProgressBar;

    /// <summary>As long as it lasts the bubble comes without a sound.</summary>
    public SceneEvent? soundMuteSceneEvent;
    public string barEnableSoundGroup = "sfx_pop";
    public List<ChargeIcon> iconsToPulse = [];
    [Required] public AudioSource? chargingLoop;
    public Curve pitchCurve = Curve.Linear(0, 0.8f, 1, 1.5f);

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private IChargeable charger = null!;
    /// <summary>
    /// The charge last shown, which tells the hum whether a new value is really a change.
    /// </summary>
    private float currentCharge;
    private Vector2 progressScale;

    public bool CanMakeSound => !sceneEventsController.IsOn(soundMuteSceneEvent);

    protected override void OnWake() => charger = chargerObject!.Get<IChargeable>()!;

    protected override void OnStart()
    {
        currentCharge = charger.CurrentCharge.Value;
        // Read before ShowCharge first runs, since that writes the bar's size and a shortened bar
        // would then pass for a full one.
        progressScale = chargeProgressBar!.DrawnSize;
        barSpriteObject!.SetActive(false);
        indicatorSpriteObject!.SetActive(false);
        // The first value is skipped, so the state at the start pops nothing up or away.
        charger.ReadyToCharge.Skip(1).Subscribe(isReady =>
        {
            if (isReady && indicatorSpriteObject.ActiveSelf)
            {
                ToggleBubble(indicatorSpriteObject, isShown: false);
            }

            ToggleBubble(barSpriteObject, isReady);
        }).AddTo(this);
        // Acts at the moment of coming into view. The charge is looked at just then: a car that
        // enters with more than 0.1 gets no sign until it has been out of view, or ready, and
        // comes into view anew.
        charger.ChargeableTargetPosition
            .Select(place => !charger.ReadyToCharge.Value && mainCamera.Sees(place))
            .DistinctUntilChanged()
            .Where(comesIntoView => comesIntoView && charger.CurrentCharge.Value <= AlmostEmpty)
            .Subscribe(_ => ToggleBubble(indicatorSpriteObject, isShown: true)).AddTo(this);

        // Before the bar takes the new charge: it is compared with the last one.
        charger.CurrentCharge.AsUnitObservable().Merge(charger.Charging.AsUnitObservable())
            .Select(_ => charger.Charging.Value
                && (chargingLoop!.IsPlaying || MathF.Abs(charger.CurrentCharge.Value - currentCharge) > SmallestChange))
            .DistinctUntilChanged()
            .Subscribe(ToggleAudio).AddTo(this);
        charger.CurrentCharge.Subscribe(ShowCharge).AddTo(this);
        charger.ChargeableTargetPosition.Subscribe(place => bubbleParentTransform!.Transform.Position = place).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (charger.ReadyToCharge.Value)
        {
            float radians = Time.Now * (charger.Charging.Value ? FasterWhileCharging : 1);
            foreach (ChargeIcon icon in iconsToPulse)
            {
                icon.Pulse(radians);
            }
        }
    }

    /// <summary>
    /// Half a charge gives half the width at the same height, the gradient's middle colour and,
    /// with the default curve, a pitch of 1.15.
    /// </summary>
    private void ShowCharge(float charge)
    {
        currentCharge = charge;
        float share = charge / CarChargingActivity.FullCharge;
        chargeProgressBar!.size = progressScale with { X = progressScale.X * share };
        chargeProgressBar.color = chargeProgressColorGradient.Evaluate(share);
        chargingLoop!.Pitch = pitchCurve.Evaluate(share);
    }

    private void ToggleBubble(SceneObject bubble, bool isShown)
    {
        // A shrinking still under way would otherwise switch off the bubble that is now to be
        // shown.
        bubble.Transform.KillTweens();
        if (!isShown)
        {
            // Switched off at the end, or the shrinking would not be seen.
            bubble.Transform.ScaleTo(0, SecondsToShow).Ease(Ease.OutBounce).OnComplete(() => bubble.SetActive(false));
            return;
        }

        bubble.SetActive(true);
        if (CanMakeSound && bubble == barSpriteObject)
        {
            audioService.PlaySoundGroup(barEnableSoundGroup, bubble.Transform, follow: true);
        }

        // Growth starts from nothing, even if the bubble was caught half shrunk.
        bubble.Transform.LocalScale = Vector3.Zero;
        bubble.Transform.ScaleTo(1, SecondsToShow).Ease(Ease.OutBounce);
    }

    /// <summary>
    /// Follows the stream set up in OnStart. While charging, a change above 0.001 is needed to
    /// start the hum, but once it plays, charging alone keeps it on, so small steps don't make it
    /// stutter.
    /// </summary>
    private void ToggleAudio(bool isOn)
    {
        AudioSource hum = chargingLoop!;
        // Ends a fade-out with its Stop, which would silence a hum just started again.
        Tweens.Kill(hum);
        if (isOn)
        {
            hum.Volume = 0;
            hum.Play();
            hum.VolumeTo(1, SecondsToFade);
        }
        else
        {
            hum.VolumeTo(0, SecondsToFade).OnComplete(hum.Stop);
        }
    }
}

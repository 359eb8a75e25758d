using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RoadTrip;

public enum IconType
{
    Normal,

    /// <summary>A golden note.</summary>
    InstrumentSolo,
    VocalSolo,
}

/// <summary>
/// A note on its way along a string. It knows by the song how far it still has to go, and may be hit as long as it is in its ring.
/// </summary>
public sealed class ConcertBossBattleTappableIcon : Component
{
    private const float ShrinkSeconds = 0.1f;
    private const float Shrunk = 0.7f;

    /// <summary>The part that is seen.</summary>
    [Required] public SceneObject? iconObj;

    /// <summary>Carries the <see cref="ITouchInputComponent"/>.</summary>
    [Required] public SceneObject? touchInputComponentObject;
    [Required] public SpriteRenderer? iconRenderer;
    public float failureFadeOutDuration = 1;
    public float destructionDuration = 2;
    [Required] public ParticleSystem? explosionParticles;

    /// <summary>A template.</summary>
    [Required] public ParticleSystem? electricalParticles;
    public IconType iconType;

    /// <summary>Of the lane's instrument.</summary>
    [Required] public Trait? matchingPlayerTrait;
    [Required] public Sprite? defaultIconSprite;
    [Required] public Sprite? instrumentSoloIconSprite;
    public string failureSG = "";
    public string successSG = "";
    public string fartSG = "";

    /// <summary>Of a golden note that was hit, until its solo comes in on the beat.</summary>
    public string goldenSG = "sfx_sparkle";
    public string soloSoundGroup = "";

    [Inject]
    private readonly IAudioService audioService = null!;

    private ConcertBossBattleTapActivity game = null!;
    private Vector3 originalScale;
    private State state;

    private enum State
    {
        Approaching,
        Tappable,
        Hit,
        Missed,
        Destroyed,
    }

    /// <summary>When the song comes to it, in seconds since the song began.</summary>
    public double Due { get; set; }

    public bool IsTappable => state == State.Tappable;

    /// <summary>Whether somebody could still hit it.</summary>
    public bool IsOnItsWay => state is State.Approaching or State.Tappable;

    public void SetConcertBossBattleTapActivity(ConcertBossBattleTapActivity activity)
    {
        game = activity;
        activity.BeatPulse.Skip(1).Where(_ => IsOnItsWay && SceneObject.ActiveInHierarchy).Subscribe(_ => BeatPulse()).AddTo(this);
    }

    public void SetFadeOutDuration(float seconds) => failureFadeOutDuration = seconds;

    public void ResetObject()
    {
        Transform.KillTweens();
        iconObj!.Transform.KillTweens();
        iconObj.SetActive(true);
        touchInputComponentObject!.SetActive(true);
        (Transform.LocalScale, iconObj.Transform.LocalScale) = (originalScale, Vector3.One);
        (iconRenderer!.color, iconRenderer.sprite) = (Color.White, defaultIconSprite);
        (iconType, state) = (IconType.Normal, State.Approaching);
    }

    public void ConvertToGolden() => (iconType, iconRenderer!.sprite) = (IconType.InstrumentSolo, instrumentSoloIconSprite);

    /// <summary>The song has gone on.</summary>
    /// <param name="reach">How many seconds before and after its moment the ring has it.</param>
    public void Approach(double song, float reach)
    {
        if (state == State.Approaching && song > Due - reach)
        {
            state = State.Tappable;
        }

        if (state == State.Tappable && song > Due + reach)
        {
            FadeOut();
        }
    }

    public void TapIcon()
    {
        if (state == State.Approaching)
        {
            NegativeTap();
            audioService.PlaySoundGroup(fartSG, Transform.Position);
        }
        else if (IsTappable)
        {
            state = State.Hit;
            touchInputComponentObject!.SetActive(false);

            // At the touch: what comes later would be off the beat.
            audioService.PlaySoundGroup(iconType == IconType.Normal ? successSG : goldenSG, Transform.Position);
            Transform.CompleteTweens();
            Transform.ScaleTo(Transform.LocalScale * Shrunk, ShrinkSeconds).OnComplete(Burst);
        }
    }

    /// <summary>It has passed its ring, and nobody has hit it.</summary>
    public void FadeOut()
    {
        if (!IsOnItsWay)
        {
            return;
        }

        state = State.Missed;
        touchInputComponentObject!.SetActive(false);
        audioService.PlaySoundGroup(failureSG, Transform.Position);
        iconRenderer!.FadeTo(0, failureFadeOutDuration).OnComplete(() => iconObj!.SetActive(false));
        game.IconMissed();
        game.RemoveIconFromActivePool(matchingPlayerTrait!, this);
    }

    /// <summary>Takes it out of the game: in a flash, or quietly.</summary>
    public void ElectricalEffect(bool krakollAttack)
    {
        state = State.Destroyed;
        touchInputComponentObject!.SetActive(false);
        Transform look = iconObj!.Transform;
        if (!krakollAttack)
        {
            iconRenderer!.FadeTo(0, destructionDuration).OnComplete(SceneObject.Destroy);
            return;
        }

        look.ScaleTo(1.5f, 0.2f).OnComplete(() =>
        {
            electricalParticles!.SceneObject.Spawn(Transform.Position, Quaternion.Identity);
            explosionParticles!.Play();
            look.ShakeRotation(new Vector3(0, 0, 40), destructionDuration, vibrato: 12);
            look.ScaleTo(0, destructionDuration).OnComplete(SceneObject.Destroy);
        });
    }

    protected override void OnWake() => originalScale = Transform.LocalScale;

    protected override void OnStart() =>
        touchInputComponentObject!.Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => TapIcon()).AddTo(this);

    private void Burst()
    {
        explosionParticles!.Play();
        iconObj!.SetActive(false);
        if (iconType == IconType.Normal)
        {
            game.NormalIconTapped(matchingPlayerTrait!);
        }
        else
        {
            game.GoldenIconTapped(soloSoundGroup, matchingPlayerTrait!);
        }

        game.RemoveIconFromActivePool(matchingPlayerTrait!, this);
    }

    private void NegativeTap()
    {
        Transform look = iconObj!.Transform;
        look.CompleteTweens();
        look.PunchRotation(new Vector3(0, 0, 24), 0.4f);
    }

    private void BeatPulse()
    {
        Transform look = iconObj!.Transform;
        look.CompleteTweens();
        look.PunchScale(new Vector3(0.16f), 0.3f);
    }
}

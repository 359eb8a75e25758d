/*
 * A target that stays whole: every hit scores, sounds and makes it glow, while the burst of
 * particles comes only once per journey. OnWake makes the parts, and OnStart starts the endless
 * turning, the rhythm of the glow and the listening for hits. Hits and the timer both reach Glow
 * through the same subject, so that they share one rhythm. Appear readies it for each new journey.
 */
using Bravonauts.Effects;
using Bravonauts.Shooting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Nothing can break it; it lights up.</summary>
public sealed class GalaxyObject : SpaceObject
{
    /// <summary>For each hit.</summary>
    public int targetScore = 1;
    public SpriteRenderer? glowSprite;

    /// <summary>For the first hit of each journey.</summary>
    public ParticleSystem? impactParticles;
    public List<SpinMapping> spinningTransforms = [];
    public List<TargetDataMapping> targetDataMappings = [];
    public SoundData? onHitSoundData;

    /// <summary>It draws attention now and then by itself.</summary>
    private const float SecondsBetweenGlows = 5;

    private static readonly Color Lit = Color.White;
    private static readonly Color Unlit = Color.White.WithAlpha(0);

    private readonly Subject<Unit> glows = new();
    private bool hasBeenHit;
    private Tween? glow;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnWake() => targetDataMappings.ForEach(mapping => AddPart(mapping.Make(Factory)));

    protected override void OnStart()
    {
        // Each hit replaces the running timer with a new one that fires at once. The next glow by
        // itself therefore comes five seconds after the latest hit, not in the middle of the
        // answer to it.
        glows.StartWith(Unit.Default)
            .Select(static _ => Every.Seconds(SecondsBetweenGlows).StartWith(Unit.Default)).Switch()
            .Subscribe(_ => Glow())
            .AddTo(this);
        foreach (SpinMapping layer in spinningTransforms)
        {
            layer.transform!.RotateLocalTo(new Vector3(0, 0, 360), layer.speed, RotateMode.Beyond360).SpeedBased().Ease(Ease.Linear)
                .LoopForever(TweenLoop.Incremental);
        }

        Targets.Each.SelectMany(static part => part.TargetHit).Subscribe(_ => Answer()).AddTo(this);
    }

    protected override void Appear()
    {
        hasBeenHit = false;
        ActivateAll();
    }

    private void Answer()
    {
        if (!hasBeenHit)
        {
            impactParticles?.Burst(Transform.Position, Quaternion.Identity);
            hasBeenHit = true;
        }

        Score(targetScore);
        if (onHitSoundData != null)
        {
            audioService.PlaySoundData(onHitSoundData);
        }

        glows.OnNext(Unit.Default);
    }

    /// <summary>From the light it has, if it is still fading.</summary>
    private void Glow()
    {
        // Otherwise two fades would pull at the same colour, and the end of the older one would
        // switch the sprite off while the newer still runs.
        glow?.Kill();
        glowSprite!.Enabled = true;
        // Takes 1.5 seconds in all, so it is over before the timer's next glow.
        glow = new TweenSequence()
            .Append(glowSprite.ColorTo(Lit, 0.5f).Ease(Ease.InQuad))
            .Append(glowSprite.ColorTo(Unlit, 1).Ease(Ease.InOutQuad))
            .Call(() => glowSprite.Enabled = false);
    }

    /// <summary>One turning layer.</summary>
    [Authored]
    public sealed class SpinMapping
    {
        public SpriteRenderer? sprite;
        public Transform? transform;

        /// <summary>Degrees per second.</summary>
        public float speed;
    }
}

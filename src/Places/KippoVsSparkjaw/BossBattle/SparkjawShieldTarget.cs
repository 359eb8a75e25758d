/*
 * Turns taps on the force field into throws by a random hero, and answers a hit with a sound and a
 * laugh. OnStart hands this component to the projectile controller as the target, and Hit is its
 * answer. Taps count only from the entrance's finished signal until Sparkjaw's defeat.
 */
using Bravonauts.Projectiles;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>The force field: a tap lets a hero throw at it. That does nothing but make Sparkjaw laugh.</summary>
public sealed class SparkjawShieldTarget : Component, IProjectileTarget
{
    private const float SecondsBetweenShots = 1.5f;

    [Required] public MonoActor? sparkjaw;
    [Required] public MonoActor[] kippos = [];
    public BehaviourDescriptor laught = Can.Laugh;
    [Required] public SparkjawBossEntranceSequence? entranceSequence;
    public string hitSound = "";

    /// <summary>Where things hit it.</summary>
    [Required] public Transform[] positions = [];

    [Inject]
    private readonly IProjectileController projectileController = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>Another one each time.</summary>
    public Vector3 Position => Rng.Pick(positions).Position;

    public void Hit()
    {
        audioService.PlaySoundGroup(hitSound, Position);
        laught.Suggest(castingService, sparkjaw!).Subscribe().AddTo(this);
    }

    public void CouldNotFireAt()
    {
    }

    public void FireAtTarget()
    {
    }

    protected override void OnStart()
    {
        ITouchInputComponent touch = Get<ITouchInputComponent>()!;
        // Each finished entrance starts a fresh tap stream, and Switch drops the one before.
        // ThrottleFirst passes a tap at once, then swallows others for 1.5 seconds: of taps at 0,
        // 1 and 1.6 seconds, the second is lost.
        entranceSequence!.SparkjawFinished
            .Select(_ => touch.OnPointerClick.ThrottleFirst(SecondsBetweenShots).Until(entranceSequence.SparkjawWasDefeated))
            .Switch()
            .Subscribe(_ => projectileController.FireAtTarget(this, Rng.Pick(kippos)))
            .AddTo(this);
    }
}

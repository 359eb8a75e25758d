/*
 * Plays a jump in which animations, movement, sounds and particles are timed from one take-off.
 * Activate stops walking, notes the start place and waits for the jump animation to reach its
 * take-off; Fly then starts four timed strands and ends when they have. Apart from
 * jumpMoveDuration the timings are constants, so they have to suit the animations in the settings.
 * Begin must have fetched the components before Activate is called.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Jumps high, turns over in the air and lands where it stood. Whoever asks for it lets the actor walk again afterwards.</summary>
public sealed class EphemeralJumpFlipBehaviourSo : BehaviourSo<EphemeralJumpFlipBehaviour, EphemeralJumpFlipBehaviourSo>
{
    /// <summary>Seconds of the way up.</summary>
    public float jumpMoveDuration = 1;
    public AnimationTriggerVo jumpAnimationTrigger = new();
    public AnimationTriggerVo flipAnimationTrigger = new();
    public AnimationTriggerVo landAnimationTrigger = new();
    public ParticleSystem? dustParticlePrefab;
    public ParticleSystem? powerFlashParticlePrefab;
    public string heroicLeapSoundGroup = "";
    public string powerFlashSoundGroup = "";

    protected override void Register(IActor actor, EphemeralJumpFlipBehaviour behaviour) => actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
}

public sealed class EphemeralJumpFlipBehaviour(IActor actor, EphemeralJumpFlipBehaviourSo settings)
    : RunningBehaviour<EphemeralJumpFlipBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    private const float Height = 3.2f;
    private const float FallSpeed = 5.4f;

    /// <summary>When the take-off animation leaves the ground.</summary>
    private const float TakeOff = 0.6f;

    // Seconds from the take-off; the later ones count from the end of the way up.
    private const float Leaving = 0.05f;
    /// <summary>
    /// With jumpMoveDuration 1, the rise lasts from 0.05 to 1.05 seconds after the take-off, the
    /// landing animation is triggered at 1.265 and the dust shows at 1.595.
    /// </summary>
    private const float LandingBegins = 0.265f;
    private const float Landing = 0.595f;

    private IAnchoringComponent anchoring = null!;
    private IAnimatorComponent animator = null!;
    private ISoundComponent sounds = null!;

    public Observable<Unit> Activate()
    {
        Actor.SwitchWalkingOff();
        // Read before the jump animation is waited for, so the rise, the fall and the landing
        // effects share the place where the actor stood.
        Vector3 start = anchoring.GetPosition("default");
        return Run(_ => animator
            .ValidAnimationEmissionStreamFromNormalizedTime(new AnimNormalizedTimeMapping
            {
                animTrigger =
                Settings.jumpAnimationTrigger,
                normalizedTime = TakeOff
            })
            .SelectMany(_ => Fly(start)));
    }

    protected internal override void Begin()
    {
        anchoring = Need<IAnchoringComponent>();
        animator = Need<IAnimatorComponent>();
        sounds = Need<ISoundComponent>();
    }

    private Observable<Unit> Fly(Vector3 start)
    {
        sounds.PlaySoundGroup(Settings.heroicLeapSoundGroup, null, follow: true);
        // The strands do not wait for each other: the landing is timed by the clock, not by the
        // end of the fall, so a change of Height or FallSpeed also calls for new landing times.
        return Join.AllEnded(
        [
            After.Seconds(Leaving).SelectMany(_ => animator.TriggerAnimation(Settings.flipAnimationTrigger).WhenOver()),
            After.Seconds(Leaving)
                .SelectMany(_ => anchoring.MoveAnchorTo(start + new Vector3(0, Height, 0), Settings.jumpMoveDuration, Ease.OutSine,
                    speedBased: false, "default", PathType.Linear, lookAhead: false))
                .SelectMany(_ => anchoring.Fall(start, FallSpeed, "base", linear: false)),
            After.Seconds(Settings.jumpMoveDuration + LandingBegins)
                .SelectMany(_ => animator.TriggerAnimation(Settings.landAnimationTrigger).WhenOver()),
            After.Seconds(Settings.jumpMoveDuration + Landing).Do(_ => ShowLanding(start)),
        ]);
    }

    /// <summary>
    /// A missing prefab leaves out its burst; the sound is still asked for.
    /// </summary>
    private void ShowLanding(Vector3 place)
    {
        Settings.dustParticlePrefab?.Burst(place, Quaternion.Identity);
        Settings.powerFlashParticlePrefab?.Burst(place + new Vector3(0, 0, 0.5f), Quaternion.Identity);
        sounds.PlaySoundGroup(Settings.powerFlashSoundGroup, null, follow: true);
    }
}

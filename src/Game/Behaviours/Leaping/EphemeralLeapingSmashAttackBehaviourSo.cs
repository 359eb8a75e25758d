/*
 * Turns the reports of a single animation into a forward leap, a shout, a smash and the emissions
 * that tell listeners about them. Activate shares the reports between two streams: one starts the
 * leap, the other plays the shout, smashes, and emits the attack and the end. Callers through
 * IPlayOnceBehaviour get the same run, reduced to its end. Begin fetches the components and has to
 * come first.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Leaps forward with a shout and smashes the ground there. Everything hangs on moments of one animation.</summary>
public sealed class EphemeralLeapingSmashAttackBehaviourSo : BehaviourSo<EphemeralLeapingSmashAttackBehaviour, EphemeralLeapingSmashAttackBehaviourSo>
{
    public float leapDistance = 1;
    public float leapDuration = 2;
    public AnimationTriggerVo animationTriggerVo = new();
    public BehaviourEmission attackExecutedEmission = new();
    public BehaviourEmission endedEmission = new();

    // Normalised times of the animation.
    public float startMoveTiming;
    public float shoutTiming;
    public float smashTiming;
    public SoundId? shoutSoundId = SoundIds.Shout;
    public ParticleSystem? smashGroundParticle;
    public SoundId? jumpImpactSoundId = SoundIds.Thump;

    protected override void Register(IActor actor, EphemeralLeapingSmashAttackBehaviour behaviour)
    {
        actor.AddBehaviour<IEmittingBehaviour>(behaviour);
        actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
    }
}

public sealed class EphemeralLeapingSmashAttackBehaviour(IActor actor, EphemeralLeapingSmashAttackBehaviourSo settings)
    : RunningBehaviour<EphemeralLeapingSmashAttackBehaviourSo>(actor, settings), IEmittingBehaviour, IPlayOnceBehaviour
{
    private const float HeightOfLeap = 1;

    [Inject(Optional = true)]
    private readonly ICameraShaker? cameraShaker;

    private IAnchoringComponent anchoring = null!;
    private ISoundComponent sounds = null!;
    private IAnimatorComponent animator = null!;

    private enum AnimDataToAttackMapping
    {
        Ignore = 0,
        AttackEvent = 1,
        Ended = 2,
    }

    public Observable<BehaviourEmission> Activate() => Run(_ =>
    {
        bool hasSmashed = false;
        // Shared, so that the leap and the moments listen to one triggering of the animation and
        // do not each ask for their own.
        Observable<AnimationDataVo> reports = animator.TriggerAnimation(Settings.animationTriggerVo).Share();
        // The leap's values are dropped, so this stream never emits endedEmission itself; it is
        // merged to keep the run from completing before the leap is over.
        Observable<BehaviourEmission> leap = reports.Where(report => report.NormalizedTime >= Settings.startMoveTiming).Take(1)
            .SelectMany(_ => Leap()).IgnoreElements().Select(_ => Settings.endedEmission);
        Observable<BehaviourEmission> moments = reports
            .DoAt(Settings.shoutTiming, () => sounds.PlayOwn(Settings.shoutSoundId))
            .Select(Meaning)
            .Where(static meaning => meaning != AnimDataToAttackMapping.Ignore)
            .Select(meaning => meaning == AnimDataToAttackMapping.Ended ? Settings.endedEmission : Settings.attackExecutedEmission);
        return leap.Merge(moments);

        AnimDataToAttackMapping Meaning(AnimationDataVo report)
        {
            // Checked first, so an animation that breaks off before smashTiming reports its end
            // and does not smash.
            if (report.AnimationPhase is AnimationPhase.EndedNaturally or AnimationPhase.EndedEarly)
            {
                return AnimDataToAttackMapping.Ended;
            }

            // With smashTiming 0.5, reports at 0.4, 0.55 and 0.7 give Ignore, AttackEvent and
            // Ignore: hasSmashed lets one smash through in a run.
            if (hasSmashed || report.NormalizedTime < Settings.smashTiming)
            {
                return AnimDataToAttackMapping.Ignore;
            }

            hasSmashed = true;
            Smash();
            return AnimDataToAttackMapping.AttackEvent;
        }
    });

    /// <summary>For those who only want to know when it is over.</summary>
    Observable<Unit> IPlayOnceBehaviour.Activate() => Activate().WhenEnded();

    protected internal override void Begin()
    {
        anchoring = Need<IAnchoringComponent>();
        sounds = Need<ISoundComponent>();
        animator = Need<IAnimatorComponent>();
    }

    private Observable<Unit> Leap()
    {
        IMovementComponent? movement = Actor.GetActorComponent<IMovementComponent>();
        // The movement component is optional; where there is one, it is disabled while the jump
        // moves the actor and enabled on the jump's value.
        movement?.Disable(enableObstacle: false);
        // Measured from where the actor is when the leap starts, not from where it was activated;
        // a leapDistance of 0 aims at the spot it stands on.
        Vector3 place = anchoring.GetPosition("base") + anchoring.GetDirectionForward("default") * Settings.leapDistance;
        return anchoring.JumpToTarget(place, HeightOfLeap, Settings.leapDuration, Ease.Unset).Do(_ => movement?.Enable());
    }

    private void Smash()
    {
        cameraShaker.Thump();
        sounds.PlayOwn(Settings.jumpImpactSoundId);
        Settings.smashGroundParticle?.Burst(anchoring.GetPosition("base"), Quaternion.Identity);
    }
}

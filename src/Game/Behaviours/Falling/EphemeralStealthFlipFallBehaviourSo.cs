/*
 * Drops an actor to the ground, with a flip if it starts high enough and a landing animation that
 * begins before contact. Activate looks at the ground once: who stands on it gets a Unit
 * immediately, anyone else goes through Fall, which joins movement, flip and landing into one
 * stream. Begin has to fetch the components first, because both methods use them.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Turns over high in the air, and is in its landing pose before it touches the ground. Who stands there already is done at once.</summary>
public sealed class EphemeralStealthFlipFallBehaviourSo : BehaviourSo<EphemeralStealthFlipFallBehaviour, EphemeralStealthFlipFallBehaviourSo>
{
    /// <summary>Units a second, on average.</summary>
    public float fallSpeed = 10;
    public Trait? fallingTrait = Traits.Falling;
    public Trait? inAirTrait = Traits.InAir;
    public AnimationTriggerVo flipAnimation = new();
    public AnimationTriggerVo landAnimation = new();
    public string landSoundGroup = "";
    public ParticleSystem? groundHitParticlePrefab;
    public ParticleSystem? powerFlashParticlePrefab;

    protected override void Register(IActor actor, EphemeralStealthFlipFallBehaviour behaviour) => actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
}

public sealed class EphemeralStealthFlipFallBehaviour(IActor actor, EphemeralStealthFlipFallBehaviourSo settings)
    : RunningBehaviour<EphemeralStealthFlipFallBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    private const float FarthestGround = 200;

    /// <summary>The flip is for higher up, the landing for lower down.</summary>
    private const float HeightOfLanding = 3.5f;

    private IAnchoringComponent anchoring = null!;
    private IAnimatorComponent animator = null!;

    /// <summary>
    /// Only the first report counts, so later changes of the ground neither restart nor redirect
    /// the fall. If no ground was found, the target is the actor's own base.
    /// </summary>
    public Observable<Unit> Activate() => Run(cleanUp => anchoring.GetGroundedStream("base", FarthestGround).Take(1)
        .SelectMany(now => now.IsGrounded ? Observable.Return(Unit.Default) : Fall(now.Ground.Or(anchoring.GetPosition("base")), cleanUp)));

    protected internal override void Begin()
    {
        anchoring = Need<IAnchoringComponent>();
        animator = Need<IAnimatorComponent>();
    }

    private Observable<Unit> Fall(Vector3 ground, CompositeDisposable cleanUp)
    {
        // The traits have a lifetime of their own within the run's: touching down ends it early,
        // while the animations may go on, and cleanUp ends it if the run is broken off in the air.
        var inTheAir = new CompositeDisposable();
        cleanUp.Add(inTheAir);
        Actor.Mark(Settings.inAirTrait, inTheAir);
        Actor.Mark(Settings.fallingTrait, inTheAir);
        // Measured from the "default" anchor, though it is "base" that is brought to the ground.
        // With that anchor 10 above the ground it flips, and lands from 3.5 downwards; at 2 it
        // skips the flip and the landing pose begins at once.
        bool isHigh = Vector3.Distance(anchoring.GetPosition("default"), ground) > HeightOfLanding;
        // The height is checked immediately and then in each late frame, until the landing
        // animation has been triggered once.
        return Join.AllEnded(
        [
            anchoring.Fall(ground, Settings.fallSpeed, "base", linear: false).Do(_ =>
            {
                TouchDown(ground);
                inTheAir.Dispose();
            }),
            isHigh ? animator.TriggerAnimation(Settings.flipAnimation).WhenOver() : Observable.Empty<Unit>(),
            Every.LateFrame.StartWith(Unit.Default)
                .Where(_ => anchoring.GetPosition("default").Y <= ground.Y + HeightOfLanding)
                .Take(1)
                .SelectMany(_ => animator.TriggerAnimation(Settings.landAnimation).WhenOver()),
        ]);
    }

    private void TouchDown(Vector3 ground)
    {
        Need<ISoundComponent>().PlaySoundGroup(Settings.landSoundGroup, null, follow: true);
        Settings.groundHitParticlePrefab?.Burst(ground, Quaternion.Identity);
        // Half a unit further from the child, who is towards negative Z.
        Settings.powerFlashParticlePrefab?.Burst(ground + new Vector3(0, 0, 0.5f), Quaternion.Identity);
    }
}

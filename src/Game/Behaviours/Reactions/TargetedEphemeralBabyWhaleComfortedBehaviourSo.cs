/*
 * Moves the actor's anchor to a target while its body rolls over, with particles, a sound and a
 * happy animation. Each subscription to Activate is a run of its own, in which swim and roll go on
 * side by side until both have ended. Only the rotation is undone: nothing here moves the anchor
 * back.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Is comforted: swims to a place, rolls over with joy, and back again.</summary>
public sealed class TargetedEphemeralBabyWhaleComfortedBehaviourSo
    : BehaviourSo<TargetedEphemeralBabyWhaleComfortedBehaviour, TargetedEphemeralBabyWhaleComfortedBehaviourSo>
{
    public AnimationTriggerVo happyAnimation = new();
    public ParticleSystem? particles;
    public SoundId? soundId;

    /// <summary>The roll in degrees, seen from the actor.</summary>
    public Vector3 targetRotation;

    /// <summary>Seconds for each way.</summary>
    public float rotationDuration;
    public float movementSpeed;

    protected override void Register(IActor actor, TargetedEphemeralBabyWhaleComfortedBehaviour behaviour) =>
        actor.AddBehaviour<IAimedBehaviour>(behaviour);
}

public sealed class TargetedEphemeralBabyWhaleComfortedBehaviour(IActor actor, TargetedEphemeralBabyWhaleComfortedBehaviourSo settings)
    : RunningBehaviour<TargetedEphemeralBabyWhaleComfortedBehaviourSo>(actor, settings), IAimedBehaviour
{
    private const float SecondsBeforeJoy = 0.1f;

    public Observable<Unit> Activate(Vector3 target) => Run(_ =>
    {
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        // Read before any turning, since both the roll and the turn back are built from it.
        Quaternion upright = anchoring.GetRotation("default");
        // A distance of 6 at speed 2 takes 3 seconds; a speed of 0 or less gives 0 seconds instead
        // of a division by zero.
        float seconds = Settings.movementSpeed > 0 ? Vector3.Distance(target, anchoring.GetPosition("base")) / Settings.movementSpeed : 0;
        Observable<Unit> swim = anchoring.MoveAnchorTo(target, seconds, Ease.OutSine, speedBased: false, "default",
            PathType.Linear, lookAhead: false);
        // Joy starts 0.1 seconds into the roll, and the turn back waits for both, so a long
        // animation keeps the body rolled over.
        Observable<Unit> roll = Join.AllEnded([Turn(upright * Rotations.FromEuler(Settings.targetRotation)),
            After.Seconds(SecondsBeforeJoy).SelectMany(_ => ShowJoy(anchoring))])
            .SelectMany(_ => Turn(upright));
        return Join.AllEnded([swim, roll]);

        Observable<Unit> Turn(Quaternion rotation) => anchoring.RotateToTarget(rotation, Settings.rotationDuration, Ease.InOutSine);
    });

    private Observable<Unit> ShowJoy(IAnchoringComponent anchoring)
    {
        // Without particles only the burst is left out; sound and animation still follow.
        Settings.particles?.Burst(anchoring.GetPosition("face"), Quaternion.Identity);
        Need<ISoundComponent>().PlayOwn(Settings.soundId);
        return Need<IAnimatorComponent>().TriggerAnimation(Settings.happyAnimation).WhenOver();
    }
}

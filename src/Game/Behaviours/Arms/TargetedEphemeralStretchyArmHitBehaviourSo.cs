/*
 * Makes a behaviour that stretches an actor's right arm to a point, reports the hit and draws the
 * arm back. Begin wraps the bones in the StretchedArm that Activate needs. Activate gathers them
 * into the shoulder, waits for the shoot animation, shows the stretchy arm and shoots it out; then
 * it emits the hit and goes on with DrawIn. DrawIn passes nothing to the caller and only keeps the
 * stream open until the arm is back.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Shoots out the right arm at something far away, strikes it, and draws the arm in again.</summary>
public sealed class TargetedEphemeralStretchyArmHitBehaviourSo
    : BehaviourSo<TargetedEphemeralStretchyArmHitBehaviour, TargetedEphemeralStretchyArmHitBehaviourSo>
{
    /// <summary>Units a second.</summary>
    public float armSpeed = 12;

    /// <summary>Seconds for which the hand stays there.</summary>
    public float secondsThere = 0.25f;

    /// <summary>How far the hand waves to both sides while it is there.</summary>
    public float sway;
    public float swaysPerSecond = 1.5f;
    public BehaviourEmission hitEmission = Moments.Impact;
    public AnimNormalizedTimeMapping shootArmTrigger = new();
    public string onShootOutArmSoundGroup = "sfx_Zbv_swish_small";
    public string onReleaseArmSoundGroup = "sfx_Zbv_zuvia_release_arm";

    protected override void Register(IActor actor, TargetedEphemeralStretchyArmHitBehaviour behaviour) =>
        actor.AddBehaviour<ITargetedEphemeralBehaviour<Vector3, BehaviourEmission>>(behaviour);
}

public sealed class TargetedEphemeralStretchyArmHitBehaviour(IActor actor, TargetedEphemeralStretchyArmHitBehaviourSo settings)
    : RunningBehaviour<TargetedEphemeralStretchyArmHitBehaviourSo>(actor, settings), ITargetedEphemeralBehaviour<Vector3, BehaviourEmission>
{
    private const string Arm = "right";
    /// <summary>
    /// Release blends by twice the elapsed seconds, so its share reaches 1 after just this half
    /// second; a shorter time would stop it before the resting pose.
    /// </summary>
    private const float SecondsToRelease = 0.5f;

    private IStretchyArmBoneActorComponent arms = null!;
    private StretchedArm arm = null!;

    /// <summary>Tells the hit, and ends when the arm is back.</summary>
    public Observable<BehaviourEmission> Activate(Vector3 target) => Run(cleanUp =>
    {
        ISoundComponent sounds = Need<ISoundComponent>();
        // Registered before the bones are touched, so that the clean-up can undo a run that stops
        // halfway.
        cleanUp.Add(Disposable.Create(PutAway));
        arm.Gather(Need<IAnchoringComponent>().GetPosition("spine"));
        sounds.PlaySoundGroup(Settings.onShootOutArmSoundGroup, null, follow: true);
        return Need<IAnimatorComponent>().ValidAnimationEmissionStreamFromNormalizedTime(Settings.shootArmTrigger)
            .SelectMany(_ =>
            {
                // Only now: drawn in, it can't be seen.
                arms.TestActivateArm(Arm);
                return arm.StretchTo(target, Settings.armSpeed);
            })
            .SelectMany(_ => Observable.Return(Settings.hitEmission)
                .Concat(DrawIn(target, sounds).SelectMany(static _ => Observable.Empty<BehaviourEmission>())));
    });

    protected internal override void Begin()
    {
        arms = Need<IStretchyArmBoneActorComponent>();
        arm = new StretchedArm(arms.TestGetBones(Arm) ?? throw new InvalidOperationException($"{Actor.Name} has no arm '{Arm}' to stretch."));
    }

    private Observable<Unit> DrawIn(Vector3 hand, ISoundComponent sounds) => Cold.Defer(() =>
    {
        // Counts up from minus the stay: with 0.25 the hand holds until zero, and from then on the
        // same number is the time since release.
        float since = -Settings.secondsThere;
        return Every.LateFrame.Where(_ =>
        {
            bool wasThere = since < 0;
            since += Time.Delta;
            if (since < 0)
            {
                // The sine starts at zero, so the hand sets off from the target without a jump; at
                // 1.5 waves a second it is farthest out after 1/6 second.
                arm.Span(hand + new Vector3(Settings.sway * MathF.Sin((since + Settings.secondsThere) * Settings.swaysPerSecond * MathF.Tau), 0, 0));
                return false;
            }

            // True only in the frame that crosses zero, so the sound plays once.
            if (wasThere)
            {
                sounds.PlaySoundGroup(Settings.onReleaseArmSoundGroup, null, follow: true);
            }

            arm.Release(since);
            return since >= SecondsToRelease;
        }).Take(1);
    });

    private void PutAway()
    {
        if (Actor.Exists())
        {
            arm.Reset();
            arms.TestDeactivateArm(Arm);
        }
    }
}

/*
 * Makes a behaviour that carries an actor along an arc to a goal while its stretched right arm
 * holds a fixed point. Activate settles the goal, turns the body, picks a grip with LedgeGrip on a
 * ledge or with Aim otherwise, then runs Reach and Swing in turn. They share one StretchedArm,
 * built in Begin, which has to be gathered after the turn and before Reach. PutAway brings the
 * plain arm back, both when Swing lets go and when the run is cleaned up.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Shoots out the right arm to where the child tapped, and swings on it to a place while the hand stays where it grabbed.</summary>
public sealed class TargetedEphemeralStretchyArmSwingBehaviourSo
    : BehaviourSo<TargetedEphemeralStretchyArmSwingBehaviour, TargetedEphemeralStretchyArmSwingBehaviourSo>
{
    /// <summary>How far apart two bones of the arm may get.</summary>
    public float maxSegmentStretch = 5;

    /// <summary>Units a second.</summary>
    public float movementSpeed = 12;
    /// <summary>
    /// StretchTo keeps the flight between 0.075 and 0.5 seconds, so at 10 the arm takes half a
    /// second for 5 units and for anything farther.
    /// </summary>
    public float armSpeed = 10;

    /// <summary>The answer when it is there.</summary>
    public BehaviourEmission endedEmission = new();
    public AnimNormalizedTimeMapping shootArmTrigger = new();
    public AnimNormalizedTimeMapping swingTrigger = new();
    public AnimNormalizedTimeMapping shootArmInAirTrigger = new();
    public string onShootOutArmSoundGroup = "sfx_Zbv_swish_small";
    public string onStartSwingSoundGroup = "sfx_Zbv_zuvia_start_swing";
    public string onReleaseArmSoundGroup = "sfx_Zbv_zuvia_release_arm";

    /// <summary>What she holds on to, and what she must not end up in.</summary>
    public int armCollisionLayerMask;

    protected override void Register(IActor actor, TargetedEphemeralStretchyArmSwingBehaviour behaviour) =>
        actor.AddBehaviour<ISwingToBehaviour>(behaviour);
}

public sealed class TargetedEphemeralStretchyArmSwingBehaviour(IActor actor, TargetedEphemeralStretchyArmSwingBehaviourSo settings)
    : RunningBehaviour<TargetedEphemeralStretchyArmSwingBehaviourSo>(actor, settings), ISwingToBehaviour
{
    private const string Arm = "right";
    private const float ShareOnArm = 0.7f;
    private const float SecondsToRelease = 0.5f;

    private static readonly Vector3 TowardChild = new(0, 1, -8);

    private IStretchyArmBoneActorComponent arms = null!;
    private IAnchoringComponent anchoring = null!;
    private IAnimatorComponent animator = null!;
    private ISoundComponent sounds = null!;
    private StretchedArm arm = null!;

    private PhysicsWorld Physics => Stage.Current.Get<PhysicsWorld>();

    private int Surfaces => Settings.armCollisionLayerMask;

    public Observable<BehaviourEmission> Activate(IWebSwingTargetable target)
    {
        Vector3 goal = target.CheckCollisionAtSwingEnd ? SwingPath.WithRoom(Physics, Surfaces, target.ActorDestination) : target.ActorDestination;
        return Run(cleanUp => anchoring.GetGroundedStream("base", 1).Take(1).SelectMany(report =>
        {
            Vector3 start = anchoring.GetPosition(target.Anchor);

            // Whoever stands on a ledge above the goal holds on to its edge.
            bool isOverEdge = report.IsGrounded && start.Y > goal.Y
                && Physics.Raycast(new Ray(start, goal - start), out _, Vector3.Distance(start, goal), Surfaces);
            // Also the direction in which LedgeGrip looks for the edge, so the body turns the way
            // the hand will reach.
            Vector3 ahead = isOverEdge ? MiddleOf(start, goal) : goal;
            Quaternion facing = Turns.OnLevel(anchoring, ahead);
            return anchoring.RotateToTarget(facing, 0.075f, Ease.InOutSine).SelectMany(_ =>
            {
                cleanUp.Add(Disposable.Create(PutAway));
                // Gather stores the offset from spine to shoulder in world space, which the turn
                // changes; gathered earlier, the arm would bend away in the old direction.
                arm.Gather(anchoring.GetPosition("spine"));
                Vector3 grip = isOverEdge
                    ? LedgeGrip.Find(Physics, Surfaces, anchoring.GetPosition("default"), ahead - arm.Shoulder)
                    : Aim(target.WebAttachPoint);
                return Reach(grip, report.IsGrounded ? Settings.shootArmTrigger : Settings.shootArmInAirTrigger)
                    .SelectMany(_ => After.Seconds(0.01f))
                    .SelectMany(_ => Swing(target.Anchor, goal, Vector3.Distance(arm.Shoulder, grip)));
            });
        }).Select(_ => Settings.endedEmission));
    }

    protected internal override void Begin()
    {
        arms = Need<IStretchyArmBoneActorComponent>();
        anchoring = Need<IAnchoringComponent>();
        animator = Need<IAnimatorComponent>();
        sounds = Need<ISoundComponent>();
        arm = new StretchedArm(arms.TestGetBones(Arm) ?? throw new InvalidOperationException($"{Actor.Name} has no arm '{Arm}' to stretch."));
    }

    /// <summary>
    /// Halfway, then one up and eight along negative z: from (0, 4, 0) to (10, 0, 0) this gives (5,
    /// 3, -8).
    /// </summary>
    private static Vector3 MiddleOf(Vector3 start, Vector3 goal) => start + (goal - start) * 0.5f + TowardChild;

    /// <summary>The first surface near the way to the point, or as far as the arm goes.</summary>
    private Vector3 Aim(Vector3 point)
    {
        const int most = 12;
        Vector3 way = (point - arm.Shoulder).Normalized();
        // There is one gap fewer than bones: eight bones at 5 units make 35.
        float farthest = Settings.maxSegmentStretch * (arm.Count - 1);
        // Tries the straight way first, then 2 to 12 degrees to either side about z, at most 13
        // rays; the smallest turn that hits wins.
        for (int degrees = 0; degrees <= most; degrees += 2)
        {
            foreach (int side in degrees == 0 ? (ReadOnlySpan<int>)[1] : [-1, 1])
            {
                var ray = new Ray(arm.Shoulder, Vector3.Transform(way, Rotations.About(Vector3.UnitZ, side * degrees)));
                if (Physics.Raycast(ray, out Hit hit, farthest, Layers.DefaultMask) && hit.SceneObject.Get<IActor>() != Actor)
                {
                    return hit.Point;
                }
            }
        }

        return arm.Shoulder + way * farthest;
    }

    private Observable<Unit> Reach(Vector3 grip, AnimNormalizedTimeMapping shoot)
    {
        sounds.PlaySoundGroup(Settings.onShootOutArmSoundGroup, null, follow: true);
        return animator.ValidAnimationEmissionStreamFromNormalizedTime(shoot).SelectMany(_ =>
        {
            // Only now: drawn in, it can't be seen.
            arms.TestActivateArm(Arm);
            return arm.StretchTo(grip, Settings.armSpeed);
        });
    }

    private Observable<Unit> Swing(string anchor, Vector3 goal, float reach)
    {
        sounds.PlaySoundGroup(Settings.onStartSwingSoundGroup, null, follow: true);
        Vector3 start = anchoring.GetPosition(anchor);
        // StretchTo leaves the last bone short of the grip, with eight bones at 7/8 of the way.
        // Holding the hand where it really is avoids a jerk in the first frame.
        Vector3 hand = arm.Hand;
        var way = new Arc(start, MiddleOf(start, goal), goal);
        float released = 0;
        bool isAway = false;
        // Starts at full speed and slows along a quarter sine: of 12 units a second, 6 are left at
        // two thirds of the way.
        Observable<Unit> move = way.Travel(share => Settings.movementSpeed * MathF.Sin((1 - share) * MathF.PI / 2), (place, share) =>
        {
            anchoring.SetPosition(place, anchor);
            // Both limits must hold. On an arc of 20 with a reach of 10 the arm lets go after 7
            // units, at share 0.35; with a reach of 30 it holds for 14 units, to share 0.7.
            if (share <= ShareOnArm && share * way.Length <= ShareOnArm * reach)
            {
                anchoring.SetActorForwardDirection(goal - place);
                arm.Span(hand);
            }
            else if (!isAway)
            {
                arm.Release(released);
                isAway = released >= SecondsToRelease;
                released += Time.Delta;
                if (isAway)
                {
                    LetGo();
                }
            }
        }).Do(_ =>
        {
            // The arc can end before the half second of release is over; the arm is then put away
            // here, and isAway keeps that from happening twice.
            if (!isAway)
            {
                LetGo();
            }
        });
        return Join.AllEnded([move, animator.ValidAnimationEmissionStreamFromNormalizedTime(Settings.swingTrigger)]);

        void LetGo()
        {
            sounds.PlaySoundGroup(Settings.onReleaseArmSoundGroup, null, follow: true);
            PutAway();
        }
    }

    /// <summary>
    /// Swing and the clean-up can both call this in one run; the second call just sets the same
    /// values again.
    /// </summary>
    private void PutAway()
    {
        if (Actor.Exists())
        {
            arm.Reset();
            arms.TestDeactivateArm(Arm);
        }
    }
}

/// <summary>Finds the edge of the ground on which somebody stands.</summary>
internal static class LedgeGrip
{
    private const int Probes = 100;
    private const float Step = 0.5f;
    private const float Deepest = 2;
    private const float BelowEdge = 0.2f;

    /// <param name="ahead">Where the edge is looked for. Without one the hand stays at the feet.</param>
    public static Vector3 Find(PhysicsWorld physics, int layers, Vector3 feet, Vector3 ahead)
    {
        Vector3 way = (ahead with { Y = 0 }).Normalized();
        float last = 0;
        for (int i = 0; i < Probes; i++)
        {
            Vector3 above = feet + Vector3.UnitY + way * Step * i;
            // Starts one unit above the feet and looks two down, so ground more than one unit
            // below them counts as missing.
            bool isGround = physics.Raycast(new Ray(above, -Vector3.UnitY), out Hit ground, Deepest, layers);
            // On the first probe last is still 0, which would make flat ground look like a drop.
            if (!isGround || (i > 0 && ground.Distance > last + 0.001f))
            {
                // Looks back from just below the feet's height to hit the side of the ledge: with
                // an edge 1.2 units away, the probe at 1.5 finds no ground and this ray hits after
                // 0.3.
                var back = new Ray(above with { Y = feet.Y - BelowEdge }, -way);
                return physics.Raycast(back, out Hit edge, Deepest, layers) ? edge.Point : feet;
            }

            last = ground.Distance;
        }

        return feet;
    }
}

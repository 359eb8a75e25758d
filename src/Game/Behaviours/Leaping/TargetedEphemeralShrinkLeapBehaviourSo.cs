/*
 * Carries an actor to a target on a curved path while it shrinks and grows back. Activate looks
 * once whether the actor is on the ground, lets the take-off or flip and the turn finish, then
 * starts Fly, where path, scale and in-air animation run side by side; endedEmission follows when
 * they have ended. Path and scale share one duration, taken from the length of the curve. Begin
 * must run first, as it fetches the components.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Leaps somewhere in a high arc, tiny on the way, and is itself again with a shout just before it lands.</summary>
public sealed class TargetedEphemeralShrinkLeapBehaviourSo : BehaviourSo<TargetedEphemeralShrinkLeapBehaviour, TargetedEphemeralShrinkLeapBehaviourSo>
{
    /// <summary>The answer when it is there.</summary>
    public BehaviourEmission endedEmission = new();
    public AnimNormalizedTimeMapping inAirAnimData = new();
    public AnimNormalizedTimeMapping takeOffAnimData = new();

    /// <summary>In place of the take-off, when it begins in the air.</summary>
    public AnimNormalizedTimeMapping flipAnimData = new();
    public string shrinkSoundGroup = "";
    public string regrowSoundGroup = "";
    public SoundId? shoutSoundId;

    protected override void Register(IActor actor, TargetedEphemeralShrinkLeapBehaviour behaviour) =>
        actor.AddBehaviour<ITargetedEphemeralBehaviour<Vector3, BehaviourEmission>>(behaviour);
}

public sealed class TargetedEphemeralShrinkLeapBehaviour(IActor actor, TargetedEphemeralShrinkLeapBehaviourSo settings)
    : RunningBehaviour<TargetedEphemeralShrinkLeapBehaviourSo>(actor, settings), ITargetedEphemeralBehaviour<Vector3, BehaviourEmission>
{
    private const int Steps = 20;
    private const float UnitsPerSecond = 20;
    private const float SmallestSize = 0.3f;

    private static readonly Vector3 HighAndTowardChild = new(0, 6, -8);

    private IAnchoringComponent anchoring = null!;
    private IAnimatorComponent animator = null!;

    public Observable<BehaviourEmission> Activate(Vector3 target) => Run(cleanUp =>
    {
        // Registered before anything moves, so that a leap broken off while the actor is small
        // still gives it back its size.
        cleanUp.Add(Disposable.Create(GrowAtOnce));
        return anchoring.GetGroundedStream("base", 1).Take(1)
            .SelectMany(report => Join.AllEnded([TakeOff(report.IsGrounded), TurnTo(target)]))
            .SelectMany(_ => Fly(target))
            .Select(_ => Settings.endedEmission);
    });

    protected internal override void Begin()
    {
        anchoring = Need<IAnchoringComponent>();
        animator = Need<IAnimatorComponent>();
    }

    /// <summary>Waits for the moment of the animation, but not for ever.</summary>
    private Observable<Unit> TakeOff(bool isOnGround) => animator
        .ValidAnimationEmissionStreamFromNormalizedTime(isOnGround ? Settings.takeOffAnimData : Settings.flipAnimData)
        .Merge(After.Seconds(isOnGround ? 0.7f : 0.5f))
        .Take(1);

    private Observable<Unit> TurnTo(Vector3 target) =>
        anchoring.RotateToTarget(Turns.OnLevel(anchoring, target), 0.3f, Ease.InOutSine);

    private Observable<Unit> Fly(Vector3 target)
    {
        // Fly is called after the take-off, so the curve begins where the actor is by then.
        Vector3[] way = Arc(anchoring.GetPosition("default"), target);
        // A way of 30 units takes 30 / 20 = 1.5 seconds.
        float seconds = Splines.LengthOf(way) / UnitsPerSecond;
        return Join.AllEnded(
        [
            anchoring.MoveAnchorOnPath(way, seconds, Ease.Linear, speedBased: false, "default", PathType.CatmullRom, lookAhead: false),
            ShrinkAndGrow(seconds),
            animator.ValidAnimationEmissionStreamFromNormalizedTime(Settings.inAirAnimData),
        ]);
    }

    private Observable<Unit> ShrinkAndGrow(float seconds)
    {
        ISoundComponent sounds = Need<ISoundComponent>();
        sounds.PlaySoundGroup(Settings.shrinkSoundGroup, null, follow: true);
        // The shares 0.3, 0.4 and 0.3 add up to the whole flight: in 1.5 seconds it shrinks for
        // 0.45, stays small for 0.6 and grows for 0.45, with the shout at 1.05.
        return anchoring.ScaleActor(0.3f * seconds, new Vector3(SmallestSize), Ease.InOutSine)
            .SelectMany(_ => After.Seconds(0.4f * seconds))
            .SelectMany(_ =>
            {
                sounds.PlaySoundGroup(Settings.regrowSoundGroup, null, follow: true);
                sounds.PlayOwn(Settings.shoutSoundId);
                return anchoring.ScaleActor(0.3f * seconds, Vector3.One, Ease.InOutSine);
            });
    }

    private static Vector3[] Arc(Vector3 start, Vector3 target)
    {
        // From (0, 0, 0) to (8, 0, 0) the control point is (6, 6, -8): three quarters of the way,
        // lifted and shifted along z. The curve is drawn toward it without passing through.
        Vector3 control = start + (target - start) * 0.75f + HighAndTowardChild;
        var points = new Vector3[Steps + 1];
        for (int i = 0; i <= Steps; i++)
        {
            // The cast avoids integer division, which would give 0 for all but the last of the 21
            // points.
            points[i] = BezierCalculations.CalculateBezierPoint((float)i / Steps, start, control, target);
        }

        return points;
    }

    private void GrowAtOnce()
    {
        // The clean-up may come when the actor is already gone.
        if (Actor.Exists())
        {
            anchoring.ScaleActor(0, Vector3.One, Ease.Linear).Subscribe();
        }
    }
}

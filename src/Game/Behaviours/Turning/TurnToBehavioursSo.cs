/*
 * Turns an actor to face a point, either level or with a look up and down. Both behaviours fetch
 * the anchoring component when activated, get the wanted rotation from Turns and let
 * RotateToTarget carry it out in the same time and with the same easing. Only the level one adds a
 * sound and, for a large turn, an animation.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Turns on the spot to a point, with a little hop if the turn is large.</summary>
public sealed class TargetedEphemeralTurnToBehaviourSo : BehaviourSo<TargetedEphemeralTurnToBehaviour, TargetedEphemeralTurnToBehaviourSo>
{
    public AnimationTriggerVo jumpAnimation = new();
    public SoundId? soundId;

    protected override void Register(IActor actor, TargetedEphemeralTurnToBehaviour behaviour) => actor.AddBehaviour<IMoveToBehaviour>(behaviour);
}

/// <summary>Turns straight at a point, also up and down.</summary>
public sealed class TargetedEphemeralFreeTurnToBehaviourSo : BehaviourSo<TargetedEphemeralFreeTurnToBehaviour, TargetedEphemeralFreeTurnToBehaviourSo>
{
    protected override void Register(IActor actor, TargetedEphemeralFreeTurnToBehaviour behaviour) => actor.AddBehaviour<IAimedBehaviour>(behaviour);
}

public sealed class TargetedEphemeralTurnToBehaviour(IActor actor, TargetedEphemeralTurnToBehaviourSo settings)
    : RunningBehaviour<TargetedEphemeralTurnToBehaviourSo>(actor, settings), IMoveToBehaviour
{
    private const float LargestTurnWithoutHop = 45;

    public Observable<bool> Activate(Vector3 target) => Run(cleanUp =>
    {
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        Need<ISoundComponent>().PlayOwn(Settings.soundId);
        Quaternion rotation = Turns.OnLevel(anchoring, target);
        // Compared before the rotation starts, since afterwards the angle would shrink. A turn of
        // 60 degrees hops, one of exactly 45 does not.
        if (Rotations.Angle(anchoring.GetRotation(Turns.Anchor), rotation) > LargestTurnWithoutHop)
        {
            // Tied to the run's clean-up, so that the subscription does not outlast the turn.
            Need<IAnimatorComponent>().TriggerAnimation(Settings.jumpAnimation).Subscribe().AddTo(cleanUp);
        }

        return anchoring.RotateToTarget(rotation, Turns.Seconds, Ease.InOutSine).Select(static _ => true);
    });
}

public sealed class TargetedEphemeralFreeTurnToBehaviour(IActor actor, TargetedEphemeralFreeTurnToBehaviourSo settings)
    : RunningBehaviour<TargetedEphemeralFreeTurnToBehaviourSo>(actor, settings), IAimedBehaviour
{
    public Observable<Unit> Activate(Vector3 target) => Run(_ =>
    {
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        return anchoring.RotateToTarget(Turns.From(anchoring, target), Turns.Seconds, Ease.InOutSine);
    });
}

/// <summary>
/// Position and rotation are both read at the one anchor, so the angle measured and the direction
/// looked in belong together.
/// </summary>
internal static class Turns
{
    public const string Anchor = "default";
    public const float Seconds = 0.4f;

    /// <summary>Looks from the actor to the point. Who is there already stays as it is.</summary>
    public static Quaternion From(IAnchoringComponent anchoring, Vector3 target)
    {
        Vector3 way = target - anchoring.GetPosition(Anchor);
        // A way of no length has no direction to look in. OnLevel gets here too for a point
        // straight overhead: from (0, 0, 0), the target (0, 5, 0) becomes (0, 0, 0), and the actor
        // keeps its rotation.
        return way.IsNear(Vector3.Zero) ? anchoring.GetRotation(Anchor) : Rotations.Look(way);
    }

    /// <summary>The same without a look up or down.</summary>
    public static Quaternion OnLevel(IAnchoringComponent anchoring, Vector3 target) =>
        From(anchoring, target with { Y = anchoring.GetPosition(Anchor).Y });
}

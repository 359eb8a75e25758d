/*
 * Moves the anchor "default" along a closed Catmull-Rom path while a per-frame subscription turns
 * the anchor "hold", so travel and spin don't write to the same anchor.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Flies a loop that ends where it began, spinning all the way. The target is how long that takes.</summary>
public sealed class FlyLoopBehaviourSo : BehaviourSo<FlyLoopBehaviour, FlyLoopBehaviourSo>
{
    /// <summary>Seen from where it starts.</summary>
    public List<Vector3> way = [new(2.2f, 1.4f, -0.3f), new(1.5f, 2.6f, 0.4f), new(-1.4f, 2.6f, 0.4f), new(-1.9f, 1.4f, -0.3f)];
    public float turnsPerSecond = 2;

    protected override void Register(IActor actor, FlyLoopBehaviour behaviour) => actor.AddBehaviour<ITargetedEphemeralBehaviour<float, Unit>>(behaviour);
}

public sealed class FlyLoopBehaviour(IActor actor, FlyLoopBehaviourSo settings) : RunningBehaviour<FlyLoopBehaviourSo>(actor, settings), ITargetedEphemeralBehaviour<float, Unit>
{
    public Observable<Unit> Activate(float seconds) => Run(cleanUp =>
    {
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        Vector3 start = anchoring.GetPosition("default");
        // Scaled by the frame's time, so the rate doesn't depend on the frame rate: 2 turns a
        // second add 360 * 2 * 0.02 = 14.4 degrees in a frame of 0.02 seconds.
        Every.Frame.Subscribe(_ => anchoring.RotateAround(Vector3.UnitZ, 360 * Settings.turnsPerSecond * Time.Delta, "hold")).AddTo(cleanUp);
        // Adding start to each offset gives world points, and start itself as the last one closes
        // the loop.
        return anchoring.MoveAnchorOnPath([.. Settings.way.Select(point => start + point), start], seconds, Ease.InOutSine, speedBased: false, "default", PathType.CatmullRom, lookAhead: false);
    });
}

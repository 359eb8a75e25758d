/*
 * Makes an actor turn to a target and, 0.05 seconds after the start, shoot a line at it.
 * DoInteraction runs both side by side and ends when both have ended.
 */
using Bravonauts.Puzzles;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>A hero turns to a pipe and gives it a tug with a line of yarn.</summary>
public sealed class WebShootPipeInteraction : Component, IPieceInteractionStrategy
{
    private const float SecondsToShot = 0.05f;

    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor webShootBehaviourDescriptor = Can.Do("WebGrab");

    public Observable<Unit> DoInteraction(IActor actor, Vector3 target) => Join.AllEnded(
    [
        turnToBehaviourDescriptor.Turn(actor, target),
        After.Seconds(SecondsToShot).SelectMany(_ => Shoot(actor, target)),
    ]);

    /// <summary>
    /// An actor without the behaviour gives its signal at once, so the join needn't wait for a shot
    /// that never comes.
    /// </summary>
    private Observable<Unit> Shoot(IActor actor, Vector3 target) => webShootBehaviourDescriptor.Run<ILineGrabBehaviour>(actor).Behaviour is { } shot
        ? Cold.Attempt(() => shot.Activate((target, Observable.Return(target), Observable.Return(Unit.Default))), this).Take(1)
        : Observable.Return(Unit.Default);
}

/*
 * Moves an actor to a place in one jump, turning it and playing the animation and sound along the
 * way; the answer tells whether it arrived or was stopped first.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Hops somewhere in one arc, looking there.</summary>
public sealed class JumpHelper(float jumpPower, IAnchoringComponent anchoringComponent, Animator? animator, ISoundComponent? soundComponent, SoundId? soundId, float soundDelay)
{
    private const string JumpTrigger = "Jump";
    private const string StopTrigger = "StopJumpInstantly";

    public Observable<bool> JumpTo(Vector3 target, Observable<Unit> stop, bool playSound) => JumpTo(target, stop, jumpPower, playSound);

    /// <summary>Answers once: true when it is there, false when it was stopped.</summary>
    public Observable<bool> JumpTo(Vector3 target, Observable<Unit> stop, float height, bool playSound) => Cold.Defer(() =>
    {
        Vector3 way = target - anchoringComponent.GetPosition("base");
        // Half a second for up to 0.5 units, 0.65 from 5 units on; 2.75 units give 0.5 + 0.15 *
        // 0.5 = 0.575.
        float seconds = 0.5f + 0.15f * Math.Clamp((way.Length() - 0.5f) / 4.5f, 0, 1);
        Vector3 ahead = way with { Y = 0 };
        // Straight up or down there is no direction to look in, so the rotation is kept.
        Quaternion facing = ahead.IsNear(Vector3.Zero) ? anchoringComponent.GetRotation("default") : Rotations.Look(ahead);
        // A stop trigger left over from before could cut this jump short.
        animator?.ResetTrigger(StopTrigger);
        animator?.SetTrigger(JumpTrigger);
        Observable<bool> jump = Join.AllEnded(
        [
            After.Seconds(soundDelay).Do(_ => Shout(playSound)),
            anchoringComponent.RotateToTarget(facing, seconds / 2, Ease.InOutSine),
            anchoringComponent.JumpToTarget(target, height, seconds, Ease.OutQuad),
        ]).Select(static _ => true);
        // Whichever comes first wins; Take(1) then unsubscribes from the other.
        return stop.Select(static _ => false).Merge(jump).Take(1);
    });

    private void Shout(bool playSound)
    {
        if (playSound)
        {
            soundComponent?.PlayOwn(soundId);
        }
    }
}

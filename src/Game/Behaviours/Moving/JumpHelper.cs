/*
 * Carries out one hop: JumpTo works out its duration and facing, triggers the animation and joins
 * a delayed sound, a turn and the arc into one stream. It answers true when all three have ended,
 * or false if the stop stream speaks first. The work is deferred to subscription, so the way is
 * measured from where the jumper stands then.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>One hop in an arc, facing where it goes.</summary>
public sealed class JumpHelper(float jumpPower, IAnchoringComponent anchoringComponent, Animator? animator, ISoundComponent? soundComponent,
    SoundId? soundId, float soundDelay)
{
    private const float ShortestJump = 0.5f;
    private const float LongestJump = 5;
    private const float SecondsOfShortest = 0.5f;
    private const float SecondsOfLongest = 0.65f;

    private static readonly AnimatorName JumpTrigger = "Jump";
    private static readonly AnimatorName StopTrigger = "StopJumpInstantly";

    public Observable<bool> JumpTo(Vector3 target, Observable<Unit> stop, bool playSound) => JumpTo(target, stop, jumpPower, playSound);

    /// <param name="stop">Its first value leaves the jumper where it is.</param>
    public Observable<bool> JumpTo(Vector3 target, Observable<Unit> stop, float jumpPower, bool playSound) => Cold.Defer(() =>
    {
        Vector3 way = target - anchoringComponent.GetPosition("base");
        float length = Scalars.InverseLerp(ShortestJump, LongestJump, way.Length());
        // A way of 2.75 units lies half-way between the shortest and the longest jump, so it takes
        // 0.575 seconds.
        float seconds = float.Lerp(SecondsOfShortest, SecondsOfLongest, length);
        Vector3 ahead = way with { Y = 0 };
        // A hop straight up or down has no level direction to look in, so the jumper keeps the
        // rotation it has.
        Quaternion facing = ahead.LengthSquared() < 1e-10f ? anchoringComponent.GetRotation("default") : Rotations.Look(ahead);
        // A stop trigger that is still pending would otherwise act on the new jump.
        animator?.ResetTrigger(StopTrigger);
        animator?.SetTrigger(JumpTrigger);
        Observable<Unit> sound = After.Seconds(soundDelay).AsUnitObservable().Do(_ =>
        {
            if (playSound && soundId != null)
            {
                soundComponent?.PlaySoundOnSelf(soundId);
            }
        });
        // The turn is done at half-time. A sound delay longer than the hop holds back the answer,
        // even if no sound is played.
        Observable<Unit> jump = Join.AllEnded([
            sound,
            anchoringComponent.RotateToTarget(facing, seconds / 2, Ease.InOutSine),
            anchoringComponent.JumpToTarget(target, jumpPower, seconds, Ease.OutQuad)]);
        bool isOver = false;
        return jump.Select(static _ => true).Merge(stop.Select(static _ => false)).Take(1).Do(
            hasArrived =>
            {
                isOver = true;
                if (hasArrived && playSound)
                {
                    soundComponent?.PlaySoundOnSelf(SoundIds.Step);
                }
            },
            onDispose: () =>
            {
                // Reached without an answer only when the listener gives up early. A stop has
                // answered false by then, so it doesn't start the fall.
                if (!isOver)
                {
                    BrokenOffJump.ComeDown(anchoringComponent);
                }
            });
    });
}

/*
 * Lets a reindeer be dragged away and brings it back in an arc to the local place it had on
 * waking. Drag begin and each return raise one shared counter, and a return goes on only while the
 * counter still holds its own number, so a new grip ends a hop under way.
 */
using System.Collections;
using quillory;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>A reindeer that a finger has pulled out of the team hops back to its place, also in mid-flight.</summary>
internal sealed class InTeam : Component
{
    private const float Seconds = 0.6f;
    private const float Height = 0.9f;

    [Required] public Animator? animator;

    private InputHandler finger = null!;
    private Transform team = null!;
    private Vector3 home;
    private int returns;

    protected override void OnWake()
    {
        (finger, team, home) = (Get<InputHandler>()!, Transform.Parent!, Transform.LocalPosition);
        finger.onDragBegin.Listen(_ =>
        {
            // Outdates a hop in progress: its loop stops at the next check, and it neither snaps
            // home nor plays the landing sound.
            returns++;
            animator!.SetBool("isHanging", true);
            Transform.PlaySound("sfx_Zbv_reindeer_excited_01");
        });
        finger.onDragEnd.Listen(_ => StartRoutine(Return()));
    }

    private IEnumerator Return()
    {
        int number = ++returns;
        animator!.SetBool("isHanging", false);
        // The parent comes first, because from, turn and home must all be measured in the team's
        // space.
        Transform.SetParent(team);
        (Vector3 from, Quaternion turn) = (Transform.LocalPosition, Transform.LocalRotation);
        for (float elapsed = 0; elapsed < Seconds && number == returns; elapsed += Time.Delta)
        {
            float share = Easing.Quadratic.Out(elapsed / Seconds);
            // The sine adds nothing at either end and 0.9 units at share 0.5. As the easing is
            // fast at first, that peak comes after about 0.18 of the 0.6 seconds.
            Transform.LocalPosition = Vector3.Lerp(from, home, share) + Height * MathF.Sin(share * MathF.PI) * Vector3.UnitY;
            Transform.LocalRotation = Quaternion.Slerp(turn, Quaternion.Identity, share);
            yield return null;
        }

        if (number == returns)
        {
            (Transform.LocalPosition, Transform.LocalRotation) = (home, Quaternion.Identity);
            Transform.PlaySound("sfx_Zbv_land_in_snow_01");
        }
    }
}

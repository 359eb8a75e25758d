/*
 * Holds the moving parts of the sleigh: the team and harness that follow the way ahead of it, the
 * seat, the fading bells and two particle effects. While the sleigh travels,
 * UpdateHarnessAndDeerTargetRotations places the team at once but only stores the rotations it
 * wants. OnUpdate then eases both transforms towards them, or AlignHarnessAndDeerImmediately jumps
 * there. OnWake has to run first, because it reads the height of the harness and connects the
 * seat's events to the two handlers.
 */
using System.Collections;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>
/// Santa's sleigh, with the reindeer that run ahead of it on the same way. Who flies it moves it; it sees to its team, its bells and its
/// sparkles.
/// </summary>
internal sealed class Sleigh : Component
{
    /// <summary>From the sleigh to its team, along the way.</summary>
    public const float TeamAhead = 3.437f;
    private const float SecondsOfFade = 0.5f;
    private const float SecondsOfConfetti = 0.25f;

    [Required] public SnapPeg? sitPeg;
    [Required] public Animator? sleighBodyAnimator;
    [Required] public Transform? deerTransform;
    [Required] public Transform? harnessTransform;
    public List<Animator> deerAnimators = [];
    [Required] public AudioSource? loopAudioSource;

    /// <summary>Of the bells at their loudest.</summary>
    public float loopVolume = 0.3f;
    [Required] public ParticleSystem? confettiParticles;
    [Required] public ParticleSystem? sparklesParticles;
    public float alignRotationSmoothing = 0.05f;

    private Vector3 harnessLocalPos;
    private Quaternion targetHarnessRotation;
    private Quaternion targetDeerRotation;
    /// <summary>
    /// The smoothing keeps its turning speeds in these two between frames, so nothing else may
    /// write them except to reset them.
    /// </summary>
    private float harnessRotVelocity;
    private float deerRotVelocity;
    /// <summary>
    /// Number of the newest fade. An older fade sees that it has changed and gives up, so two fades
    /// never pull at the volume together.
    /// </summary>
    private int fadeCoroutineID;

    public SnapPeg SitPeg => sitPeg!;

    public Animator SleighBodyAnimator => sleighBodyAnimator!;

    /// <summary>How fast the team's legs go.</summary>
    public void SetGallop(float speed) => deerAnimators.ForEach(deer => deer.SetFloat("walkSpeed", speed));

    /// <summary>Puts the team on the way ahead of the sleigh, and turns it and the harness there.</summary>
    /// <param name="overshootSpline">On which it already runs when the first way is over.</param>
    public void UpdateHarnessAndDeerTargetRotations(float distance, BezierSpline mainSpline, BezierSpline overshootSpline)
    {
        float ahead = distance + TeamAhead;
        // On a main way of length 20, a sleigh at 18 has its team at 21.437, which is read at
        // 1.437 on the overshoot way.
        Ray way = ahead < mainSpline.length ? mainSpline.GetRay(ahead) : overshootSpline.GetRay(ahead % mainSpline.length);
        deerTransform!.Position = way.Origin;
        targetDeerRotation = Rotations.Look(way.Direction);
        // The harness looks from its own place to a point above the team, as high as the harness
        // hangs on the sleigh. Its world position counts here, so move the sleigh before calling
        // this.
        Vector3 collar = way.Origin + Vector3.Transform(Vector3.UnitY, targetDeerRotation) * harnessLocalPos.Y;
        targetHarnessRotation = Rotations.Look(collar - harnessTransform!.Position);
    }

    /// <summary>
    /// The speeds are zeroed as well, or OnUpdate would carry on with the turn from before the
    /// jump.
    /// </summary>
    public void AlignHarnessAndDeerImmediately()
    {
        (deerTransform!.Rotation, harnessTransform!.Rotation) = (targetDeerRotation, targetHarnessRotation);
        (deerRotVelocity, harnessRotVelocity) = (0, 0);
    }

    public void PlayJingleBellsLoop() => StartRoutine(FadeLoopCoroutine(loopVolume));

    public void StopJingleBellsLoop() => StartRoutine(FadeLoopCoroutine(0));

    public void DoConfettis()
    {
        Transform.PlaySound("sfx_Zbv_snowPuff_01");
        (confettiParticles!.ratePerSecond, confettiParticles.emits) = (560, true);
        // At 560 a second for a quarter of a second, one burst is about 140 flakes.
        StartRoutine(Utils.DoAfter(SecondsOfConfetti, () => (confettiParticles.ratePerSecond, confettiParticles.emits) = (0, false)));
    }

    public void DoSparkles() => (sparklesParticles!.ratePerSecond, sparklesParticles.ratePerUnit, sparklesParticles.emits) = (10, 5, true);

    public void StopSparkles() => (sparklesParticles!.ratePerSecond, sparklesParticles.ratePerUnit, sparklesParticles.emits) = (0, 0, false);

    public void HandleItemAttachToSitPeg(SceneObject? item, SnapPeg snapPeg)
    {
        if (item?.Get<Character>() is not { } character)
        {
            return;
        }

        character.Animator.SetBool("isSitting", true);
        // A character can be attached while the finger still holds it; then it only sits. The end
        // of the drag calls this handler again, and only then do the workshop and the sleigh's
        // body react.
        if (!character.IsDragged)
        {
            SantasWorkshopActivityController.Instance?.HandleCharacterAttachedToSleighSitPeg(character);
            SleighBodyAnimator.SetTrigger("PunchDown");
        }
    }

    public void HandleItemRemovedFromSitPeg(SceneObject? item, SnapPeg snapPeg)
    {
        item?.Get<Character>()?.Animator.SetBool("isSitting", false);
        SleighBodyAnimator.SetTrigger("PunchUp");
    }

    protected override void OnWake()
    {
        harnessLocalPos = harnessTransform!.LocalPosition;
        (targetHarnessRotation, targetDeerRotation) = (harnessTransform.Rotation, deerTransform!.Rotation);
        SitPeg.OnItemAttach.Listen(HandleItemAttachToSitPeg);
        SitPeg.OnAttachedItemDragEnd.Listen(HandleItemAttachToSitPeg);
        SitPeg.OnItemRemove.Listen(HandleItemRemovedFromSitPeg);
    }

    protected override void OnUpdate()
    {
        deerTransform!.Rotation = Utils.SmoothDampRotation(deerTransform.Rotation, targetDeerRotation, ref deerRotVelocity, alignRotationSmoothing);
        harnessTransform!.Rotation =
            Utils.SmoothDampRotation(harnessTransform.Rotation, targetHarnessRotation, ref harnessRotVelocity, alignRotationSmoothing);
    }

    private IEnumerator FadeLoopCoroutine(float targetVolume)
    {
        int number = ++fadeCoroutineID;
        AudioSource bells = loopAudioSource!;
        // Silent bells count as volume 0, whatever volume was left on the source.
        float start = bells.IsPlaying ? bells.Volume : 0;
        // A part of the way takes a part of the time: from 0.15 down to 0, with loopVolume at 0.3,
        // lasts 0.25 seconds. With no difference the duration is 0 and the loop below is skipped.
        float duration = MathF.Abs(targetVolume - start) / loopVolume * SecondsOfFade;
        if (!bells.IsPlaying && targetVolume > 0)
        {
            bells.Play();
        }

        for (float elapsed = 0; elapsed < duration && number == fadeCoroutineID; elapsed += Time.Delta)
        {
            bells.Volume = float.Lerp(start, targetVolume, elapsed / duration);
            yield return null;
        }

        // A newer fade has taken over. Going on would set the wrong final volume, or stop bells
        // that have just been started again.
        if (number != fadeCoroutineID)
        {
            yield break;
        }

        bells.Volume = targetVolume;
        if (targetVolume == 0)
        {
            bells.Stop();
        }
    }
}

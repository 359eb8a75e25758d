/*
 * Plays the submarine's breakdowns and coughs as cold streams: subscribing starts the sound, the
 * puff of smoke and the animator's clip, and a value comes when the clip is over. All three go
 * through one helper and differ in trigger and sound. The immobilized pose and the lasting smoke
 * are switched apart from them, so a caller who wants the engine to stay broken sets these too.
 * The animator is fetched in OnWake, before which neither the streams nor SetImmobilized can work.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>How the submarine breaks down, coughs and smokes.</summary>
internal sealed class SubmarineAnimationController : Component
{
    private const string BreakdownSound = "sfx_Zbv_vuw_submarine_engine_breaks_down";
    private const string FailedStartSound = "sfx_Zbv_vuw_submarine_broken_engine_start";

    /// <summary>With every breakdown.</summary>
    [Required] public ParticleSystem? smokeParticle;

    /// <summary>As long as the engine is broken.</summary>
    [Required] public ParticleSystem? persistentSmokeParticle;
    public AnimationTriggerVo breakdownAnimation = new();
    public AnimationTriggerVo bigBreakdownAnimation = new();
    public AnimationTriggerVo failedStartAnimation = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    private IAnimatorComponent submarineAnimatorComponent = null!;

    /// <summary>Anew for each subscriber. Answers when it is over.</summary>
    public Observable<Unit> BreakdownAnimation() => SubmarineBreakdownStream(breakdownAnimation, BreakdownSound);

    /// <inheritdoc cref="BreakdownAnimation"/>
    public Observable<Unit> BigBreakdownAnimation() => SubmarineBreakdownStream(bigBreakdownAnimation, BreakdownSound);

    /// <inheritdoc cref="BreakdownAnimation"/>
    public Observable<Unit> FailedStartAnimation() => SubmarineBreakdownStream(failedStartAnimation, FailedStartSound);

    /// <summary>
    /// The name has to match the bool in SubmarineModel.BuildMoves, and CoughsWhenPoked reads the
    /// same one.
    /// </summary>
    public void SetImmobilized(bool isImmobilized) => submarineAnimatorComponent.Animator.SetBool("isImmobilized", isImmobilized);

    public void ActivatePersistentSmoke() => persistentSmokeParticle!.Play();

    public void DeactivatePersistentSmoke() => persistentSmokeParticle!.Stop();

    protected override void OnWake() => submarineAnimatorComponent = Get<IAnimatorComponent>()!;

    /// <summary>
    /// A clip that could not start counts as over too, or whoever waits for it would hang. The
    /// stream isn't cut after the first report, so callers take one themselves.
    /// </summary>
    private Observable<Unit> SubmarineBreakdownStream(AnimationTriggerVo animation, string sound) => Cold.Defer(() =>
    {
        audioService.PlaySoundGroup(sound, Transform, follow: true);
        smokeParticle!.Play();
        return submarineAnimatorComponent.TriggerAnimation(animation)
            .Where(static report => report.AnimationPhase is AnimationPhase.CouldNotActivate or AnimationPhase.EndedNaturally or AnimationPhase.EndedEarly)
            .AsUnitObservable();
    });
}

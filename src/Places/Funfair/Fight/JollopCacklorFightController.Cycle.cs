/*
 * Runs an endless cycle: wait until a fight is due, drop two bombs, wait for the villain to
 * vanish, rest, look again. PlayedWithWheel sets dueAt, and OnStart sees to it that dueAt is
 * cleared when the camera turns away from the wheel. Each bomb falls in a Drop routine of its own;
 * the landing of the primary one breaks the wheel and, a little later, calls the villain through
 * spawnCacklor. The cycle then stands still until he reports that he is gone and MendWheel clears
 * isFightActive.
 */
using System.Collections;
using Bravonauts.Cameras;
using Bravonauts.Rides;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>When a fight begins, and what happens until the villain is there.</summary>
public sealed partial class JollopCacklorFightController
{
    private const float SecondsBetweenLooks = 0.25f;

    private const float SecondsUntilMusic = 0.3f;
    private const float SecondsBetweenBombs = 0.2f;
    private const float SecondsUntilWhistle = 0.5f;
    private const float SecondsUntilVillain = 1.8f;
    private const float SecondsUntilCheers = 0.75f;
    private const float AbovePicture = 1.1f;
    private const float DepthOfBombs = 3;
    private const float SpeedOfBombs = 4.5f;

    /// <summary>Lower and upper bound, in seconds.</summary>
    public float minSecondsCooldownAfterFight = 30;
    public float maxSecondsCooldownAfterFight = 50;
    public float minSecondsAfterFerrisWheelInteraction = 8;
    public float maxSecondsAfterFerrisWheelInteraction = 15;
    public float initialWaitTime = 2;

    /// <summary>The part of the fair with the wheel.</summary>
    [Required] public CameraTarget? ferrisWheelCameraTarget;
    [Required] public KippoSenseController? kippoSenseController;

    /// <summary>Where the villain comes.</summary>
    [Required] public Transform? spawnPoint;
    public Trait? heroTrait = Traits.Hero;

    [Required] public SceneObject? pumpkinBomb;
    [Required] public SceneObject? pumkinExplosion;
    [Required] public SceneObject? smokeParticle;
    public List<SmokePoint> smokePoints = [];

    [Required] public FerrisWheelActivity? ferrisWheelActivity;
    [Required] public FerrisWheelSpinner? ferrisWheelSpinner;

    /// <summary>How the wheel stands while it is broken, and afterwards.</summary>
    public Vector3 ferrisWheelTargetRotation = new(0, 180, 30);
    public Vector3 ferrisWheelBaseRotation = new(0, 180, 60);
    public float ferrisWheelVFXDelay;

    /// <summary>The place's own tune.</summary>
    public string peaceSoundEvent = "play_funfair_music";

    /// <summary>From then on a fight may begin. None before the child has played with the wheel.</summary>
    private float? dueAt;
    private bool isFightActive;
    /// <summary>
    /// Runs on from fight to fight; IStory.Progress shows it while one is active.
    /// </summary>
    private int hits;

    /// <summary>
    /// While dueAt is null the comparison is false, so nothing is due. The spawn point and all
    /// heroes have to be in the picture; with no hero about, that last condition holds.
    /// </summary>
    private bool IsFightDue => dueAt <= Time.Now && mainCamera.Sees(spawnPoint!.Position)
        && !castingService.AllActors.Any(actor => actor.Has(heroTrait) && !mainCamera.Sees(actor.Place()));

    private void PlayedWithWheel()
    {
        if (!isFightActive && cameraController.CurrentCameraTarget.Value == ferrisWheelCameraTarget)
        {
            // Playing again doesn't put the fight off: played with at 100 and 10 drawn, it is due
            // at 110, even if the child plays once more at 105.
            dueAt ??= Time.Now + Rng.Range(minSecondsAfterFerrisWheelInteraction, maxSecondsAfterFerrisWheelInteraction);
        }
    }

    private IEnumerator Cycle()
    {
        yield return Wait.Seconds(initialWaitTime);
        while (true)
        {
            while (!IsFightDue)
            {
                yield return Wait.Seconds(SecondsBetweenLooks);
            }

            (isFightActive, dueAt) = (true, null);
            yield return Open();
            // Open doesn't wait for the bombs to land. What ends this wait is MendWheel.
            yield return Wait.Until(() => !isFightActive);
            // Playing with the wheel during this rest may already set dueAt, so the next fight can
            // begin as soon as the rest is over.
            yield return Wait.Seconds(Rng.Range(minSecondsCooldownAfterFight, maxSecondsCooldownAfterFight));
        }
    }

    private IEnumerator Open()
    {
        sceneEventsController.StartEvent(fightPreActiveToFinishedActiveSceneEvent!);
        yield return Wait.ForEnd(kippoSenseController!.KippoSenseStream());
        Trigger("CacklorBattleIntroMusic");
        SceneObject primary = SpawnBomb(0.33f, isPrimary: true);
        SceneObject secondary = SpawnBomb(0.67f, isPrimary: false);
        StartRoutine(Drop(primary, isPrimary: true));
        yield return Wait.Seconds(SecondsBetweenBombs);
        StartRoutine(Drop(secondary, isPrimary: false));
        // Another 0.1 seconds, so that the music starts 0.3 after the first bomb began to fall.
        yield return Wait.Seconds(SecondsUntilMusic - SecondsBetweenBombs);
        Trigger("StartCacklorBattleMusic");
    }

    /// <summary>Above the upper edge of the picture.</summary>
    private SceneObject SpawnBomb(float xViewportPos, bool isPrimary)
    {
        // The upper edge is 1 in the viewport, so 1.1 lies a tenth of the picture's height above
        // it. Depth counts from the camera: for one at Z -10 that looks along +Z, 3 + 10 = 13
        // ahead is Z 3 in the world.
        SceneObject bomb = pumpkinBomb!.Spawn(mainCamera.ViewportToWorld(new Vector3(xViewportPos, AbovePicture,
            DepthOfBombs - mainCamera.Transform.Position.Z)), Quaternion.Identity);
        if (isPrimary)
        {
            audioService.TriggerCustomEvent("vo_cacklor_giggle", bomb.Transform);
        }

        return bomb;
    }

    /// <summary>Only the first one breaks the wheel and brings the villain.</summary>
    private IEnumerator Drop(SceneObject bomb, bool isPrimary)
    {
        Transform place = bomb.Transform;
        After.Seconds(SecondsUntilWhistle).Subscribe(_ => audioService.TriggerCustomEvent("battleOpenProjectileFlight", place)).AddTo(this);
        Vector3 ground = place.Position with { Y = 0 };
        // The number is a speed here, not a duration: from a height of 9 the fall takes 2 seconds.
        yield return place.MoveTo(ground, SpeedOfBombs).SpeedBased().Ease(Ease.InQuad);

        cameraShaker.ShakeCamera(0.85f, 0.5f, true, Ease.OutSine);
        pumkinExplosion!.Spawn(ground, Quaternion.Identity);
        // Sounds at the bomb's own transform, so it has to come before the bomb is destroyed.
        audioService.TriggerCustomEvent("projectileExplosion", place);
        SpawnSmoke(ground);
        bomb.Destroy();
        if (isPrimary)
        {
            BreakWheel(ground);
            yield return Wait.Seconds(SecondsUntilVillain);
            // The villain's activity listens for this and starts his entrance.
            spawnCacklor.OnNext(Unit.Default);
        }
    }

    private void SpawnSmoke(Vector3 spawnPos) => smokeParticle!.Spawn(spawnPos, Quaternion.Identity);

    private void BreakWheel(Vector3 bomb)
    {
        Trigger("sfx_cacklor_smoke_bomb");
        // End closes this event soon after his defeat, while the wheel is mended only when he has
        // vanished.
        sceneEventsController.StartEvent(fightActiveSceneEvent!);
        ferrisWheelSpinner!.SetWheelActive(false);
        ferrisWheelActivity!.RemoveAllActors();
        ferrisWheelSpinner.RotateTo(ferrisWheelTargetRotation, BrokenFerrisWheelVFXHandler, ferrisWheelVFXDelay);
        // Each puff has its own timer, counted from now, so their order in the list doesn't
        // matter. Its place is read when the timer runs out.
        smokePoints.ForEach(puff => After.Seconds(puff.delay).Subscribe(_ => SpawnSmoke(puff.TargetPos)).AddTo(this));
        // Sent last, after the wheel has been switched off and its riders told to leave.
        spawnTrigger.OnNext((bomb, spawnPoint!.Position));
    }

    /// <summary>It has come to rest, somewhat askew.</summary>
    private static void BrokenFerrisWheelVFXHandler() => Log.Info("ferris wheel broken vfx!");

    private void MendWheel()
    {
        // Lets Cycle go on to its rest, and lets playing with the wheel count again.
        isFightActive = false;
        ferrisWheelSpinner!.RotateTo(ferrisWheelBaseRotation);
        ferrisWheelSpinner.SetWheelActive(true);
        Trigger(peaceSoundEvent);
    }

    /// <summary>More smoke, some time after the bang.</summary>
    [Authored]
    public sealed class SmokePoint
    {
        public Transform? targetPoint;
        public float delay;

        public Vector3 TargetPos => targetPoint!.Position;
    }
}

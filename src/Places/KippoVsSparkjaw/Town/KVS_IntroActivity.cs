using System.Collections;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// Who comes from the main menu sees a storm over the windmill and hears who is behind it; then the camera goes down to the heroes.
/// Who comes back from the power station plays on at once.
/// </summary>
public sealed class KVS_IntroActivity : Component, ICameraTarget
{
    private const float SecondsOfCalm = 1;
    private const float SecondsOfCamera = 3.5f;

    /// <summary>It arrives before that, or it would show half of the heroes for long.</summary>
    private const float SecondsOfFlight = 2.3f;
    private const float SecondsUntilMusic = 4;

    /// <summary>Then the child gets its camera, whatever became of the storm.</summary>
    private const float LongestStorm = 12;

    /// <summary>What the camera sees first.</summary>
    [Required] public Transform? camperaTarget;

    /// <summary>Where the camera gives way to the child.</summary>
    [Required] public Transform? cameraEnd;
    public string laughter = "vo_Zbv_sparkjaw_laugh";

    /// <summary>Lasts as long as the intro does.</summary>
    [Required] public SceneEvent? introSceneEvent;

    /// <summary>Who comes from there sees the intro.</summary>
    [Required] public string? mainMenu;

    /// <summary>Has to call <see cref="EvildLaughter"/> and <see cref="LigthiningAnimationDone"/>.</summary>
    [Required] public Thunderstorm? ligthiningAnimation;

    /// <summary>What darkens the picture meanwhile.</summary>
    [Required] public SceneObject? canvas;
    public string ligthiningSoundGroup = "sfx_kvs_thunder";
    public string introStartedSoundEvent = "Play_KVS_Sparkjaw_Intro";
    public string introEndedSoundEvent = "PlayKVSMainMusic";
    public string heroesEntranceSoundEvent = "Play_KVS_Hero_Intro";

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject(Optional = true)]
    private readonly ICameraDriver? cameraDriver;

    private bool isStormOver;

    public Observable<Quaternion> TargetRotationStream => field ??= Follow(static view => view.Rotation);

    public Observable<Vector3> TargetPositionStream => field ??= Follow(static view => view.Position);

    public int Priority => int.MaxValue;

    public void LigthiningAnimationDone() => isStormOver = true;

    public void EvildLaughter() => audioService.PlaySoundGroup(laughter, camperaTarget!.Position);

    protected override void OnStart() => StartRoutine(Play());

    private IEnumerator Play()
    {
        sceneEventsController.StartEvent(introSceneEvent!);
        if (sceneLoadingService.ComesFromElsewhereThan(mainMenu))
        {
            canvas!.SetActive(false);
            End();
            yield break;
        }

        Trigger(introStartedSoundEvent);
        cameraTargetDirector.AddNewCameraTarget(this);
        cameraDriver?.TeleportTo(camperaTarget!.Position);
        canvas!.SetActive(true);
        yield return Wait.Seconds(SecondsOfCalm);

        audioService.PlaySoundGroup(ligthiningSoundGroup, camperaTarget!.Position);
        ligthiningAnimation!.Strike();
        float latest = Time.Now + LongestStorm;
        yield return Wait.Until(() => isStormOver || Time.Now > latest);

        canvas.SetActive(false);
        Trigger(heroesEntranceSoundEvent);
        camperaTarget!.MoveTo(cameraEnd!.Position, SecondsOfFlight).Ease(Ease.InOutSine);
        camperaTarget.RotateTo(cameraEnd.Rotation, SecondsOfFlight).Ease(Ease.InOutSine);
        yield return Wait.Seconds(SecondsOfCamera);
        cameraTargetDirector.RemoveCameraTarget(this);
        yield return Wait.Seconds(SecondsUntilMusic);
        End();
    }

    private void End()
    {
        Trigger(introEndedSoundEvent);
        sceneEventsController.EndEvent(introSceneEvent!);
    }

    private Observable<T> Follow<T>(Func<Transform, T> look) =>
        Every.LateFrame.StartWith(Unit.Default).Select(_ => look(camperaTarget!)).DistinctUntilChanged();

    private void Trigger(string soundEvent) => audioService.TriggerCustomEvent(soundEvent, Transform);
}

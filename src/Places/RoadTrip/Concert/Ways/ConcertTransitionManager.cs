using System.Collections;
using Bravonauts.Cameras;
using Bravonauts.Menus;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// The curtain between the road and the concert: it closes over the one and opens on the other. What belongs to the concert sleeps as
/// long as nobody is there.
/// </summary>
public sealed class ConcertTransitionManager : Component
{
    /// <summary>So that all who have just woken know where they stand.</summary>
    private const int FramesToWake = 2;

    [Required] public ConcertBossBattleManager? concertBossBattleManager;

    /// <summary>The usual one if left out, which comes into the scene last.</summary>
    public SceneObject? homeButtonObject;
    [Required] public Button? backButton;

    /// <summary>With the place on which the button lies.</summary>
    [Required] public SceneObject? backButtonObject;
    public SceneEvent? transitionToConcertOneShotSceneEvent = RoadEvents.ToTheConcert;
    public float closedTime = 2;

    /// <summary>Carries the <see cref="ICurtainController"/>.</summary>
    [Required] public SceneObject? curtainControllerObject;

    /// <summary>Carries the <see cref="ICameraTarget"/> of the stage.</summary>
    [Required] public SceneObject? concertCameraTargetObject;

    /// <summary>The stage and all who play there.</summary>
    public List<SceneObject> sleepers = [];

    /// <summary>What would be seen from the stage and belongs to the road alone.</summary>
    public List<SceneObject> roadOnly = [];
    public string fadeOutRoadCustomEvent = "fade_out_road_atmos";
    public string fadeInConcertCustomEvent = "fade_in_concert_atmos";
    public string fadeOutConcertCustomEvent = "fade_out_concert_atmos";
    public string fadeInRoadCustomEvent = "fade_in_road_atmos";
    public string curtainInSoundGroup = "sfx_Zbv_poab_concert_trans_in";
    public string curtainOutSoundGroup = "sfx_Zbv_poab_concert_trans_out";
    public string stopMainMusicCustomEvent = "stop_poab_main_loop";
    public string startMainMusicCustomEvent = "play_poab_main_loop";

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly ICameraDriver cameraDriver = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private ICurtainController curtain = null!;
    private ICameraTarget stageView = null!;
    private Routine? running;

    private ConcertBossBattleManager Manager => concertBossBattleManager!;

    private bool IsOnTheWay => running is { IsOver: false };

    protected override void OnWake()
    {
        curtain = curtainControllerObject!.Get<ICurtainController>()!;
        stageView = concertCameraTargetObject!.Get<ICameraTarget>()!;
    }

    protected override void OnStart()
    {
        homeButtonObject ??= SceneObject.Scene!.Find(WayHome.Name);
        curtainControllerObject!.SetActive(false);
        sceneEvents.When(transitionToConcertOneShotSceneEvent).Where(_ => !Manager.IsConcertActive.Value && !IsOnTheWay)
            .Subscribe(_ => running = StartRoutine(GoToConcert())).AddTo(this);
        backButton!.Clicked.Where(_ => Manager.IsConcertActive.Value && !IsOnTheWay).Subscribe(_ => running = StartRoutine(GoToRoad())).AddTo(this);
    }

    private IEnumerator GoToConcert()
    {
        homeButtonObject?.SetActive(false);
        audioService.PlaySoundGroup(curtainInSoundGroup, Transform.Position);
        audioService.TriggerCustomEvent(stopMainMusicCustomEvent, Transform);
        yield return Close();

        sleepers.ForEach(static sleeper => sleeper.SetActive(true));
        roadOnly.ForEach(static thing => thing.SetActive(false));
        Stage.Scenes.TellRefurnished();
        yield return Wait.ForEnd(After.Frames(FramesToWake));
        Manager.ActivateConcert();
        cameraTargetDirector.AddNewCameraTarget(stageView);
        CutToView();
        audioService.TriggerCustomEvent(fadeOutRoadCustomEvent, Transform);
        audioService.TriggerCustomEvent(fadeInConcertCustomEvent, Transform);
        yield return Open();
        backButtonObject!.SetActive(true);
    }

    private IEnumerator GoToRoad()
    {
        audioService.PlaySoundGroup(curtainOutSoundGroup, Transform.Position);
        yield return Close();

        Manager.DeactivateConcert();
        cameraTargetDirector.RemoveCameraTarget(stageView);
        CutToView();
        audioService.TriggerCustomEvent(fadeInRoadCustomEvent, Transform);
        audioService.TriggerCustomEvent(fadeOutConcertCustomEvent, Transform);
        audioService.TriggerCustomEvent(startMainMusicCustomEvent, Transform);
        yield return null;
        sleepers.ForEach(static sleeper => sleeper.SetActive(false));
        roadOnly.ForEach(static thing => thing.SetActive(true));
        Stage.Scenes.TellRefurnished();
        yield return Open();
        backButtonObject!.SetActive(false);
        homeButtonObject?.SetActive(true);
    }

    /// <summary>If the camera flew all the way, whoever stands on the road would take it for theirs as it comes near, and run to meet it.</summary>
    private void CutToView() =>
        cameraTargetDirector.ActiveCameraTarget.Value?.TargetPositionStream.Take(1).Subscribe(cameraDriver.TeleportTo).AddTo(this);

    private object Close()
    {
        curtainControllerObject!.SetActive(true);
        return Wait.ForEnd(curtain.Close(false));
    }

    private IEnumerator Open()
    {
        yield return Wait.Seconds(closedTime);
        yield return Wait.ForEnd(curtain.Open(false));
        curtainControllerObject!.SetActive(false);
    }
}

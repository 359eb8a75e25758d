/*
 * Turns a scene name into a loading request and reports a failed load afterwards. LoadScene looks
 * the name up in allScenes, picks the view from the mappings, tells the stage what comes, and
 * hands the request to the loading service after a short delay. When the main menu arrives, an
 * enabled loader fetches the latest request from the service, clears it and shows a message if it
 * is marked as recovering from an error. On destruction the loader sets the previous scene, which
 * the choice of transition reads later.
 */
using Bravonauts.App;
using R3;

namespace Bravonauts.Menus;

public sealed record SceneAndName(SceneName sceneName, string scene);

public sealed record TargetSceneToTransitionViewType(SceneAndName targetScene, TransitionViewType transitionViewType);

/// <summary>Takes the child from this scene to another, with the curtains that belong to the way.</summary>
public sealed class SceneLoader : UIControllerBase
{
    /// <summary>
    /// The literals exceed int.MaxValue, so unchecked is needed to wrap them to the negative values
    /// that an HResult has.
    /// </summary>
    private const int OtherDiskFull = unchecked((int)0x80070027);
    private const int DiskFull = unchecked((int)0x80070070);
    private const int TimedOut = unchecked((int)0x80131505);
    private const float SecondsToLeave = 0.2f;

    /// <summary>The scene that holds this loader.</summary>
    public string thisScene = "";
    public List<SceneAndName> allScenes = [];
    public List<TargetSceneToTransitionViewType> sceneToTransitionViewMappings = [];
    public SceneObject? downloadingConnectionTimeoutErrorMessage;
    public SceneObject? downloadingGenericErrorMessage;
    public SceneObject? downloadingInsufficientDiskSpaceErrorMessage;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    private IDisposable? arrivals;

    public static bool IsDiskFull(int errorHResult) => errorHResult is DiskFull or OtherDiskFull;

    public static bool IsTimeout(int errorHResult) => errorHResult == TimedOut;

    /// <summary>For whoever covers the picture before the child leaves: the next scene is made ready meanwhile.</summary>
    public void Expect(SceneName sceneName)
    {
        // An unknown name is passed over silently here; LoadScene logs it.
        if (Find(sceneName) is { } target)
        {
            Stage.Get<WarmUp>().Expect(target.scene);
        }
    }

    public void LoadScene(SceneName sceneName, bool skipLoadingScene)
    {
        SceneAndName? target = Find(sceneName);
        if (target == null)
        {
            Log.Warning($"<color=orange><b>>>> Scene \"{sceneName}\" not found.</b></color>");
            return;
        }

        LoadScene(target.scene, skipLoadingScene);
    }

    /// <param name="skipLoadingScene">Goes there at once, and leaves no trace for the next scene.</param>
    public void LoadScene(string scene, bool skipLoadingScene)
    {
        if (skipLoadingScene)
        {
            Stage.Scenes.Load(scene);
            return;
        }

        Stage.Scenes.Expect(scene);
        // The first entry for this scene decides; a scene without one gets the blue loading view,
        // which doesn't count as covered.
        TransitionViewType view = sceneToTransitionViewMappings.Find(entry => entry.targetScene.scene == scene)?.transitionViewType
            ?? TransitionViewType.BlueLoading;
        Stage.Scenes.IsCovered = view is TransitionViewType.PurpleCurtains or TransitionViewType.GreenCurtains or TransitionViewType.KippoCurtains;
        if (Stage.Scenes.IsCovered)
        {
            Stage.Get<SoundSystem>().FadeScene(SecondsToLeave);
        }

        var request = new SceneLoadingRequest(scene, WillDownload: false, view, thisScene);
        // The wait is as long as the sound fade above; if the loader is destroyed before it ends,
        // the request is not sent.
        After.Seconds(SecondsToLeave).Subscribe(_ => StartSceneLoadingRequest(request)).AddTo(this);
    }

    public void StartSceneLoadingRequest(SceneLoadingRequest request) => sceneLoadingService.LoadScene(request);

    public void DisplayPreviousLoadSceneError(int errorHResult)
    {
        // Both disk codes are tested first, then the timeout; whatever is left, 0 included, gets
        // the generic message.
        SceneObject? template = IsDiskFull(errorHResult) ? downloadingInsufficientDiskSpaceErrorMessage
            : IsTimeout(errorHResult) ? downloadingConnectionTimeoutErrorMessage
            : downloadingGenericErrorMessage;
        if (template != null)
        {
            ErrorMessageController?.ErrorMessageObservable(template).Take(1).Subscribe().AddTo(this);
        }
    }

    public void TryToDisplayLatestLoadingError()
    {
        SceneLoadingRequest? latest = sceneLoadingService.LatestSceneLoadingRequest;
        // Clearing comes after reading and before the test, so one failure is shown once and an
        // old request doesn't come up at the next visit to the menu.
        sceneLoadingService.ClearLatestSceneLoadingRequest();
        if (latest is { ErrorRecovering: true })
        {
            DisplayPreviousLoadSceneError(latest.LastSceneLoadingErrorCode);
        }
    }

    protected override void OnEnable() => arrivals = Stage.Scenes.Loaded
        .Where(scene => UICONST.ThisSceneIsMainMenu(scene.Name))
        .SelectMany(_ => After.Frames())
        .Subscribe(_ => TryToDisplayLatestLoadingError());

    protected override void OnDisable() => arrivals?.Dispose();

    protected override void OnDestroy() => UICONST.SetPreviousScene();

    private SceneAndName? Find(SceneName sceneName) => allScenes.Find(entry => entry.sceneName == sceneName);
}

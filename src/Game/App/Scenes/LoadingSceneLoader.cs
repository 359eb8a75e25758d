using System.Collections;
using System.Numerics;
using Quillory.Core;
using R3;

namespace Bravonauts.App;

/// <summary>
/// The one component that runs the loading scene: shows the transition that was asked for, loads the wanted scene behind it and
/// gives way to it. If that scene can't be loaded, the child comes back to the main menu.
/// </summary>
public sealed class LoadingSceneLoader : Component
{
    /// <summary>A main menu that failed this often will fail again.</summary>
    private const int MostFailedReturns = 3;

    private const float SecondsBeforeWork = 0.1f;
    private const float SecondsToShowGlobe = 0.3f;
    private const float SecondsToHideGlobe = 0.75f;

    /// <summary>The scale at which a circle covers the whole screen.</summary>
    private const float FullScale = 2;

    private static readonly AnimatorName IsActive = "IsActive";

    [Required] public ProgressBarPresenter progressBarPresenter = null!;
    public string mainMenuScene = "";
    [Required] public CanvasGroup globeCanvasGroup = null!;
    [Required] public Transform blackCircleMask = null!;

    /// <summary>Grows over the globe, and is all there is to see while the new scene is built.</summary>
    [Required] public Transform globeCover = null!;
    [Required] public Animator dotsAnimator = null!;
    [Required] public SceneObject purpleCurtains = null!;
    [Required] public SceneObject greenCurtains = null!;
    [Required] public SceneObject kippoCurtains = null!;

    /// <summary>Shown when not even the main menu can be loaded. A button on it calls <see cref="TryAgain"/>.</summary>
    [Required] public SceneObject errorView = null!;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    public void TryAgain() => sceneLoadingService.LoadScene(WayBack(errorCode: -1));

    protected override void OnStart()
    {
        // The last scene may have been left in slow motion.
        Time.Scale = 1;
        StartRoutine(Change(sceneLoadingService.LatestSceneLoadingRequest
            ?? new SceneLoadingRequest(mainMenuScene, false, TransitionViewType.BlueLoading, null)));
    }

    private IEnumerator Change(SceneLoadingRequest request)
    {
        bool showsGlobe = request.TransitionViewType is TransitionViewType.BlueLoading or < TransitionViewType.AllBlack or > TransitionViewType.AllBlue;
        SceneObject? curtains = CurtainsFor(request.TransitionViewType);
        ShowTransition(request.TransitionViewType, showsGlobe, curtains);
        if (curtains == null)
        {
            yield return Wait.Seconds(SecondsBeforeWork);
        }

        yield return Stage.Get<WarmUp>().UntilDone();

        // A child waits, so only if it is worth while. Behind the new scene's first pictures all is cleared away in any case.
        QualityControl.CleanUpMemory(GCCollectionMode.Optimized);
        SceneLoad load = Stage.Scenes.Load(request.SceneToLoad, activate: false);
        if (showsGlobe)
        {
            progressBarPresenter.PresentProgressStream(request.WillDownload, Every.Frame.Select(_ => load.Progress));
        }

        yield return Wait.Until(() => load.IsReady);
        if (showsGlobe)
        {
            Show(globeCover, scale: 0);
            yield return globeCover.ScaleTo(FullScale, SecondsToHideGlobe);
        }

        if (load.Error == null)
        {
            load.MayActivate = true;
        }
        else
        {
            ReturnAfterFailure(request, load.ErrorCode);
        }
    }

    private void ShowTransition(TransitionViewType view, bool showsGlobe, SceneObject? curtains)
    {
        SceneObject[] views =
        [
            blackCircleMask.SceneObject, globeCover.SceneObject, globeCanvasGroup.SceneObject, purpleCurtains,
            greenCurtains, kippoCurtains, errorView,
        ];
        Array.ForEach(views, static view => view.SetActive(false));

        curtains?.SetActive(true);
        if (view == TransitionViewType.AllBlack)
        {
            Show(blackCircleMask, FullScale);
        }
        else if (showsGlobe)
        {
            globeCanvasGroup.SceneObject.SetActive(true);
            dotsAnimator.SetBool(IsActive, true);
            globeCanvasGroup.FadeTo(1, SecondsToShowGlobe);
        }
    }

    private SceneObject? CurtainsFor(TransitionViewType view) => view switch
    {
        TransitionViewType.PurpleCurtains => purpleCurtains,
        TransitionViewType.GreenCurtains => greenCurtains,
        TransitionViewType.KippoCurtains => kippoCurtains,
        _ => null,
    };

    private static void Show(Transform circle, float scale)
    {
        circle.LocalScale = new Vector3(scale);
        circle.SceneObject.SetActive(true);
    }

    private void ReturnAfterFailure(SceneLoadingRequest request, int errorCode)
    {
        int failedReturns = request.ErrorRecovering ? request.FailedReturns + 1 : 0;
        if (failedReturns < MostFailedReturns)
        {
            sceneLoadingService.LoadScene(WayBack(errorCode, failedReturns));
        }
        else
        {
            errorView.SetActive(true);
        }
    }

    private SceneLoadingRequest WayBack(int errorCode, int failedReturns = 0) =>
        new(mainMenuScene, false, TransitionViewType.BlueLoading, null, ErrorRecovering: true, errorCode, failedReturns);
}

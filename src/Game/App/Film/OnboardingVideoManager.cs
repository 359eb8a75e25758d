using Quillory.StreamingAssets;
using R3;

namespace Bravonauts.App;

/// <summary>Shows the film with which the app introduces itself, if its scene insists, and leads on to the next scene.</summary>
public sealed class OnboardingVideoManager : Component
{
    private const string ONBOARDING_VIDEO_COMPLETE_KEY = "OnboardingVideoViewed";
    private const float SecondsToFade = 0.2f;

    public string nextScene = "";
    public FadeCanvasGroup fadeInTransitioner = null!;
    public bool forceVideoPlayback;
    public VideoPlaybackServiceBuilder builder = null!;
    public StreamingAssetReference? onboardingVideo;

    [Inject]
    private readonly IAppEventService appEventService = null!;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    private IDisposable? leaving;

    /// <summary>The film has begun at least once, in this run or an earlier one.</summary>
    public static bool VideoViewed => Stage.Current.Get<Preferences>().GetInt(ONBOARDING_VIDEO_COMPLETE_KEY) == 1;

    public void LoadNextScene()
    {
        fadeInTransitioner.Fade(1, SecondsToFade);
        leaving?.Dispose();
        Own(leaving = After.RealSeconds(SecondsToFade).Subscribe(_ => sceneLoadingService.LoadScene(
            new SceneLoadingRequest(nextScene, false, TransitionViewType.AllBlue, nameof(SceneName.OnboardingVideo)))));
    }

    protected override void OnStart()
    {
        if (!forceVideoPlayback || onboardingVideo == null || builder.Build() is not { } player)
        {
            Log.Info("Skipping onboarding video due to Invalid platform");
            LoadNextScene();
            return;
        }

        appEventService.LogAnalyticsEvent("onboarding_video_played");
        player.SetUIMode(VideoPlaybackView.UIMode.Simple);
        player.PlayFullscreen(Path.Combine(Stage.Get<Folders>().Shipped, onboardingVideo.RelativePath), HandleEnd);
        Stage.Get<Preferences>().SetInt(ONBOARDING_VIDEO_COMPLETE_KEY, 1);
    }

    private void HandleEnd(VideoPlaybackEndedEventArgs end)
    {
        appEventService.LogAnalyticsEvent(end.State == VideoPlaybackEndedState.Completed ? "onboarding_video_completed" : "onboarding_video_skipped");
        LoadNextScene();
    }
}

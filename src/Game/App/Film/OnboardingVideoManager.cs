using R3;

namespace Bravonauts.App;

/// <summary>Shows the film with which the app introduces itself, if it is due, and leads on to the next scene.</summary>
public sealed class OnboardingVideoManager : Component
{
    private const string PLAYBACK_COUNT_SINCE_LAST_VIDEO_KEY = "PlaybackCountSinceLastVideo";
    private const string ONBOARDING_VIDEO_COMPLETE_KEY = "OnboardingVideoViewed";
    private const int PLAYBACK_COUNT_SINCE_LAST_VIDEO_LIMIT = 3;
    private const float SecondsToFade = 0.2f;

    public string nextScene = "";
    [Required] public FadeCanvasGroup fadeInTransitioner = null!;

    /// <summary>Shows the film on every visit.</summary>
    public bool forceVideoPlayback;

    /// <summary>Shows the film on the first visit and on every third one after it. Not on a desktop, unless its scene says so.</summary>
    public bool IsValidPlatform;
    [Required] public VideoPlaybackServiceBuilder builder = null!;
    public SerializablePlayableVideo? onboardingVideo;

    [Inject]
    private readonly IAppEventService appEventService = null!;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    private IDisposable? leaving;

    /// <summary>The film has begun at least once, in this run or an earlier one.</summary>
    public static bool VideoViewed => Stage.Current.Get<Preferences>().GetInt(ONBOARDING_VIDEO_COMPLETE_KEY) == 1;

    /// <summary>Who has never been here is due at once.</summary>
    public int SessionsSinceLastVideo =>
        Stage.Get<Preferences>().GetInt(PLAYBACK_COUNT_SINCE_LAST_VIDEO_KEY, PLAYBACK_COUNT_SINCE_LAST_VIDEO_LIMIT - 1);

    public void LoadNextScene()
    {
        fadeInTransitioner.Fade(1, SecondsToFade);
        leaving?.Dispose();
        Own(leaving = After.RealSeconds(SecondsToFade).Subscribe(_ => sceneLoadingService.LoadScene(
            new SceneLoadingRequest(nextScene, false, TransitionViewType.AllBlue, nameof(SceneName.OnboardingVideo)))));
    }

    protected override void OnStart()
    {
        string? reason = forceVideoPlayback ? null : FindReasonToSkip();
        if (reason == null && onboardingVideo != null && builder.Build() is { } player)
        {
            Play(player, onboardingVideo);
            return;
        }

        Log.Info($"Skipping onboarding video due to {reason ?? "missing video"}");
        LoadNextScene();
    }

    private string? FindReasonToSkip()
    {
        if (!IsValidPlatform)
        {
            return "Invalid platform";
        }

        int count = SessionsSinceLastVideo + 1;
        Stage.Get<Preferences>().SetInt(PLAYBACK_COUNT_SINCE_LAST_VIDEO_KEY, count);
        return count < PLAYBACK_COUNT_SINCE_LAST_VIDEO_LIMIT ? "playback count" : null;
    }

    private void Play(IVideoPlaybackService player, SerializablePlayableVideo video)
    {
        appEventService.LogAnalyticsEvent("onboarding_video_played");
        player.SetUIMode(VideoPlaybackView.UIMode.Simple);
        video.Play(player, HandleEnd);
        Preferences preferences = Stage.Get<Preferences>();
        preferences.SetInt(ONBOARDING_VIDEO_COMPLETE_KEY, 1);
        preferences.SetInt(PLAYBACK_COUNT_SINCE_LAST_VIDEO_KEY, 0);
    }

    private void HandleEnd(VideoPlaybackEndedEventArgs end)
    {
        appEventService.LogAnalyticsEvent(end.State == VideoPlaybackEndedState.Completed ? "onboarding_video_completed" : "onboarding_video_skipped");
        LoadNextScene();
    }
}

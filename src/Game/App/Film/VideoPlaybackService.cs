using R3;

namespace Bravonauts.App;

/// <summary>Outlasts scenes; <see cref="VideoPlaybackServiceBuilder"/> makes it.</summary>
public sealed class VideoPlaybackService : Component, IVideoPlaybackService
{
    private VideoPlaybackView view = null!;
    private Action<VideoPlaybackEndedEventArgs>? currentOnCompleteCallback;
    private string url = "";

    public void Init(VideoPlaybackView template)
    {
        view = template.Spawn(Transform);
        view.SceneObject.SetActive(false);
        view.videoPlayer.Ended.Subscribe(EndReached).AddTo(this);
        Own(view.backButton.onClick.Listen(StopVideoPlayback));
        Own(view.skipButton.onClick.Listen(StopVideoPlayback));
    }

    public void SetUIMode(VideoPlaybackView.UIMode mode) => view.SetUIMode(mode);

    public void PlayFullscreen(string url, Action<VideoPlaybackEndedEventArgs> onComplete)
    {
        if (view.videoPlayer is { IsOpen: true, IsPaused: false })
        {
            return;
        }

        if (url.Length == 0)
        {
            Log.Error("No video file provided.");
            onComplete(new VideoPlaybackEndedEventArgs(VideoPlaybackEndedState.Stopped, url, 0));
            return;
        }

        StopVideoPlayback();
        currentOnCompleteCallback = onComplete;
        this.url = url;
        view.SceneObject.SetActive(true);
        Stage.Get<Device>().MaySleep = false;
        view.Play(url);
    }

    public void StopVideoPlayback()
    {
        if (view.SceneObject.ActiveSelf)
        {
            float share = view.videoPlayer.Share;
            view.videoPlayer.Stop();
            FinishVideoPlayback(VideoPlaybackEndedState.Stopped, share);
        }
    }

    private void EndReached(bool isComplete) =>
        FinishVideoPlayback(isComplete ? VideoPlaybackEndedState.Completed : VideoPlaybackEndedState.Stopped, isComplete ? 1 : 0);

    private void FinishVideoPlayback(VideoPlaybackEndedState state, float normalizedPlayBack)
    {
        view.SceneObject.SetActive(false);
        Stage.Get<Device>().MaySleep = true;
        Action<VideoPlaybackEndedEventArgs>? callback = currentOnCompleteCallback;
        currentOnCompleteCallback = null;
        callback?.Invoke(new VideoPlaybackEndedEventArgs(state, url, normalizedPlayBack));
    }
}

/*
 * Plays one film at a time in a view that it spawns once and then hides and shows. Init must run
 * first, since everything else uses that view. A film given by key is resolved to a path and
 * handed to the overload for paths. A started film ends in FinishVideoPlayback, reached from the
 * player's Ended or from StopVideoPlayback, which hides the view, lets the device sleep again and
 * calls the callback.
 */
using Quillory.StreamingAssets;
using R3;

namespace Bravonauts.App;

/// <summary>Outlasts scenes; <see cref="VideoPlaybackServiceBuilder"/> makes it.</summary>
public sealed class VideoPlaybackService : Component, IVideoPlaybackService
{
    private VideoPlaybackView view = null!;
    private Action<VideoPlaybackEndedEventArgs>? currentOnCompleteCallback;
    private string url = "";

    /// <summary>
    /// A paused film doesn't count as playing, so a new one may take its place.
    /// </summary>
    private bool IsPlaying => view.videoPlayer is { IsOpen: true, IsPaused: false };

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
        if (IsPlaying)
        {
            return;
        }

        if (url.Length == 0)
        {
            Refuse("No video file provided.", url, onComplete);
            return;
        }

        // Ends a film that was paused, so its callback hears Stopped before the fields are
        // overwritten for the new one.
        StopVideoPlayback();
        currentOnCompleteCallback = onComplete;
        this.url = url;
        view.SceneObject.SetActive(true);
        Stage.Get<Device>().MaySleep = false;
        view.Play(url);
    }

    public void PlayFullscreen(string key, bool releaseAfter, Action<VideoPlaybackEndedEventArgs> onComplete)
    {
        if (key.Length == 0)
        {
            // The other overload refuses the empty path and tells the callback, unless a film is
            // playing.
            PlayFullscreen("", onComplete);
        }
        else if (Stage.Get<Resources>().TryGet(key, out StreamingAssetReference? film))
        {
            PlayFullscreen(Path.Combine(Stage.Get<Folders>().Shipped, film.RelativePath), onComplete);
        }
        else if (!IsPlaying)
        {
            Refuse("Could not load video file.", key, onComplete);
        }
    }

    public void StopVideoPlayback()
    {
        // The view is active only while a film is on, so a stop without one reports nothing.
        if (view.SceneObject.ActiveSelf)
        {
            // Read before Stop, while the film is still at the place where it was left.
            float share = view.videoPlayer.Share;
            view.videoPlayer.Stop();
            FinishVideoPlayback(VideoPlaybackEndedState.Stopped, share);
        }
    }

    private static void Refuse(string reason, string film, Action<VideoPlaybackEndedEventArgs> onComplete)
    {
        Log.Error(reason);
        onComplete(new VideoPlaybackEndedEventArgs(VideoPlaybackEndedState.Stopped, film, 0));
    }

    /// <summary>
    /// An end that isn't complete reports a share of 0, while a stop by button reports the share
    /// reached.
    /// </summary>
    private void EndReached(bool isComplete) =>
        FinishVideoPlayback(isComplete ? VideoPlaybackEndedState.Completed : VideoPlaybackEndedState.Stopped, isComplete ? 1 : 0);

    private void FinishVideoPlayback(VideoPlaybackEndedState state, float normalizedPlayBack)
    {
        view.SceneObject.SetActive(false);
        Stage.Get<Device>().MaySleep = true;
        Action<VideoPlaybackEndedEventArgs>? callback = currentOnCompleteCallback;
        // Emptied before the call, because the callback may start another film, whose own callback
        // must stay in the field.
        currentOnCompleteCallback = null;
        callback?.Invoke(new VideoPlaybackEndedEventArgs(state, url, normalizedPlayBack));
    }
}

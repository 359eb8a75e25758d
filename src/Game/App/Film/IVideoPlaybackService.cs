namespace Bravonauts.App;

public enum VideoPlaybackEndedState
{
    /// <summary>Someone left it, or it could not be shown.</summary>
    Stopped,
    Completed,
}

/// <param name="NormalizedPlayBack">The part that was seen, from 0 to 1.</param>
public sealed record VideoPlaybackEndedEventArgs(VideoPlaybackEndedState State, string FileName, float NormalizedPlayBack);

/// <summary>Shows a film over everything else.</summary>
public interface IVideoPlaybackService
{
    /// <summary>
    /// The callback always hears of the end, also of a film that can't be shown. While another film runs nothing happens at all.
    /// </summary>
    void PlayFullscreen(string url, Action<VideoPlaybackEndedEventArgs> onComplete);

    /// <summary>The same for a film by its key among the app's content.</summary>
    /// <param name="releaseAfter">Nothing of it stays in memory. That holds for all films here: they are read while they run.</param>
    void PlayFullscreen(string key, bool releaseAfter, Action<VideoPlaybackEndedEventArgs> onComplete);

    void SetUIMode(VideoPlaybackView.UIMode mode);
}

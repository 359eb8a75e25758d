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

    void SetUIMode(VideoPlaybackView.UIMode mode);
}

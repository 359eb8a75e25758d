using Quillory.StreamingAssets;

namespace Bravonauts.App;

/// <summary>A film that ships as a file, or else one by its key among the app's content.</summary>
[Authored]
public sealed record SerializablePlayableVideo
{
    public StreamingAssetReference? streamingAssetVideo;

    /// <summary>Of a <see cref="StreamingAssetReference"/> in the resources.</summary>
    public string addressableVideo = "";

    /// <param name="onComplete">Always hears of the end, also of a film that there isn't.</param>
    /// <param name="onLoaded">The film is there and about to begin.</param>
    public void Play(IVideoPlaybackService service, Action<VideoPlaybackEndedEventArgs> onComplete, Action? onLoaded = null)
    {
        if (streamingAssetVideo is { RelativePath.Length: > 0 } shipped)
        {
            onLoaded?.Invoke();
            service.PlayFullscreen(Path.Combine(Stage.Current.Get<Folders>().Shipped, shipped.RelativePath), onComplete);
            return;
        }

        if (Stage.Current.Get<Resources>().TryGet<StreamingAssetReference>(addressableVideo, out _))
        {
            onLoaded?.Invoke();
        }

        service.PlayFullscreen(addressableVideo, releaseAfter: true, onComplete);
    }
}

namespace Bravonauts.App;

/// <summary>Makes the service that shows films, when it is first needed.</summary>
public sealed class VideoPlaybackServiceBuilder : DataAsset
{
    /// <summary>A template with a <see cref="VideoPlaybackView"/>, by its path in the resources.</summary>
    public string videoPlaybackView = "";

    /// <summary>All films share one service, unless one shall run beside another.</summary>
    public bool reuseInstances = true;

    public IVideoPlaybackService? Build()
    {
        Scene persistent = Stage.Current.Scenes.Persistent;
        if (reuseInstances && persistent.FindAll<VideoPlaybackService>().FirstOrDefault() is { } living)
        {
            return living;
        }

        if (Stage.Current.Get<Resources>().Get<SceneObject>(videoPlaybackView)?.Get<VideoPlaybackView>() is not { } template)
        {
            return null;
        }

        VideoPlaybackService made = persistent.Create("VideoPlaybackService").Add<VideoPlaybackService>();
        made.Init(template);
        return made;
    }
}

using Quillory.StreamingAssets;

namespace Bravonauts.App;

/// <summary>Shows a shipped film as part of a scene, from its start on.</summary>
public sealed class VideoPlayerStreamAssetSetter : Component
{
    [Required] public StreamingAssetReference streamingAsset = null!;

    /// <summary>The one beside it, if none is named.</summary>
    public FilmPlayer? player;

    protected override void OnWake() => player ??= Get<FilmPlayer>();

    protected override void OnStart()
    {
        if (player == null)
        {
            return;
        }

        player.Play(Path.Combine(Stage.Get<Folders>().Shipped, streamingAsset.RelativePath));
        if (player.Get<RawImage>() is { } picture)
        {
            picture.texture = player.Picture;
        }
    }
}

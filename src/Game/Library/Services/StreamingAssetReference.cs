namespace Quillory.StreamingAssets;

/// <summary>Names a file that ships with the app, relative to <see cref="Folders.Shipped"/>.</summary>
public sealed class StreamingAssetReference : DataAsset
{
    public string relativePath = "";

    public string RelativePath => relativePath;
}

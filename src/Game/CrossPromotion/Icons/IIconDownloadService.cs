using System.Collections;

namespace Quillory.Crosspromo;

public interface IIconDownloadService
{
    ITextureDownloadRequest GetIconTexture(IProduct product, bool preferSmallerVersion);
}

/// <summary>To be advanced once a frame until that answers false: see <see cref="StepwiseRequest{T}"/>.</summary>
public interface ITextureDownloadRequest : IEnumerator
{
    /// <summary>Null until it is known, and if there is none.</summary>
    Texture? Texture { get; }
}

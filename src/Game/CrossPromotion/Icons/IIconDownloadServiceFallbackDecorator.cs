/*
 * Chooses between downloading an icon and taking the one that ships with the app. GetIconTexture
 * asks canDownload once per request: after a no, the request is finished from the start and holds
 * the shipped icon or null. Otherwise a wrapper passes each step on to the download and turns to
 * the shipped icons only when that ends without a texture.
 */
using Quillory.Caches;

namespace Quillory.Crosspromo;

/// <summary>Shows the icons that ship with the app where none can be downloaded.</summary>
/// <param name="canDownload">Asked for each icon anew.</param>
public sealed class IIconDownloadServiceFallbackDecorator(IIconDownloadService decoratee,
    IReadCache<Texture, IProduct> embeddedFallbackCache, Func<bool> canDownload)
    : IIconDownloadService
{
    public ITextureDownloadRequest GetIconTexture(IProduct product, bool preferSmallerVersion) => canDownload()
        ? new FallbackDownloadRequest(decoratee.GetIconTexture(product, preferSmallerVersion), embeddedFallbackCache, product)
        : new ReturnTextureRequest(embeddedFallbackCache.TryGet(product, out Texture? shipped) ? shipped : null);

    private sealed class FallbackDownloadRequest(ITextureDownloadRequest request, IReadCache<Texture, IProduct> shipped, IProduct product)
        : StepwiseRequest<object>, ITextureDownloadRequest
    {
        private Texture? texture;

        public Texture? Texture => texture ?? request.Texture;

        public override object? Current => request.Current;

        public override bool MoveNext()
        {
            if (request.MoveNext())
            {
                return true;
            }

            // Looked up in the same call that answers false, so a caller who sees the end already
            // finds the shipped icon in Texture.
            if (request.Texture == null)
            {
                shipped.TryGet(product, out texture);
            }

            return false;
        }

        public override void Reset() => request.Reset();

        /// <summary>
        /// ITextureDownloadRequest promises only IEnumerator, hence the cast. It passes an early
        /// end on to a download that can be given up.
        /// </summary>
        public override void Dispose() => (request as IDisposable)?.Dispose();
    }

    private sealed class ReturnTextureRequest : StepwiseRequest<object>, ITextureDownloadRequest
    {
        public ReturnTextureRequest(Texture? texture) => Current = Texture = texture;

        public Texture? Texture { get; }

        public override bool MoveNext() => false;
    }
}

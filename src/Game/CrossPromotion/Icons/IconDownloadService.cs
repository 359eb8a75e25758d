/*
 * Fetches one icon per request, from the cache if it is there and otherwise over the network. The
 * caller drives it: MoveNext looks in the cache, starts a single Download on a miss, and hands the
 * result to Keep once the task is complete. Download itself changes neither the cache nor the
 * request's fields; that happens only in calls the caller makes.
 */
using Quillory.Caches;

namespace Quillory.Crosspromo;

/// <summary>Finds icons among those that were downloaded before, or downloads them.</summary>
public sealed class IconDownloadService(ICache<Texture, byte[], Icon>? textureCache, string rootUrl) : IIconDownloadService
{
    private const int MostBytes = 500_000;
    private const int LongestSide = 1024;

    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(10);

    public ITextureDownloadRequest GetIconTexture(IProduct product, bool preferSmallerVersion) =>
        new TextureDownloadRequest(preferSmallerVersion ? product.SmallIcon : product.Icon, textureCache, rootUrl);

    /// <summary>Opens what was downloaded, now or earlier. Nothing if it isn't a picture that could be an icon.</summary>
    public static Texture? Open(byte[] packed) => PictureFile.Open("Icon", packed, LongestSide);

    private sealed class TextureDownloadRequest(Icon icon, ICache<Texture, byte[], Icon>? cache, string rootUrl)
        : StepwiseRequest<object>, ITextureDownloadRequest
    {
        private readonly CancellationTokenSource end = new();
        private Task<(byte[] Packed, Texture? Opened)>? download;
        private Texture? texture;
        /// <summary>
        /// Without a cache the lookup counts as made, which keeps cache! in the Texture getter from
        /// meeting null.
        /// </summary>
        private bool isCacheConsulted = cache == null;
        private bool isDone = icon.Checksum.Length == 0;

        public Texture? Texture
        {
            get
            {
                if (!isCacheConsulted)
                {
                    isCacheConsulted = true;
                    isDone |= icon.Checksum.Length > 0 && cache!.TryGet(icon, out texture);
                }

                return texture;
            }
        }

        public override bool MoveNext()
        {
            // Reading Texture triggers the one cache lookup, so a hit ends the request on the
            // first call with nothing downloaded.
            if (isDone || Texture != null)
            {
                return false;
            }

            Current = download ??= Download();
            if (download.IsCompleted)
            {
                // Set before Result is read: a failed or cancelled task throws there, and the next
                // MoveNext then answers false instead of throwing again. After a success this call
                // still answers true and the next one false.
                isDone = true;
                Keep(download.Result.Packed, download.Result.Opened);
            }

            return true;
        }

        public override void Dispose() => end.Cancel();

        /// <summary>Opens the picture away from the game's thread, so that no frame waits for it.</summary>
        private async Task<(byte[] Packed, Texture? Opened)> Download()
        {
            // An address such as "icons/a.png" is joined to rootUrl with a slash; one that begins
            // with small "http" is taken whole. If the outcome can't be read, the request ends
            // without a picture.
            if (!Web.TryRead(icon.Url.StartsWith("http", StringComparison.Ordinal) ? icon.Url : $"{rootUrl}/{icon.Url}", out Uri? address))
            {
                return ([], null);
            }

            WebAnswer answer = await Stage.Current.Get<Web>().Get(address, LongestWait, MostBytes, end.Token).ConfigureAwait(false);
            return (answer.Bytes, answer.IsSuccess ? Open(answer.Bytes) : null);
        }

        /// <summary>Only what has proved to be a picture comes onto the disk.</summary>
        private void Keep(byte[] packed, Texture? opened)
        {
            texture = opened;
            Current = opened;
            if (opened == null || cache == null)
            {
                return;
            }

            cache.Add(icon, packed);
            // A texture from the cache replaces the one just opened; if the cache has none, the
            // opened one is still shown.
            if (cache.TryGet(icon, out Texture? kept))
            {
                Current = texture = kept;
            }
        }
    }
}

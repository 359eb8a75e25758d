/*
 * Gathers what depends on the store: the ids of products, their store links and the address of the
 * campaign. One record type serves all stores, and its instances differ only in the flavour and
 * the functions they are given. The methods of the interface call those functions and add the
 * shared rules, such as the fallback for a missing id.
 */
using System.Security.Cryptography;
using System.Text;
using Quillory.Crosspromo.Serialization;

namespace Quillory.Crosspromo;

/// <summary>What differs from store to store.</summary>
public interface ICrosspromoPlatform
{
    string BuildCampaignUrl(string baseUrl, string bundleId);

    string GetCorrectBundleId(SerializedProduct product);

    string GetStoreUrl(SerializedProduct product);

    /// <summary>The running app's.</summary>
    string BundleId { get; }
}

/// <param name="CampaignFlavor">The store's part of the campaign's address.</param>
public sealed record CrosspromoPlatform(
    string CampaignFlavor,
    Func<string> FindBundleId,
    Func<SerializedProduct, string?> BundleSelector,
    Func<SerializedProduct, string> StoreUrlBuilder) : ICrosspromoPlatform
{
    public static readonly CrosspromoPlatform Playstore = new(
        "playstore", RunningApp, static product => product.PlaystoreBundleId,
        static product => $"https://play.google.com/store/apps/details?id={product.PlaystoreBundleId}");

    /// <summary>
    /// The link is built from AppstoreAppId, while the bundle id only identifies the product.
    /// </summary>
    public static readonly CrosspromoPlatform Appstore = new(
        "appstore", RunningApp, static product => product.AppstoreBundleId,
        static product => $"https://apps.apple.com/app/id{product.AppstoreAppId}?mt=8");

    public static readonly CrosspromoPlatform Amazonstore = new(
        "amazonstore", RunningApp, static product => product.AmazonstoreBundleId,
        static product => $"https://www.amazon.com/gp/mas/dl/android?p={product.AmazonstoreBundleId}");

    /// <summary>
    /// Its functions answer with empty texts and don't ask the stage for the running app.
    /// </summary>
    public static readonly CrosspromoPlatform Unknown = new("", static () => "", static _ => "", static _ => "");

    /// <summary>
    /// Looked up at each call, so the static instances can be made before there is a stage.
    /// </summary>
    public string BundleId => FindBundleId();

    /// <summary>
    /// Gives 64 lowercase hex digits. Campaign addresses contain them, so another case or encoding
    /// would change each address.
    /// </summary>
    public static string HashString(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    public string BuildCampaignUrl(string baseUrl, string bundleId)
    {
        string hash = HashString(bundleId);
        // The first five digits also name a folder: a hash starting with 3fa85c gives
        // …/playstore/3fa85/3fa85c….json.
        return $"{baseUrl}/media/campaigns/{CampaignFlavor}/{hash[..5]}/{hash}.json";
    }

    /// <summary>
    /// A product without an id for this store gets an empty one, so callers needn't expect null.
    /// </summary>
    public string GetCorrectBundleId(SerializedProduct product) => BundleSelector(product) ?? "";

    /// <summary>A campaign comes from outside, so a link of its own that isn't for the web is passed over.</summary>
    public string GetStoreUrl(SerializedProduct product) => Web.TryRead(product.CustomUrl, out _) ? product.CustomUrl : StoreUrlBuilder(product);

    public override string ToString() => $"[CrosspromoPlatform:{CampaignFlavor} - {BundleId}]";

    private static string RunningApp() => Stage.Current.Get<Device>().AppId;
}

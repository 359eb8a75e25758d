/*
 * Converts a deserialized campaign into what the views show on one platform. ToCampaign checks the
 * version first, then sends the main list and the small display's list through the same Choose.
 * That calls ToProduct for each active entry, and the platform supplies the bundle id and the
 * store address.
 */
using System.Globalization;

namespace Quillory.Crosspromo.Serialization;

/// <summary>Makes of what came from the server what the views show.</summary>
public static class SerializedCampaignExtensions
{
    private const int SupportedVersion = 1;

    /// <summary>Each takes a card with a picture, and nobody looks at more.</summary>
    private const int MostProducts = 50;

    /// <exception cref="InvalidDataException">Its version can't be read, or is another one.</exception>
    public static Campaign ToCampaign(this SerializedCampaign campaign, ICrosspromoPlatform platform)
    {
        // Only the part before the first dot counts: "1.7" gives 1 and passes, "2.0" gives 2 and
        // is refused below, "v1" is no number and throws here.
        if (!int.TryParse(campaign.Version.Split('.')[0], CultureInfo.InvariantCulture, out int version))
        {
            throw new InvalidDataException($"'{campaign.Version}' is no version of a campaign.");
        }

        if (version != SupportedVersion)
        {
            throw new InvalidDataException($"Campaign version not supported, campaign version {version} != supported version {SupportedVersion}");
        }

        // Choose compares bundle ids only after conversion, since they depend on the platform. It
        // sorts before it cuts, so of 60 products the 50 with the smallest priorities stay; equal
        // ones keep the server's order.
        return new Campaign(campaign.CampaignId, Choose(campaign.Products, platform), campaign.CtaCampaign.ToCampaign(platform));
    }

    public static Campaign ToCampaign(this CtaSerializedCampaign campaign, ICrosspromoPlatform platform) =>
        new(campaign.CampaignId, Choose(campaign.Products, platform));

    /// <summary>All that can be had now, but for the running app itself.</summary>
    private static IProduct[] Choose(IReadOnlyList<SerializedProduct?> products, ICrosspromoPlatform platform) =>
    [
        .. products.OfType<SerializedProduct>()
            .Where(static product => product.IsActive)
            .Select(product => product.ToProduct(platform))
            .Where(product => product.BundleId != platform.BundleId)
            .OrderBy(static product => product.Priority)
            .Take(MostProducts),
    ];
}

public static class SerializedProductExtensions
{
    public static Product ToProduct(this SerializedProduct product, ICrosspromoPlatform platform)
    {
        // Used twice: as the store address, and as the promotional one if the product's own is
        // missing or can't be read.
        string url = platform.GetStoreUrl(product);
        return new Product(
            product.Name,
            platform.GetCorrectBundleId(product),
            new Icon(product.Icon.Url, product.Icon.Checksum),
            new Icon(product.SmallIcon.Url, product.SmallIcon.Checksum),
            product.InPreorder,
            product.HasPromotionalOffer,
            url,
            Web.TryRead(product.PromotionalUrl, out _) ? product.PromotionalUrl : url,
            product.Priority);
    }
}

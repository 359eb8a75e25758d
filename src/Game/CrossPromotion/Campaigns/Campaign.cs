namespace Quillory.Crosspromo;

/// <summary>The maker's other apps, in the order in which they are shown.</summary>
/// <param name="CtaCampaign">What the small display shows in place of these, unless its id is −1.</param>
public sealed record Campaign(int Id, IReadOnlyList<IProduct> Products, Campaign? CtaCampaign = null);

public interface IProduct
{
    string? Name { get; }

    string BundleId { get; }

    Icon Icon { get; }

    Icon SmallIcon { get; }

    bool InPreorder { get; }

    bool HasPromotionalOffer { get; }

    /// <summary>Its page in the store, or another one of the web.</summary>
    string Url { get; }

    string PromotionalUrl { get; }

    int Priority { get; }
}

public sealed record Product(
    string? Name,
    string BundleId,
    Icon Icon,
    Icon SmallIcon,
    bool InPreorder,
    bool HasPromotionalOffer,
    string Url,
    string PromotionalUrl,
    int Priority) : IProduct;

/// <summary>A picture by its address. The checksum alone tells it from others.</summary>
public sealed record Icon(string Url, string Checksum)
{
    public bool Equals(Icon? other) => other != null && other.Checksum == Checksum;

    public override int GetHashCode() => Checksum.GetHashCode();
}

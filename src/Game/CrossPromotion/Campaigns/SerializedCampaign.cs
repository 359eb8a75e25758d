using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Quillory.Crosspromo.Serialization;

/// <summary>
/// A campaign as it comes from the server: JSON, with each property's name in small letters and underscores.
/// What is missing keeps the value given here.
/// </summary>
public sealed record SerializedCampaign
{
    private static readonly JsonSerializerOptions Format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { TakeNullAsMissing } },
    };

    public int CampaignId { get; init; } = -1;

    /// <summary>Only the number before the first dot matters.</summary>
    public string Version { get; init; } = "";

    public IReadOnlyList<SerializedProduct?> Products { get; init; } = [];

    public CtaSerializedCampaign CtaCampaign { get; init; } = new();

    /// <exception cref="JsonException">The text is no campaign.</exception>
    public static SerializedCampaign Read(string text) =>
        JsonSerializer.Deserialize<SerializedCampaign>(text, Format) ?? throw new JsonException("The campaign is empty.");

    public string Write() => JsonSerializer.Serialize(this, Format);

    private static void TakeNullAsMissing(JsonTypeInfo type)
    {
        foreach (JsonPropertyInfo property in type.Properties)
        {
            if (property.Set is { } set)
            {
                property.Set = (holder, value) =>
                {
                    if (value != null)
                    {
                        set(holder, value);
                    }
                };
            }
        }
    }
}

/// <summary>What the small display shows. Without an id there is none.</summary>
public sealed record CtaSerializedCampaign
{
    public int CampaignId { get; init; } = -1;

    public IReadOnlyList<SerializedProduct?> Products { get; init; } = [];
}

public sealed record SerializedProduct
{
    public string? Name { get; init; }

    public string PlaystoreBundleId { get; init; } = "";

    public string AppstoreAppId { get; init; } = "";

    public string? AppstoreBundleId { get; init; }

    public string? AmazonstoreBundleId { get; init; }

    public SerializedIcon Icon { get; init; } = new();

    public SerializedIcon SmallIcon { get; init; } = new();

    /// <summary>The smallest comes first.</summary>
    public int Priority { get; init; } = -1;

    public bool IsActive { get; init; } = true;

    public bool InPreorder { get; init; }

    public bool HasPromotionalOffer { get; init; }

    /// <summary>In place of the store's page.</summary>
    public string? CustomUrl { get; init; }

    public string? PromotionalUrl { get; init; }
}

public sealed record SerializedIcon
{
    /// <summary>Whole, or counted from the campaign server's.</summary>
    public string Url { get; init; } = "";

    /// <summary>Empty if there is no picture.</summary>
    public string Checksum { get; init; } = "";
}

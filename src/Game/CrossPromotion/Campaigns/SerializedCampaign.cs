using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Quillory.Crosspromo.Serialization;

/// <summary>
/// A campaign as it comes from the server: JSON, with each property's name in small letters and underscores.
/// What is missing keeps the value given here.
/// </summary>
public sealed record SerializedCampaign
{
    private static readonly JsonTypeInfo<SerializedCampaign> Format = (JsonTypeInfo<SerializedCampaign>)new JsonSerializerOptions
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        TypeInfoResolver = CampaignJson.Default.WithAddedModifier(TakeNullAsMissing),
    }.GetTypeInfo(typeof(SerializedCampaign));

    public int CampaignId { get; set; } = -1;

    /// <summary>Only the number before the first dot matters.</summary>
    public string Version { get; set; } = "";

    public IReadOnlyList<SerializedProduct?> Products { get; set; } = [];

    public CtaSerializedCampaign CtaCampaign { get; set; } = new();

    /// <exception cref="JsonException">The text is no campaign.</exception>
    public static SerializedCampaign Read(string text) =>
        JsonSerializer.Deserialize(text, Format) ?? throw new JsonException("The campaign is empty.");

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
    public int CampaignId { get; set; } = -1;

    public IReadOnlyList<SerializedProduct?> Products { get; set; } = [];
}

public sealed record SerializedProduct
{
    public string? Name { get; set; }

    public string PlaystoreBundleId { get; set; } = "";

    public string AppstoreAppId { get; set; } = "";

    public string? AppstoreBundleId { get; set; }

    public string? AmazonstoreBundleId { get; set; }

    public SerializedIcon Icon { get; set; } = new();

    public SerializedIcon SmallIcon { get; set; } = new();

    /// <summary>The smallest comes first.</summary>
    public int Priority { get; set; } = -1;

    public bool IsActive { get; set; } = true;

    public bool InPreorder { get; set; }

    public bool HasPromotionalOffer { get; set; }

    /// <summary>In place of the store's page.</summary>
    public string? CustomUrl { get; set; }

    public string? PromotionalUrl { get; set; }
}

public sealed record SerializedIcon
{
    /// <summary>Whole, or counted from the campaign server's.</summary>
    public string Url { get; set; } = "";

    /// <summary>Empty if there is no picture.</summary>
    public string Checksum { get; set; } = "";
}

[JsonSerializable(typeof(SerializedCampaign))]
internal sealed partial class CampaignJson : JsonSerializerContext;

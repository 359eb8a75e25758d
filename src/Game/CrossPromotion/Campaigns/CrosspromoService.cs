/*
 * Turns the text that an IStringGetter offers into a campaign request for one platform. The
 * constructor reads the fallback campaign once; GetCampaign then asks the source anew on each
 * call. Text that is there and readable at once gives a DoneCampaignRequest; otherwise the same
 * enumerator goes on to a CampaigRequest, together with the fallback.
 */
using System.Text.Json;
using Quillory.Crosspromo.Logging;
using Quillory.Crosspromo.Serialization;

namespace Quillory.Crosspromo;

public interface ICrosspromoService
{
    ICampaignRequest GetCampaign();
}

/// <summary>Finds the campaign that holds now.</summary>
public sealed class CrosspromoService : ICrosspromoService
{
    private readonly SerializedCampaign defaultCampaign;
    private readonly CrosspromoPlatform platform;
    private readonly IStringGetter source;
    private readonly ILogger logger;

    public CrosspromoService(string defaultCampaign, CrosspromoPlatform platform, IStringGetter source, ILogger logger)
    {
        (this.platform, this.source, this.logger) = (platform, source, logger);
        this.defaultCampaign = ReadDefault(defaultCampaign);
        logger.LogInfo($"Initialized with platform {platform}");
        if (platform == CrosspromoPlatform.Unknown)
        {
            logger.LogCritical("Unknown platform, CrosspromoService will most likely not work!");
        }
    }

    public ICampaignRequest GetCampaign()
    {
        // Current is read before the first MoveNext, so only text that is there from the start
        // counts. Null, empty or unreadable text takes the second branch.
        IEnumerator<string?> text = source.Get();
        return text.Current is { Length: > 0 } known && TryRead(known) is { } campaign
            ? new DoneCampaignRequest(campaign)
            : new CampaigRequest(text, defaultCampaign, platform, logger);
    }

    /// <summary>
    /// A default that is malformed JSON becomes a campaign with id -1 and no products, so the
    /// constructor doesn't throw over it.
    /// </summary>
    private static SerializedCampaign ReadDefault(string text)
    {
        try
        {
            return SerializedCampaign.Read(text);
        }
        catch (JsonException)
        {
            return new SerializedCampaign();
        }
    }

    /// <summary>
    /// Null covers two failures: malformed JSON, and a version that ToCampaign refuses.
    /// </summary>
    private Campaign? TryRead(string text)
    {
        try
        {
            Campaign campaign = SerializedCampaign.Read(text).ToCampaign(platform);
            logger.LogInfo($"Campaign deserialized: Id={campaign.Id} Product Count={campaign.Products.Count}");
            return campaign;
        }
        catch (Exception exception) when (exception is JsonException or InvalidDataException)
        {
            // Whoever waits for the request hears of it.
            return null;
        }
    }
}

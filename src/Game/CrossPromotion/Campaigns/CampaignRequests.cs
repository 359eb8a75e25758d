using System.Collections;
using System.Text.Json;
using Quillory.Crosspromo.Logging;
using Quillory.Crosspromo.Serialization;

namespace Quillory.Crosspromo;

/// <summary>To be advanced once a frame until that answers false: see <see cref="StepwiseRequest{T}"/>.</summary>
public interface ICampaignRequest : IEnumerator
{
    /// <summary>Null until it is known.</summary>
    Campaign? Campaign { get; }
}

public sealed class DoneCampaignRequest(Campaign campaign) : StepwiseRequest<string>, ICampaignRequest
{
    public Campaign Campaign => campaign;

    public override bool MoveNext() => false;
}

/// <summary>Waits for a text and reads it. If it is no campaign, the default one takes its place.</summary>
public sealed class CampaigRequest(IEnumerator<string?> text, SerializedCampaign defaultCampaign, ICrosspromoPlatform platform, ILogger logger)
    : StepwiseRequest<string>, ICampaignRequest
{
    private bool isDone;
    private string lastText = "";
    private Campaign? read;

    public override string? Current => text.Current;

    public Campaign? Campaign => isDone ? read ??= Read() : null;

    public override bool MoveNext()
    {
        bool goesOn = text.MoveNext();
        if (goesOn)
        {
            lastText = text.Current ?? "";
        }

        isDone = !goesOn;
        return goesOn;
    }

    public override void Reset()
    {
        isDone = false;
        lastText = "";
        read = null;
        text.Reset();
    }

    public override void Dispose() => text.Dispose();

    private Campaign Read()
    {
        logger.LogInfo($"Deserializing campaign: {lastText}");
        Campaign campaign;
        try
        {
            campaign = SerializedCampaign.Read(lastText).ToCampaign(platform);
        }
        catch (Exception exception) when (exception is JsonException or InvalidDataException)
        {
            logger.LogWarning($"Exception during campaign deserialization, falling back to default campaign: {exception.Message}");
            campaign = ReadDefault();
        }

        logger.LogDebug($"Campaign returned: Id={campaign.Id} Products Count={campaign.Products.Count}");
        return campaign;
    }

    private Campaign ReadDefault()
    {
        try
        {
            return defaultCampaign.ToCampaign(platform);
        }
        catch (InvalidDataException)
        {
            // No default campaign was shipped, so there is nothing to show.
            return new Campaign(-1, []);
        }
    }
}

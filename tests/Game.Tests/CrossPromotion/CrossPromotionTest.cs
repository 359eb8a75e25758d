using System.Collections;
using Bravonauts.Tests.App;
using Quillory.Crosspromo;
using Quillory.Crosspromo.Logging;

namespace Bravonauts.Tests.CrossPromotion;

/// <summary>An app that asks a server on this machine for its campaign.</summary>
public abstract class CrossPromotionTest : AppTest
{
    protected CrossPromotionTest()
    {
        Server = Use(new CampaignServer());
        Stage.Get<Device>().Reachability = Reachability.LocalNetwork;
        Stage.Get<Web>().LeastPatience = TimeSpan.FromSeconds(30);
    }

    private protected CampaignServer Server { get; }

    /// <summary>Begins as each start of the app does.</summary>
    protected CrossPromoBuilder Start()
    {
        var builder = new CrossPromoBuilder
        {
            serviceUrl = Server.Address,
            loggingLevel = LoggingLevel.Debug,
            defaultPlaystoreCampaignJson = """{ "version": "1", "campaign_id": 7, "products": [{ "name": "Shipped" }] }""",
        };
        builder.Init();
        return builder;
    }

    /// <summary>Advances it once a frame, as a routine does.</summary>
    /// <returns>How often it went on.</returns>
    protected int Finish(IEnumerator request)
    {
        int steps = 0;
        PlayUntil(() =>
        {
            bool goesOn = request.MoveNext();
            steps += goesOn ? 1 : 0;
            return !goesOn;
        });
        return steps;
    }
}

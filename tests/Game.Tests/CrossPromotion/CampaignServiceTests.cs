/*
 * Checks how the campaign service gets its campaign from a small local server and when it falls
 * back to the shipped one. A test sets up the server's page, tag or status, builds a service with
 * `Start` and reads the result through `Ask`. `Server.Asked` shows which requests really went out,
 * and `TakeErrors` which failures were logged. A new service, or a new cache object, plays the
 * part of a new run of the app, while the saved text outlives it.
 */
using Quillory.Crosspromo;
using Quillory.Crosspromo.Logging;

namespace Bravonauts.Tests.CrossPromotion;

public sealed class CampaignServiceTests : CrossPromotionTest
{
    /// <summary>The digest of "org.bravonauts.app".</summary>
    private static readonly string Page = $"/media/campaigns/playstore/{Hash[..5]}/{Hash}.json";

    /// <summary>
    /// Computed on each call, because `Page` is initialized first and would find a field declared
    /// below it still null.
    /// </summary>
    private static string Hash => CrosspromoPlatform.HashString("org.bravonauts.app");

    [Fact]
    public void The_address_names_the_store_and_the_app_by_its_digest()
    {
        // The well-known SHA-256 of "abc", in lower-case hex. The address uses its first five
        // digits as a folder.
        Assert.Equal("ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad", CrosspromoPlatform.HashString("abc"));
        Assert.Equal(
            "https://example.org//media/campaigns/appstore/ba781/ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad.json",
            CrosspromoPlatform.Appstore.BuildCampaignUrl("https://example.org/", "abc"));
    }

    /// <summary>
    /// Each run asks twice. With a tag the second answer comes from the cache, so there is one
    /// request per run; without one there are two, which makes four after the second run.
    /// </summary>
    [Theory]
    [InlineData("\"v1\"", 1)]
    [InlineData(null, 2)]
    public void A_campaign_is_downloaded_once_in_each_run_if_the_server_names_its_state(string? tag, int requests)
    {
        Server.ETag = tag;
        Server.Publish(Page, """{ "version": "1.0", "campaign_id": 3, "products": [{ "name": "Fresh" }] }""");
        for (int run = 1; run <= 2; run++)
        {
            ICrosspromoService service = Start().BuildCrossPromoService();
            Assert.Equal("3 Fresh", Ask(service));
            Assert.Equal("3 Fresh", Ask(service));
            Assert.Equal(Enumerable.Repeat($"GET {Page}", requests * run), Server.Asked);
        }
    }

    /// <summary>
    /// A version that isn't accepted, a text that isn't JSON, and no page at all.
    /// </summary>
    [Theory]
    [InlineData("""{ "version": "2.0", "campaign_id": 3 }""")]
    [InlineData("<html>Please log in</html>")]
    [InlineData(null)]
    public void What_is_no_campaign_gives_way_to_the_shipped_one(string? page)
    {
        Server.ETag = "\"v1\"";
        if (page != null)
        {
            Server.Publish(Page, page);
        }

        ICrosspromoService service = Start().BuildCrossPromoService();
        Assert.Equal("7 Shipped", Ask(service));
        Assert.Equal("7 Shipped", Ask(service));
        Assert.Equal(2, Messages.Count(message => message.Text.Contains("falling back to default campaign")));
        // Only the missing page is logged as an error, once for each ask. A text that arrives but
        // can't be used just leads to the fallback.
        Assert.Equal(page == null ? ["[Error][CrossPromo][StringGetter]404", "[Error][CrossPromo][StringGetter]404"] : [], TakeErrors());
    }

    [Fact]
    public void The_text_of_an_error_is_no_campaign()
    {
        Server.Status = 500;
        // The page itself would be a valid campaign, so only the status can be the reason to
        // refuse it.
        Server.Publish(Page, """{ "version": "1.0", "campaign_id": 3, "products": [{ "name": "Fresh" }] }""");
        Assert.Equal("7 Shipped", Ask(Start().BuildCrossPromoService()));
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void A_text_without_end_is_not_read()
    {
        Server.Pages[Page] = new byte[600_000];
        Assert.Equal("7 Shipped", Ask(Start().BuildCrossPromoService()));
        // Unlike a text that is merely no campaign, one that is too long is logged as an error.
        Assert.Single(TakeErrors());
    }

    /// <summary>
    /// Each case lacks just one of the two: first the network, then the address.
    /// </summary>
    [Theory]
    [InlineData(true, Reachability.None)]
    [InlineData(false, Reachability.LocalNetwork)]
    public void Without_a_network_or_an_address_nobody_is_asked(bool hasAddress, Reachability reachability)
    {
        Stage.Get<Device>().Reachability = reachability;
        CrossPromoBuilder builder = Start();
        builder.serviceUrl = hasAddress ? builder.serviceUrl : "";
        ICampaignRequest request = builder.BuildCrossPromoService().GetCampaign();
        Assert.Null(request.Campaign);
        // The fallback still takes one step: the campaign is null before it, and the request is
        // finished after it.
        Assert.Equal([true, false], new[] { request.MoveNext(), request.MoveNext() });
        Assert.Equal("Shipped", request.Campaign!.Products.Single().Name);
        Assert.Empty(Server.Asked);
    }

    [Fact]
    public void A_text_of_an_earlier_run_counts_once_the_server_has_confirmed_it()
    {
        Server.ETag = "\"v1\"";
        Server.Publish("/page", "text");
        var logger = new NullLogger();
        // Plays the earlier run. The cache for the page's address below finds this text although
        // it was saved under another one.
        new PlayerPrefsETagStringCache("", logger).Save("\"v1\"", "text");

        var cache = new PlayerPrefsETagStringCache($"{Server.Address}/page", logger);
        IEnumerator<string?> check = cache.Get();
        Assert.Null(check.Current);
        // Asking for the text sends nothing yet; the request goes out only when the enumerator is
        // run.
        Assert.Empty(Server.Asked);
        Finish(check);
        Assert.Equal(("text", "text"), (check.Current, cache.Get().Current));
        // A HEAD answer has no body, so the text came from the saved copy. The second `Get` had it
        // at once, without asking again.
        Assert.Equal(["HEAD /page"], Server.Asked);

        Server.ETag = "\"v2\"";
        cache = new PlayerPrefsETagStringCache($"{Server.Address}/page", logger);
        check = cache.Get();
        Finish(check);
        // The tag no longer matches: the check ends with an empty text, and after that there is
        // none at all.
        Assert.Equal(("", null), (check.Current, cache.Get().Current));
    }

    /// <summary>
    /// Gives the number and the product names, such as "3 Fresh". A cached campaign is there at
    /// once; otherwise the request has to be run to its end first.
    /// </summary>
    private string Ask(ICrosspromoService service)
    {
        ICampaignRequest request = service.GetCampaign();
        if (request.Campaign == null)
        {
            Finish(request);
        }

        return $"{request.Campaign!.Id} {string.Join(' ', request.Campaign.Products.Select(product => product.Name))}";
    }
}

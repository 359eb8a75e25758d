/*
 * Reads campaign texts as a server would send them and checks what the app gets to see of them. A
 * text goes through SerializedCampaign.Read, which parses it, and then through ToCampaign for the
 * Play Store, which picks, sorts and completes the products. Since Read here joins both steps, a
 * refusal may come from either of them.
 */
using System.Text.Json;
using Quillory.Crosspromo;
using Quillory.Crosspromo.Serialization;

namespace Bravonauts.Tests.CrossPromotion;

public sealed class CampaignTests : StageTest
{
    [Fact]
    public void A_campaign_lists_the_other_apps_that_can_be_had_by_priority()
    {
        // Gone is inactive, This app is the app itself and one entry is null, so three of six
        // products are left. First has no priority and comes before the two with 5, which keep the
        // order of the text.
        Campaign campaign = Read("""
            { "new_key": [1], "version": "1.7.3", "campaign_id": 12, "cta_campaign": null, "products": [
              { "name": "Late", "playstore_bundle_id": "a.late", "priority": 5, "custom_url": "", "promotional_url": "https://example.org/offer" },
              { "name": "First", "playstore_bundle_id": "a.first", "custom_url": "https://example.org/first", "icon": { "url": "first.png", "checksum": "1f" } },
              { "name": "Gone", "playstore_bundle_id": "a.gone", "is_active": false },
              { "name": "This app", "playstore_bundle_id": "org.bravonauts.app" },
              null,
              { "name": "Later", "playstore_bundle_id": "a.later", "priority": 5, "in_preorder": true, "has_promotional_offer": true, "small_icon": null, "icon": { "url": null, "checksum": null } } ] }
            """);
        Assert.Equal(12, campaign.Id);
        Assert.Equal(["First", "Late", "Later"], campaign.Products.Select(product => product.Name));
        Assert.Equal(["https://example.org/first", Store("a.late"), Store("a.later")], campaign.Products.Select(product => product.Url));
        // First has no promotional link, so its own link serves for both. Later has neither and
        // gets its store page twice.
        Assert.Equal(["https://example.org/first", "https://example.org/offer", Store("a.later")],
            campaign.Products.Select(product => product.PromotionalUrl));
        Assert.Equal((true, true), (campaign.Products[2].InPreorder, campaign.Products[2].HasPromotionalOffer));
        // The text says first.png, so this holds only while icons with the same checksum are equal
        // whatever their addresses.
        Assert.Equal(new Icon("elsewhere.png", "1f"), campaign.Products[0].Icon);
        Assert.All([campaign.Products[2].Icon, campaign.Products[2].SmallIcon], static icon => Assert.Equal(("", ""), (icon.Url, icon.Checksum)));
        // A missing call-to-action campaign becomes an empty one with the id -1, not null.
        Assert.Equal((-1, 0), (campaign.CtaCampaign!.Id, campaign.CtaCampaign.Products.Count));

        static string Store(string id) => $"https://play.google.com/store/apps/details?id={id}";
    }

    [Theory]
    [InlineData("file:///usr/bin/something")]
    [InlineData("javascript:alert(1)")]
    [InlineData("market://details?id=x")]
    [InlineData("/first")]
    public void Links_that_are_not_for_the_web_give_way_to_the_store(string link)
    {
        IProduct product = Read($$"""{ "version": "1", "products": [{ "playstore_bundle_id": "x", "custom_url": "{{link}}", "promotional_url": "{{link}}" }] }""").Products[0];
        // Crossing the two values checks both at once: Url must be the store page, and
        // PromotionalUrl must equal Url.
        Assert.Equal(("https://play.google.com/store/apps/details?id=x", product.Url), (product.Url, product.PromotionalUrl));
    }

    [Theory]
    [InlineData("""{ "version": "2.0" }""", "Campaign version not supported, campaign version 2 != supported version 1")]
    [InlineData("""{ "version": "" }""", null)]
    [InlineData("{}", null)]
    public void Other_versions_are_refused(string text, string? reason)
    {
        string message = Assert.Throws<InvalidDataException>(() => Read(text)).Message;
        // Without a reason the message is compared with itself, so then just the type of the
        // exception counts.
        Assert.Equal(reason ?? message, message);
    }

    [Theory]
    [InlineData("null")]
    [InlineData("<html>")]
    [InlineData("""{ "version": "1", "products": 3 }""")]
    public void What_is_no_campaign_is_refused(string text) => Assert.ThrowsAny<JsonException>(() => Read(text));

    private static Campaign Read(string text) => SerializedCampaign.Read(text).ToCampaign(CrosspromoPlatform.Playstore);
}

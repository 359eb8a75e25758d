/*
 * Brings the promoted apps and the configured campaign address into the form the cross-promotion
 * library takes. Register files a builder and the apps' icons among the stage's resources by path;
 * BuilderOf reads the builder back, and IsOn asks whether its address is empty. Register therefore
 * has to run before IsOn, BuilderOf or AddService's service is used. With an empty address that
 * service gets an empty list of apps.
 */
using Bravonauts.App;
using Bulka.CrossPromo;
using Quillory.Crosspromo;
using Quillory.Crosspromo.Serialization;

namespace Bravonauts.Content.Shell;

/// <summary>
/// What the app knows of the maker's other apps. All of it rests, and nobody sees any of it, until "App.CampaignUrl"
/// in the configuration names a server of campaigns.
/// </summary>
public static class Promotion
{
    private const string BuilderPath = "CrossPromo/Builder";

    internal static readonly Sprite MakersSign = new(AppIcons.MakersSign());

    /// <summary>
    /// ToDictionary throws on a repeated key, so each promoted app needs a bundle id of its own.
    /// </summary>
    internal static readonly StandardLocalizationService Words = new()
    {
        TitleTerms = PromotedApp.All.ToDictionary(static app => app.BundleId, static app => app.TitleTerm),
    };

    public static void Register(Stage stage)
    {
        Resources resources = stage.Get<Resources>();
        resources.Add(BuilderPath, MakeBuilder);
        foreach (PromotedApp app in PromotedApp.All)
        {
            resources.Add(app.IconPath, app.Draw);
        }
    }

    /// <summary>Belongs to the services that all scenes share.</summary>
    public static void AddService(SceneObject app) => app.Add<QuilloryCrossPromoService>(service => service.entries = IsOn(app.Stage)
        ? [.. PromotedApp.All.Select(static other => new CrossPromoEntry(other.Key, other.TitleTerm, other.DescriptionTerm, other.Page))]
        : []);

    public static bool IsOn(Stage stage) => BuilderOf(stage).serviceUrl.Length > 0;

    internal static CrossPromoBuilder BuilderOf(Stage stage) => stage.Get<Resources>().Get<CrossPromoBuilder>(BuilderPath)!;

    private static CrossPromoBuilder MakeBuilder()
    {
        // A missing setting, or one of nothing but slashes, becomes the empty string. Text that
        // can't be read as an address still yields campaign JSON below, but leaves serviceUrl
        // empty, and so IsOn stays false.
        string address = ConfigurationService.Instance.TryGetValue("App.CampaignUrl", out string? found) ? found.TrimEnd('/') : "";
        string campaign = address.Length > 0 ? DefaultCampaign().Write() : "";
        return new CrossPromoBuilder
        {
            serviceUrl = Web.TryRead(address, out _) ? address : "",
            defaultAppstoreCampaignJson = campaign,
            defaultPlaystoreCampaignJson = campaign,
            defaultAmazonstoreCampaignJson = campaign,
        };
    }

    /// <summary>Shown while the server can't be reached.</summary>
    private static SerializedCampaign DefaultCampaign() => new()
    {
        CampaignId = 0,
        Version = "1.0",
        Products =
        [
            .. PromotedApp.All.Select(static (app, place) => new SerializedProduct
            {
                Name = app.Name,
                PlaystoreBundleId = app.BundleId,
                AppstoreBundleId = app.BundleId,
                AmazonstoreBundleId = app.BundleId,
                CustomUrl = app.Page,
                Priority = place,
                InPreorder = app.IsComingSoon,
            }),
        ],
    };
}

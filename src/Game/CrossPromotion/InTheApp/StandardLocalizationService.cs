using Bravonauts.App;
using Quillory.Crosspromo;
using Quillory.CrossPromoUI;

namespace Bulka.CrossPromo;

/// <summary>Finds the promotion's words among those of the app.</summary>
public sealed class StandardLocalizationService : DataAsset, ILocalizationService
{
    /// <summary>The terms of the apps' names, by their bundle ids in all stores.</summary>
    public IReadOnlyDictionary<string, string> TitleTerms { get; init; } = new Dictionary<string, string>();

    private static Languages Languages => Stage.Current.Get<Languages>();

    public string GetLocalizedProductName(IProduct product) =>
        TitleTerms.TryGetValue(product.BundleId, out string? term) ? Languages.Translate(term) : product.Name ?? "";

    public string GetLocalizedText(LocalizationKey key) => key switch
    {
        LocalizationKey.MoreFrom => Languages.Translate("CrossPromo/more_from"),
        LocalizationKey.Sale => Languages.Translate("CrossPromo/sale_label"),
        LocalizationKey.Preorder => Languages.Translate("CrossPromo/preregister_label"),
        _ => "",
    };
}

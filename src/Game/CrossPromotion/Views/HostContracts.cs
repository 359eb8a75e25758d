using Quillory.Crosspromo;

namespace Quillory.CrossPromoUI;

/// <summary>What the promotion asks of the app around it.</summary>
public interface IHostAppServices
{
    /// <summary>Calls back with true once an adult has passed the gate.</summary>
    void ShowAgeGate(Action<bool> callback);
}

public enum LocalizationKey
{
    MoreFrom,
    Sale,
    Preorder,
}

public interface ILocalizationService
{
    string GetLocalizedProductName(IProduct product);

    string GetLocalizedText(LocalizationKey key);
}

/// <summary>Knows English only.</summary>
public sealed class NullLocalizationService : DataAsset, ILocalizationService
{
    public string GetLocalizedProductName(IProduct product) => product.Name ?? "";

    public string GetLocalizedText(LocalizationKey key) => key switch
    {
        LocalizationKey.MoreFrom => "More From",
        LocalizationKey.Sale => "SALE!",
        LocalizationKey.Preorder => "PRE-ORDER",
        _ => "",
    };
}

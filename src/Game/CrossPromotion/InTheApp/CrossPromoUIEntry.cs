using Bravonauts.App;
using R3;

namespace BulkaValorix.UI;

/// <summary>A row in the parents' list of the maker's other apps.</summary>
public sealed class CrossPromoUIEntry : Component
{
    [Required] public Image? icon;
    [Required] public TranslatedLabel? appName;
    [Required] public TranslatedLabel? appDescription;
    [Required] public Button? donwloadButton;

    public Observable<PointerData> OnDownloadPressed => donwloadButton!.Clicked;

    public void SetIcon(Sprite sprite) => icon!.sprite = sprite;

    /// <summary>To be set before the row wakes, as the description.</summary>
    public void SetAppName(string term) => appName!.term = term;

    public void SetAppDescription(string term) => appDescription!.term = term;
}

/*
 * Fills one product's view and leads to its page. Init sets the texts and tabs at once and leaves
 * the icon to ShowIcon, which may wait for a download. When the view is enabled again, OnEnable
 * refreshes the texts if the icon routine got to its end, and otherwise goes through Init once
 * more. The way to the page leads through the host's age gate.
 */
using System.Collections;
using Quillory.Crosspromo;

namespace Quillory.CrossPromoUI;

public interface ICrosspromoProductView
{
    void Init(IProduct product, IIconDownloadService iconDownloadService);
}

/// <summary>One of the maker's other apps, with a way to its page for adults.</summary>
public sealed class CrosspromoProductView : Component, ICrosspromoProductView
{
    [Required] public Label? title;
    [Required] public Image? icon;

    /// <summary>Seen until the icon is there.</summary>
    [Required] public SceneObject? loadingIcon;
    public Sprite? failToLoadIcon;
    public IHostAppServices? hostAppServices;
    public ILocalizationService? localizationService;
    [Required] public SceneObject? saveTab;
    [Required] public Label? saveTabText;
    [Required] public SceneObject? preorderTab;
    [Required] public Label? preorderTabText;

    private IProduct? product;
    private IIconDownloadService icons = null!;
    private Routine? iconRoutine;
    /// <summary>
    /// True once ShowIcon has run to its end, with or without a texture, so a failed icon isn't
    /// asked for again on enabling.
    /// </summary>
    private bool initializationDone;

    private bool IsPromotional => product is { HasPromotionalOffer: true };

    public void Init(IProduct product, IIconDownloadService iconDownloadService)
    {
        (this.product, icons) = (product, iconDownloadService);
        UpdateTexts();
        // A product in preorder shows no sale tab even with an offer, so at most one of the two is
        // seen. IsPromotional reads the field, which therefore has to be set first.
        saveTab!.SetActive(IsPromotional && !product.InPreorder);
        preorderTab!.SetActive(product.InPreorder);
        initializationDone = false;
        // Keeps the icon of an earlier product from arriving late and replacing the new one.
        iconRoutine?.Stop();
        iconRoutine = StartRoutine(ShowIcon(product));
    }

    /// <summary>Belongs to the view's button.</summary>
    public void OpenProductLink()
    {
        // The callback uses this copy, so the page stays that of the product pressed even if Init
        // has changed the field by then.
        if (product is not { } shown)
        {
            return;
        }

        hostAppServices?.ShowAgeGate(isAdult =>
        {
            if (isAdult)
            {
                Stage.Get<Device>().Open(shown.HasPromotionalOffer ? shown.PromotionalUrl : shown.Url);
            }
        });
    }

    protected override void OnWake()
    {
        if (hostAppServices == null)
        {
            Log.Error("hostAppServices not set in CrosspromoProductView, further errors will probably occur!");
        }
    }

    protected override void OnEnable()
    {
        if (product == null)
        {
            return;
        }

        if (initializationDone)
        {
            UpdateTexts();
        }
        else
        {
            Init(product, icons);
        }
    }

    protected override void OnDisable() => iconRoutine = null;

    private void UpdateTexts()
    {
        title!.text = localizationService?.GetLocalizedProductName(product!) ?? product!.Name ?? "";
        saveTabText!.text = localizationService?.GetLocalizedText(LocalizationKey.Sale) ?? "";
        preorderTabText!.text = localizationService?.GetLocalizedText(LocalizationKey.Preorder) ?? "";
    }

    private IEnumerator ShowIcon(IProduct shown)
    {
        ITextureDownloadRequest request = icons.GetIconTexture(shown, preferSmallerVersion: false);
        if (request.Texture == null)
        {
            yield return request;
        }

        icon!.sprite = request.Texture is { } texture ? new Sprite(texture) : failToLoadIcon;
        loadingIcon!.SetActive(false);
        initializationDone = true;
    }
}

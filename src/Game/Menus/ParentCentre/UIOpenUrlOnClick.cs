/*
 * Listens to its button while enabled and opens the stored address on a click, either directly or
 * after the age gate answers with success.
 */
using UiViews;

namespace Bravonauts.Menus;

/// <summary>Opens a page outside the app, for adults only if it is told so.</summary>
public class UIOpenUrlOnClick : UIControllerBase
{
    [Required] public Button? button;
    public bool useAgeGate;
    public string url = "";

    [Inject]
    private readonly IAgeGateService ageGateService = null!;

    private IDisposable? listening;

    public void SetUrl(string newUrl) => url = newUrl;

    public void OnButtonClicked()
    {
        // A blank address ends the click here, before the gate could be shown for nothing.
        if (string.IsNullOrWhiteSpace(url))
        {
            return;
        }

        if (!useAgeGate)
        {
            Open();
            return;
        }

        ageGateService.ShowGate(answer =>
        {
            if (answer == "success")
            {
                AgeGateSuccess();
            }
        });
    }

    protected virtual void AgeGateSuccess() => Open();

    protected override void OnEnable() => listening = button!.onClick.Listen(OnButtonClicked);

    protected override void OnDisable() => listening?.Dispose();

    /// <summary>
    /// Reads the address at this moment, so a SetUrl while the gate is up changes the page that
    /// opens.
    /// </summary>
    private void Open() => Stage.Get<Device>().Open(url);
}

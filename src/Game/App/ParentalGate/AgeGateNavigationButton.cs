using UiViews;

namespace Bravonauts.App;

/// <summary>Makes the button beside it open a panel that only adults may see.</summary>
public sealed class AgeGateNavigationButton : Component
{
    public PanelRequest panelRequest = new();

    [Inject]
    private readonly IAgeGateService ageGateService = null!;

    public void Execute() => ageGateService.ShowGate(answer =>
    {
        if (answer == "success" && this.Exists())
        {
            GetInParents<IUIController>()?.OpenPanel(panelRequest);
        }
    });

    protected override void OnWake() => Own(Get<Button>()!.onClick.Listen(Execute));
}

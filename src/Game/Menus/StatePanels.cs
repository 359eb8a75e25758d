using Bravonauts.App;
using R3;

namespace Bravonauts.Menus;

/// <summary>
/// For parts that know panels and the way back, in a menu whose pages follow its state: here a panel is a state, asked for by its name.
/// </summary>
public sealed class StatePanels : UIControllerBase, IUIController
{
    public UIState rootPanel = UIState.PlayPackBrowser;

    private readonly ObservableValue<bool> isOnRootPanel = new(true);

    public ReadOnlyObservableValue<bool> IsOnRootPanel => isOnRootPanel;

    /// <summary>Pages have no panel of their own.</summary>
    public Observable<UIPanel> ActivatedPanel => Observable.Empty<UIPanel>();

    public float PanelTransitionTime => UICONST.Duration_Fade;

    public void OpenPanel(PanelRequest request)
    {
        if (Enum.TryParse(request.panelAsset, out UIState state))
        {
            UiStateMachine!.SetState(state);
        }
    }

    public void SetRootPanel(PanelRequest request) => rootPanel = Enum.TryParse(request.panelAsset, out UIState state) ? state : rootPanel;

    public void CloseActivePanel() => ReturnToRootPanel();

    public void ReturnToRootPanel() => UiStateMachine!.SetState(rootPanel);

    protected override void OnWake() => UiStateMachine!.StateChanged.Subscribe(state => isOnRootPanel.Value = state == rootPanel).AddTo(this);
}

using R3;

namespace Bravonauts.App;

/// <summary>Makes the button beside it go back by one panel. It hides while there is no way back.</summary>
public sealed class CloseButton : Component
{
    protected override void OnStart()
    {
        if (GetInParents<IUIController>() is not { } controller)
        {
            Log.Warning("CloseButton:: Failed to Find a parent IUIController. This button won't work.");
            return;
        }

        controller.IsOnRootPanel.Subscribe(isOnRoot => SceneObject.SetActive(!isOnRoot)).AddTo(this);
        Own(Get<Button>()!.onClick.Listen(controller.CloseActivePanel));
    }
}

/// <summary>Makes the button beside it open a panel.</summary>
public sealed class NavigationButton : Component
{
    public bool alsoCloseActivePanel;
    public PanelRequest panelRequest = new();

    protected override void OnWake() => Own(Get<Button>()!.onClick.Listen(Execute));

    private void Execute()
    {
        if (GetInParents<IUIController>() is not { } controller)
        {
            return;
        }

        if (alsoCloseActivePanel)
        {
            controller.CloseActivePanel();
        }

        controller.OpenPanel(panelRequest);
    }
}

/// <summary>Makes the button beside it go back to the first panel.</summary>
public sealed class ReturnToRootButton : Component
{
    protected override void OnWake() => Own(Get<Button>()!.onClick.Listen(() => GetInParents<IUIController>()?.ReturnToRootPanel()));
}

/// <summary>Opens the panel with which the controller beside it begins.</summary>
public sealed class FirstPanelSetter : Component
{
    public PanelRequest firstPanel = new();

    public void SetFirstPanel(PanelRequest request) => firstPanel = request;

    protected override void OnStart() => Get<IUIController>()!.OpenPanel(firstPanel);
}

using R3;

namespace Bravonauts.App;

/// <summary>Shows one panel at a time and knows the way back.</summary>
public interface IUIController
{
    void OpenPanel(PanelRequest request);

    /// <summary>Says to which panel all ways lead back. Shows nothing.</summary>
    void SetRootPanel(PanelRequest request);

    /// <summary>Goes back to the panel before. The root panel stays.</summary>
    void CloseActivePanel();

    void ReturnToRootPanel();

    ReadOnlyObservableValue<bool> IsOnRootPanel { get; }

    /// <summary>Emits each panel that was opened, once it is fully there.</summary>
    Observable<UIPanel> ActivatedPanel { get; }

    /// <summary>Seconds.</summary>
    float PanelTransitionTime { get; }
}

/// <summary>A panel, by its template, and how high it lies. Equal requests mean the same panel.</summary>
[Authored]
public sealed record PanelRequest
{
    /// <summary>The template's path in the resources.</summary>
    public string panelAsset = "";

    /// <summary>Panels on one layer replace each other; higher ones lie over lower ones.</summary>
    public int layer;
}

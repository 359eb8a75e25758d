namespace UiViews;

/// <summary>The parental gate, for menus.</summary>
public interface IAgeGateService
{
    /// <summary>The callback always gets an answer: "success", or "error" also when a gate is open already.</summary>
    void ShowGate(Action<string> callback);
}

/*
 * Fades a canvas group in and out with the connection. The state at the start is set without a
 * fade; after that Connection.Watch reports changes, and ToggleVisible skips those that already
 * match what is seen.
 */
using R3;

namespace Bravonauts.Menus;

/// <summary>Hides what needs the internet while there is none.</summary>
public sealed class HideWhenNoWifi : Component
{
    private const float Opaque = 0.99f;

    private CanvasGroup? canvasGroup;
    private Tween? visibilityTween;

    /// <summary>
    /// A missing group compares as false, and so does one that is still fading in.
    /// </summary>
    public bool IsVisible => canvasGroup?.alpha > Opaque;

    public void ToggleVisible(bool makeVisible, bool forceInstant)
    {
        if (makeVisible == IsVisible)
        {
            return;
        }

        if (makeVisible)
        {
            ShowHideCanvasGroup.Show(forceInstant, canvasGroup, ref visibilityTween);
        }
        else
        {
            ShowHideCanvasGroup.Hide(forceInstant, canvasGroup, ref visibilityTween);
        }
    }

    protected override void OnWake() => canvasGroup = Get<CanvasGroup>();

    protected override void OnStart()
    {
        ToggleVisible(Connection.IsThere, true);
        Connection.Watch().Subscribe(kind => ToggleVisible(kind != Reachability.None, false)).AddTo(this);
    }
}

/*
 * Fits an element's anchors to the screen's safe area, on both axes or only one. It looks each
 * frame, because the area can change while the game runs, for example when a device is turned.
 */
using System.Numerics;

namespace Quillory.DebugWindow;

/// <summary>Keeps its element where no notch or rounded corner covers it.</summary>
public sealed class SafeAreaBoundsSetter : Component
{
    public AffectedDimension dimension = AffectedDimension.All;

    private Rect lastSafeArea;

    public enum AffectedDimension
    {
        Horizontal,
        Vertical,
        All,
    }

    protected override void OnEnable() => ApplySafeArea();

    protected override void OnUpdate() => ApplySafeArea();

    private void ApplySafeArea()
    {
        Screen screen = Stage.Get<Screen>();
        // Spares the element new anchors, and thus a new layout, in frames without a change.
        if (screen.SafeArea == lastSafeArea)
        {
            return;
        }

        lastSafeArea = screen.SafeArea;
        UIRect box = Get<UIRect>()!;
        // Anchors are fractions: on a screen 2000 wide, a safe area from 100 to 1900 gives 0.05
        // and 0.95.
        Vector2 min = lastSafeArea.Min / screen.Size;
        Vector2 max = lastSafeArea.Max / screen.Size;
        box.AnchorMin = Fit(min, box.AnchorMin);
        box.AnchorMax = Fit(max, box.AnchorMax);
    }

    private Vector2 Fit(Vector2 safe, Vector2 now) => new(
        dimension == AffectedDimension.Vertical ? now.X : safe.X,
        dimension == AffectedDimension.Horizontal ? now.Y : safe.Y);
}

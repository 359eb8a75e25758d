using System.Numerics;
using R3;

namespace quillory.prototyping.ui;

/// <summary>Keeps an element where no notch or rounded corner covers it. On a desktop that is the whole window.</summary>
public abstract class SafeArea : Component
{
    public AffectedDimension dimension = AffectedDimension.All;

    private Rect lastSafeArea;

    public enum AffectedDimension
    {
        Horizontal = 0,
        Vertical = 1,
        All = 2,
    }

    protected bool IsHorizontal => dimension != AffectedDimension.Vertical;

    protected bool IsVertical => dimension != AffectedDimension.Horizontal;

    protected override void OnEnable() => Look();

    protected override void OnUpdate() => Look();

    /// <summary>Called with each new area, in pixels from the bottom left.</summary>
    protected abstract void ApplySafeArea(Rect area, Vector2 screen);

    private void Look()
    {
        Screen screen = Stage.Get<Screen>();
        if (screen.SafeArea != lastSafeArea)
        {
            lastSafeArea = screen.SafeArea;
            ApplySafeArea(lastSafeArea, screen.Size);
        }
    }
}

/// <summary>Fits an element that fills the screen into the safe area.</summary>
public class UiSafeArea : SafeArea
{
    protected override void ApplySafeArea(Rect area, Vector2 screen)
    {
        UIRect box = Get<UIRect>()!;
        (Vector2 min, Vector2 max) = (area.Min / screen, area.Max / screen);
        box.AnchorMin = new Vector2(IsHorizontal ? min.X : box.AnchorMin.X, IsVertical ? min.Y : box.AnchorMin.Y);
        box.AnchorMax = new Vector2(IsHorizontal ? max.X : box.AnchorMax.X, IsVertical ? max.Y : box.AnchorMax.Y);
    }
}

/// <summary>Also tells others of each new area.</summary>
public sealed class SafeAreaBoundsSetter : UiSafeArea
{
    private readonly Subject<Rect> safeZoneUpdated = new();

    public Observable<Rect> SafeZoneUpdated => safeZoneUpdated;

    protected override void ApplySafeArea(Rect area, Vector2 screen)
    {
        base.ApplySafeArea(area, screen);
        safeZoneUpdated.OnNext(area);
    }
}

public static class SafeAreas
{
    /// <summary>All of the parent that nothing covers, for whatever a finger has to reach.</summary>
    public static UIRect AddSafeArea(this Component parent, string name = "Safe area")
    {
        UIRect area = parent.AddElement<UIRect>(name, default, author: static box => box.Stretch());
        area.SceneObject.Add<SafeAreaBoundsSetter>();
        return area;
    }
}

/// <summary>Lets a row begin and end inside the safe area, while it scrolls through all of the screen.</summary>
public sealed class SafeAreaScrollPadding : SafeArea
{
    private ChildLayout layout = null!;
    private Edges originalPadding;

    protected override void OnWake()
    {
        layout = Get<ChildLayout>()!;
        originalPadding = layout.padding;
    }

    protected override void ApplySafeArea(Rect area, Vector2 screen) => layout.padding = new Edges(
        originalPadding.Left + Margin(IsHorizontal, area.Min.X),
        originalPadding.Right + Margin(IsHorizontal, screen.X - area.Max.X),
        originalPadding.Top + Margin(IsVertical, screen.Y - area.Max.Y),
        originalPadding.Bottom + Margin(IsVertical, area.Min.Y));

    private static float Margin(bool counts, float pixels) => counts ? MathF.Max(0, MathF.Truncate(pixels)) : 0;
}

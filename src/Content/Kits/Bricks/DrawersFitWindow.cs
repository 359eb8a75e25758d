using System.Numerics;
using Bravonauts.BrickBuilding;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>In a narrow window the drawers slide out above their tabs, since there is no room beside them.</summary>
internal sealed class DrawersFitWindow : Component
{
    /// <summary>In units of the canvas: with less width a drawer beside the tabs would show only two or three things.</summary>
    private const float LeastForOneRow = 1200;

    /// <summary>The tabs and the broom need as much. In a window that is narrower still, all of it becomes smaller.</summary>
    private const float Least = 720;

    [Required] public BapUIController? bar;

    /// <summary>Where the drawers slide out.</summary>
    [Required] public UIRect? room;

    /// <summary>The height of a row.</summary>
    public float height;

    /// <summary>What the tabs and the broom take up at the left and at the right.</summary>
    public float tabsWidth;
    public float broomWidth;

    protected override void OnWake() => Stage.Get<Screen>().Resized.StartWith(Unit.Default).Subscribe(_ => Fit()).AddTo(this);

    private void Fit()
    {
        CanvasScaler scaler = Get<CanvasScaler>()!;
        float width = scaler.ReferenceSize.Y * Stage.Get<Screen>().Aspect;
        (scaler.ReferenceSize, scaler.Match) = (scaler.ReferenceSize with { X = Least }, width < Least ? 0 : 1);
        bool hasTwoRows = width < LeastForOneRow;
        room!.OffsetMin = hasTwoRows ? new Vector2(0, height) : new Vector2(tabsWidth, 0);
        room.OffsetMax = hasTwoRows ? new Vector2(0, height * 2) : new Vector2(-broomWidth, height);
        bar!.CloseAllDrawers();
    }
}

/*
 * Assembles the whole developers' window and fills in the fields of DebugOverlay, which runs it.
 * Make builds two alternative places for the open tab, one below the bar over the full screen and
 * one in a movable panel, and leaves both switched off. Tabs, icons and the error badge hang
 * directly from the root, so they don't depend on either. The canvas has to come first, because
 * AddPanel fetches its scaler, and the overlay must exist before the helpers that write to it. Tab
 * buttons, log and member rows are handed over as templates without a parent.
 */
using System.Numerics;
using Bravonauts.DeveloperTools;
using Quillory.DebugWindow;
using static Bravonauts.Content.DebugWindowParts;

namespace Bravonauts.Content;

/// <summary>The developers' window: icons and tabs along the top, and below them the open tab, over all of the screen or in a small panel.</summary>
public static class DebugWindowTemplate
{
    /// <summary>
    /// Sets the scale for the rest: icons are squares of this size, and grip, corner handles and
    /// badge use half of it.
    /// </summary>
    private const float BarHeight = 56;
    private const float BesideHomeButton = 150;
    /// <summary>
    /// Space to the right of the icons. The console's own corner button is 60 wide, so 64 leaves a
    /// gap of 4.
    /// </summary>
    private const float BesideConsole = 64;
    private const float PanelWidth = 900;
    private const float PanelHeight = 640;

    public static SceneObject Make()
    {
        var root = new SceneObject("DebugWindowView") { Layer = Layers.UI };
        Canvas canvas = root.AddCanvas();
        root.Add<SrSceneOptions>(it => it.sceneOptions = new AnySceneOptionsSo { Name = "Any scene" });
        root.Add<SwapLayers>();
        root.Add<ScreenshotUtility>(tool => tool.debugCanvas = canvas);
        DebugOverlay overlay = root.Add<DebugOverlay>();
        overlay.rootCanvas = canvas;

        UIRect full = Area("Full", root, Vector2.Zero, Vector2.One, Dark);
        // Lowers the upper edge by the height of the bar, so that tabs and icons aren't covered.
        full.OffsetMax = new Vector2(0, -BarHeight);
        overlay.overlayRoot = full.SceneObject;
        overlay.viewRoot = Area("View", full.SceneObject, Vector2.Zero, Vector2.One);
        AddPanel(overlay, root);

        UIRect tabs = Area("Tabs", root, Vector2.UnitY, Vector2.One);
        // The anchors lie on the top edge, so the negative y makes the strip one bar high, and x
        // keeps its left end free.
        tabs.OffsetMin = new Vector2(BesideHomeButton, -BarHeight);
        tabs.SceneObject.Add<RowLayout>(row => row.spacing = 4);
        overlay.tabContent = tabs;
        overlay.tabButtonPrefab = MakeTabButton();
        AddIcons(overlay, root);
        AddBadge(overlay, root);

        // The templates of log and member rows are built here, once for each call of Make, and
        // belong to this overlay.
        overlay.defaultCustomViewFactories = [new ConsoleViewFactory { Name = "Console", consoleUiPrefab = LogConsoleTemplate.Make() }];
        overlay.defaultViewFactories = [MemberRowTemplates.Make()];
        // The window starts closed. AddPanel does the same for the small panel, so neither place
        // shows until the overlay opens one.
        full.SceneObject.SetActive(false);
        return root;
    }

    /// <summary>Hangs from the upper right corner, so that its lower corners can be pulled.</summary>
    private static void AddPanel(DebugOverlay overlay, SceneObject root)
    {
        // Relies on AddCanvas having put a scaler on the root; without it, dragging and resizing
        // would have nothing to work with.
        CanvasScaler scaler = root.Get<CanvasScaler>()!;
        UIRect panel = Area("Panel", root, Vector2.One, Vector2.One, Dark);
        panel.Pivot = Vector2.One;
        panel.Size = new Vector2(PanelWidth, PanelHeight);
        // Measured from the upper right corner: 20 to the left and 2 * 56 = 112 down, which clears
        // the bar and the badge below it.
        panel.AnchoredPosition = new Vector2(-20, -BarHeight * 2);
        overlay.compactOverlayRoot = panel.SceneObject;

        UIRect grip = Area("Grip", panel.SceneObject, Vector2.UnitY, Vector2.One, Pale);
        // A strip 28 high along the top by which the panel is dragged. The view below it is
        // shortened by the same amount, so the two don't overlap.
        grip.OffsetMin = new Vector2(0, -BarHeight / 2);
        grip.SceneObject.Add<CanvasDragger>(dragger => (dragger.dragTarget, dragger.canvasScaler) = (panel, scaler));
        overlay.compactViewRoot = Area("View", panel.SceneObject, Vector2.Zero, Vector2.One);
        overlay.compactViewRoot.OffsetMax = new Vector2(0, -BarHeight / 2);
        AddCorner(panel, scaler, Vector2.Zero, CanvasResizer.Origin.BottomLeft);
        AddCorner(panel, scaler, Vector2.UnitX, CanvasResizer.Origin.BottomRight);
        panel.SceneObject.SetActive(false);
    }

    /// <summary>
    /// The corner serves as both anchors, so the handle keeps its size and stays at the corner
    /// while the panel is resized. The origin tells the resizer which corner is being pulled.
    /// </summary>
    private static void AddCorner(UIRect panel, CanvasScaler scaler, Vector2 corner, CanvasResizer.Origin origin)
    {
        UIRect handle = Area($"{origin}", panel.SceneObject, corner, corner, Pale);
        handle.Size = new Vector2(BarHeight / 2);
        handle.SceneObject.Add<CanvasResizer>(resizer =>
        {
            resizer.resizeTarget = panel;
            resizer.canvasScaler = scaler;
            resizer.resizeOrigin = origin;
        });
    }

    /// <summary>
    /// A template without a parent. Row makes it 600 wide, which is replaced by 230 so that several
    /// tabs fit side by side.
    /// </summary>
    private static TabButton MakeTabButton()
    {
        UIRect tab = Row("Tab", BarHeight);
        tab.Size = new Vector2(230, BarHeight);
        TabButton button = tab.SceneObject.Add<TabButton>();
        button.button = Pressable(tab.SceneObject, Dark);
        button.titleUi = Text("Title", tab.SceneObject, Alignment.MiddleCenter);
        return button;
    }

    private static void AddIcons(DebugOverlay overlay, SceneObject root)
    {
        UIRect icons = Area("Icons", root, Vector2.One, Vector2.One);
        icons.Size = new Vector2(BarHeight * 4, BarHeight);
        // The position is that of the middle, hence half the size: the box is 224 by 56, so its
        // middle goes to -112 - 64 = -176 and -28. Its right edge then lies 64 from the screen's
        // edge and its top at the very top.
        icons.AnchoredPosition = -icons.Size / 2 - new Vector2(BesideConsole, 0);
        overlay.consoleButtonLayoutGroup = icons.SceneObject.Add<RowLayout>(row => row.alignment = Alignment.MiddleRight);
        AddIcon("Show", "+", static window => window.Show());
        // One button for both directions: it reads the present state at each click and asks for
        // the opposite.
        AddIcon("Panel", "o", static window => window.SetIsWindowed(!window.IsWindowed));
        AddIcon("Hide", "x", static window => window.Hide());

        void AddIcon(string name, string sign, Action<DebugOverlay> operation)
        {
            UIRect icon = Row(name, BarHeight, icons.SceneObject);
            icon.Size = new Vector2(BarHeight);
            Pressable(icon.SceneObject, Dark).onClick.Call(overlay, operation);
            Text("Sign", icon.SceneObject, Alignment.MiddleCenter).text = sign;
        }
    }

    private static void AddBadge(DebugOverlay overlay, SceneObject root)
    {
        UIRect badge = Area("Errors", root, Vector2.One, Vector2.One, Color.Red);
        badge.Size = new Vector2(BarHeight, BarHeight / 2);
        // With a size of 56 by 28, the middle at -28 and -70 puts the badge against the right edge
        // and from 56 to 84 below the top, directly under the bar.
        badge.AnchoredPosition = new Vector2(-BarHeight / 2, -BarHeight * 1.25f);
        overlay.notificationRoot = badge.SceneObject;
        overlay.notificationCountLabel = Text("Count", badge.SceneObject, Alignment.MiddleCenter);
    }
}

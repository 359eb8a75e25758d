using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Shell;
using Bravonauts.Effects;
using Bravonauts.Menus;
using quillory.prototyping.ui;

namespace Bravonauts.Content.Kits;

/// <summary>
/// The look of the bar along the lower edge: big tabs at the left, where a thumb is, drawers that slide out beside them,
/// and a broom at the right.
/// </summary>
internal sealed class DrawerBar
{
    private const float Height = 176;
    private const float TabSize = 150;
    private const float ItemSize = 138;
    private const float PictureSize = 126;
    private const float Gap = 12;

    private static readonly Color Cobalt = Color.FromHex("2F72E8");
    private static readonly Color Sky = Color.FromHex("8DB4F5");
    private static readonly Color Butter = Color.FromHex("FBE3A4");
    private static readonly Sprite Plate = Drawn.Bar(90);
    private static readonly Sprite Tile = Drawn.Bar(64);
    private static readonly Sprite Star = new(EffectPictures.Twinkle.MainTexture!);

    private readonly Image tabs;
    private readonly UIRect room;
    private readonly float tabsWidth;

    /// <param name="drawers">How many there will be.</param>
    public DrawerBar(Scene scene, Sprite broom, int drawers)
    {
        SceneObject canvas = scene.Create("Drawers");
        canvas.Add<Canvas>(it => it.sortingOrder = 1);
        canvas.Add<CanvasScaler>();
        UIRect safe = canvas.Get<Canvas>()!.AddElement<UIRect>("Safe area", default);
        safe.Stretch();
        safe.SceneObject.Add<SafeAreaBoundsSetter>();
        tabsWidth = drawers * (TabSize + Gap) + Gap;
        room = safe.AddElement<UIRect>("Room for drawers", default);
        room.Stretch(default, new Vector2(1, 0));
        room.Pivot = Vector2.Zero;

        // It reaches beyond the screen's corner, so that only one of its own is round.
        tabs = Part(safe, "Tabs", Plate, Cobalt, new Vector2(tabsWidth + Height, Height * 2), default);
        tabs.Box.Pivot = Vector2.One;
        tabs.Box.AnchoredPosition = new Vector2(tabsWidth, Height);
        Controller = canvas.Add<BapUIController>(it => it.hooverButton = AddBroom(safe, broom));
        canvas.Add<DrawersFitWindow>(it => (it.bar, it.room, it.height, it.tabsWidth, it.broomWidth) = (Controller, room, Height, tabsWidth, Height + Gap));
    }

    public BapUIController Controller { get; }

    public BuildAndPlayUIDrawer AddDrawer(string name, Sprite icon)
    {
        int place = Controller.drawers.Count;
        Image panel = Part(room, name, Plate, Sky, new Vector2(600, Height - 2 * Gap), new Vector2(0, 0.5f));
        panel.Box.Pivot = new Vector2(1, 0.5f);

        // What comes out first would otherwise show its round left end.
        Image neck = Part(panel.Box, "Neck", null, Sky, new Vector2(80, Height - 2 * Gap), new Vector2(0, 0.5f));
        UIRect window = panel.AddElement<UIRect>("Window", default);
        window.Stretch();
        window.OffsetMin = new Vector2(Gap, 0);
        window.OffsetMax = new Vector2(-Gap, 0);
        window.SceneObject.Add<RectMask>();
        Image ground = window.SceneObject.Add<Image>(it => it.color = Color.Clear);
        UIRect row = window.AddElement<UIRect>("Row", new Vector2(600, Height - 2 * Gap));
        (row.AnchorMin, row.AnchorMax, row.Pivot) = (new Vector2(0, 0.5f), new Vector2(0, 0.5f), new Vector2(0, 0.5f));
        row.AnchoredPosition = Vector2.Zero;
        row.SceneObject.Add<RowLayout>(it => (it.spacing, it.fitsChildren, it.alignment, it.padding) = (Gap, true, Alignment.MiddleLeft, new Edges(Gap, Gap, 0, 0)));
        BuildAndPlayUIDrawer drawer = Controller.SceneObject.Add<BuildAndPlayUIDrawer>(it =>
        {
            it.button = AddTab(icon, place);
            it.scrollRect = window.SceneObject.Add<ScrollView>(view => (view.content, view.vertical) = (row, false));
            (it.drawerTweener, it.uiPrefab, it.itemSize) = (panel.Box, MakeItem(), ItemSize + Gap);
            it.contentBadge = AddStar(it.button);
        });
        Controller.drawers.Add(drawer);
        return drawer;
    }

    private static Image Part(Component parent, string name, Sprite? picture, Color color, Vector2 size, Vector2 anchor)
    {
        Image made = parent.AddElement<Image>(name, size, author: it => (it.sprite, it.color) = (picture, color));
        (made.Box.AnchorMin, made.Box.AnchorMax, made.Box.AnchoredPosition) = (anchor, anchor, Vector2.Zero);
        return made;
    }

    private static BapHooverButton AddBroom(UIRect safe, Sprite broom)
    {
        Image plate = Part(safe, "Sweep", Drawn.Disc, Cobalt, new Vector2(Height - Gap), new Vector2(1, 0));
        plate.Box.AnchoredPosition = new Vector2(-Height / 2, Height / 2);
        Picture(plate, broom, Height * 0.8f);
        Button button = plate.SceneObject.Add<Button>();
        return plate.SceneObject.Add<BapHooverButton>(it => it.button = button);
    }

    /// <summary>There is something new in the drawer.</summary>
    private static NewContentBadge AddStar(Button tab)
    {
        Image star = tab.AddElement<Image>("New", new Vector2(56), new Vector2(TabSize * 0.36f), it => (it.sprite, it.color, it.takesRays) = (Star, Color.White, false));
        return tab.SceneObject.Add<NewContentBadge>(it => it.star = star.Box);
    }

    private static Image Picture(Component at, Sprite picture, float size) =>
        at.AddElement<Image>("Picture", new Vector2(size), author: it => (it.sprite, it.takesRays) = (picture, false));

    private Button AddTab(Sprite icon, int place)
    {
        Image tab = Part(tabs, "Tab", Tile, Butter, new Vector2(TabSize), new Vector2(1, 1));
        tab.Box.AnchoredPosition = new Vector2((place + 0.5f) * (TabSize + Gap) + Gap / 2 - tabsWidth, -Height / 2);
        Picture(tab, icon, TabSize * 0.92f);
        return tab.SceneObject.Add<Button>();
    }

    private static BapUIElement MakeItem()
    {
        SceneObject made = new("Item") { Layer = Layers.UI };
        made.Add<UIRect>().Size = new Vector2(ItemSize);
        Image tile = made.Add<Image>(it => (it.sprite, it.color) = (Tile, Butter));
        Button button = made.Add<Button>();
        return made.Add<BapUIElement>(it =>
        {
            (it.uiButton, it.image) = (button, Picture(tile, Tile, PictureSize));
            it.sparkleEffect = made.Add<UISparkleEffect>(sparkle =>
            {
                sparkle.randomPosRadius = ItemSize * 0.4f;
                sparkle.timeBetweenSparkles = (0.7f, 1.3f);
                sparkle.sparkleDuration = (0.2f, 0.3f);
                for (int i = 0; i < 3; i++)
                {
                    Image star = Picture(tile, Star, 34);
                    star.color = Color.White;
                    sparkle.sparkles.Add(star);
                }
            });
        });
    }
}

using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Shell;
using Bravonauts.Effects;
using Bravonauts.Menus;
using quillory.prototyping.ui;
using static Bravonauts.Content.Kits.BarParts;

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

    private static readonly Sprite Star = new(EffectPictures.Twinkle.MainTexture!);

    private readonly Image tabs;
    private readonly UIRect room;
    private readonly float tabsWidth;

    /// <param name="drawers">How many there will be.</param>
    public DrawerBar(Scene scene, Sprite broom, int drawers)
    {
        Canvas canvas = scene.Create("Drawers").AddCanvas(1);
        UIRect safe = canvas.AddSafeArea();
        tabsWidth = drawers * (TabSize + Gap) + Gap;
        room = safe.AddElement<UIRect>("Room for drawers", default);
        room.Stretch(default, new Vector2(1, 0));
        room.Pivot = Vector2.Zero;

        // It reaches beyond the screen's corner, so that only one of its own is round.
        tabs = safe.AddPart("Tabs", Plate, Cobalt, new Vector2(tabsWidth + Height, Height * 2), default);
        tabs.Box.Pivot = Vector2.One;
        tabs.Box.AnchoredPosition = new Vector2(tabsWidth, Height);
        Controller = canvas.SceneObject.Add<BapUIController>(it => it.hooverButton = AddBroom(safe, broom));
        canvas.SceneObject.Add<DrawersFitWindow>(it => (it.bar, it.room, it.height, it.tabsWidth, it.broomWidth) = (Controller, room, Height, tabsWidth, Height + Gap));
    }

    public BapUIController Controller { get; }

    public BuildAndPlayUIDrawer AddDrawer(string name, Sprite icon)
    {
        int place = Controller.drawers.Count;
        Image panel = room.AddPart(name, Plate, Sky, new Vector2(600, Height - 2 * Gap), new Vector2(0, 0.5f));
        panel.Box.Pivot = new Vector2(1, 0.5f);

        // What comes out first would otherwise show its round left end.
        Image neck = panel.Box.AddPart("Neck", null, Sky, new Vector2(80, Height - 2 * Gap), new Vector2(0, 0.5f));
        BuildAndPlayUIDrawer drawer = Controller.SceneObject.Add<BuildAndPlayUIDrawer>(it =>
        {
            it.button = AddTab(icon, place);
            it.scrollRect = panel.AddRow();
            (it.drawerTweener, it.uiPrefab, it.itemSize) = (panel.Box, MakeItem(), ItemSize + Gap);
            it.contentBadge = AddStar(it.button);
        });
        Controller.drawers.Add(drawer);
        return drawer;
    }

    private static BapHooverButton AddBroom(UIRect safe, Sprite broom)
    {
        Image plate = safe.AddPart("Sweep", Drawn.Disc, Cobalt, new Vector2(Height - Gap), new Vector2(1, 0));
        plate.Box.AnchoredPosition = new Vector2(-Height / 2, Height / 2);
        plate.AddPicture(broom, new Vector2(Height * 0.8f));
        Button button = plate.SceneObject.Add<Button>();
        return plate.SceneObject.Add<BapHooverButton>(it => it.button = button);
    }

    /// <summary>There is something new in the drawer.</summary>
    private static NewContentBadge AddStar(Button tab)
    {
        Image star = tab.AddElement<Image>("New", new Vector2(56), new Vector2(TabSize * 0.36f), it => (it.sprite, it.color, it.takesRays) = (Star, Color.White, false));
        return tab.SceneObject.Add<NewContentBadge>(it => it.star = star.Box);
    }

    private Button AddTab(Sprite icon, int place)
    {
        Image tab = tabs.AddPart("Tab", Tile, Butter, new Vector2(TabSize), new Vector2(1, 1));
        tab.Box.AnchoredPosition = new Vector2((place + 0.5f) * (TabSize + Gap) + Gap / 2 - tabsWidth, -Height / 2);
        tab.AddPicture(icon, new Vector2(TabSize * 0.92f));
        return tab.SceneObject.Add<Button>();
    }

    private static BapUIElement MakeItem()
    {
        Image tile = BarParts.MakeItem(new Vector2(ItemSize));
        return tile.SceneObject.Add<BapUIElement>(it =>
        {
            (it.uiButton, it.image) = (it.Get<Button>(), tile.AddPicture(Tile, new Vector2(PictureSize)));
            it.sparkleEffect = tile.SceneObject.Add<UISparkleEffect>(sparkle =>
            {
                sparkle.randomPosRadius = ItemSize * 0.4f;
                sparkle.timeBetweenSparkles = (0.7f, 1.3f);
                sparkle.sparkleDuration = (0.2f, 0.3f);
                for (int i = 0; i < 3; i++)
                {
                    Image star = tile.AddPicture(Star, new Vector2(34));
                    star.color = Color.White;
                    sparkle.sparkles.Add(star);
                }
            });
        });
    }
}

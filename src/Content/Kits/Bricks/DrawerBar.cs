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
/// The look of the drawers: their tabs stand one above the other at the left edge, where a thumb is, and come out at the end of a long row.
/// A broom lies at the lower right.
/// </summary>
internal sealed class DrawerBar
{
    private const float BroomSize = 164;

    /// <summary>With it the tabs are about as wide as high, whatever the window's shape.</summary>
    private const float TabSize = 150;
    private const float RowHeight = TabSize + Gap;
    private const float ItemSize = 138;
    private const float PictureSize = 126;

    /// <summary>So much of a panel lies beyond its ends: what comes out with a swing must not show them.</summary>
    private const float Hidden = 300;

    private static readonly UIProportion[] TabWidths =
    [
        Tab(1, 2, 48), Tab(3, 4, 28), Tab(1, 1, 19.5f), Tab(4, 3, 13.9f), Tab(3, 2, 12.2f), Tab(16, 9, 10), Tab(2, 1, 8.8f),
        Tab(21, 9, 7.5f), Tab(32, 9, 4.7f),
    ];

    private static readonly Sprite Star = new(EffectPictures.Twinkle.MainTexture!);

    private readonly BapDrawerController bar;

    /// <param name="drawers">How many there will be.</param>
    public DrawerBar(Scene scene, Sprite broom, int drawers)
    {
        Canvas canvas = scene.Create("Drawers").AddCanvas(1);
        UIRect room = canvas.AddElement<UIRect>("Bar", default);
        room.Stretch(default, Vector2.UnitX);
        room.OffsetMax = new Vector2(-BroomSize - 2 * Gap, drawers * RowHeight + Gap);

        // It reaches beyond the screen's corner, so that only one of its own is round.
        UIRect ground = room.AddPart("Ground", Plate, Cobalt, default, default).Box;
        ground.Stretch();
        ground.OffsetMin = new Vector2(-TabSize);
        ground.SceneObject.Add<HeardWhenTouched>();
        bar = room.SceneObject.Add<BapDrawerController>(it => (it.proportions, it.itemSize, it.backdrop) = ([.. TabWidths], ItemSize + Gap, ground));
        Controller = canvas.SceneObject.Add<BapUIController>(it => it.hooverButton = AddBroom(canvas.AddSafeArea(), broom));
    }

    public BapUIController Controller { get; }

    /// <summary>What always covers a part of the picture.</summary>
    public UIRect Tabs => bar.backdrop!;

    /// <summary>Above those that are there already.</summary>
    public BuildAndPlayUIDrawer AddDrawer(string name, Sprite icon)
    {
        UIRect place = bar.AddElement<UIRect>(name, new Vector2(0, RowHeight));
        (place.AnchorMin, place.AnchorMax) = (Vector2.Zero, Vector2.Zero);
        place.AnchoredPosition = new Vector2(0, Gap / 2 + (Controller.drawers.Count + 0.5f) * RowHeight);
        UIRect panel = place.AddElement<UIRect>("Panel", default);
        panel.Stretch();
        UIRect row = panel.AddElement<UIRect>("Row", default);
        row.Stretch();
        UIRect ground = row.AddPart("Ground", Plate, Sky, default, default).Box;
        ground.Stretch();
        (ground.OffsetMin, ground.OffsetMax) = (new Vector2(-Hidden, Gap / 2), new Vector2(TabSize / 2, -Gap / 2));

        UIRect tab = panel.AddElement<UIRect>("Tab", default);
        tab.Stretch(Vector2.UnitX);
        UIRect end = tab.AddPart("End", Plate, Cobalt, default, default).Box;
        end.Stretch();
        end.OffsetMin = new Vector2(-Gap, 0);

        // On this side its corners would show the row.
        UIRect start = end.AddPart("Start", null, Cobalt, default, default).Box;
        start.Stretch(null, new Vector2(0.5f, 1));
        UIRect front = tab.AddElement<UIRect>("Front", default);
        front.Stretch();
        BuildAndPlayUIDrawer drawer = place.SceneObject.Add<BuildAndPlayUIDrawer>(it =>
        {
            (it.button, it.scrollRect) = (AddButton(front, icon), row.AddRow());
            (it.drawerTweener, it.uiPrefab, it.contentBadge) = (panel, MakeItem(), AddStar(it.button));

            // It swings over to the side of the row only: on the other one the tab would leave the picture.
            (it.openEasing, it.closeEasing) = (Ease.OutBack, Ease.InBack);
        });
        Controller.drawers.Add(drawer);
        bar.drawers.Add(drawer);
        bar.buttons.Add(tab);
        bar.buttonIcons.Add(front);
        bar.scrollViews.Add(row);
        return drawer;
    }

    private static UIProportion Tab(float width, float height, float percent) =>
        new() { aspectRatio = new Vector2(width, height), proportion = percent };

    private static BapHooverButton AddBroom(UIRect safe, Sprite broom)
    {
        Image plate = safe.AddPart("Sweep", Drawn.Disc, Cobalt, new Vector2(BroomSize), new Vector2(1, 0));
        plate.Box.AnchoredPosition = new Vector2(-1, 1) * (BroomSize / 2 + Gap / 2);
        plate.AddPicture(broom, new Vector2(BroomSize * 0.86f));
        Button button = plate.SceneObject.Add<Button>(static it => it.answersPulls = true);
        return plate.SceneObject.Add<BapHooverButton>(it => it.button = button);
    }

    private static Button AddButton(UIRect front, Sprite icon)
    {
        Image tile = front.AddPart("Tile", Tile, Butter, default, default);
        tile.Box.Stretch();
        (tile.Box.OffsetMin, tile.Box.OffsetMax) = (new Vector2(Gap, Gap / 2), new Vector2(-Gap, -Gap / 2));
        tile.rayPadding = new Edges(-2 * Gap);
        tile.AddPicture(icon, new Vector2(TabSize * 0.92f));
        return tile.SceneObject.Add<Button>(static it => it.answersPulls = true);
    }

    /// <summary>There is something new in the drawer.</summary>
    private static NewContentBadge AddStar(Button tab)
    {
        Image star = tab.AddElement<Image>("New", new Vector2(56), new Vector2(TabSize * 0.36f),
            it => (it.sprite, it.color, it.takesRays) = (Star, Color.White, false));
        return tab.SceneObject.Add<NewContentBadge>(it => it.star = star.Box);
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

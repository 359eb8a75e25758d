/*
 * Sets up the building menu of a scene in one call to AddTo. It first fills the wall's settings
 * with brick variants and their pictures, then builds the canvas with the row, the two button
 * prefabs and the broom, and hands them to a BuildYourOwnUIController. Last it places a collider
 * for each side that keeps bricks within the picture. The menu and its broom both start hidden.
 */
using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Shell;
using quillory.prototyping.ui;
using static Bravonauts.Content.Kits.BarParts;

namespace Bravonauts.Content.Kits;

/// <summary>
/// For a place where a child builds beside other play: a row of bricks along the upper edge, of which each shows another colour
/// when one was taken, and a broom.
/// </summary>
public static class FreeBuilding
{
    /// <summary>
    /// Also the width kept free at each end of the panel, where the broom finds its place.
    /// </summary>
    private const float Height = 164;
    private const float ItemSize = 138;
    private const float WideItemSize = 226;

    /// <summary>What lies about stays in the picture.</summary>
    private static readonly Vector3 CatchSize = new(1, 20, 4);

    /// <summary>
    /// The flag marks forms that need the wide button. The order here is the order in the row and
    /// also decides each button's first colour.
    /// </summary>
    private static readonly (BrickKind Kind, bool IsWide)[] Bricks =
    [
        (BrickShapes.Two, false), (BrickShapes.Four, true), (BrickShapes.One, false), (BrickShapes.Three, false), (BrickShapes.Six, true),
        (BrickShapes.Plate, false), (BrickShapes.Arch, true), (BrickShapes.Roof, true),
    ];

    public static BuildYourOwnUIController AddTo(Scene scene, BuildYourOwnController wall)
    {
        wall.Byo_Settings.BricksPrefabs = MakeVariants(scene);
        Canvas canvas = scene.Create("Free building").AddCanvas(1);
        UIRect safe = canvas.AddSafeArea("NavBar_uiView");
        UIRect panel = safe.AddElement<UIRect>("Menu", default);
        panel.Stretch(new Vector2(0, 1));
        panel.Pivot = new Vector2(0.5f, 1);
        (panel.OffsetMin, panel.OffsetMax) = (new Vector2(Height, -Height), new Vector2(-Height, 0));

        // It reaches beyond the screen's edge, so that only its lower corners are round.
        UIRect ground = panel.AddPart("Ground", Plate, Cobalt, default, default).Box;
        ground.Stretch();
        // The upper edge goes 82 units past the panel's.
        ground.OffsetMax = new Vector2(0, Height / 2);
        ground.SceneObject.Add<HeardWhenTouched>();
        Sprite broom = PictureStudio.Take(scene, "Broom", [DrawerPictures.Thing(DrawerThings.Broom)])[0];
        BuildYourOwnUIController menu = canvas.SceneObject.Add<BuildYourOwnUIController>(it =>
        {
            (it.byoController, it.uiViewParent) = (wall, panel.Transform);
            it.uiView = panel.SceneObject.Add<UIView>(view => view.startsHidden = true);
            it.scrollRect = panel.AddRow();
            (it.brickUiPrefabSquare, it.brickUiPrefabWide) = (MakeButton(ItemSize), MakeButton(WideItemSize));
            it.hooverUiButton = AddBroom(panel, broom);
        });
        AddCatch(scene, wall, isLeft: true);
        AddCatch(scene, wall, isLeft: false);
        return menu;
    }

    /// <summary>Each button has one form in all colours. Neighbours begin with different ones.</summary>
    private static List<ByoBrickVariants> MakeVariants(Scene scene)
    {
        // Form by form, each with all six colours, 48 entries in all. The start moves on by one
        // per form: Two begins with BrightRed, Four with BrightYellow, and Arch, at place 6, with
        // BrightRed again.
        Color[] colours = DrawerBricks.Colours;
        (BrickKind Kind, bool IsWide, Color Color)[] all =
            [.. Bricks.SelectMany((brick, place) => colours.Select((_, i) => (brick.Kind, brick.IsWide, colours[(place + i) % colours.Length])))];
        Sprite[] pictures = PictureStudio.Take(scene, "Bricks",
            [.. all.Select(static brick => DrawerPictures.Brick(brick.Kind.Template, brick.Color))]);
        // Zip and Chunk go by position alone: pictures must stay in the order of the bricks, and
        // each form must have just colours.Length entries in a row, or a button would mix forms.
        return
        [
            .. all.Zip(pictures, static (brick, picture) => new ByoUIColorAndSprite
            {
                Name = brick.Kind.Name,
                IsExtraWideSprite = brick.IsWide,
                ByoColor = new ByoColor { Colour = brick.Color },
                Sprite = picture,
                BrickPrefab = brick.Kind.Template,
            }).Chunk(colours.Length).Select(static variants => new ByoBrickVariants { BrickPrefabs = [.. variants], Name = variants[0].Name }),
        ];
    }

    /// <summary>
    /// Both kinds are equally high; only the width differs. The picture is a square measured by the
    /// width, as the shots are square.
    /// </summary>
    private static ByoUiBrick MakeButton(float width)
    {
        Image tile = MakeItem(new Vector2(width, ItemSize));
        tile.SceneObject.Add<HeardWhenTouched>();
        return tile.SceneObject.Add<ByoUiBrick>(it => (it.uiButton, it.image) = (it.Get<Button>(), tile.AddPicture(Tile, new Vector2(width - Gap))));
    }

    private static Button AddBroom(UIRect panel, Sprite broom)
    {
        Image plate = panel.AddPart("Sweep", Drawn.Disc, Cobalt, new Vector2(Height - Gap), new Vector2(1, 0.5f));
        // From the panel's right edge it moves 82 units outwards, to the middle of the 164 units
        // left free there.
        plate.Box.AnchoredPosition = new Vector2(Height / 2, 0);
        plate.AddPicture(broom, new Vector2(Height * 0.8f));
        plate.SceneObject.Add<HeardWhenTouched>();
        plate.SceneObject.Add<UIView>(view => view.startsHidden = true);
        return plate.SceneObject.Add<Button>(static it => it.answersPulls = true);
    }

    private static void AddCatch(Scene scene, BuildYourOwnController wall, bool isLeft)
    {
        SceneObject box = scene.Create("Edge of picture", wall.Transform.Position);
        // The box is 20 units high and must not catch rays meant for the bricks.
        box.Layer = Layers.IgnoreRays;
        box.Add<BoxCollider>(it => it.Size = CatchSize);
        box.Add<CatchRogueByoBricks>(it =>
        {
            (it.mainCamera, it.wall, it.isLeft) = (wall.mainCamera, box.Transform, isLeft);
            // Counted from the wall's own position: one stud to the left of it, or the whole
            // grid's width to the right. With a grid of 10 columns that is -1 and 10 studs.
            it.innermost = wall.Transform.Position.X + (isLeft ? -1 : wall.Byo_Settings.GridSize.X) * BrickGrid.Stud;
        });
    }
}

/*
 * Builds a maze to drive through on a canvas of its own over a scene. AddTo measures the window,
 * lays out a table with the box and the arrow tin, and wires board, reward, arrows and vehicle
 * choice to one MotorbikeMazeController, which it returns. The order matters: the reward and the
 * vehicle choice read from the board, and the arrows can only be wired once the controller exists.
 * From then on each MazeArrow turns presses and releases into calls on that controller. AddWayOut
 * makes a separate button, which the caller has to connect.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Shell;
using Bravonauts.Menus;
using quillory.prototyping.mazes;
using quillory.prototyping.starbrave.maze;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A box of sweets that is a maze, to drive through. It lies over a scene and is closed until somebody opens it.</summary>
public static class MazeGame
{
    /// <summary>
    /// In canvas units. Keep it whole, as AddBoard casts it to int for the spacing of the cells:
    /// 150.5 would space them by 150 on a board measured with 150.5.
    /// </summary>
    private const float Cell = 150;
    private const float Edge = 34;
    private const float TinSize = 470;
    private const int OverMaze = 6;

    private static readonly MazeDimension Size = new(11, 9);
    /// <summary>
    /// Stands after Size, because static fields are filled from top to bottom. 11 and 9 cells of
    /// 150 give 1650 × 1350.
    /// </summary>
    private static readonly Vector2 BoardSize = new(Size.Width * Cell, Size.Height * Cell);
    /// <summary>
    /// One place in the vehicle choice for each colour: AddSelection takes its number of cups, dust
    /// puffs and buttons from this length.
    /// </summary>
    private static readonly Color[] Cups = [Bright.Rose, Bright.Sun, Bright.Sky];

    /// <summary>A vehicle trembles while its engine pulls.</summary>
    private static readonly AnimatorController Engine = BuildEngine();

    /// <param name="childPicks">The child chooses its vehicle. Else the first one drives off.</param>
    public static MotorbikeMazeController AddTo(Scene scene, Color behind, bool childPicks = false)
    {
        // One below the canvas of AddWayOut, 5 against 6, so that the way out stays on top.
        Canvas canvas = scene.Create("Maze").AddCanvas(OverMaze - 1);
        SceneObject game = canvas.SceneObject;
        game.Add<HeardWhenTouched>();

        List<FilledPieceList> boxes = MazePictures.TakeThemes(scene);
        UIRect container = canvas.AddElement<UIRect>("Board and arrows", default, author: box => box.Stretch());
        Sprite lid = MazePictures.TakeLid(scene);
        SweetTable.AddTo(container, behind, boxes, lid);

        // In a tall window the arrows are below the box, and larger, and the box is below the buttons in the corners.
        // Where only the width is short, the box is beside them.
        float aspect = scene.Stage.Get<Screen>().Aspect;
        bool isTall = aspect < 1;
        float tinScale = aspect switch { < 1 => 1.4f, < 1.75f => 0.8f, _ => 1 };
        (Vector2 place, Vector2 margin) = aspect switch
        {
            < 1 => (new Vector2(0, -65), new Vector2(24, 85)),
            < 1.75f => (new Vector2(60, 0), new Vector2(70, 24)),
            _ => (default, new Vector2(24)),
        };
        // The table measures all that has to fit, so box and tin shrink together. With its edges
        // the board takes 1718 × 1418. At scale 1 the tin adds 470 + 20 beside it, which makes
        // 2208 × 1418; in a tall window 700 are added below, which makes 1718 × 2118.
        UIRect table = container.AddElement<UIRect>("Table",
            BoardSize + new Vector2(2 * Edge) + (isTall ? new Vector2(0, 700) : new Vector2(TinSize * tinScale + 20, 0)), place);
        table.SceneObject.Add<ShrinksToFit>(it => it.margin = margin);
        // Moved by half of what the table gained, so that the box ends at the table's left or
        // upper edge and leaves the rest to the tin. At scale 1 the middle lies at -245, and 245 +
        // 859 is 1104, half of 2208. Only the shadow reaches beyond.
        Image box = table.AddElement<Image>("Box", BoardSize + new Vector2(2 * (Edge + SweetBox.Shadow)),
            isTall ? new Vector2(0, 350) : new Vector2(-TinSize * tinScale / 2 - 10, 0), image => image.sprite = SweetBox.Open);
        box.AddElement<Image>("Lamplight", BoardSize, default, static image =>
            (image.sprite, image.color, image.takesRays) = (SweetBox.Lamplight, SweetBox.Wood.WithAlpha(0.75f), false));
        MazeBoard board = AddBoard(game, box, boxes);
        game.Add<SleepingSweets>(it => it.board = board);
        // The buttons come back unwired, since the controller needs this panel and the arrows need
        // the controller.
        MotorbikeMazeButtonPanel arrows =
            AddArrows(table, isTall, tinScale, MazePictures.TakeTin(scene), MazePictures.TakeArrows(scene),
                out (SceneObject Button, MazeDirection Way)[] buttons);
        ParticleSystem smoke = MazeParticles.AddSmoke(canvas.Box);
        List<ParticleSystem> confetti = MazeParticles.AddConfetti(canvas.Box);
        // Shows the board's end piece, so the reward looks like the goal. It is added after smoke
        // and confetti to lie over them.
        Image star = canvas.AddElement<Image>("Reward", new Vector2(90), default, image => (image.sprite, image.takesRays) = (board.endPiece, false));
        MazeReward reward = game.Add<MazeReward>(it => (it.star, it.smokeParticles, it.confettiParticles) = (star.Transform, smoke, confetti));
        MotorbikeMazeController controller = game.Add<MotorbikeMazeController>(it =>
        {
            // Must be set before AddSelection runs, which reads the sweets through
            // controller.board.
            it.board = board;
            it.reward = reward;
            it.buttonPanel = arrows;
            it.mazeContainer = container.SceneObject;
            it.vehicleOptions = MazePictures.TakeVehicles(scene);
            // Also fills menuOptions of the controller it is given, so it has to be this one.
            it.selectionScreenContainer = AddSelection(canvas, behind, lid, isTall, it);
            it.selectionScreenContainer.childPicks = childPicks;
        });
        foreach ((SceneObject button, MazeDirection way) in buttons)
        {
            button.Add<MazeArrow>(it => (it.maze, it.panel, it.direction) = (controller, arrows, way));
        }

        game.Add<MotorbikeMazeAdapter>(it => it.mazeController = controller);
        return controller;
    }

    /// <summary>A button in the corner of the picture. It lies over the maze and under the curtains.</summary>
    public static SceneObject AddWayOut(Scene scene, Color color)
    {
        const float size = 112;
        Canvas canvas = scene.Create("Way out").AddCanvas(OverMaze);
        Image disc = canvas.AddElement<Image>("Out of the maze", new Vector2(size), author: image =>
        {
            (image.sprite, image.color) = (Drawn.Disc, color);
            // Measured from the upper right corner, so the distance of 22 stays the same in a
            // window of any shape.
            image.Box.PinTo(new Vector2(1, 1), new Vector2(-22, -22));
        });
        // Half a turn makes the onward sign point back. It takes no rays, so a press on it reaches
        // the disc.
        disc.AddElement<Image>("Sign", new Vector2(size * 0.6f), default,
            image => (image.sprite, image.takesRays) = (Drawn.Onward, false)).Transform.LocalEulerAngles = new Vector3(0, 0, 180);
        disc.SceneObject.Add<Button>();
        disc.SceneObject.Add<ButtonSound>();
        return disc.SceneObject;
    }

    /// <summary>With its pieces, which it copies for each new maze.</summary>
    private static MazeBoard AddBoard(SceneObject game, Image box, List<FilledPieceList> boxes)
    {
        UIRect parent = box.AddElement<UIRect>("Cells", BoardSize, default, it => it.Pivot = Vector2.Zero);
        // With the pivot in its lower left corner, (-825, -675) from the middle of the box lays
        // the cells exactly over the board. The pieces have their pivot and anchors in the same
        // corner, so places count from there.
        parent.AnchoredPosition = -BoardSize / 2;
        return game.Add<MazeBoard>(it =>
        {
            it.mazeSettings = game.Add<BulkaMazeSettings>(settings =>
                (settings.mazeParent, settings.mazeSize, settings.cellPixelSize) = (parent, Size, new MazeDimension((int)Cell, (int)Cell)));
            // In cells: the picture is 300 wide and reaches 75 beyond its cell on each side, while
            // the shadow is 315 × 105 and lies 69 below the middle.
            it.draggablePiecePrefab = Piece<BulkaDraggableMazePiece>(2, SweetBox.SoftShadow, new Vector2(2.1f, 0.7f), new Vector2(0.08f, -0.46f));
            it.draggablePiecePrefab.animator = it.draggablePiecePrefab.SceneObject.Add<Animator>(animator => animator.controller = Engine);
            it.targetPiecePrefab = Piece<BulkaTargetMazePiece>(1.3f, SweetBox.SoftShadow, new Vector2(1.5f), new Vector2(0.1f, -0.14f));
            // The sparks hang in the template, so a copy of the piece brings its own.
            it.targetPiecePrefab.tapParticles = MazeParticles.AddSparks(it.targetPiecePrefab.Get<UIRect>()!);
            it.pathPiecePrefab = Piece<BulkaPathMazePiece>(0.98f);
            it.wallPiecePrefab = Piece<BulkaWallMazePiece>(0.76f, SweetBox.DarkCup);
            it.wallPiecePrefab.SceneObject.Add<StartsFromSleep>();
            (it.endPiece, it.emptyPiece, it.mazeThemeFilledPieces) = (Drawn.Star, SweetBox.WayOn, boxes);
        });
    }

    /// <param name="under">What the picture lies in, or its shadow; it doesn't turn with it.</param>
    /// <param name="underSize">In cells.</param>
    private static T Piece<T>(float size, Sprite? under = null, Vector2? underSize = null, Vector2 underPlace = default)
        where T : BulkaMazePiece, new()
    {
        SceneObject template = new(typeof(T).Name) { Layer = Layers.UI };
        UIRect place = template.Add<UIRect>();
        // Both anchors in one point make SizeDelta the plain size of the piece, one cell, however
        // large the parent is.
        place.AnchorMin = Vector2.Zero;
        place.AnchorMax = Vector2.Zero;
        place.Pivot = Vector2.Zero;
        place.SizeDelta = new Vector2(Cell);
        // Added before the picture, so that it lies beneath. Without a size of its own it gets
        // that of a cup with its shadow.
        if (under != null)
        {
            place.AddElement<Image>("Under it", Cell * (underSize ?? new Vector2(SweetBox.CupAndShadow)), Cell * underPlace, image => (image.sprite, image.takesRays) = (under, false));
        }

        Image picture = place.AddElement<Image>("Picture", new Vector2(Cell * size));
        return template.Add<T>(it => it.img = picture);
    }

    /// <summary>Four caramels in a tin of their own.</summary>
    private static MotorbikeMazeButtonPanel AddArrows(UIRect table, bool areBelow, float scale, Sprite tin, Sprite[] sweets,
        out (SceneObject Button, MazeDirection Way)[] buttons)
    {
        const float apart = 124;
        // From the table's lower edge. Beside the box, at scale 1, the tin touches the right edge
        // and keeps 10 below it. In a tall window half the tin is 470 × 1.4 / 2 = 329, so 340
        // leaves 11 below.
        Vector2 place = areBelow ? new Vector2(0, 340) : new Vector2(-TinSize / 2, TinSize / 2 + 10) * scale;
        UIRect slot = table.AddElement<UIRect>("Arrows", new Vector2(TinSize), place,
            box => box.AnchorMin = box.AnchorMax = areBelow ? new Vector2(0.5f, 0) : new Vector2(1, 0));
        // Scaling the slot lets all measures inside the panel stay the same for each window.
        slot.Transform.LocalScale = new Vector3(scale);
        UIRect panel = slot.AddElement<UIRect>("Panel", new Vector2(TinSize));
        panel.AddElement<Image>("Tin", new Vector2(TinSize), default, image => (image.sprite, image.takesRays) = (tin, false));
        // Keep this order: the panel's four buttons are taken from it by index below.
        buttons = [Arrow(MazeDirection.Left, -Vector2.UnitX), Arrow(MazeDirection.Right, Vector2.UnitX),
            Arrow(MazeDirection.Up, Vector2.UnitY), Arrow(MazeDirection.Down, -Vector2.UnitY)];
        Transform[] made = [.. buttons.Select(static arrow => arrow.Button.Transform)];
        return panel.SceneObject.Add<MotorbikeMazeButtonPanel>(it =>
        {
            it.buttonLeft = made[0];
            it.buttonRight = made[1];
            it.buttonUp = made[2];
            it.buttonDown = made[3];
        });

        (SceneObject Button, MazeDirection Way) Arrow(MazeDirection way, Vector2 side)
        {
            // Neighbours are 124 × √2, about 175, apart, so cups of 170 don't touch. Only the
            // sweet itself takes the finger.
            panel.AddElement<Image>("Cup", new Vector2(170 * SweetBox.CupAndShadow), side * apart, image => (image.sprite, image.takesRays) = (SweetBox.DarkCup, false));
            // The pictures count from 0 and the directions used here from 1, so direction 1 takes
            // sweets[0].
            return (panel.AddElement<Image>(way.ToString(), new Vector2(132), side * apart,
                image => image.sprite = sweets[(int)way - 1]).SceneObject, way);
        }
    }

    private static AnimatorController BuildEngine()
    {
        AnimatorController controller = new AnimatorController { Name = "Vehicle in a maze" }.Bools("IsIdling");
        AnimatorLayer layer = controller.AddLayer("Engine");
        AnimatorState off = layer.AddState("Off");
        // The clip finds its target by name: Picture is the child that Piece makes. The shadow is
        // a sibling of it and stays still.
        AnimatorState on = layer.AddState("On", Clip.Named("On", 0.24f).Bone("Picture").Swing(z: 2.5f, cycles: 2).Looping());
        // The trembling runs while IsIdling is true, and stops when it turns false.
        off.To(on).When("IsIdling").Over(0.05f);
        on.To(off).WhenNot("IsIdling").Over(0.1f);
        return controller;
    }

    /// <summary>Vehicles in a box of sweets, each in a paper cup: beside each other, or in a tall window one below the other.</summary>
    private static MotorbikeMazeSelectionScreen AddSelection(Canvas canvas, Color behind, Sprite lid, bool isTall, MotorbikeMazeController controller)
    {
        const float apart = 450;
        UIRect screen = canvas.AddElement<UIRect>("Vehicles", default, author: box => box.Stretch());
        SweetTable.AddTo(screen, behind, controller.board!.mazeThemeFilledPieces, lid);
        Vector2 way = isTall ? new Vector2(0, -apart) : new Vector2(apart, 0);
        // A square of 450 for each cup, added up only along the row, and 60 for the rim: 1410 ×
        // 510 beside each other, 510 × 1410 in a tall window.
        Vector2 size = new Vector2(apart) + Vector2.Abs(way) * (Cups.Length - 1) + new Vector2(60);
        UIRect row = screen.AddElement<UIRect>("Row", size);
        row.SceneObject.Add<ShrinksToFit>(it => it.margin = new Vector2(40));
        row.AddElement<Image>("Box", size + new Vector2(2 * SweetBox.Shadow), default, image => image.sprite = SweetBox.Open);
        MotorbikeMazeSelectionScreen selection = screen.SceneObject.Add<MotorbikeMazeSelectionScreen>();
        for (int i = 0; i < Cups.Length; i++)
        {
            // Counted from the middle: three cups lie at -1, 0 and 1 times the way. In a tall
            // window the way points down, so the first is on top. Dividing by 2f keeps the halves
            // an even number would need.
            Vector2 place = way * (i - (Cups.Length - 1) / 2f);
            row.AddElement<Image>("Cup", new Vector2(430), place, image => (image.sprite, image.color) = (SweetBox.PaperCup, Cups[i]));
            row.AddElement<Image>("Bottom", new Vector2(350), place,
                image => (image.sprite, image.color) = (Drawn.Disc, Color.White.WithAlpha(0.35f)));
            row.AddElement<Image>("Shadow", new Vector2(290, 34), place - new Vector2(0, 142),
                image => (image.sprite, image.color) = (Drawn.Disc, SweetBox.Wood.WithAlpha(0.35f)));
        }

        for (int i = 0; i < Cups.Length; i++)
        {
            // A round of its own, after all cups and before all vehicles, so that the dust is
            // drawn between them.
            selection.dust.Add(MazeParticles.AddDust(row, way * (i - (Cups.Length - 1) / 2f) - new Vector2(0, 130)));
        }

        for (int i = 0; i < Cups.Length; i++)
        {
            Image button = row.AddElement<Image>($"Vehicle {i + 1}", new Vector2(370), way * (i - (Cups.Length - 1) / 2f) + new Vector2(0, 20));
            // Buttons, dust and menu options are filled in the same order, so one index means the
            // same cup in each list.
            selection.buttons.Add(button.Box);
            controller.menuOptions.Add(button.SceneObject.Add<MotorbikeMazeMenuOption>(option =>
                (option.menuOptionImage, option.selectionScreen) = (button, selection)));
        }

        return selection;
    }
}

/// <summary>Drives the vehicle as long as it is held. A finger that waits for it already when it slides in counts as well.</summary>
public sealed class MazeArrow : Component, IPointerDownHandler, IPointerUpHandler
{
    [Required] public MotorbikeMazeController? maze;
    [Required] public MotorbikeMazeButtonPanel? panel;
    public MazeDirection direction;

    public void OnPointerDown(PointerData data) => maze!.HandleButtonPress(SceneObject, direction);

    public void OnPointerUp(PointerData data) => maze!.HandleButtonRelease(SceneObject);

    /// <summary>
    /// A finger that went down before the arrow was there sends it no OnPointerDown, so the arrow
    /// looks for one whenever the panel is shown.
    /// </summary>
    protected override void OnStart() => panel!.OnShown += TakeWaitingFinger;

    private void TakeWaitingFinger()
    {
        Pointers pointers = Stage.Get<Pointers>();
        // The first held finger over this arrow wins, with Main asked last. Over nothing the
        // picked object is null, and the comparison with true makes that a no.
        if (pointers.Touches.Append(pointers.Main)
            .FirstOrDefault(finger => finger.IsHeld
                && pointers.Pick(finger.Position).Object?.Transform.IsBelow(Transform) == true) is { } waiting)
        {
            maze!.HandleButtonPress(SceneObject, direction);
            // The press didn't begin on this arrow, so its end is watched for frame by frame and
            // passed on once. The watch ends with this component.
            Every.Frame.Where(_ => !waiting.IsHeld).Take(1).Subscribe(_ => maze.HandleButtonRelease(SceneObject)).AddTo(this);
        }
    }
}

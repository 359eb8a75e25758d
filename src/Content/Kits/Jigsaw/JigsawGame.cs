/*
 * Puts together a complete jigsaw over a scene: canvas, table, templates for board and pieces,
 * effects, a small picture of the solution and a panel to choose the number of pieces. AddTo
 * connects them to one JigsawController, gives this to the set piece, whose touch opens the game,
 * and returns it. The elements are made in the order in which they need each other, so the board's
 * covers are filled in only after the preview and the close button exist. Places and sizes are in
 * canvas units, 3640 by 2048, counted from the middle unless anchored otherwise.
 */
using System.Numerics;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Shell;
using Bravonauts.Jigsaw;
using Bravonauts.Menus;

namespace Bravonauts.Content.Kits;

/// <summary>A jigsaw that opens over a scene when something there is touched.</summary>
public static class JigsawGame
{
    private const int OverPlay = 10;
    /// <summary>
    /// Along one side, so the largest jigsaw has 5 x 5 = 25 pieces. The spots, the cut lines and
    /// the choices in the panel all follow from it.
    /// </summary>
    private const int MostPieces = 5;

    /// <summary>Units from the lower to the upper edge of the picture, as the pieces' size counts on.</summary>
    private const float CanvasHeight = 2048;
    private const float CanvasWidth = 3640;

    /// <summary>
    /// Pieces lie where also a narrow window shows them, below the small picture and the way out, and with their tabs above the lower edge.
    /// </summary>
    private static readonly Vector2 Table = new(2280, 1080);
    /// <summary>
    /// A little below the middle: with the table's height of 1080 the spots lie between -620 and
    /// 460, while the canvas goes from -1024 to 1024.
    /// </summary>
    private static readonly Vector2 MiddleOfTable = new(0, -80);
    private static readonly Vector2 PanelSize = new(2250, 1500);

    private const float PreviewSide = 1180;
    private const float OptionSide = 330;

    /// <param name="setPiece">Opens it: a billboard, a table, a cube.</param>
    /// <param name="camera">The scene's own. Confetti falls before it.</param>
    /// <param name="previewType">How the panel shows into how many pieces the picture will be sawn.</param>
    public static JigsawController AddTo(Scene scene, SceneObject setPiece, Camera camera, PreviewType previewType = PreviewType.Piece)
    {
        SceneObject root = scene.Create("Jigsaw");
        Canvas canvas = root.AddCanvas(OverPlay);
        canvas.mode = CanvasMode.Camera;
        canvas.camera = camera;
        // The units of all places and sizes below. Changing it alone would shift and scale the
        // whole layout.
        root.Get<CanvasScaler>()!.ReferenceSize = new Vector2(CanvasWidth, CanvasHeight);
        root.Add<JigsawCanvasInstaller>(it => it.toInstall = canvas);
        root.Add<HeardWhenTouched>();

        Image background = canvas.AddElement<Image>("Background", default, author: image =>
        {
            image.color = Color.FromHex("14233F");
            image.Box.Stretch();
        });
        UIRect table = canvas.AddElement<UIRect>("Pieces", default, author: box => box.Stretch());
        // Takes no rays, so that it doesn't keep touches from what lies under it.
        Image star = canvas.AddElement<Image>("Star", new Vector2(900), author: image => (image.sprite, image.takesRays) = (Drawn.Star, false));
        JigsawController game = root.Add<JigsawController>(it =>
        {
            it.textures = JigsawPictures.Covers();
            (it.boardPrefab, it.piecePrefab) = (MakeBoard(), MakePiece());
            (it.jigsawContainer, it.originPoint) = (table, canvas.AddElement<UIRect>("Origin", default, new Vector2(0, -CanvasHeight)));
            // The order of the spots matters, since the first ones are those that lie furthest
            // apart.
            it.spawnPoints = [.. Spots().Select((spot, i) => canvas.AddElement<UIRect>($"Spot {i}", default, spot))];
            it.star = star.SceneObject.Add<StarEffect>();
            // Placed relative to the camera, 8 before it: the rain falls from above, and the other
            // two shoot up and inwards from the lower left and right.
            it.rainConfetti = AddConfetti(camera, "Rain", new Vector3(0, 3.6f, 8), Vector3.UnitY * -1, rains: true);
            it.sideConfetti = [AddConfetti(camera, "Left", new Vector3(-5, -3, 8), new Vector3(0.5f, 1, 0)),
                AddConfetti(camera, "Right", new Vector3(5, -3, 8), new Vector3(-0.5f, 1, 0))];
        });
        UIRect solution = AddPreview(canvas);
        AddPopup(canvas, background, game, previewType);
        Button close = canvas.AddRound("Close the jigsaw", Drawn.Cross, MenuCard.No, 210, default);
        UIRect corner = close.SceneObject.Get<UIRect>()!;
        corner.PinTo(Vector2.One, new Vector2(-42));
        // Set on the template, so it has to be done before a board is made from it. The controller
        // above had to be made without the covers, as these didn't exist yet.
        game.boardPrefab!.Get<Board>()!.covers = [solution, corner];
        close.SceneObject.Add<AndroidBackButton>(back => back.graphic = close.SceneObject.Get<Image>());
        root.Add<PlaypackWithJigsawHUD>(it => (it.jigsawController, it.closeJigsawButton, it.homeButton) = (game, close.SceneObject, WayHome.Name));
        setPiece.AnswerTouch("sfx_menu_open");
        setPiece.Add<JigsawClickEvent>(it => it.jigsawController = game);
        return game;
    }

    /// <summary>However many of the first are used, their pieces don't lie on each other: each is as far as possible from those before.</summary>
    private static List<Vector2> Spots()
    {
        // A grid of 49 points, more than the 25 needed, so the loop below can't run out of free
        // ones. Neighbours are 380 apart sideways and 180 upwards.
        const int side = 7;
        List<Vector2> spots = [];
        // The remainder gives the column and the whole division the row: 0 becomes (-1140, -620)
        // and 48 becomes (1140, 460).
        List<Vector2> free = [.. Enumerable.Range(0, side * side)
            .Select(static i => MiddleOfTable + (new Vector2(i % side, i / side) / (side - 1) - new Vector2(0.5f)) * Table)];
        while (spots.Count < MostPieces * MostPieces)
        {
            // Scores each free point by its distance to the nearest spot taken so far and takes
            // the best. At first all score 0 and the lower left corner wins. The lower right
            // corner follows, 2280 away, and then the middle of the lower edge, 1140 from both.
            // The distance is the larger of the two gaps, because squares stay clear of each other
            // as soon as one gap is as wide as they are.
            Vector2 next = free.MaxBy(spot => spots.Count == 0 ? 0 : spots.Min(other => Apart(spot, other)));
            free.Remove(next);
            spots.Add(next);
        }

        return spots;

        // Pieces are square.
        static float Apart(Vector2 one, Vector2 other) => MathF.Max(MathF.Abs(one.X - other.X), MathF.Abs(one.Y - other.Y));
    }

    /// <summary>
    /// Only the bare template; its covers are added by AddTo.
    /// </summary>
    private static SceneObject MakeBoard()
    {
        SceneObject board = new("Board") { Layer = Layers.UI };
        board.Add<UIRect>();
        board.Add<HeardWhenTouched>();
        board.Add<Board>();
        return board;
    }

    private static SceneObject MakePiece()
    {
        SceneObject template = new("Piece") { Layer = Layers.UI };
        UIRect box = template.Add<UIRect>();
        // Lets touches through, so a piece can't be caught by its shadow.
        Image shadow = box.AddElement<Image>("Shadow", default, author: image => image.takesRays = false);
        PieceImage image = box.AddElement<PieceImage>("Picture", default);
        template.Add<Piece>(it => (it.image, it.shadow) = (image, shadow));
        return template;
    }

    private static ParticleSystem AddConfetti(Camera camera, string name, Vector3 place, Vector3 towards, bool rains = false) =>
        new SceneObject($"Confetti {name}", camera.Transform, place).Add<ParticleSystem>(flakes =>
        {
            // Has to come first, since the lines below replace some of what it sets.
            Particles.MakeConfetti(flakes);
            (flakes.playsOnEnable, flakes.castsShadow, flakes.towards) = (false, false, towards);
            // The rain drops the bursts and goes on at 26 flakes per second over a strip 11 wide.
            // The side ones keep the bursts from MakeConfetti.
            if (rains)
            {
                (flakes.bursts, flakes.ratePerSecond, flakes.loops) = ([], 26, true);
                (flakes.area, flakes.speed, flakes.gravity) = (new Vector3(11, 0, 1), (0.6f, 1.6f), 0.12f);
            }
        });

    /// <summary>
    /// Makes the small picture of the solution with a frame 10 wide on each side. It is anchored to
    /// the middle of the upper edge but placed 220 above it, so it starts out of the picture. The
    /// frame is returned because the board counts it among its covers.
    /// </summary>
    private static UIRect AddPreview(Canvas canvas)
    {
        const float side = 250;
        Image frame = canvas.AddElement<Image>("Solution", new Vector2(side + 20), author: image =>
        {
            image.sprite = Drawn.Bar(60);
            image.Box.AnchorMin = image.Box.AnchorMax = new Vector2(0.5f, 1);
            image.Box.AnchoredPosition = new Vector2(0, 220);
        });
        Image picture = frame.AddElement<Image>("Picture", new Vector2(side), author: image => image.takesRays = false);
        frame.SceneObject.Add<JigsawPreview>(it => it.texture = picture);
        return frame.Box;
    }

    private static void AddPopup(Canvas canvas, Image background, JigsawController game, PreviewType previewType)
    {
        // A whole canvas height above the middle. The panel is 1500 high, so its lower edge waits
        // at 1298, well above the canvas's edge at 1024.
        UIRect hidePoint = canvas.AddElement<UIRect>("Panel waits", default, new Vector2(0, CanvasHeight));
        Image panel = canvas.AddElement<Image>("Panel", PanelSize, author: image => (image.sprite, image.color) = (Drawn.Bar(240), MenuCard.Paper));
        var middleOfPicture = new Vector2(-400, 0);
        // The grid and the picture with its cuts are both made, in the same place and size,
        // whatever previewType says; the popup gets both and the type.
        GridPreview grid = panel.AddElement<GridPreview>("Picture in a grid", new Vector2(PreviewSide), middleOfPicture);
        // Larger by 44, which leaves a rim of 22 on each side of the picture inside it.
        Image border = panel.AddElement<Image>("Border", new Vector2(PreviewSide + 44), middleOfPicture, image => image.sprite = Drawn.Bar(90));
        Image picture = border.AddElement<Image>("Picture", new Vector2(PreviewSide));
        UIRect cuts = picture.AddElement<UIRect>("Cuts", new Vector2(PreviewSide));
        JigsawPieceOverlay overlay = cuts.SceneObject.Add<JigsawPieceOverlay>(it =>
        {
            it.previewSize = PreviewSide;
            // A square jigsaw of n has n x (n - 1) inner edges upright and as many lying: 40 for
            // 5, 24 for 4 and 12 for 3. So there are enough lines for the largest choice. They let
            // touches through to the picture, which is a button.
            it.overlays = [.. Enumerable.Range(0, 2 * MostPieces * (MostPieces - 1))
                .Select(i => cuts.AddElement<Image>($"Cut {i}", default,
                    author: line => (line.sprite, line.takesRays) = (JigsawPictures.CutLine, false)))];
        });
        JigsawPopup popup = canvas.SceneObject.Add<JigsawPopup>(it =>
        {
            (it.popupPanel, it.popupHidePoint, it.background) = (panel.Box, hidePoint, background);
            it.gridPreview = grid;
            it.piecePreview = picture;
            it.piecePreviewBorder = border.SceneObject;
            it.pieceOverlay = cuts.SceneObject;
            it.previewType = previewType;
        });
        Color[] colors = [Bright.Leaf, Bright.Sun, Bright.Pink];
        for (int i = 0; i < colors.Length; i++)
        {
            // Counts up so that the last colour gets MostPieces: 3, 4 and 5 for three colours. A
            // fourth colour would add 2 at the beginning, not 6 at the end.
            int pieces = MostPieces - colors.Length + 1 + i;
            // One below the other at 520, 168 and -184. The last ends at -349, right where the
            // start button begins, so there is no room for a fourth.
            Image option = panel.AddElement<Image>($"{pieces} pieces", new Vector2(OptionSide), new Vector2(660, 520 - i * (OptionSide + 22)));
            DifficultyToggle toggle = option.SceneObject.Add<DifficultyToggle>(it =>
            {
                it.difficultyValue = pieces;
                it.highlighColor = colors[i];
                it.image = option;
                it.border = border;
                (it.gridPreview, it.pieceOverlay) = (grid, overlay);
                (it.onImage, it.offImage) = (JigsawPictures.Tiles(pieces, colors[i]), JigsawPictures.Tiles(pieces, Color.FromHex("C9C4B8")));
            });
            popup.difficultyOptions.Add(toggle);
            option.SceneObject.Add<UIButtonAnimation>();
            option.SceneObject.Add<ButtonSound>();
            // pieces is declared inside the loop, so each button keeps its own number.
            option.SceneObject.Add<Button>(static it => it.answersPulls = true).onClick.Call(popup, it => it.Choose(pieces));
        }

        Button start = panel.AddRound("Start the jigsaw", Drawn.Play, MenuCard.Yes, 380, new Vector2(660, -540));
        start.answersPulls = true;
        start.onClick.Call(popup, static it => it.StartPuzzle());

        // Most children touch what they want to have: the picture.
        foreach (Image shown in (Image[])[picture, grid])
        {
            // Done for the picture and the grid alike, so a touch starts the game with either type
            // of preview.
            shown.SceneObject.Add<ButtonSound>();
            shown.SceneObject.Add<Button>(static it => it.answersPulls = true).onClick.Call(popup, static it => it.StartPuzzle());
        }
    }
}

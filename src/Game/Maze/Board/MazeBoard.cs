/*
 * Turns a grid of maze cells into pieces on the screen and passes their taps on through one event.
 * OnStart shuffles the themes and fills the piece pool, so it has to run before DisplayMaze. Each
 * DisplayMaze first gives the previous pieces back, then takes one piece per valid cell, dresses
 * and places it, and finally hands the player its settings and maze. Pieces are lent by the pool,
 * and the list of those in use decides what goes back.
 */
using System.Numerics;

namespace quillory.prototyping.mazes;

/// <summary>Lays out a maze with pieces, its walls each time of something else.</summary>
public sealed class MazeBoard : Component
{
    /// <summary>
    /// RandomWeightedSprite draws a number below this. With weights of only 60 and 30, a draw of 95
    /// leaves 5 after both and throws.
    /// </summary>
    private const int TotalWeight = 100;
    /// <summary>
    /// Alpha is zero, so a path piece doesn't show, yet it stays active and can be clicked.
    /// </summary>
    private static readonly Color ButTouchable = new(1, 0, 0, 0);

    [Required] public BulkaMazeSettings? mazeSettings;
    [Required] public BulkaDraggableMazePiece? draggablePiecePrefab;
    [Required] public BulkaTargetMazePiece? targetPiecePrefab;
    [Required] public BulkaPathMazePiece? pathPiecePrefab;
    [Required] public BulkaWallMazePiece? wallPiecePrefab;
    [Required] public Sprite? endPiece;
    public Sprite? emptyPiece;

    /// <summary>Filled before the scene starts.</summary>
    public List<FilledPieceList> mazeThemeFilledPieces = [];

    private readonly List<BulkaMazePiece> pieces = [];
    private MazePiecePool piecePool = null!;
    private int currentThemeIndex;

    /// <summary>Somebody touched a path, the target or the vehicle.</summary>
    public event Action<BulkaMazePiece>? OnTap;

    public MazeCell[,] Maze { get; private set; } = new MazeCell[0, 0];

    public BulkaDraggableMazePiece? Player { get; private set; }

    public BulkaTargetMazePiece? Target { get; private set; }

    public IReadOnlyList<BulkaMazePiece> WallPieces { get; private set; } = [];

    public IReadOnlyList<BulkaMazePiece> PathPieces { get; private set; } = [];

    /// <summary>
    /// DisplayMaze steps one on before it reads the index: with three themes, drawing 2 here shows
    /// theme 0 next.
    /// </summary>
    public void ChooseTheme() => currentThemeIndex = Rng.Range(0, mazeThemeFilledPieces.Count);

    public void ClearMaze()
    {
        foreach (BulkaMazePiece piece in pieces)
        {
            // Pieces are used again, so a subscription left behind would report one tap twice.
            piece.OnTap -= Tell;
            piecePool.ReturnPiece(piece);
        }

        pieces.Clear();
    }

    /// <summary>The walls stay hidden until the game shows them.</summary>
    public void DisplayMaze(MazeCell[,] maze, Sprite vehicle)
    {
        // Must come before any piece is taken: the pool holds a single player and a single target,
        // and taking from an empty queue throws.
        ClearMaze();
        Maze = maze;
        // Consecutive mazes differ in theme if there are at least two; an empty theme list throws
        // here.
        currentThemeIndex = (currentThemeIndex + 1) % mazeThemeFilledPieces.Count;
        IReadOnlyList<WeightedObstacle> theme = mazeThemeFilledPieces[currentThemeIndex].FilledPieces;
        foreach (MazeCell cell in maze)
        {
            if (cell.Value is < CellType.Path or > CellType.Target)
            {
                Log.Warning($"[MazeController] Invalid Cell Type ({cell.Value}");
                continue;
            }

            // The player and target arms also set the properties used below, so a maze needs one
            // of each.
            BulkaMazePiece piece = cell.Value switch
            {
                CellType.Wall => Show(piecePool.GetWall(), theme.RandomWeightedSprite(TotalWeight), Color.White),
                CellType.Player => Player = Show(piecePool.GetPlayer(), vehicle, Color.White),
                CellType.Target => Target = Show(piecePool.GetTarget(), endPiece, Color.White),
                _ => Show(piecePool.GetPath(), emptyPiece, ButTouchable),
            };
            (piece.Cell, piece.Position) = (cell, mazeSettings!.MazeCellToPosition(cell));
            piece.OnTap += Tell;
            pieces.Add(piece);
        }

        WallPieces = [.. pieces.Where(static piece => piece.Cell.Value == CellType.Wall)];
        PathPieces = [.. pieces.Where(static piece => piece.Cell.Value == CellType.Path)];
        foreach (BulkaMazePiece wall in WallPieces)
        {
            wall.SceneObject.SetActive(false);
        }

        int last = mazeSettings!.mazeParent!.Transform.Children.Count - 1;
        // Target first, then player: the player ends as the last child, with the target just
        // before it.
        Target!.Transform.SiblingIndex = last;
        Player!.Transform.SiblingIndex = last;
        (Player.Settings, Player.Maze) = (mazeSettings, maze);
        Player.Place(Player.Cell);
        Player.Init();
    }

    protected override void OnStart()
    {
        Rng.Shuffle(mazeThemeFilledPieces);
        piecePool = new MazePiecePool(draggablePiecePrefab!, targetPiecePrefab!, pathPiecePrefab!, wallPiecePrefab!,
            mazeSettings!.mazeParent!.Transform);
        piecePool.Init(mazeSettings.MazeSize.Width * mazeSettings.MazeSize.Height);
    }

    private static T Show<T>(T piece, Sprite? sprite, Color color) where T : BulkaMazePiece
    {
        (piece.Sprite, piece.Color) = (sprite, color);
        return piece;
    }

    private void Tell(BulkaMazePiece piece) => OnTap?.Invoke(piece);
}

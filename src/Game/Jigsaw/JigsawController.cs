/*
 * Leads one puzzle through its states: StartJigsaw takes a picture, CreatePuzzle lays one board
 * for each piece, TryFit replaces two boards by a joined one, and CloseGame clears the table. When
 * a join leaves a single board, the puzzle is completed. Cutting runs as a background task from
 * the moment a size is set, so that less waiting is left when the puzzle is created. Popup and
 * prompts follow the stream of states, which makes the order of calls around Enter matter.
 */
using System.Numerics;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Jigsaw;

/// <summary>Runs a jigsaw from the choice of pieces to the finished picture. There is no losing and no clock.</summary>
public sealed class JigsawController : Component, IInstaller, IJigsawController, IStory
{
    private const int UsualPieces = 3;
    private const float SecondsBetweenPrompts = 8;
    private const float SecondsToSettle = 0.5f;
    private const float FinishedScale = 1.25f;

    /// <summary>What each of these does is written with the sounds.</summary>
    private const string HintPanelOpened = "JigsawSolutionOpen";
    private const string HintPanelClosed = "JigsawSolutionClose";
    private const string Confetti = "JigsawConfetti";
    private const string KidsCheer = "JigsawKidsCheer";
    private const string JigsawComplete = "JigsawComplete";
    private const string PieceConnect = "JigsawPieceConnect";
    private const string NewPuzzle = "JigsawNew";
    private const string JigsawSwipe = "JigsawSwipe";
    private const string TimeoutPrompt = "JigsawPrompt";
    private const string StartJigsawMusic = "StartJigsawMusic";
    private const string StopJigsawMusic = "StopJigsawMusic";

    /// <summary>The first comes first; the others follow, somewhat shuffled.</summary>
    public List<Texture> textures = [];
    [Required] public SceneObject? boardPrefab;
    [Required] public SceneObject? piecePrefab;
    [Required] public UIRect? jigsawContainer;

    /// <summary>Where pieces come from.</summary>
    [Required] public UIRect? originPoint;

    /// <summary>Where they settle: as many as the largest puzzle has.</summary>
    public List<UIRect> spawnPoints = [];

    /// <summary>Under which the number of pieces is remembered.</summary>
    public string difficultyKey = "JIGSAW_KAF_DIF_OPT";
    public List<ParticleSystem> sideConfetti = [];
    public ParticleSystem? rainConfetti;
    public StarEffect? star;

    /// <summary>Custom events for the scene's own music.</summary>
    public string muteMainMusic = "";
    public string resumeMainMusic = "";

    private readonly Subject<PlayState> stateChangedStream = new();
    /// <summary>
    /// Gets the finished board, which the prompts in OnStart then wiggle.
    /// </summary>
    private readonly Subject<Board> lastBoardSignal = new();
    /// <summary>
    /// Boards in play. A board that is shrinking away is no longer among them, so nothing can be
    /// joined to it.
    /// </summary>
    private readonly List<Board> boards = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    private Cell boardSize;
    private PlayState state;
    private Texture? currentTexture;
    private int currentTextureCount;

    /// <summary>
    /// Belongs to the latest cutting task: the sprites and the tabs that AddPiece asks for must
    /// come from the same cut.
    /// </summary>
    private JigsawCut? cut;

    /// <summary>While somebody still chooses how many pieces there shall be, they are cut as it is chosen now.</summary>
    private Task<Dictionary<Cell, Sprite>>? sawing;

    public enum PlayState
    {
        NotStarted,

        /// <summary>The picture and the choice of pieces are shown.</summary>
        Opened,
        InProgress,
        Completed,
    }

    public Observable<PlayState> StateChangedStream => stateChangedStream;

    private Preferences Preferences => Stage.Get<Preferences>();

    /// <summary>
    /// The count falls by one with each join, so this value changes as the child gets on.
    /// </summary>
    object? IStory.Progress => state == PlayState.NotStarted ? null : (state, boards.Count);

    IEnumerable<object?>? IStory.Toys => null;

    public void Install(Container container) => container.Bind<IJigsawController>(this);

    public PlayState GetPlayState() => state;

    public Texture? GetCurrentTexture() => currentTexture;

    public IReadOnlyList<Board> GetBoards() => boards;

    public void SetDifficulty(int option)
    {
        var size = new Cell(option, option);
        // Choosing the same size again keeps the cutting that already runs. After a new picture
        // sawing is null, so even an unchanged size is cut anew.
        if (size != boardSize || sawing == null)
        {
            boardSize = size;
            BeginToSaw();
        }
    }

    /// <summary>What was stored may be from another version, or damaged.</summary>
    public int GetDifficulty() =>
        Preferences.GetInt(difficultyKey, UsualPieces) is var stored && stored > 1
            && stored * stored <= spawnPoints.Count ? stored : UsualPieces;

    public void NotifyPreviewOpen() => Fire(HintPanelOpened);

    public void NotifyPreviewClose() => Fire(HintPanelClosed);

    public void StartJigsaw()
    {
        if (state != PlayState.NotStarted)
        {
            return;
        }

        CallMainMusic(muteMainMusic, "Calling event to MUTE");
        // The picture comes first, since SetDifficulty cuts the current one. Both precede Enter,
        // because the popup opens in answer to Opened and asks for the texture at once.
        TakeNextPicture();
        SetDifficulty(GetDifficulty());
        Enter(PlayState.Opened);
        Fire(StartJigsawMusic);
    }

    public void CreatePuzzle()
    {
        if (state == PlayState.InProgress || currentTexture == null)
        {
            return;
        }

        // Nothing is cut yet when the same picture is played again. This has to happen before
        // InProgress is entered, as BeginToSaw does nothing in that state.
        if (sawing == null)
        {
            BeginToSaw();
        }

        Enter(PlayState.InProgress);
        // A size is remembered only when it is played, not when it is merely looked at. One side
        // is enough because SetDifficulty makes squares.
        Preferences.SetInt(difficultyKey, boardSize.X);
        Preferences.Save();
        ClearBoards();
        Fire(NewPuzzle);
        // Waits here if the cutting is not finished. The sprites serve one puzzle, so the task is
        // dropped afterwards.
        Dictionary<Cell, Sprite> pictures = sawing!.Result;
        sawing = null;
        UIRect[] places = [.. spawnPoints.Take(boardSize.X * boardSize.Y)];
        Rng.Shuffle(places);
        for (int i = 0; i < places.Length; i++)
        {
            // Cells are counted row by row while the places are shuffled: with three pieces per
            // side, i = 5 gives column 5 % 3 = 2 and row 5 / 3 = 1.
            Lay(pictures, new JigsawPiece(new Cell(i % boardSize.X, i / boardSize.X)), places[i].AnchoredPosition);
        }
    }

    public bool TryFit(Board moving, Board still, Cell offset)
    {
        if (JigsawBoard.TryFit(moving.JigsawBoard, still.JigsawBoard, offset) is not { } merged)
        {
            return false;
        }

        Board joined = MergeBoards(moving, still, merged);
        // Each join takes two boards away and adds one, so nine pieces are a single board after
        // eight joins.
        if (boards.Count == 1)
        {
            FinishPuzzle(joined);
        }

        return true;
    }

    public void CloseGame()
    {
        rainConfetti?.Stop();
        Fire(JigsawSwipe);
        ClearBoards();
        sawing = null;
        Fire(StopJigsawMusic);
        CallMainMusic(resumeMainMusic, "Calling event to RESUME");
        Enter(PlayState.NotStarted);
    }

    /// <summary>
    /// Switch drops the prompts of an earlier board when another is finished, and the next change
    /// of state ends them, so a closed puzzle is not wiggled.
    /// </summary>
    protected override void OnStart() => lastBoardSignal
        .Select(board => Every.Seconds(SecondsBetweenPrompts).Until(stateChangedStream).Select(_ => board))
        .Switch()
        .Subscribe(board =>
        {
            board.DoWigglePrompt();
            Fire(TimeoutPrompt);
        })
        .AddTo(this);

    private void Fire(string customEvent)
    {
        if (customEvent.Length > 0)
        {
            audioService.TriggerCustomEvent(customEvent, Transform);
        }
    }

    private void CallMainMusic(string customEvent, string report)
    {
        if (customEvent.Length > 0)
        {
            Log.Info(report);
            Fire(customEvent);
        }
    }

    private void Enter(PlayState next)
    {
        // Set before anyone is told, since listeners may ask GetPlayState while they are being
        // called.
        state = next;
        stateChangedStream.OnNext(next);
    }

    private void TakeNextPicture()
    {
        // True only for the first picture, as closing keeps currentTexture. Sorting by a few
        // random whole numbers leaves equal ones in their old order, hence only somewhat shuffled.
        if (currentTexture == null)
        {
            textures = [textures[0], .. textures[1..].OrderBy(static _ => Rng.Range(-1, 2))];
        }

        // Starts over after the last: with four textures, the fifth puzzle takes 4 % 4 = 0.
        currentTexture = textures[currentTextureCount++ % textures.Count];
        sawing = null;
    }

    private void BeginToSaw()
    {
        if (currentTexture is not { } picture || state == PlayState.InProgress)
        {
            return;
        }

        // The task works with local copies, so a later choice can't change its size or cut
        // halfway. An earlier task still runs to its end, but its result is not read.
        Cell size = boardSize;
        JigsawCut how = new(size);
        cut = how;
        sawing = Task.Run(() => new PieceCutter(picture, picture.Pixels, how, size).CutAll());
    }

    private void Lay(Dictionary<Cell, Sprite> pictures, JigsawPiece piece, Vector2 place)
    {
        Board board = AddBoard(new JigsawBoard([piece]), [AddPiece(pictures[piece.Coordinate], piece)]);
        board.Box.AnchoredPosition = originPoint!.AnchoredPosition;
        // Inside needs the size of the board, which AddBoard has set by then.
        board.SlideTo(board.Inside(place), SecondsToSettle);
        board.SetRotation();
    }

    private Piece AddPiece(Sprite picture, JigsawPiece jigsawPiece)
    {
        Cell coordinate = jigsawPiece.Coordinate;
        Piece piece = piecePrefab!.Spawn(jigsawContainer!.Transform).Get<Piece>()!;
        piece.SceneObject.Name = $"piece_{coordinate.X}_{coordinate.Y}";
        piece.JigsawPiece = jigsawPiece;
        piece.SetImageSize(boardSize);
        piece.Show(picture, cut!.GetExtendedDirections(coordinate));
        return piece;
    }

    private Board AddBoard(JigsawBoard pieces, IReadOnlyList<Piece> views)
    {
        Board board = boardPrefab!.Spawn(jigsawContainer!.Transform).Get<Board>()!;
        board.Take(pieces, views);
        boards.Add(board);
        return board;
    }

    private Board MergeBoards(Board moving, Board still, JigsawBoard merged)
    {
        // The new board takes over the pieces before the old boards are destroyed, so that they
        // don't go with them. It lies where the still one lay, and the moved pieces snap into
        // line.
        Board board = AddBoard(merged, [.. moving.GetPieces(), .. still.GetPieces()]);
        board.LieOver(still);
        // Another finger may be holding the still board. Its drag is handed to the joined board,
        // or it would end with the old one.
        PointerData? holder = still.Holder;
        foreach (Board old in (Board[])[moving, still])
        {
            boards.Remove(old);
            old.SceneObject.Destroy();
        }

        Fire(PieceConnect);
        if (holder != null)
        {
            board.TakeOver(holder);
        }

        return board;
    }

    private void FinishPuzzle(Board board)
    {
        // Has to come before lastBoardSignal: a change of state ends the prompts, so entering
        // Completed afterwards would stop them at once.
        Enter(PlayState.Completed);
        board.Transform.MoveLocalTo(Vector3.Zero, SecondsToSettle);
        board.Transform.ScaleTo(new Vector3(FinishedScale), SecondsToSettle).OnComplete(() => star?.Play());
        lastBoardSignal.OnNext(board);
        Fire(JigsawComplete);
        Fire(Confetti);
        Fire(KidsCheer);
        rainConfetti?.Play();
        sideConfetti.ForEach(static confetti => confetti.Play());
    }

    private void ClearBoards()
    {
        // Leave only begins to shrink them; they destroy themselves later, while the list is empty
        // at once for the next puzzle.
        boards.ForEach(static board => board.Leave());
        boards.Clear();
    }
}

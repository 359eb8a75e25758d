/*
 * Runs the round of choosing a vehicle, driving through a maze and celebrating. ShowMaze opens the
 * selection screen, whose choice leads to HandlePlayerSelection, which builds the maze and
 * subscribes to the new player piece. The piece's events then drive sounds, hints and progress
 * until it meets the target, and the celebration leads back to the selection screen. HideMaze
 * breaks off the round at any stage. The player field is null from the moment the star is reached
 * until the next choice, and input handlers rely on that to ignore presses and taps.
 */
using Bravonauts.Puzzles;
using Bravonauts.Stories;
using quillory.prototyping.mazes;
using R3;

namespace quillory.prototyping.starbrave.maze;

/// <summary>
/// A maze over the scene: a vehicle is chosen, drives in, and the child leads it out by finger, by arrows or by tapping the way.
/// Each maze ends with a star, and the next one begins.
/// </summary>
public sealed class MotorbikeMazeController : Component, IMotorbikeMaze, IStory
{
    private const float SecondsToHint = 8;
    private const float hintTime = 1;
    private const float wallDelay = 0.01f;
    private const float SecondsToNextMaze = 2.25f;

    private static readonly Color HintColor = Color.White.WithAlpha(0.15f);

    [Required] public MazeBoard? board;
    [Required] public MazeReward? reward;
    [Required] public MotorbikeMazeButtonPanel? buttonPanel;

    /// <summary>Holds the board and the arrows; seen while a maze is played.</summary>
    [Required] public SceneObject? mazeContainer;
    [Required] public MotorbikeMazeSelectionScreen? selectionScreenContainer;
    public List<MotorbikeMazeMenuOption> menuOptions = [];

    /// <summary>At least as many as there are buttons. Filled before the scene starts.</summary>
    public List<ActiveMazeOption> vehicleOptions = [];
    public DesignerEvent OnMazeOpened = new();
    public DesignerEvent OnMazeClosed = new();

    private readonly Subject<Unit> rewardCompleted = new();
    private MazeProgression progression = null!;
    private ActiveMazeOption? activeMazeOption;
    private BulkaDraggableMazePiece? player;
    private Routine? timeout;
    /// <summary>
    /// The arrow being held, or null. It is cleared together with the player, so a release that
    /// comes after the star was reached is ignored.
    /// </summary>
    private SceneObject? pressedButton;
    private MazeDirection desiredDirection;
    private float buttonTime;

    /// <summary>From each cell to the star, and from the nearest one on which the vehicle has been.</summary>
    private int[,] stepsToStar = new int[0, 0];
    private int fewestSteps;

    /// <summary>The child wants to leave; says whether a maze was driven through.</summary>
    public event Action<bool>? OnClose;

    public Observable<Unit> RewardCompleted => rewardCompleted;

    /// <summary>
    /// Stays true through later mazes of the same visit; ShowMaze resets it.
    /// </summary>
    public bool HasCompletedMaze { get; private set; }

    private Transform SoundPlace => Transform;

    /// <summary>Who drives to and fro gets nowhere.</summary>
    object? IStory.Progress => mazeContainer!.ActiveInHierarchy ? fewestSteps : null;

    IEnumerable<object?>? IStory.Toys => null;

    public void ShowMaze()
    {
        Fire("PlayMotorBikeMusic");
        HasCompletedMaze = false;
        board!.ChooseTheme();
        ShowSelectionScreen();
        OnMazeOpened.Raise();
    }

    public void HideMaze()
    {
        MazeSounds.Fade(SoundPlace, MazeSounds.EngineLoop, 0);
        Fire("StopMotorBikeMusic");
        StopAllRoutines();
        // A celebration stopped halfway doesn't reach its own Hide, so the star is put away here.
        reward!.Hide();
        selectionScreenContainer!.HandleTransitionAway();
        selectionScreenContainer.SceneObject.SetActive(false);
        mazeContainer!.SetActive(false);
        OnMazeClosed.Raise();
    }

    /// <summary>
    /// Reports the wish and leaves the maze open; whoever listens decides when to call HideMaze.
    /// </summary>
    public void HandleCloseButton() => OnClose?.Invoke(HasCompletedMaze);

    /// <summary>An arrow is pressed; a second one waits until it is let go.</summary>
    public void HandleButtonPress(SceneObject button, MazeDirection direction)
    {
        if (pressedButton != null || player == null)
        {
            return;
        }

        (pressedButton, desiredDirection, buttonTime) = (button, direction, Time.Now);
        timeout?.Stop();
        player.Move(direction);
    }

    public void HandleButtonRelease(SceneObject button)
    {
        if (button != pressedButton)
        {
            return;
        }

        // Past the check above there is still a player, because LeavePlayer clears both fields at
        // once.
        pressedButton = null;
        player!.StopMoving();
        ResetTimeout();
        // A push shorter than ShortestPush counts as a tap and moves the vehicle by one cell. The
        // continuous movement has to be stopped first, so that the single step starts from rest.
        if (Time.Now - buttonTime < BulkaDraggableMazePiece.ShortestPush)
        {
            player.MoveOneSquare(desiredDirection);
        }
    }

    /// <summary>
    /// These two last as long as the component. The player's events are different: each maze brings
    /// its own subscriptions, which LeavePlayer removes.
    /// </summary>
    protected override void OnWake()
    {
        selectionScreenContainer!.OnPlayerSelection += HandlePlayerSelection;
        board!.OnTap += HandleTap;
    }

    protected override void OnStart()
    {
        MazeOnboarding onboarding = Stage.Get<MazeOnboarding>();
        // The corridor is asked for only when the stage hasn't onboarded yet. The flag is read
        // before it is set, so a controller that starts later on the same stage goes without.
        progression = new MazeProgression(board!.mazeSettings!.MazeSize, withCorridor: !onboarding.HasOnboarded);
        onboarding.HasOnboarded = true;
        selectionScreenContainer!.SceneObject.SetActive(false);
        mazeContainer!.SetActive(false);
    }

    private void Play(string sound) => SoundPlace.PlaySound(sound);

    private void Fire(string customEvent) => Stage.Get<SoundSystem>().Fire(customEvent, SoundPlace);

    private void ShowSelectionScreen()
    {
        // Shuffling a copy leaves the configured order alone and gives each button its own entry.
        // With three buttons and five vehicles, the first three after the shuffle are shown; too
        // few vehicles would run past the end of the list.
        List<ActiveMazeOption> left = [.. vehicleOptions];
        Rng.Shuffle(left);
        for (int i = 0; i < menuOptions.Count; i++)
        {
            menuOptions[i].SetMenuCarOption(left[i]);
        }

        mazeContainer!.SetActive(false);
        selectionScreenContainer!.SceneObject.SetActive(true);
        selectionScreenContainer.HandleTransitionIn();
    }

    private void HandlePlayerSelection(ActiveMazeOption option)
    {
        activeMazeOption = option;
        selectionScreenContainer!.SceneObject.SetActive(false);
        mazeContainer!.SetActive(true);
        // HideMaze doesn't let go of the player, so a maze that was left midway is unsubscribed
        // here, before DisplayMaze and the new subscriptions.
        LeavePlayer();
        board!.DisplayMaze(progression.GetMaze(), activeMazeOption.AgentSprite);
        player = board.Player!;
        // Both depend on the maze that DisplayMaze has just set up. The count starts at the
        // vehicle's first cell and can only fall from there.
        stepsToStar = board.Maze.StepsToTarget();
        fewestSteps = StepsFrom(player.Cell);
        player.OnStartDrag += HandlePlayerStart;
        player.OnStartProgrammaticMove += HandlePlayerStart;
        player.OnEndDrag += HandlePlayerEnd;
        player.OnEndProgrammaticMove += HandlePlayerEnd;
        player.OnInviteToPlay += HandlePlayerInviteToPlay;
        player.OnPieceCollision += HandleCollision;
        // Vehicle and arrows stay out of sight until the walls stand; IntroduceMazeAndPlayer
        // brings them back.
        player.Hide();
        buttonPanel!.Hide();
        StartRoutine(IntroduceMazeAndPlayer());
    }

    private void LeavePlayer()
    {
        if (player == null)
        {
            return;
        }

        player.OnStartDrag -= HandlePlayerStart;
        player.OnStartProgrammaticMove -= HandlePlayerStart;
        player.OnEndDrag -= HandlePlayerEnd;
        player.OnEndProgrammaticMove -= HandlePlayerEnd;
        player.OnInviteToPlay -= HandlePlayerInviteToPlay;
        player.OnPieceCollision -= HandleCollision;
        (player, pressedButton) = (null, null);
    }

    private System.Collections.IEnumerator IntroduceMazeAndPlayer()
    {
        // Walls turn up one by one: 50 of them take at least half a second.
        foreach (BulkaMazePiece wall in board!.WallPieces)
        {
            wall.SceneObject.SetActive(true);
            yield return Wait.Seconds(wallDelay);
        }

        Play(MazeSounds.EngineRev);
        player!.Show();
        // The panel's Show is handed over as a callback, so the arrows come when the drive onto
        // the board calls for them.
        player.StartRoutine(player.MoveOntoBoard(buttonPanel!.Show));
        ResetTimeout();
    }

    /// <summary>
    /// Stopping the old timer first keeps a single one running. Each action of the child thus
    /// pushes the next hint back by the full eight seconds.
    /// </summary>
    private void ResetTimeout()
    {
        timeout?.Stop();
        timeout = StartRoutine(quillory.Utils.DoAfter(SecondsToHint, HandleTimeOut));
    }

    private void HandleTimeOut()
    {
        if (mazeContainer!.ActiveSelf)
        {
            StartRoutine(ShowHint());
        }

        // Starts the wait again, so hints repeat for as long as the child does nothing. A hidden
        // container skips the hint but not the timer.
        ResetTimeout();
    }

    /// <summary>
    /// The table is indexed by row and then column, so Y comes before X.
    /// </summary>
    private int StepsFrom(MazeCell cell) => stepsToStar[cell.Y, cell.X];

    /// <summary>The next cell of a way out shines up, and the arrow that leads there.</summary>
    private System.Collections.IEnumerator ShowHint()
    {
        Play(MazeSounds.Beep);
        // A squared distance of 1 leaves the four direct neighbours, since a diagonal one gives 2.
        // Of these, the first that is nearer to the star is taken: from a cell with 7 steps, one
        // with 6.
        if (board!.PathPieces.FirstOrDefault(piece => MazeCell.DistanceSquared(piece.Cell, player!.Cell) == 1
            && StepsFrom(piece.Cell) < StepsFrom(player.Cell)) is not { } next)
        {
            // Who stands before the star sees where to go.
            yield break;
        }

        buttonPanel!.SignalButton(GetDirection(player!.Cell, next.Cell));
        // A cell that still shines from an earlier hint is left alone. Otherwise the hint colour
        // would be remembered as its own, and the cell would never change back.
        if (next.Color == HintColor)
        {
            yield break;
        }

        Color before = next.Color;
        next.Color = HintColor;
        yield return Wait.Seconds(hintTime);
        next.Color = before;
    }

    /// <summary>
    /// Y grows upwards: from (2, 3) to (2, 4) is Up. Horizontal differences are looked at first,
    /// and equal cells give None, for which no arrow pulses.
    /// </summary>
    private static MazeDirection GetDirection(MazeCell from, MazeCell to) =>
        to.X > from.X ? MazeDirection.Right : to.X < from.X ? MazeDirection.Left : to.Y > from.Y ? MazeDirection.Up : to.Y < from.Y
            ? MazeDirection.Down : MazeDirection.None;

    private void HandlePlayerStart()
    {
        // No hint is due while the vehicle moves; HandlePlayerEnd starts the wait anew.
        timeout?.Stop();
        Play(MazeSounds.EngineRev);
        Play(MazeSounds.EngineLoop);
    }

    private void HandlePlayerEnd()
    {
        // Progress is taken where the vehicle stops and never gets worse: after stops at 9, 5 and
        // 8 steps it stays at 5.
        fewestSteps = Math.Min(fewestSteps, StepsFrom(player!.Cell));
        ResetTimeout();
        MazeSounds.Fade(SoundPlace, MazeSounds.EngineLoop);
        Play(MazeSounds.TyreSkid);
    }

    private void HandlePlayerInviteToPlay() => Play(MazeSounds.Beep);

    private void HandleTap(BulkaMazePiece piece)
    {
        if (player == null)
        {
            return;
        }

        ResetTimeout();
        if (piece == player)
        {
            Play(MazeSounds.Beep);
            return;
        }

        player.TryMoveToMazePiece(piece);
        // The star answers a tap whatever comes of the drive towards it.
        if (piece is BulkaTargetMazePiece target)
        {
            target.PlayEffect();
            Play(MazeSounds.ShieldTap);
        }
    }

    private void HandleCollision(MazeCell met)
    {
        if (met.Value != CellType.Target)
        {
            Play(MazeSounds.Bump);
            return;
        }

        // Letting go first means that later events of this piece no longer reach the controller,
        // whose handlers need a player. StopAllRoutines ends the hint timer and has to come before
        // the celebration starts, or it would stop that too.
        LeavePlayer();
        StopAllRoutines();
        StartRoutine(CelebrateRoutine());
    }

    private System.Collections.IEnumerator CelebrateRoutine()
    {
        // Set before anything is waited for, so closing during the celebration already counts as a
        // completed maze.
        HasCompletedMaze = true;
        MazeSounds.Fade(SoundPlace, MazeSounds.EngineLoop);
        Play(MazeSounds.Success);
        Play(MazeSounds.CelebrationVO);
        Fire("PlayBigCelebrationCue");
        // The target vanishes as the star sets off from its place, so the two look like one thing.
        board!.Target!.Color = Color.Clear;
        yield return reward!.Fly(board.Target.Transform.Position);
        buttonPanel!.Hide();
        // Listeners hear of it once the star has gone, and then have SecondsToNextMaze before the
        // board is replaced by the selection screen.
        rewardCompleted.OnNext(Unit.Default);

        // Without the board there would be nothing to see.
        yield return Wait.Seconds(SecondsToNextMaze);
        ShowSelectionScreen();
    }
}

/// <summary>What opens the maze from outside.</summary>
public sealed class MotorbikeMazeAdapter : Component, IMazeActivator
{
    [Required] public MotorbikeMazeController? mazeController;

    public void Activate() => mazeController!.ShowMaze();
}

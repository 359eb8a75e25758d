using System.Collections;
using System.Numerics;

namespace quillory.prototyping.mazes;

/// <summary>
/// The child's vehicle. It goes from cell to cell, never into a wall: after a finger, as long as an arrow is held, or to a cell
/// in a straight line that was tapped. Its picture glides behind.
/// </summary>
public sealed class BulkaDraggableMazePiece : BulkaMazePiece, IPointerDownHandler, IPointerUpHandler
{
    /// <summary>A shorter press is a tap.</summary>
    private const float ClickTime = 0.2f;

    /// <summary>A shorter push of an arrow means one cell: see <see cref="MoveOneSquare"/>.</summary>
    internal const float ShortestPush = 0.12f;

    /// <summary>A finger farther away, on the board, leads nobody.</summary>
    private const float LongestArm = 350;

    /// <summary>How far a finger has to be ahead, in cells, before the vehicle follows.</summary>
    private const float Lead = 0.55f;
    private const float UnitsPerSecond = 750;
    private const float SmoothingPerSecond = 16;

    private static readonly AnimatorName IsIdling = "IsIdling";

    /// <summary>Its engine is heard and seen while it is on its way.</summary>
    [Required] public Animator? animator;

    /// <summary>Cells in a second while an arrow is held.</summary>
    public float speedMultiplier = 4;

    private PointerData? pointerData;
    private Vector2 dragOffset;
    private Vector3 shownAt;

    /// <summary>Of its cell, where the picture rests.</summary>
    private Vector3 middle;
    private MazeDirection heldDirection;
    private bool isArriving;
    private float clickTimer = float.MinValue;
    private float nextStep;

    public event Action? OnStartDrag;

    public event Action? OnEndDrag;

    public event Action? OnStartProgrammaticMove;

    public event Action? OnEndProgrammaticMove;

    /// <summary>It has arrived and waits for the child.</summary>
    public event Action? OnInviteToPlay;

    /// <summary>It stands on the target, or an arrow drives it into a wall; the cell is the one it met.</summary>
    public event Action<MazeCell>? OnPieceCollision;

    public BulkaMazeSettings Settings { get; set; } = null!;

    public MazeCell[,] Maze { get; set; } = new MazeCell[0, 0];

    public bool IsInteractable { get; private set; }

    public bool IsMovingProgrammatically { get; private set; }

    /// <summary>One thing at a time leads it: two at once would lead it through walls.</summary>
    private bool IsReady => IsInteractable && !IsMovingProgrammatically && !isArriving && pointerData == null;

    public void Init()
    {
        IsInteractable = true;
        IsMovingProgrammatically = false;
        isArriving = false;
        pointerData = null;
        heldDirection = MazeDirection.None;
    }

    public void Show()
    {
        (IsInteractable, Color) = (true, Color.White);
        img!.Transform.LocalScale = Vector3.One;
    }

    public void Hide() => (IsInteractable, Color) = (false, Color.Clear);

    public void OnPointerDown(PointerData data)
    {
        if (!IsReady)
        {
            return;
        }

        (clickTimer, pointerData) = (Time.Now, data);
        dragOffset = Settings.mazeParent!.TryGetLocalPoint(data.Position, data.PressCamera, out Vector2 point)
            ? new Vector2(Position.X, Position.Y) - point : default;
        OnStartDrag?.Invoke();
    }

    public void OnPointerUp(PointerData data)
    {
        if (data != pointerData)
        {
            return;
        }

        // Its picture covers half of what lies beside it, such as the star: who taps there means that.
        bool isTap = Time.Now - clickTimer < ClickTime;
        MazeCell tapped = CellUnder(data);
        bool isBesideIt = isTap && tapped != Cell && IsValidMove(tapped);
        if (isTap && !isBesideIt)
        {
            TriggerTapEvent();
        }

        pointerData = null;
        OnEndDrag?.Invoke();
        if (isBesideIt)
        {
            StartRoutine(DriveTo(tapped));
        }
    }

    /// <summary>Drives in from beyond the left edge, on its own row, and makes itself large for a moment.</summary>
    public IEnumerator MoveOntoBoard(Action callback)
    {
        isArriving = true;
        Vector3 target = Position;
        Vector3 start = target - new Vector3(Settings.CellSize.Width * 4 + Settings.mazeParent!.Size.X / 4, 0, 0);
        shownAt = start;
        OnStartProgrammaticMove?.Invoke();
        yield return quillory.Utils.DoActionForDuration((target - start).Length() / UnitsPerSecond,
            time => shownAt = Vector3.Lerp(start, target, Easing.Quadratic.Out(time)));
        OnEndProgrammaticMove?.Invoke();
        OnInviteToPlay?.Invoke();
        yield return quillory.Utils.DoActionForDuration(0.5f, time => Scale(1 + Easing.Elastic.Out(time)));
        yield return quillory.Utils.DoActionForDuration(0.5f, time => Scale(2 - Easing.Elastic.Out(time)));
        callback();
        isArriving = false;
    }

    /// <summary>Drives there if it lies straight ahead.</summary>
    public bool TryMoveToMazePiece(BulkaMazePiece piece)
    {
        if (!IsReady || !IsValidMove(piece.Cell))
        {
            return false;
        }

        StartRoutine(DriveTo(piece.Cell));
        return true;
    }

    /// <summary>Whether that cell lies straight ahead with no wall between.</summary>
    public bool IsValidMove(MazeCell cell)
    {
        if (cell.X != Cell.X && cell.Y != Cell.Y)
        {
            return false;
        }

        (int right, int up) = (Math.Sign(cell.X - Cell.X), Math.Sign(cell.Y - Cell.Y));
        for (MazeCell next = Cell; next != cell;)
        {
            next = new MazeCell(next.X + right, next.Y + up);
            if (IsWall(next))
            {
                return false;
            }
        }

        return true;
    }

    public bool CanMoveInDirection(MazeDirection direction) => direction != MazeDirection.None && !IsWall(NextTo(Cell, direction));

    /// <summary>Drives on until <see cref="StopMoving"/>.</summary>
    public void Move(MazeDirection direction)
    {
        if (!IsReady)
        {
            return;
        }

        if (!CanMoveInDirection(direction))
        {
            OnPieceCollision?.Invoke(NextTo(Cell, direction));
            return;
        }

        (IsMovingProgrammatically, heldDirection, nextStep) = (true, direction, ShortestPush);
        OnStartProgrammaticMove?.Invoke();
    }

    public void StopMoving()
    {
        if (heldDirection == MazeDirection.None)
        {
            return;
        }

        (IsMovingProgrammatically, heldDirection) = (false, MazeDirection.None);
        OnEndProgrammaticMove?.Invoke();
    }

    public void MoveOneSquare(MazeDirection direction)
    {
        if (IsReady && CanMoveInDirection(direction))
        {
            StartRoutine(DriveTo(NextTo(Cell, direction)));
        }
    }

    /// <summary>Puts it there at once.</summary>
    public void Place(MazeCell cell)
    {
        Cell = cell;
        shownAt = Position = Settings.MazeCellToPosition(cell);
    }

    protected override void OnWake() => middle = new Vector3(Get<UIRect>()!.Size / 2, 0);

    protected override void OnUpdate()
    {
        animator!.SetBool(IsIdling, IsMovingProgrammatically || isArriving || pointerData != null);
        if (pointerData != null)
        {
            FollowFinger(pointerData);
        }
        else if (heldDirection != MazeDirection.None)
        {
            GoOn();
        }

        if (!isArriving)
        {
            shownAt = Vector3.Lerp(shownAt, Position, MathF.Min(1, SmoothingPerSecond * Time.Delta));
        }

        img!.Transform.LocalPosition = middle + shownAt - Position;
    }

    private MazeCell CellUnder(PointerData finger) =>
        Settings.mazeParent!.TryGetLocalPoint(finger.Position, finger.PressCamera, out Vector2 point)
            ? Settings.PositionToMazeCell(new Vector3(point, 0)) : Cell;

    private static MazeCell NextTo(MazeCell cell, MazeDirection direction) => direction switch
    {
        MazeDirection.Left => new MazeCell(cell.X - 1, cell.Y),
        MazeDirection.Right => new MazeCell(cell.X + 1, cell.Y),
        MazeDirection.Up => new MazeCell(cell.X, cell.Y + 1),
        MazeDirection.Down => new MazeCell(cell.X, cell.Y - 1),
        _ => cell,
    };

    private void FollowFinger(PointerData finger)
    {
        if (!Settings.mazeParent!.TryGetLocalPoint(finger.Position, finger.PressCamera, out Vector2 point))
        {
            return;
        }

        Vector2 way = point + dragOffset - new Vector2(Position.X, Position.Y);
        if (way.Length() > LongestArm)
        {
            return;
        }

        (float right, float up) = (way.X / Settings.CellSize.Width, way.Y / Settings.CellSize.Height);
        MazeDirection along = right > 0 ? MazeDirection.Right : MazeDirection.Left;
        MazeDirection across = up > 0 ? MazeDirection.Up : MazeDirection.Down;

        // Round a corner the finger is often ahead on both axes: whichever way is open is the way.
        (MazeDirection first, MazeDirection second) = MathF.Abs(right) > MathF.Abs(up) ? (along, across) : (across, along);
        foreach (MazeDirection direction in (ReadOnlySpan<MazeDirection>)[first, second])
        {
            float ahead = MathF.Abs(direction == along ? right : up);
            if (ahead > Lead && CanMoveInDirection(direction))
            {
                Enter(NextTo(Cell, direction));
                return;
            }
        }
    }

    private void GoOn()
    {
        nextStep -= Time.Delta;
        if (nextStep > 0)
        {
            return;
        }

        nextStep += 1 / speedMultiplier;
        if (CanMoveInDirection(heldDirection))
        {
            Enter(NextTo(Cell, heldDirection));
            return;
        }

        OnPieceCollision?.Invoke(NextTo(Cell, heldDirection));
        StopMoving();
    }

    private IEnumerator DriveTo(MazeCell goal)
    {
        IsMovingProgrammatically = true;
        OnStartProgrammaticMove?.Invoke();
        while (Cell != goal)
        {
            Enter(new MazeCell(Cell.X + Math.Sign(goal.X - Cell.X), Cell.Y + Math.Sign(goal.Y - Cell.Y)));
            yield return Wait.Seconds(Settings.CellSize.Width / UnitsPerSecond);
        }

        IsMovingProgrammatically = false;
        OnEndProgrammaticMove?.Invoke();
    }

    private void Enter(MazeCell cell)
    {
        if (cell.X != Cell.X)
        {
            img!.Transform.LocalScale = new Vector3(cell.X > Cell.X ? 1 : -1, 1, 1);
        }

        Cell = cell;
        Position = Settings.MazeCellToPosition(cell);
        if (Maze[cell.Y, cell.X].Value == CellType.Target)
        {
            pointerData = null;
            heldDirection = MazeDirection.None;
            IsInteractable = false;
            IsMovingProgrammatically = false;
            StopAllRoutines();
            OnPieceCollision?.Invoke(Maze[cell.Y, cell.X]);
        }
    }

    private bool IsWall(MazeCell cell) =>
        cell.Y < 0 || cell.Y >= Maze.GetLength(0) || cell.X < 0 || cell.X >= Maze.GetLength(1) || Maze[cell.Y, cell.X].Value == CellType.Wall;

    private void Scale(float size) => img!.Transform.LocalScale = new Vector3(size);
}

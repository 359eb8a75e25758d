using System.Numerics;

namespace Bravonauts.Jigsaw;

/// <summary>Pieces that are joined, or a single one: what a finger moves. It lies a little crooked until it is touched.</summary>
public sealed class Board : Component, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    private const float LargestTilt = 10;
    private const float SecondsToStraighten = 0.25f;
    private const float SecondsOfSwing = 0.16f;
    private const float SecondsToRest = 0.25f;
    private const float OutOfView = 3000;

    private static readonly float[] Wiggle = [18, -18, 9, -9, 0];

    /// <summary>What lies over the table, and would hide a piece: the way out and the small solution.</summary>
    public List<UIRect> covers = [];

    [Inject("jigsawCanvas")]
    private readonly Canvas rootCanvas = null!;

    [Inject]
    private readonly IJigsawController jigsawController = null!;

    private Vector2 distance;

    private PointerData? holder;
    private Tween? slide;
    private TweenSequence? wiggleSequence;
    private Tween? rotationTween;
    private bool isRotated;

    public JigsawBoard JigsawBoard { get; private set; } = null!;

    public UIRect Box => Get<UIRect>()!;

    /// <summary>Of one piece.</summary>
    public Vector2 PieceSize { get; private set; }

    /// <summary>The finger that moves it.</summary>
    public PointerData? Holder => holder;

    /// <summary>Takes these pieces and lays them where they belong among each other.</summary>
    public void Take(JigsawBoard board, IReadOnlyList<Piece> pieces)
    {
        JigsawBoard = board;
        PieceSize = pieces[0].Box.Size;
        Box.Size = PieceSize * new Vector2(board.Size.X, board.Size.Y);
        foreach (Piece piece in pieces)
        {
            piece.Transform.SetParent(Transform, keepWorldPose: false);
            Cell place = piece.JigsawPiece.Coordinate - board.Corner;
            piece.Box.AnchoredPosition = PieceSize * (new Vector2(place.X, place.Y) + new Vector2(0.5f)) - Box.Size / 2;
        }
    }

    public Piece[] GetPieces() => [.. SceneObject.GetAllInChildren<Piece>()];

    public void SetRotation()
    {
        isRotated = true;
        Transform.LocalEulerAngles = new Vector3(0, 0, Rng.Range(-LargestTilt, LargestTilt));
    }

    /// <summary>Lies straight from now on.</summary>
    public void ResetRotation()
    {
        wiggleSequence?.Kill();
        rotationTween?.Complete();
        if (isRotated)
        {
            isRotated = false;
            rotationTween = Transform.RotateLocalTo(Vector3.Zero, SecondsToStraighten).Ease(Ease.InSine);
        }
    }

    public void DoWigglePrompt()
    {
        rotationTween?.Complete();
        wiggleSequence?.Kill();
        wiggleSequence = new TweenSequence();
        foreach (float angle in Wiggle)
        {
            wiggleSequence.Append(Transform.RotateLocalTo(new Vector3(0, 0, angle), SecondsOfSwing));
        }
    }

    /// <summary>Where the lower left piece of this board lies in the other, in whole pieces.</summary>
    public Cell GetOffset(Board other)
    {
        Vector2 offset = (LowerLeft - other.LowerLeft) / PieceSize;
        return new Cell((int)MathF.Round(offset.X), (int)MathF.Round(offset.Y));
    }

    /// <summary>Lies where these pieces lay in the other board.</summary>
    public void LieOver(Board other)
    {
        Cell corner = JigsawBoard.Corner - other.JigsawBoard.Corner;
        Box.AnchoredPosition = other.LowerLeft + PieceSize * new Vector2(corner.X, corner.Y) + Box.Size / 2;
    }

    /// <summary>The nearest place where all of it is on the screen.</summary>
    public Vector2 Inside(Vector2 place) => Table.Inside(place, Box.Size);

    /// <summary>A finger that takes it up ends that.</summary>
    public Tween SlideTo(Vector2 place, float seconds)
    {
        slide?.Kill();
        return slide = Transform.MoveLocalTo(new Vector3(place, 0), seconds).Ease(Ease.OutSine);
    }

    /// <summary>Slides out from under what lies over the table: no finger could take it there.</summary>
    public void ComeToRest()
    {
        Vector2 place = Table.Uncovered(Box.AnchoredPosition, Box.Size);
        if (holder == null && place != Box.AnchoredPosition)
        {
            SlideTo(place, SecondsToRest);
        }
    }

    /// <summary>Shrinks away where it lies. No finger can take it any more.</summary>
    public void Leave()
    {
        SceneObject.Add<CanvasGroup>(static group => group.blocksRays = false);
        Transform.ShrinkAway().OnComplete(SceneObject.Destroy);
    }

    /// <summary>Goes on with a drag that began at a board which is a part of this one now.</summary>
    public void TakeOver(PointerData data)
    {
        data.PressTarget = data.DragTarget = SceneObject;
        Hold(data);
        SceneObject.Send(PointerEvent.BeginDrag, data);
    }

    public void OnPointerDown(PointerData data)
    {
        if (jigsawController.GetPlayState() == JigsawController.PlayState.Completed || holder != null)
        {
            return;
        }

        Hold(data);
        Transform.SiblingIndex = Transform.Parent!.Children.Count - 1;
        ResetRotation();
    }

    /// <summary>Only who listens to its beginning gets a drag.</summary>
    public void OnBeginDrag(PointerData data)
    {
        if (holder == null)
        {
            // The finished picture was not taken up when it was pressed.
            Hold(data);
        }
    }

    public void OnDrag(PointerData data)
    {
        if (data != holder)
        {
            return;
        }

        Box.AnchoredPosition = Inside(rootCanvas.FromScreen(data.Position) - distance);
    }

    public void OnPointerUp(PointerData data)
    {
        if (data != holder)
        {
            return;
        }

        holder = null;
        if (jigsawController.GetPlayState() == JigsawController.PlayState.InProgress && !TryMatch())
        {
            ComeToRest();
        }
    }

    /// <summary>Also when a finger was lost without being lifted.</summary>
    public void OnEndDrag(PointerData data) => holder = data == holder ? null : holder;

    public void OnPointerClick(PointerData data)
    {
        if (jigsawController.GetPlayState() != JigsawController.PlayState.Completed || data.IsDragging)
        {
            return;
        }

        Transform.MoveLocalTo(Transform.LocalPosition with { X = OutOfView }, 0.25f).Ease(Ease.OutSine).OnComplete(jigsawController.CloseGame);
    }

    private JigsawTable Table => new(rootCanvas.Box.Size, covers);

    private Vector2 LowerLeft => Box.AnchoredPosition - Box.Size / 2;

    private void Hold(PointerData data)
    {
        slide?.Kill();
        holder = data;
        distance = rootCanvas.FromScreen(data.Position) - Box.AnchoredPosition;
    }

    private bool TryMatch() =>
        jigsawController.GetBoards().ToArray().Any(other => other != this && jigsawController.TryFit(this, other, GetOffset(other)));
}

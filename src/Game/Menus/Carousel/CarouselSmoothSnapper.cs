using System.Numerics;
using R3;

namespace Bravonauts.Menus;

/// <summary>Eases the row to rest with exactly one tile in the middle. Counts in places of the scroll view's content.</summary>
public sealed class CarouselSmoothSnapper : Component
{
    private const int AnchorPosBufferFramesCount = 10;
    private const float TweenDuration = 0.2f;

    public UIRect? scrollContent;

    /// <summary>From the middle of one tile to the next.</summary>
    public float singleItemWidth;
    public int itemsCount;

    private readonly Subject<Unit> onSmoothSnapStopped = new();
    private readonly List<float> anchorPosBuffer = new(AnchorPosBufferFramesCount + 1);
    private float onBeginDragAnchorPos;
    private float goal;
    private Tween? snapTween;

    public Observable<Unit> OnSmoothSnapStopped => onSmoothSnapStopped;

    public bool DragInProgress { get; private set; }

    public bool IsMoving => snapTween is { IsOver: false };

    private float Position => scrollContent!.AnchoredPosition.X;

    /// <param name="position">Where the content is now.</param>
    /// <param name="began">Where it was when the drag began.</param>
    /// <param name="recent">Where it was on average of late: a finger that hardly moved didn't mean to.</param>
    public static float CalculateDesiredPosition(float position, float began, float recent, float width, float threshold)
    {
        if (MathF.Abs(recent - began) < threshold)
        {
            return Nearest(began, width);
        }

        // One that stands where it should stays, also when sums of small steps are off by a hair.
        float nearest = Nearest(position, width);
        return MathF.Abs(position - nearest) < threshold ? nearest
            : position > began ? MathF.Ceiling(position / width) * width
            : MathF.Floor(position / width) * width;
    }

    public void BeginDrag()
    {
        snapTween?.Kill();
        DragInProgress = true;
        anchorPosBuffer.Clear();
        onBeginDragAnchorPos = Position;
    }

    public void UpdateDrag()
    {
        anchorPosBuffer.Add(Position);
        if (anchorPosBuffer.Count > AnchorPosBufferFramesCount)
        {
            anchorPosBuffer.RemoveAt(0);
        }
    }

    public void EndDrag(int threshold)
    {
        DragInProgress = false;
        float recent = anchorPosBuffer.Count < 2 ? Position : anchorPosBuffer.Average();
        MoveTo(CalculateDesiredPosition(Position, onBeginDragAnchorPos, recent, singleItemWidth, threshold));
    }

    /// <summary>Goes on by so many tiles from where the row will come to rest.</summary>
    public void MoveBy(int tiles) => MoveTo((IsMoving ? goal : Nearest(Position, singleItemWidth)) + tiles * singleItemWidth);

    /// <summary>Holds the row where it is, as if by a finger.</summary>
    public void Hold()
    {
        snapTween?.Kill();
        DragInProgress = true;
    }

    public void LetGo()
    {
        DragInProgress = false;
        MoveTo(Nearest(Position, singleItemWidth));
    }

    public void MoveTo(float position, bool isInstant = false)
    {
        snapTween?.Kill();
        if (isInstant)
        {
            scrollContent!.AnchoredPosition = scrollContent.AnchoredPosition with { X = position };
            Stop();
            return;
        }

        goal = position;
        snapTween = scrollContent!.Tween(
            static content => content.AnchoredPosition,
            static (content, value) => content.AnchoredPosition = value,
            scrollContent!.AnchoredPosition with { X = position },
            TweenDuration).OnComplete(Stop);
    }

    private static float Nearest(float position, float width) => MathF.Round(position / width) * width;

    private void Stop()
    {
        // After whole rounds the row looks the same, and small numbers are more exact.
        float ring = singleItemWidth * itemsCount;
        scrollContent!.AnchoredPosition -= new Vector2(MathF.Truncate(Position / ring) * ring, 0);
        onSmoothSnapStopped.OnNext(Unit.Default);
    }
}

/*
 * Builds a row of tiles from a list and keeps its scrolling, snapping, input and buttons in step.
 * Setup must come first: it sets the sizes, spawns the tiles, hands their width and count to the
 * snapper, and subscribes to the drags. From then on UpdateCarousel, called once per frame, sends
 * tiles round unless endless scrolling is off. Drags and arrow clicks switch the tiles' input off
 * and hide their buttons; the snapper's stop event switches input on again, and a timer brings
 * back the buttons of whichever tile is then in the middle.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Menus;

/// <summary>The row of tiles. It has no end, and rests with one tile in the middle.</summary>
public sealed class CarouselUI : Component, ICarouselUI
{
    /// <summary>
    /// In canvas units to either side. In a canvas 2000 wide, a tile from 999 to 1001 counts as the
    /// middle one.
    /// </summary>
    private const float MiddleTolerance = 1;
    private const float SecondsBeforeButtons = 0.3f;
    private const float SecondsBeforeInput = 0.5f;

    public bool updateDimensionsEveryFrame;
    public bool disableEndlessScroll;
    public bool disableSmoothSnap;

    /// <summary>A drag that is shorter, in canvas units, goes back to where it began.</summary>
    public int smoothSnapThreshold = 10;
    public Vector2 contentSpacing = new(300, 0);
    public Vector2 contentSizePhone = new(800);
    public Vector2 contentSizeTablet = new(900);
    public Vector2 positionOffset = new(0, -80);

    /// <summary>A ring of fewer tiles would not reach round the widest screen, so they are shown more than once.</summary>
    public int fewestTiles = 1;

    [Required]
    public CarouselEndlessScroller? endlessScroller;

    [Required]
    public CarouselSmoothSnapper? smoothSnapper;

    [Required]
    public GridLayout? gridLayoutGroup;

    [Required]
    public CarouselDragEvents? dragArea;

    [Required]
    public UIRect? scrollContent;

    [Required]
    public UIRect? itemsParent;

    [Required]
    public CarouselItem? itemPrefab;

    [Required]
    public ScrollView? scrollRect;

    [Required]
    public CarouselItemsListSo? carouselItemsListSo;

    private readonly Subject<CarouselItemSo> clickedThumbnailButton = new();
    private readonly Subject<CarouselItemSo> clickedPlayButton = new();
    /// <summary>
    /// Index of the first tile of each item. Its copies in later rounds are not entered.
    /// </summary>
    private readonly Dictionary<CarouselItemSo, int> iconPositionCache = [];
    private readonly List<UIRect> rectList = [];
    private readonly List<CarouselItem> spawnedItems = [];
    private UIRect canvasRect = null!;
    /// <summary>
    /// The timer that will show the middle buttons. It is disposed when a drag begins and before a
    /// new one starts, so an earlier move cannot bring buttons up during a later one.
    /// </summary>
    private IDisposable? buttonsToCome;

    public Observable<CarouselItemSo> ClickedThumbnailButton => clickedThumbnailButton;

    public Observable<CarouselItemSo> ClickedPlayButton => clickedPlayButton;

    public bool DeviceIsPhone => DeviceDiagonalSizeInInches(Screen.Dpi) < UICONST.MaxDiagInchForPhone;

    public Vector2 ContentSize => DeviceIsPhone ? contentSizePhone : contentSizeTablet;

    /// <summary>The tile in the middle, if the row rests.</summary>
    public CarouselItem? MiddleItem =>
        spawnedItems.Find(item =>
            MathF.Abs(item.thisItemRectTransform!.Transform.LocalPosition.X - canvasRect.Size.X / 2) <= MiddleTolerance);

    public CarouselItemSo? Middle => MiddleItem?.CarouselItemSo;

    /// <summary>
    /// From one tile's edge to the same edge of the next: 800 + 300 = 1100 with the phone defaults.
    /// Right only after ApplyDimensions has filled the grid.
    /// </summary>
    private float ItemWidth => gridLayoutGroup!.cellSize.X + gridLayoutGroup.spacing.X;

    /// <summary>
    /// Pixel diagonal over pixels per inch: 3000 by 4000 pixels at 500 dpi give 5000 / 500 = 10
    /// inches. A dpi of zero gives infinity, which counts as a tablet.
    /// </summary>
    public float DeviceDiagonalSizeInInches(float dpi) => Stage.Get<Screen>().Size.Length() / dpi;

    public void Setup(UIRect canvasRect)
    {
        this.canvasRect = canvasRect;
        scrollRect!.movement = disableEndlessScroll ? ScrollMovement.Elastic : ScrollMovement.Unrestricted;
        // Before the tiles are spawned, because each takes its size from the grid's cell.
        ApplyDimensions();
        (endlessScroller!.dragArea, endlessScroller.scrollRect) = (dragArea, scrollRect);
        SpawnItems();
        (smoothSnapper!.scrollContent, smoothSnapper.singleItemWidth, smoothSnapper.itemsCount) = (scrollContent, ItemWidth, spawnedItems.Count);
        PutContentAt(0);
        if (disableEndlessScroll)
        {
            LineUp();
        }

        RelayDrags();
        FadeInMiddleButtons();
    }

    public void Show() => ToggleItemsCanvasGroup(true, SecondsBeforeInput);

    public void UpdateCarousel()
    {
        if (updateDimensionsEveryFrame)
        {
            ApplyDimensions();
        }

        if (!disableEndlessScroll)
        {
            CarouselLooperAlgorithm.LoopCarouselItemsPosition(scrollContent!, gridLayoutGroup!.cellSize.X,
                gridLayoutGroup.spacing.X, canvasRect, rectList);
        }
    }

    public void ClickedOffScreenButtonLeft() => MoveBy(1);

    public void ClickedOffScreenButtonRight() => MoveBy(-1);

    /// <summary>
    /// Jumps without a glide, to the first tile of the item. An item that is not in the row is
    /// ignored.
    /// </summary>
    public void GoToPlaypack(CarouselItemSo item)
    {
        if (iconPositionCache.TryGetValue(item, out int index))
        {
            PutContentAt(index);
        }
    }

    internal void OnClickedThumbnailButton(CarouselItemSo item) => clickedThumbnailButton.OnNext(item);

    internal void OnClickedPlayButton(CarouselItemSo item) => clickedPlayButton.OnNext(item);

    protected override void OnWake()
    {
        // MoveBy and a snapping drag leave the tiles switched off; this turns them on again.
        smoothSnapper!.OnSmoothSnapStopped.Subscribe(_ => ToggleItemsCanvasGroup(true)).AddTo(this);
        Stage.Get<Device>().FocusChanged.Subscribe(OnFocus).AddTo(this);
    }

    private void ApplyDimensions()
    {
        (gridLayoutGroup!.spacing, gridLayoutGroup.cellSize) = (contentSpacing, ContentSize);
        itemsParent!.AnchoredPosition = positionOffset;
    }

    /// <summary>
    /// Each index lies one tile width farther left: with a width of 1100, index 2 puts the content
    /// 2200 left of the start.
    /// </summary>
    private void PutContentAt(int index) => scrollContent!.AnchoredPosition = scrollContent.AnchoredPosition with
    {
        X = CarouselLooperAlgorithm.StartPosition(ItemWidth, spawnedItems.Count) - index * ItemWidth,
    };

    private void SpawnItems()
    {
        List<CarouselItemSo> items = carouselItemsListSo!.items;
        // Fills up to whole rounds of the list: 3 items and fewestTiles 7 give (7 + 3 - 1) / 3 = 3
        // rounds, so 9 tiles. An empty list would divide by zero, so it takes one round of
        // nothing.
        int rounds = disableEndlessScroll || items.Count == 0 ? 1 : (fewestTiles + items.Count - 1) / items.Count;
        for (int i = 0; i < items.Count * rounds; i++)
        {
            CarouselItemSo shown = items[i % items.Count];
            CarouselItem item = itemPrefab!.Spawn(itemsParent!.Transform);
            item.Setup(shown, this, canvasRect);
            // Set by hand, since the grid is switched off below for the endless row.
            item.thisItemRectTransform!.Size = gridLayoutGroup!.cellSize;
            iconPositionCache.TryAdd(shown, i);
            spawnedItems.Add(item);
            rectList.Add(item.thisItemRectTransform);
        }

        // From now on the tiles go round.
        gridLayoutGroup!.Enabled = disableEndlessScroll;
    }

    /// <summary>A row with two ends, which moves as a whole.</summary>
    private void LineUp()
    {
        (gridLayoutGroup!.columns, gridLayoutGroup.fitsChildren) = (spawnedItems.Count, true);
        itemsParent!.Transform.SetParent(scrollRect!.Transform, keepWorldPose: false);
        scrollRect.content = itemsParent;
        itemsParent.AnchoredPosition = itemsParent.AnchoredPosition with { X = -ItemWidth * spawnedItems.Count / 2 };
    }

    private void RelayDrags()
    {
        dragArea!.carouselDragEvents = endlessScroller;
        foreach (CarouselItem item in spawnedItems)
        {
            item.PointerDown.Subscribe(OnItemPointerDown).AddTo(this);
            item.PointerUp.Subscribe(_ => OnItemPointerUp()).AddTo(this);
            // A drag may begin on a tile instead of the drag area; both report to the same
            // scroller.
            item.dragEventsCollection?.carouselDragEventsList.ForEach(events => events.carouselDragEvents = endlessScroller);
        }

        endlessScroller!.BeginDrag.Subscribe(_ => OnBeginDrag()).AddTo(this);
        endlessScroller.UpdateDrag.Subscribe(_ => OnUpdateDrag()).AddTo(this);
        endlessScroller.EndDrag.Subscribe(_ => OnEndDrag()).AddTo(this);
    }

    private void MoveBy(int tiles)
    {
        ToggleItemsCanvasGroup(false);
        // While a finger drags the row, a click must not start a second movement.
        if (!smoothSnapper!.DragInProgress)
        {
            smoothSnapper.MoveBy(tiles);
        }

        FadeOutButtons();
        FadeInMiddleButtons();
    }

    /// <summary>A second finger must not press a second tile.</summary>
    private void OnItemPointerDown(CarouselItem pressed) => ToggleItemsCanvasGroup(false, exclude: pressed);

    private void OnItemPointerUp()
    {
        // A press without a drag ends here. Otherwise the tiles wait for the snapper to stop.
        if (!smoothSnapper!.DragInProgress && !smoothSnapper.IsMoving)
        {
            ToggleItemsCanvasGroup(true);
        }
    }

    private void OnBeginDrag()
    {
        ToggleItemsCanvasGroup(false);
        if (!disableSmoothSnap)
        {
            smoothSnapper!.BeginDrag();
        }

        FadeOutButtons();
    }

    private void OnUpdateDrag()
    {
        if (!disableSmoothSnap)
        {
            smoothSnapper!.UpdateDrag();
        }
    }

    private void OnEndDrag()
    {
        if (disableSmoothSnap)
        {
            // No snap follows, so no stop event would turn the tiles on.
            ToggleItemsCanvasGroup(true);
        }
        else
        {
            smoothSnapper!.EndDrag(smoothSnapThreshold);
        }

        FadeInMiddleButtons();
    }

    private void OnFocus(bool hasFocus)
    {
        if (!hasFocus)
        {
            smoothSnapper!.Hold();
            return;
        }

        smoothSnapper!.LetGo();
        ToggleItemsCanvasGroup(true, SecondsBeforeInput);
    }

    private void FadeOutButtons()
    {
        buttonsToCome?.Dispose();
        foreach (CarouselItem item in spawnedItems)
        {
            item.HideButtons();
        }
    }

    /// <summary>
    /// The middle is looked up when the time is over, not at the call, because the row may still be
    /// moving. With no tile there, nothing is shown.
    /// </summary>
    private void FadeInMiddleButtons()
    {
        buttonsToCome?.Dispose();
        buttonsToCome = After.Seconds(SecondsBeforeButtons).Subscribe(_ => MiddleItem?.ShowButtons()).AddTo(this);
    }

    /// <summary>
    /// With a delay, it calls itself later without one, and that second call switches the tiles.
    /// The excluded tile keeps its present state.
    /// </summary>
    private void ToggleItemsCanvasGroup(bool isInteractable, float delay = 0, CarouselItem? exclude = null)
    {
        if (delay > 0)
        {
            After.RealSeconds(delay).Subscribe(_ => ToggleItemsCanvasGroup(isInteractable, exclude: exclude)).AddTo(this);
            return;
        }

        foreach (CarouselItem item in spawnedItems)
        {
            if (item != exclude)
            {
                item.SetInteractable(isInteractable);
            }
        }
    }
}

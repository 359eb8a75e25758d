/*
 * Runs one tile of the row, from showing its item to answering a tap. Setup stores the item, the
 * row and the canvas, on which taps, place and badge depend, so it must come before any of them is
 * used. While enabled, the tile listens to both buttons, and Tap lets IsOffscreen decide between
 * opening the item and moving the row. Open then stores the app version that the next Setup
 * compares for the badge.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Menus;

/// <summary>Where a tile stands, seen from the middle of the screen.</summary>
public enum CarouselItemScreenPos
{
    CentreScreen,
    OffScreenLeft,
    OffScreenRight,
}

/// <summary>One tile: a tap brings it to the middle, and there opens its play pack.</summary>
public sealed class CarouselItem : Component
{
    private const float ScreenCenterTolerance = 20;
    private const float PercentScaleDown = 0.1f;
    private const float TweenDuration = 0.3f;
    private const float SecondsBeforeOpening = 0.15f;
    private const float SecondsBeforeMoving = 0.075f;
    /// <summary>
    /// Part of the saved key: with another prefix the versions stored so far would no longer be
    /// found.
    /// </summary>
    private const string LastOpenedKey = "Last_Opened_";

    [Required]
    public UIRect? thumbnailRectTransform;

    [Required]
    public UIRect? thisItemRectTransform;

    [Required]
    public Image? thumbnailImage;

    [Required]
    public Button? thumbnailButton;

    [Required]
    public Button? playButton;

    /// <summary>The whole tile.</summary>
    [Required]
    public CanvasGroup? canvasGroup;

    /// <summary>What only the tile in the middle shows.</summary>
    [Required]
    public CanvasGroup? buttonsCanvasGroup;

    public CarouselDragEventsCollection? dragEventsCollection;
    public CarouselBadgeAnimation? newBadge;
    public SceneObject? squareThumbnailFrame;
    public SceneObject? roundThumbnailFrame;

    private readonly Subject<CarouselItem> pointerDown = new();
    private readonly Subject<CarouselItem> pointerUp = new();
    private Vector3 thumbnailDefaultScale;
    private Vector3 playButtonDefaultScale;
    private UIRect canvasRect = null!;
    private CarouselUI carouselUI = null!;
    private Tween? buttonsFadeTween;
    private IDisposable? touches;

    public CarouselItemSo CarouselItemSo { get; private set; } = null!;

    public Observable<CarouselItem> PointerDown => pointerDown;

    public Observable<CarouselItem> PointerUp => pointerUp;

    /// <summary>
    /// On a canvas 1000 wide the middle is 500: a tile at 300 gives 200 and is left, one at 700
    /// gives -200 and is right. From 480 to 520, both included, it counts as centred.
    /// </summary>
    public CarouselItemScreenPos IsOffscreen => (canvasRect.Size.X / 2 - thisItemRectTransform!.Transform.LocalPosition.X) switch
    {
        > ScreenCenterTolerance => CarouselItemScreenPos.OffScreenLeft,
        < -ScreenCenterTolerance => CarouselItemScreenPos.OffScreenRight,
        _ => CarouselItemScreenPos.CentreScreen,
    };

    /// <summary>
    /// Uses the asset's full name with its suffix, so pack "Farm" is kept under
    /// "Last_Opened_Farm_carouselItem".
    /// </summary>
    private string LastOpened => LastOpenedKey + CarouselItemSo.AssetName;

    /// <summary>
    /// Compares with the running version, so an app update makes an opened pack count as new again.
    /// </summary>
    private bool IsNew => Stage.Get<Preferences>().GetText(LastOpened) != Stage.Get<Device>().AppVersion;

    public void Setup(CarouselItemSo item, CarouselUI row, UIRect canvas)
    {
        (CarouselItemSo, carouselUI, canvasRect) = (item, row, canvas);
        SceneObject.Name = item.AssetName;
        thumbnailImage!.sprite = item.thumbnailButtonImage;
        if (item.hasNewBadge)
        {
            newBadge?.SetActive(IsNew);
        }

        PlacePicture();
        playButton!.SceneObject.SetActive(true);
        squareThumbnailFrame?.SetActive(item.frame == FrameType.Square);
        roundThumbnailFrame?.SetActive(item.frame == FrameType.Round);
    }

    /// <summary>
    /// Showing and hiding share one tween field, so each can get at the fade the other has left
    /// running.
    /// </summary>
    public void ShowButtons() => ShowHideCanvasGroup.Show(false, buttonsCanvasGroup, ref buttonsFadeTween);

    public void HideButtons() => ShowHideCanvasGroup.Hide(false, buttonsCanvasGroup, ref buttonsFadeTween);

    public void SetInteractable(bool isInteractable) =>
        canvasGroup!.blocksRays = canvasGroup.interactable = isInteractable;

    protected override void OnEnable()
    {
        thumbnailDefaultScale = thumbnailButton!.Transform.LocalScale;
        playButtonDefaultScale = playButton!.Transform.LocalScale;
        // The row is looked up only when a tap comes, so enabling may precede Setup. Bundling all
        // four subscriptions lets OnDisable end them together, and enabling again doesn't double
        // them.
        touches = Disposable.Combine(
            thumbnailButton.Clicked.Subscribe(_ => Tap(thumbnailButton, thumbnailDefaultScale, carouselUI.OnClickedThumbnailButton)),
            playButton.Clicked.Subscribe(_ => Tap(playButton, playButtonDefaultScale, carouselUI.OnClickedPlayButton)),
            thumbnailButton.Pressed.Merge(playButton.Pressed).Subscribe(_ => pointerDown.OnNext(this)),
            thumbnailButton.When(PointerEvent.Up).Merge(playButton.When(PointerEvent.Up)).Subscribe(_ => pointerUp.OnNext(this)));
    }

    protected override void OnDisable() => touches?.Dispose();

    private void Tap(Button pressed, Vector3 scale, Action<CarouselItemSo> open)
    {
        // The lock of 0.3 seconds outlasts both delays below, so a second tap on the same button
        // can't queue another action before the first has run.
        pressed.interactable = false;
        pressed.Transform.PlaySound("sfx_Zbv_ui_MainMenu_button");
        pressed.Transform.PunchScale(scale * -PercentScaleDown, TweenDuration, vibrato: 0, elasticity: 1);
        After.RealSeconds(TweenDuration).Subscribe(_ => pressed.interactable = true).AddTo(this);
        // The place is read at the moment of the tap; a row that moves during the delay doesn't
        // change the choice.
        switch (IsOffscreen)
        {
            case CarouselItemScreenPos.CentreScreen:
                After.RealSeconds(SecondsBeforeOpening).Subscribe(_ => Open(open)).AddTo(this);
                break;
            case CarouselItemScreenPos.OffScreenLeft:
                After.RealSeconds(SecondsBeforeMoving).Subscribe(_ => carouselUI.ClickedOffScreenButtonLeft()).AddTo(this);
                break;
            case CarouselItemScreenPos.OffScreenRight:
                After.RealSeconds(SecondsBeforeMoving).Subscribe(_ => carouselUI.ClickedOffScreenButtonRight()).AddTo(this);
                break;
        }
    }

    /// <summary>
    /// Reached only from the middle, so a tap that merely brings the tile there leaves its badge
    /// due.
    /// </summary>
    private void Open(Action<CarouselItemSo> open)
    {
        open(CarouselItemSo);
        Stage.Get<Preferences>().SetText(LastOpened, Stage.Get<Device>().AppVersion);
        Stage.Get<Preferences>().Save();
    }

    /// <summary>
    /// Shifts are added to the present place, so each further call would move the picture again.
    /// Equal x and y in upDownOffset move it without changing its height.
    /// </summary>
    private void PlacePicture()
    {
        UIRect picture = thumbnailRectTransform!;
        picture.AnchoredPosition += new Vector2(CarouselItemSo.sideOffset, 0);
        if (CarouselItemSo.upDownOffset == Vector2.Zero)
        {
            return;
        }

        // The picture's shape may only be kept once its edges are where they belong.
        AspectFit? shape = picture.Get<AspectFit>();
        shape?.Enabled = false;
        picture.OffsetMax += new Vector2(0, CarouselItemSo.upDownOffset.X);
        picture.OffsetMin += new Vector2(0, CarouselItemSo.upDownOffset.Y);
        shape?.Enabled = true;
    }
}

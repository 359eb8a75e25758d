using System.Numerics;
using Bravonauts.Menus;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// A panel that slides in from the screen's left edge: a row full of things, and at its end the tab, which stays in view when it is shut.
/// A tap on a thing drops it into the scene, a pull up or down takes it out with the finger; sideways the row scrolls.
/// </summary>
public sealed class BuildAndPlayUIDrawer : Component
{
    /// <summary>Beside the first and the last item.</summary>
    private const float Margin = 80;

    /// <summary>The tab.</summary>
    [Required] public Button? button;

    /// <summary>The row, with its items on its content. While it doesn't scroll, taps mean nothing.</summary>
    [Required] public ScrollView? scrollRect;

    /// <summary>What slides, together with the tab and the row. Shut, it stands where its parent does.</summary>
    [Required] public UIRect? drawerTweener;
    [Required] public BapUIElement? uiPrefab;

    /// <summary>Shown while there is something in it that the child has not tried yet.</summary>
    public NewContentBadge? contentBadge;
    public string touchSoundGroup = "sfx_tap";
    public float openDuration = 0.2333f;
    public float closeDuration = 0.45f;
    public Ease openEasing = Ease.InBack;
    public Ease closeEasing = Ease.OutBack;

    private readonly Subject<Unit> drawerClicked = new();
    private readonly Subject<(PointerData, BapUIElement)> drawerItemClicked = new();
    private readonly Subject<(PointerData, BapUIElement)> drawerItemDragged = new();
    private readonly Subject<bool> drawerOpenStateChanged = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    private bool openDrawer;
    private int itemCount;
    private float widthOfItem;
    private float farthest;
    private Tween? drawerTween;
    private Tween? tabWiggle;

    /// <summary>Its tab was tapped.</summary>
    public Observable<Unit> DrawerClicked => drawerClicked;

    public Observable<(PointerData Finger, BapUIElement Item)> DrawerItemClicked => drawerItemClicked;

    /// <summary>An item was pulled out. The finger still holds on.</summary>
    public Observable<(PointerData Finger, BapUIElement Item)> DrawerItemDragged => drawerItemDragged;

    /// <summary>True when it begins to open, false when it has shut.</summary>
    public Observable<bool> DrawerOpenStateChanged => drawerOpenStateChanged;

    /// <summary>What was last asked for: the panel follows.</summary>
    public bool IsOpened => openDrawer;

    /// <summary>How far the panel comes out: as far as its items need, or as there is room.</summary>
    private float OpenPosition => itemCount == 0 ? farthest : MathF.Min(farthest, itemCount * widthOfItem + Margin);

    /// <param name="hasVariants">It shows that there is more than one of it.</param>
    /// <param name="spawnable">Whether the scene can carry one more.</param>
    public BapUIElement AddItemToDispenser(Sprite sprite, bool hasVariants, ReadOnlyObservableValue<bool> spawnable)
    {
        itemCount++;
        BapUIElement item = uiPrefab!.Spawn(scrollRect!.content.Transform);
        item.Setup(sprite, hasVariants, spawnable);
        item.uiButton!.Pressed.Subscribe(finger =>
        {
            finger.Lifted().Subscribe(_ => scrollRect.horizontal = true).AddTo(this);
            scrollRect.PulledOutBy(finger).Subscribe(_ => drawerItemDragged.OnNext((finger, item))).AddTo(this);
        }).AddTo(item);
        item.uiButton.Clicked.Where(_ => scrollRect.horizontal).Subscribe(finger => drawerItemClicked.OnNext((finger, item))).AddTo(item);
        return item;
    }

    /// <param name="itemSize">The width of an item with the gap beside it.</param>
    /// <param name="max">How much room there is.</param>
    public void SetOpenPosition(float itemSize, float max) => (widthOfItem, farthest) = (itemSize, max);

    public void ContainsNewContent() => contentBadge?.SetActive(true);

    public void Open() => ToggleDrawerClosed(open: true);

    public void Close() => ToggleDrawerClosed(open: false);

    /// <summary>At once, without a word.</summary>
    public void SnapOpen() => ToggleDrawerClosed(open: true, forceInstant: true);

    public void SnapClosed() => ToggleDrawerClosed(open: false, forceInstant: true);

    /// <param name="delay">In seconds.</param>
    public void ToggleDrawerClosed(bool open, float delay = 0, bool forceInstant = false)
    {
        if (open == openDrawer)
        {
            return;
        }

        openDrawer = open;
        if (delay > 0)
        {
            // Unless it was asked for the opposite meanwhile.
            After.RealSeconds(delay).Where(_ => openDrawer == open).Subscribe(_ => Slide(open, forceInstant)).AddTo(this);
        }
        else
        {
            Slide(open, forceInstant);
        }
    }

    protected override void OnWake() => contentBadge?.SetActive(false);

    protected override void OnStart()
    {
        button!.Clicked.Subscribe(_ =>
        {
            contentBadge?.SetActive(false);
            drawerClicked.OnNext(Unit.Default);
        }).AddTo(this);
        button.Pressed.Subscribe(_ => AnswerTab()).AddTo(this);
        scrollRect!.When(PointerEvent.Down).Subscribe(_ => Transform.PlaySound(touchSoundGroup)).AddTo(this);
    }

    /// <summary>The tab itself moves: while much else is going on, a panel that slides elsewhere is easily missed.</summary>
    private void AnswerTab()
    {
        tabWiggle?.Kill();
        tabWiggle = button!.Transform.Wiggle();
        button.Transform.PlaySound(touchSoundGroup);
    }

    private void Slide(bool toOpen, bool isInstant)
    {
        drawerTween?.Kill();
        float x = toOpen ? OpenPosition : 0;
        Transform panel = drawerTweener!.Transform;
        if (isInstant)
        {
            panel.LocalPosition = panel.LocalPosition with { X = x };
            return;
        }

        if (toOpen)
        {
            // What doesn't come out with a short row must not hold any of its things.
            scrollRect!.Box.OffsetMin = scrollRect.Box.OffsetMin with { X = farthest - x };
            drawerOpenStateChanged.OnNext(true);
            drawerTween = panel.MoveLocalXTo(x, openDuration).Ease(openEasing);
        }
        else
        {
            drawerTween = panel.MoveLocalXTo(x, closeDuration).Ease(closeEasing).OnComplete(() => drawerOpenStateChanged.OnNext(false));
        }

        audioService.TriggerCustomEvent("selection_menu_expand", Transform);
    }
}

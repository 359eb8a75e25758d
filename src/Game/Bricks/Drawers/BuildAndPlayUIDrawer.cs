using System.Numerics;
using Bravonauts.Menus;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// A tab with a panel that slides out of it to the right, full of things in a row. A tap on one drops it into the scene,
/// a pull takes it out with the finger; sideways the row scrolls.
/// </summary>
public sealed class BuildAndPlayUIDrawer : Component
{
    /// <summary>Beside the first and the last item.</summary>
    private const float Margin = 80;

    /// <summary>How steeply a finger has to leave the row, as a share of its way along it.</summary>
    private const float SteepnessOfPull = 0.5f;

    /// <summary>The tab.</summary>
    [Required] public Button? button;

    /// <summary>The row, with its items on its content.</summary>
    [Required] public ScrollView? scrollRect;

    /// <summary>What slides. Shut, its right edge lies at the left end of its parent.</summary>
    [Required] public UIRect? drawerTweener;
    [Required] public BapUIElement? uiPrefab;

    /// <summary>Shown while there is something in it that the child has not tried yet.</summary>
    public NewContentBadge? contentBadge;

    /// <summary>The width of an item with the gap beside it.</summary>
    public float itemSize = 80;
    public string touchSoundGroup = "sfx_tap";
    public float openDuration = 0.2333f;
    public float closeDuration = 0.45f;
    public Ease openEasing = Ease.OutBack;
    public Ease closeEasing = Ease.InBack;

    private readonly Subject<Unit> drawerClicked = new();
    private readonly Subject<(PointerData, BapUIElement)> drawerItemClicked = new();
    private readonly Subject<(PointerData, BapUIElement)> drawerItemDragged = new();
    private readonly Subject<bool> drawerOpenStateChanged = new();

    /// <summary>By the number of the finger that went down there last.</summary>
    private readonly Dictionary<int, (PointerData Finger, BapUIElement Item)> pressed = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    private bool openDrawer;
    private int itemCount;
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
    private float OpenPosition => MathF.Min(drawerTweener!.Parent!.Size.X, itemCount * itemSize + Margin);

    public BapUIElement AddItemToDispenser(Sprite sprite, ReadOnlyObservableValue<bool> spawnable)
    {
        itemCount++;
        BapUIElement item = uiPrefab!.Spawn(scrollRect!.content.Transform);
        item.Setup(sprite, spawnable);
        item.uiButton!.Pressed.Subscribe(finger => pressed[finger.Id] = (finger, item)).AddTo(item);
        item.uiButton.Clicked.Subscribe(finger => drawerItemClicked.OnNext((finger, item))).AddTo(item);
        return item;
    }

    public void ContainsNewContent() => contentBadge?.SetActive(true);

    public void Open() => Slide(toOpen: true);

    public void Close() => Slide(toOpen: false);

    protected override void OnWake() => contentBadge?.SetActive(false);

    protected override void OnStart()
    {
        button!.Clicked.Subscribe(_ =>
        {
            contentBadge?.SetActive(false);
            drawerClicked.OnNext(Unit.Default);
        }).AddTo(this);
        scrollRect!.When(PointerEvent.Drag).Subscribe(PullOut).AddTo(this);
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

    /// <summary>Out of the row with it, if the finger goes up and away. Down there is nowhere to go.</summary>
    private void PullOut(PointerData finger)
    {
        Vector2 way = finger.Position - finger.PressPosition;
        if (way.Y > SteepnessOfPull * MathF.Abs(way.X) && pressed.GetValueOrDefault(finger.Id) is var held && held.Finger == finger)
        {
            pressed.Remove(finger.Id);
            drawerItemDragged.OnNext(held);
        }
    }

    private void Slide(bool toOpen)
    {
        if (toOpen == openDrawer)
        {
            return;
        }

        openDrawer = toOpen;
        drawerTween?.Kill();
        float x = drawerTweener!.Transform.LocalPosition.X - drawerTweener.AnchoredPosition.X;
        if (toOpen)
        {
            drawerOpenStateChanged.OnNext(true);
            drawerTweener.Size = drawerTweener.Size with { X = OpenPosition };
            drawerTween = drawerTweener.Transform.MoveLocalXTo(x + OpenPosition, openDuration).Ease(openEasing);
        }
        else
        {
            drawerTween = drawerTweener.Transform.MoveLocalXTo(x, closeDuration).Ease(closeEasing).OnComplete(() => drawerOpenStateChanged.OnNext(false));
        }

        audioService.TriggerCustomEvent("selection_menu_expand", Transform);
    }
}

using Bravonauts.Sounds;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// Decorates surfaces with stickers out of a bar. The child works on a copy of what the surface shows; when it has finished,
/// the surface shows a copy of that. Which views are seen meanwhile is up to the scene.
/// </summary>
public sealed class StickerController : Component
{
    private const float SecondsBetweenPrompts = 8;
    private const float SecondsOfVacuum = 1;

    /// <summary>Each carries an <see cref="ITrigger"/> that ends the work on a surface.</summary>
    public List<SceneObject> setInactiveTriggerObjects = [];

    /// <summary>Each carries an <see cref="IStickerSurface"/>.</summary>
    public List<SceneObject> stickerSurfaceObjects = [];

    /// <summary>The templates, in the order of the bar.</summary>
    public List<MonoSticker> stickerPrefabs = [];
    [Required] public UIRect? stickerButtonParent;
    [Required] public ScrollView? stickerButtonScrollRect;
    [Required] public StickerButton? stickerButtonPrefab;
    [Required] public Transform? stickerEditingParent;
    public int stickerEditingParentSortOrder;
    [Required] public Button? hooverButton;
    [Required] public ParticleSystem? hooverParticles;
    public string hooverSoundGroup = "sfx_Zbv_vacumm_hum_motor_loop_01";
    public string clickOnSoundGroup = "sfx_Zbv_byo_ui_button_on";
    public string clickOffSoundGroup = "sfx_Zbv_byo_ui_button_off";

    private readonly ObservableValue<IStickerSurface?> lastActiveSurface = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private StickerParent? currentStickerParent;

    protected override void OnStart()
    {
        stickerPrefabs.ForEach(SetUpStickerButton);
        lastActiveSurface.Where(static surface => surface != null).Subscribe(surface => SetUpStickerEditingParent(surface!)).AddTo(this);
        Observable.Merge(stickerSurfaceObjects.Select(static carrier => carrier.Get<IStickerSurface>()!)
            .Select(static surface => surface.Activated.Select(_ => surface)))
            .Subscribe(surface => lastActiveSurface.Value = surface)
            .AddTo(this);
        Observable<IStickerSurface?> closed = setInactiveTriggerObjects.AnyTriggered().Select(_ => lastActiveSurface.Value)
            .Where(static surface => surface != null).Share();
        closed.Subscribe(surface => surface!.Apply(currentStickerParent!)).AddTo(this);
        closed.StartWith((IStickerSurface?)null)
            .Select(surface => Every.Seconds(SecondsBetweenPrompts).Until(lastActiveSurface.Where(active => active != surface)))
            .Switch()
            .Where(_ => !stickerEditingParent!.SceneObject.ActiveInHierarchy)
            .Subscribe(_ => TriggerTimeout())
            .AddTo(this);
        Observable<PointerData> vacuum = hooverButton!.Clicked.ThrottleFirst(SecondsOfVacuum).Share();
        vacuum.Subscribe(_ => HooverStickers()).AddTo(this);
        vacuum.Select(static _ => After.Seconds(SecondsOfVacuum)).Switch().Subscribe(_ =>
        {
            audioService.PlaySoundGroup(clickOffSoundGroup, Vector3.Zero);
            audioService.StopSoundGroup(hooverSoundGroup);
        }).AddTo(this);
    }

    /// <summary>
    /// A tap puts the sticker into the middle. Whoever pulls it up out of the bar has it at the finger; to the sides, the bar scrolls.
    /// </summary>
    private void SetUpStickerButton(MonoSticker sticker)
    {
        StickerButton button = stickerButtonPrefab!.Spawn(stickerButtonParent!.Transform);
        button.Setup(sticker.Sprite);
        button.ButtonClicked.Subscribe(_ => currentStickerParent?.AddSticker(sticker, Stage.Get<Screen>().Size / 2, null)).AddTo(this);
        button.ButtonDown
            .Select(press => stickerButtonScrollRect!.Get<DragsOfBar>()!.Drags
                .Where(drag => drag == press && MathF.Abs(drag.Delta.X) * 0.5f < MathF.Abs(drag.Delta.Y))
                .Take(1))
            .Switch()
            .Subscribe(finger => currentStickerParent?.AddSticker(sticker, finger.Position, finger))
            .AddTo(this);
    }

    private void SetUpStickerEditingParent(IStickerSurface surface)
    {
        currentStickerParent?.DestroyIt();
        currentStickerParent = surface.StickerParent.Spawn(stickerEditingParent);
        currentStickerParent.SetSortOrder(stickerEditingParentSortOrder);
        currentStickerParent.ActivateDraggableStickers();
    }

    /// <summary>Not while the child is at work: a surface that it goes on with isn't a new one.</summary>
    private void TriggerTimeout()
    {
        List<SceneObject> seen = stickerSurfaceObjects.FindAll(surface => mainCamera.Sees(surface.Transform.Position));
        if (seen.Count > 0)
        {
            Rng.Pick(seen).Get<IStickerSurface>()!.TriggerTimeoutPrompt();
        }
    }

    private void HooverStickers()
    {
        audioService.PlaySoundGroup(clickOnSoundGroup, Vector3.Zero);
        audioService.PlaySoundGroup(hooverSoundGroup, Vector3.Zero);
        currentStickerParent?.HooverStickers(hooverParticles!);
    }
}

/// <summary>A sticker in the bar.</summary>
public sealed class StickerButton : Component
{
    [Required] public Button? stickerButton;
    [Required] public Image? stickerImage;

    public Observable<Unit> ButtonClicked => field ??= stickerButton!.Clicked.AsUnitObservable();

    public Observable<PointerData> ButtonDown => stickerButton!.Pressed;

    public void Setup(Sprite stickerSprite) => stickerImage!.sprite = stickerSprite;
}

/// <summary>Stands beside a scroll view and tells what is dragged over it.</summary>
public sealed class DragsOfBar : Component, IDragHandler
{
    private readonly Subject<PointerData> drags = new();

    public Observable<PointerData> Drags => drags;

    public void OnDrag(PointerData data) => drags.OnNext(data);
}

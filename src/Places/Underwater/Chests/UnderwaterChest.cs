using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>A tap opens it. It shuts by itself when nobody sees it, so that there is always one to open.</summary>
internal sealed class UnderwaterChest : Component
{
    private const float SecondsBetweenLooks = 1;

    /// <summary>Carries the <see cref="ITouchInputComponent"/>.</summary>
    [Required] public SceneObject? touchInputComponentSource;
    [Required] public Animator? chestAnimator;

    /// <summary>Its bounds say whether the chest is in the picture.</summary>
    [Required] public Collider? chestCollider;

    /// <summary>Shown as long as it is open.</summary>
    public SceneObject? optionalGlow;
    public float timeToClose = 60;
    public string openChestSoundGroup = "sfx_Zbv_vuw_treasure_chest_opens";
    public string chestFlourishSoundGroup = "sfx_Zbv_vuw_treasure_chest_flourish";

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private bool IsSeen => mainCamera.SeesPartOf(chestCollider!.Bounds);

    protected override void OnStart()
    {
        Observable<PointerData> taps =
            touchInputComponentSource!.Get<ITouchInputComponent>()!.OnPointerClick.Where(_ => !chestAnimator!.GetBool("Open")).Share();
        taps.Subscribe(_ => Open()).AddTo(this);
        taps.Select(_ => After.Seconds(timeToClose).SelectMany(_ => Every.Seconds(SecondsBetweenLooks, first: 0)).Where(_ => !IsSeen).Take(1))
            .Switch().Subscribe(_ => Close()).AddTo(this);
    }

    private void Open()
    {
        Vector3 place = chestAnimator!.Transform.Position;
        audioService.PlaySoundGroup(openChestSoundGroup, place);
        audioService.PlaySoundGroup(chestFlourishSoundGroup, place);
        chestAnimator.SetBool("Open", true);
        optionalGlow?.SetActive(true);
    }

    private void Close()
    {
        chestAnimator!.SetBool("Open", false);
        chestAnimator.SetBool("Close", true);
        optionalGlow?.SetActive(false);
    }
}

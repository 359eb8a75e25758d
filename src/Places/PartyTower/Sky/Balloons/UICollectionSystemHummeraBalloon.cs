/*
 * Shows how far a balloon hunt has come as a row of icons. HummeraBalloonFlyingIntroActivity calls
 * Setup when its camera move is over, and Setup fills the row from the counts in the collection
 * system. From then on the Added event drives UpdateUI, which lights a pale icon for the caught
 * key. When the collection system reports completion, OnReset passes that on to its listeners. An
 * icon holds its own lit state, and the row asks for it to find the next one to light.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>A row of balloons on the screen. One lights up for each that was caught.</summary>
public sealed class UICollectionSystemHummeraBalloon : Component, ICollectionSystemUI
{
    /// <summary>A template.</summary>
    [Required] public UICollectableHummeraBalloon? collectableUI;

    /// <summary>Below it the icons stand in a row.</summary>
    [Required] public Transform? instantiatingParent;
    [Required] public List<Sprite> ballonSprites = [];
    public string promptSoundGroup = "sfx_Zbv_bulka_prompt";

    /// <summary>Emits when a batch is full.</summary>
    public readonly Subject<Unit> OnReset = new();

    private readonly List<ICollectableUI> icons = [];

    [Inject(TowerMemory.Balloons)]
    private readonly ICollectionSystem collectionSystem = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    public IReadOnlyList<ICollectableUI> Icons => icons;

    public ICollectionSystem CollectionSystem => collectionSystem;

    public void Setup()
    {
        foreach ((_, int count) in collectionSystem.EntireCollection)
        {
            icons.ForEach(static icon => icon.Destroy());
            icons.Clear();
            // Picked before the loop over the count, so the icons of a row look alike.
            Sprite balloon = Rng.Pick(ballonSprites);
            for (int i = 0; i < count; i++)
            {
                UICollectableHummeraBalloon icon = collectableUI!.Spawn(instantiatingParent);
                icon.Init(balloon);
                icons.Add(icon);
            }
        }

        audioService.PlaySoundGroup(promptSoundGroup, Transform.Position);
    }

    /// <summary>
    /// The icons share the template's key, so the first unlit match is taken: of three, the second
    /// catch passes over the first icon and lights the second. When none is left or the key is
    /// unknown, Find gives null and nothing happens.
    /// </summary>
    public void UpdateUI(string id) => icons.Find(icon => icon.Key == id && !icon.IsEnabled)?.Enable();

    protected override void OnStart()
    {
        collectionSystem.OnComplete.Subscribe(OnReset.OnNext).AddTo(this);
        collectionSystem.Collection.Added.Subscribe(collected => UpdateUI(collected.Key)).AddTo(this);
    }
}

/// <summary>One balloon of the row: pale until it is caught.</summary>
public sealed class UICollectableHummeraBalloon : Component, ICollectableUI
{
    [Required] public Image? image;
    /// <summary>
    /// An alpha, in spite of the name: 1 is opaque, 0 can't be seen.
    /// </summary>
    public float enabledTransparency = 1;
    public float disabledTransparency = 0.5f;
    public string key = "balloon";

    public string Key => key;

    public bool IsEnabled { get; private set; }

    Transform ICollectableUI.Transform => Transform;

    public void Init(Sprite sprite)
    {
        image!.sprite = sprite;
        Transform.LocalScale = Vector3.Zero;
        Transform.ScaleTo(1, 1).Ease(Ease.OutBack);
        Transform.PunchRotation(new Vector3(0, 0, 10), 1.5f, 5, 0.8f);
    }

    public void Enable()
    {
        Show(true, enabledTransparency);
        Transform.PunchScale(new Vector3(0.4f), 1, 5, 0.5f);
    }

    public void Disable() => Show(false, disabledTransparency);

    void ICollectableUI.Destroy() => SceneObject.Destroy();

    protected override void OnStart()
    {
        // Somebody may have been quicker than the first frame.
        if (!IsEnabled)
        {
            Disable();
        }
    }

    /// <summary>
    /// Flag and paleness change together here, so they can't disagree.
    /// </summary>
    private void Show(bool isEnabled, float alpha)
    {
        IsEnabled = isEnabled;
        image!.color = image.color.WithAlpha(alpha);
    }
}

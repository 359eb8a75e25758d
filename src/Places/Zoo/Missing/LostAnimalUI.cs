/*
 * Shows the faces of lost animals on the screen and puts the gate's picture there once all are
 * found. Each new group restarts the streams in OnStart: one fills the slots, one marks finds, and
 * two decide when faces and gate are visible. Visibility is kept in alpha, which FacesShowTheWay
 * reads to choose the picture that hops.
 */
using Bravonauts.Music;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>
/// Flat on the picture: who still hides somewhere. When all are found the gate takes their place: that is where they want to go.
/// </summary>
public sealed class LostAnimalUI : Component
{
    [Required] public CanvasGroup? iconsParent;
    [Required] public CanvasGroup? gateIcon;

    /// <inheritdoc cref="LostAnimalSign.signDelay"/>
    public float signDelay = 1;
    public List<AnimalIconMapping> iconMappings = [];
    public List<IconSlot> iconSlots = [];
    [Required] public ZooGateActivity? zooGate;
    [Required] public HiddenAnimalsActivity? hiddenAnimalsActivity;

    /// <summary>Who conducts the birds wants to see them, and no faces.</summary>
    [Required] public BirdSongPodiumActivity? birdSongPodiumActivity;
    public string collectedSoundGroup = "sfx_Zbv_star_spawn";

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        zooGate!.ForEachGroup(group => After.Seconds(signDelay).Select(_ => group))
            .Subscribe(group => group.Show(iconSlots, iconMappings)).AddTo(this);
        zooGate!.ForEachGroup(_ => hiddenAnimalsActivity!.FoundAnimal).Subscribe(Collect).AddTo(this);
        // The faces come up after the delay and go with the last find. CombineLatest waits for a
        // value from both sides, and a conductor hides the faces only for as long as he is there.
        zooGate!.ForEachGroup(group => After.Seconds(signDelay).Select(static _ => true).Merge(AllFound(group).Select(static _ => false)))
            .CombineLatest(birdSongPodiumActivity!.HasConductor, static (isSearching, hasConductor) => isSearching && !hasConductor)
            .DistinctUntilChanged()
            .Subscribe(isShown => Show(iconsParent!, isShown))
            .AddTo(this);
        // The gate appears with the last find and goes when the group reports itself through
        // GroupFoundSubject.
        zooGate!.ForEachGroup(group => AllFound(group).Select(static _ => true).Merge(group.GroupFoundSubject.Select(static _ => false)))
            .Subscribe(ShowGate).AddTo(this);
    }

    /// <summary>
    /// With three lost animals, two finds are skipped and the third gives the signal, once. Each
    /// call counts for itself, and the group needs at least one animal.
    /// </summary>
    private Observable<Unit> AllFound(LostAnimalGroup group) =>
        hiddenAnimalsActivity!.FoundAnimal.Skip(group.LostAnimals.Count - 1).Take(1).AsUnitObservable();

    private void Collect(IActor animal)
    {
        iconSlots.Collect(animal);
        audioService.PlaySoundGroup(collectedSoundGroup, animal.Place("default"));
    }

    private static void Show(CanvasGroup icons, bool isShown) => icons.alpha = isShown ? 1 : 0;

    private void ShowGate(bool isShown)
    {
        Show(gateIcon!, isShown);
        gateIcon!.Transform.PunchScale(new Vector3(0.3f), 0.7f, vibrato: 5);
    }

    [Authored]
    public sealed class IconSlot : ILostAnimalSlot
    {
        [Required] public Image? animalIcon;
        /// <summary>
        /// FacesShowTheWay listens to a Button on this object, so it needs one.
        /// </summary>
        [Required] public Image? border;
        [Required] public CanvasGroup? starIcon;
        public Color missingColor;
        public Color collectedColor;

        public Trait? MappedTrait { get; set; }

        public void SetIcon(Sprite icon)
        {
            animalIcon!.sprite = icon;
            border!.color = missingColor;
            // FacesShowTheWay takes an alpha of exactly 0 to mean that this animal is still
            // missing.
            starIcon!.alpha = 0;
        }

        public void Collected()
        {
            border!.color = collectedColor;
            starIcon!.alpha = 1;
            border.Transform.PunchScale(new Vector3(0.35f), 0.6f, vibrato: 5);
        }
    }
}

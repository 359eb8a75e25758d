using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>An activity in which a wish gem can be found.</summary>
internal interface IWishgemEncounter
{
    void SetStoneColorCombo(ColorCombo colorCombo);
}

/// <summary>
/// Keeps the hunt for wish gems: which colours come next, and how many have been found. It also celebrates the end of each mission.
/// </summary>
internal sealed class SpaceExploreMasterController : Component
{
    /// <summary>Five colours make ten pairs.</summary>
    public Color[] energyColors = [];
    public int numberOfBricks = 10;
    [Required] public StoneCollectUIController? stoneCollectUIController;
    [Required] public Voltan? voltan;

    private readonly List<ColorCombo> colorCombosLeft = [];

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private int colorComboPointer;
    private IWishgemEncounter? present;

    public static SpaceExploreMasterController? Instance => OneOfAKind<SpaceExploreMasterController>.Instance;

    /// <summary>In the order of this hunt.</summary>
    public List<ColorCombo> AllColorsCombos { get; } = [];

    /// <summary>Found in this hunt.</summary>
    public int WishgemCount { get; private set; }

    private ColorCombo Current => colorCombosLeft[colorComboPointer % colorCombosLeft.Count];

    public void ResetWishgemHunt()
    {
        (WishgemCount, colorComboPointer) = (0, 0);
        AllColorsCombos.Clear();
        AllColorsCombos.AddRange(ColorCombo.AllOf(energyColors));
        Rng.Shuffle(AllColorsCombos);
        colorCombosLeft.Clear();
        colorCombosLeft.AddRange(Enumerable.Range(0, numberOfBricks).Select(i => AllColorsCombos[i % AllColorsCombos.Count]));
        stoneCollectUIController!.Capacity = numberOfBricks;
        stoneCollectUIController.ResetCounter();
    }

    public void HandleWishgemEncounterEnter(IWishgemEncounter encounter)
    {
        Log.Info($"HandleWishgemEncounterEnter: color index: {colorComboPointer}");
        stoneCollectUIController!.SetUIActive(true);
        stoneCollectUIController.ShowCounter();
        encounter.SetStoneColorCombo(Current);
        present = encounter;
    }

    /// <summary>A gem that was left behind comes again later. What goes only after the next gem has come changes nothing.</summary>
    public void HandleWishgemEncounterExit(IWishgemEncounter encounter)
    {
        if (present != null && present != encounter)
        {
            return;
        }

        present = null;
        colorComboPointer++;
        stoneCollectUIController!.HideCounter(() => stoneCollectUIController.SetUIActive(false));
    }

    public void HandleWishgemCollected()
    {
        WishgemCount++;
        ColorCombo found = Current;
        colorCombosLeft.Remove(found);
        stoneCollectUIController!.HandleStoneCollected(found, WishgemCount);
        if (WishgemCount >= numberOfBricks)
        {
            ResetWishgemHunt();
        }
    }

    public void DoMissionEndCelebration(int fireworksCount = 5)
    {
        this.PlayJingle("voltanMissionComplete", 6);
        StartRoutine(Fireworks.Show(fireworksCount, mainCam));
        Voltan hero = voltan!;
        hero.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 6);
        StartRoutine(Utils.DoAfter(0.5f, () =>
        {
            hero.Celebrate();
            hero.Say("voltan_triumph");
            hero.DoAfter(1, () =>
            {
                hero.DoBackflip();
                hero.DoAfter(2, hero.PunchUpFirework);
            });
        }));
    }

    protected override void OnWake() => OneOfAKind<SpaceExploreMasterController>.Set(this);

    protected override void OnStart() => ResetWishgemHunt();

    protected override void OnDestroy() => OneOfAKind<SpaceExploreMasterController>.Clear(this);
}

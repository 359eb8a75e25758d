using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Bravonauts.Stories;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>
/// Coloured bags are brought, the child and the hero sort them into the bins, full bins are emptied into a lorry, and more bags come.
/// </summary>
internal sealed partial class GarbageSortingActivityController : ActivityController<GarbageSortingActivityController>, IStory
{
    private const float SecondsToNextRound = 3;
    private const int MostBags = 4;
    private const int MostColours = 3;

    [Required] public Starbrave? starbrave;
    [Required] public SceneObject? garbageBagPrefab;
    public GarbageBin[] garbageBins = [];

    /// <summary>As many as there are bins. All else names a colour by its place in here.</summary>
    public Color[] colorPalette = [];
    [Required] public Bulldozer? bulldozer;
    [Required] public GarbageTruck? garbageTruck;

    /// <summary>Where bins belong, one for each.</summary>
    public SnapPeg[] binDefaultPegs = [];

    /// <summary>Out of the vehicles' way.</summary>
    [Required] public Transform? safeSpotRef;
    [Required] public SceneObject? rubbishManPrefab;
    [Required] public Transform? rubbishManSafeSpotRef;

    /// <summary>Bags in each bin at the start.</summary>
    public int binPreFillLevel = 3;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private readonly List<GarbageBag> looseGarbageBags = [];
    private int currentTier;

    public Color[] ColorPalette => colorPalette;

    public GarbageTruck GarbageTruck => garbageTruck!;

    public Starbrave Starbrave => starbrave!;

    public Civilian? RubbishMan { get; private set; }

    /// <summary>Of the current delivery, not yet sorted, in the order in which they came.</summary>
    public IReadOnlyList<GarbageBag> LooseGarbageBags => looseGarbageBags;

    /// <summary>The lorry from when it backs in until its bin is empty; none else.</summary>
    public GarbageTruck? CurrentlyParkedGarbageTruck { get; set; }

    /// <summary>A bin is full.</summary>
    public bool ShouldCollectGarbage => Array.Exists(garbageBins, static bin => bin.BagsCount >= bin.Capacity);

    public List<SnapPeg> BinDefaultPegs => [.. binDefaultPegs];

    object? IStory.Progress => (currentTier, garbageBins.Sum(static bin => bin.BagsCount), looseGarbageBags.Count);

    IEnumerable<object?>? IStory.Toys => [starbrave, garbageTruck, .. garbageBins, .. looseGarbageBags];

    public SnapPeg? GetAvailableBinPeg() => Array.Find(binDefaultPegs, static peg => !peg.AttachedObject.Exists());

    public bool GetBin(int colorIndex, [NotNullWhen(true)] out GarbageBin? bin)
    {
        bin = Array.Find(garbageBins, bin => bin.ColorIndex == colorIndex);
        return bin != null;
    }

    /// <summary>The next delivery: more bags, and more colours.</summary>
    public void NewRound()
    {
        consecutiveRubbishManPickUpBagAttempt = 0;
        currentTier++;
        int bagCount = Math.Min(Math.Min(currentTier, bulldozer!.GarbageBagRefs.Length), MostBags);
        GarbageBag[] bags = SpawnNewGarbageBags(bagCount, Math.Min((currentTier + 1) / 2, MostColours));
        looseGarbageBags.AddRange(bags);
        bulldozer.LoadBags(bags);
        bulldozer.DumpGarbage();
    }

    public GarbageBag[] SpawnNewGarbageBags(int garbageBagsCount, int coloursCount)
    {
        List<int> picked = Utils.PickRandomItems([.. Enumerable.Range(0, colorPalette.Length)], coloursCount);
        List<int> colours = [.. Enumerable.Range(0, garbageBagsCount).Select(i => picked[i % picked.Count])];
        Rng.Shuffle(colours);
        return [.. colours.Select(SpawnNewGarbageBag)];
    }

    public GarbageBag SpawnNewGarbageBag(int colorIndex)
    {
        GarbageBag bag = Spawn(colorIndex);
        Array.ForEach(garbageBins, bin => bag.ConnectivityAgent.AddNewPotentionalSnapPeg(bin.SnapPeg));
        bag.ConnectivityAgent.AddNewPotentionalSnapPeg(Starbrave.ItemHoldPeg);
        return bag;
    }

    /// <summary>Of the bags that lie free, the one nearest to a point; of any colour for −1.</summary>
    public GarbageBag? GetClosestLooseGarbageBag(Vector3 fromPos, int colorIndex = -1) => looseGarbageBags
        .Where(bag => bag.Exists() && bag.LiesFree && (colorIndex == -1 || bag.ColorIndex == colorIndex))
        .MinBy(bag => Vector3.DistanceSquared(bag.Transform.Position, fromPos));

    /// <summary>A bag has come into the bin, or the lorry, of its colour.</summary>
    public void GarbageBagDisposedSuccessfully(GarbageBag bag)
    {
        looseGarbageBags.Remove(bag);

        // Whatever became of a bag, none that is gone may keep the next delivery waiting.
        looseGarbageBags.RemoveAll(static loose => !loose.Exists());
        if (looseGarbageBags.Count > 0)
        {
            return;
        }

        if (!Starbrave.ItemHoldPeg.AttachedObject.Exists())
        {
            After(1, () => StartRoutine(HiFiveCoroutine()));
        }

        After(SecondsToNextRound, NewRound);
    }

    public void GarbageBinFull(GarbageBin bin) => GarbageTruck.CollectGarbage(bin.ColorIndex);

    public void HandleSuccess()
    {
        if (RubbishMan!.IsIdle())
        {
            RubbishMan.Celebrate();
            if (looseGarbageBags.Count > 0)
            {
                RubbishMan.DoAfter(2.5f, NextRubbishManAction);
            }
        }

        if (IsHeroHere && Starbrave.CurrentWalkSpeed == 0 && !Starbrave.ItemHoldPeg.AttachedObject.Exists())
        {
            Starbrave.DoAfter(0.3f, Starbrave.Celebrate);
        }
    }

    /// <summary>Whoever was not quick enough hops aside.</summary>
    public void ClearWay(NavObstacle vehicle)
    {
        Avoid(Starbrave);
        Avoid(RubbishMan!);

        void Avoid(Brickling figure)
        {
            Vector3 place = figure.Transform.Position;
            Vector3 inVehicle = Vector3.Abs(vehicle.Transform.ToLocalPoint(place) - vehicle.center) * 2;
            if (IsFree(figure) && !figure.DragAndConnectAgent.AttachedPeg.Exists() && inVehicle.X < vehicle.size.X && inVehicle.Z < vehicle.size.Z)
            {
                figure.JumpTo(place with { Z = GarbagePlan.Aisle }, jumpHeightMultiplier: 0.5f);
            }
        }
    }

    protected override void OnStart()
    {
        AddRubbishMan();
        List<int> colours = Utils.GetRandomNumbers(garbageBins.Length, colorPalette.Length, allowRepeat: false);
        for (int i = 0; i < garbageBins.Length; i++)
        {
            GarbageBin bin = garbageBins[i];
            bin.SetColor(colours[i]);
            bin.ConnectivityAgent.AttachToPeg(binDefaultPegs[i], invokeHandlers: false);
            bin.ConnectivityAgent.AddNewPotentionalSnapPeg(Starbrave.ItemHoldPeg);
            for (int bag = 0; bag < binPreFillLevel; bag++)
            {
                bin.PreFillBag(Spawn(colours[i]));
            }
        }

        NewRound();
    }

    private GarbageBag Spawn(int colorIndex)
    {
        GarbageBag bag = garbageBagPrefab!.Spawn().Get<GarbageBag>()!;
        bag.SetColor(colorIndex);
        return bag;
    }

    private void After(float seconds, Action action) => StartRoutine(Utils.DoAfter(seconds, action));
}

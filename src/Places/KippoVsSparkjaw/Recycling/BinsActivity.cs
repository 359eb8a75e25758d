using System.Numerics;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// Rubbish lies about, and one bin at a time stands open for its kind. Tapped, a piece is slung in by the nearest hero; a tapped hero
/// finds a right one by itself, and the child can bring it there by hand. What is wrong flies out again. When a bin has got
/// everything, it shuts and the next one opens.
/// </summary>
public sealed class BinsActivity : BusyActivity, IStory
{
    private const float SecondsOfSling = 0.5f;
    private const float SecondsOfHop = 0.33f;
    private const float SecondsOfDrop = 0.15f;
    private const float SecondsOfShake = 0.5f;
    private const float SecondsOfPop = 0.35f;
    private const string Centre = AnchoringComponent.OwnAnchor;

    private static readonly Vector3 AboveEntrance = new(0, 0.5f, 0);
    private static readonly Vector3 BelowEntrance = new(0, -1, 0);

    /// <summary>People stand in a bin up to their bellies.</summary>
    private static readonly Vector3 InsideBin = new(0, -0.75f, 0);
    private static readonly Vector3 ToChild = new(0, 180, 0);

    /// <summary>Rubbish lies in it.</summary>
    [Required] public Collider? trashArea;

    /// <summary>The first one opens as soon as its rubbish is there.</summary>
    [Required] public List<Bin> bins = [];
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public BehaviourDescriptor webGrabBehaviour = Can.Do("WebGrab");

    /// <summary>Carries the <see cref="IActorSource"/> of rubbish that can be tapped.</summary>
    [Required] public SceneObject? currentJunkSourceObject;

    /// <summary>Carries the <see cref="IActorFilter"/> that knows rubbish.</summary>
    [Required] public SceneObject? junkFilterObject;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who can sling it.</summary>
    [Required] public SceneObject? heroFilterObject;

    /// <summary>Of those who can be tapped for it.</summary>
    public Trait? heroTrait = Traits.Hero;

    /// <summary>The template of what a line leaves on a piece.</summary>
    [Required] public SceneObject? webAttachModel;

    /// <summary>A tap on a hero elsewhere has nothing to do with rubbish.</summary>
    [Required] public Collider? activityBounds;
    [Required] public SceneEvent? binsCompleteSceneEvent;
    [Required] public SceneEvent? celebrationSceneEvent;

    /// <summary>Set at the tap, while the lids still swing.</summary>
    private readonly ObservableValue<Bin?> openBin = new(null);

    /// <summary>They wear what a line left on them.</summary>
    private readonly HashSet<IActor> caught = [];

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private IActorSource currentJunkSource = null!;
    private IActorFilter junkFilter = null!;
    private IActorFilter heroFilter = null!;

    /// <summary>The one that takes rubbish now, if any.</summary>
    public Bin? OpenBin => openBin.Value;

    protected override PersistentBehavioursHelper? Keeps => null;

    object? IStory.Progress => bins.Sum(static bin => bin.ActiveJunkCount) is > 0 and var left ? left : null;

    IEnumerable<object?>? IStory.Toys => [.. bins.Select(static bin => bin.inputObject), .. CastingService.AllActors.Where(junkFilter.IsAllowed)];

    protected override void OnWake()
    {
        currentJunkSource = currentJunkSourceObject!.Get<IActorSource>()!;
        junkFilter = junkFilterObject!.Get<IActorFilter>()!;
        heroFilter = heroFilterObject!.Get<IActorFilter>()!;
    }

    protected override void OnStart()
    {
        foreach (Bin bin in bins)
        {
            sceneEventsController.When(bin.TrashEvent).Subscribe(_ => SetupBin(bin)).AddTo(this);
            bin.Input.OnPointerClick.Subscribe(_ => Tap(bin)).AddTo(this);
            bin.TrashSource.Actors.Where(_ => OpenBin == bin).Subscribe(item => HopIn(item, bin)).AddTo(this);
        }

        CastingService.ActorsStream().Where(actor => actor.Has(heroTrait))
            .SelectMany(hero => hero.Clicks().Select(_ => hero).Until(hero.OnDestroyed)).Subscribe(TapHero).AddTo(this);
        currentJunkSource.Actors.SelectMany(item =>
            item.Clicks().Until(currentJunkSource.LostActor.Where(lost => lost == item)).Select(_ => item)).Subscribe(TapJunk).AddTo(this);
    }

    private static IAnchoringComponent AnchoringOf(IActor actor) => actor.GetActorComponent<IAnchoringComponent>()!;

    private static Observable<Unit> Shake(IActor item) => AnchoringOf(item).ShakeRotation(new Vector3(45), SecondsOfShake, 15, 45, Ease.OutExpo);

    private void SetupBin(Bin bin)
    {
        if (bin == bins[0])
        {
            OpenThisBin(bin);
        }

        foreach (MonoActor template in bin.AvailableJunk)
        {
            MonoActor item = template.Spawn(trashArea!.FreePoint(CastingService.AllActors), template.Transform.Rotation);
            item.Transform.LocalScale = Vector3.Zero;
            item.Transform.ScaleTo(Vector3.One, SecondsOfPop).Ease(Ease.OutBack);
            bin.AddActiveJunk(item);
            CastingService.RegisterActor(item);

            // However it is lost, nobody waits for it. Not at once: when the place goes, everything does.
            item.OnDestroyed.SelectMany(_ => After.Frames()).Subscribe(_ => Forget(item, bin)).AddTo(this);
        }
    }

    private void OpenThisBin(Bin bin)
    {
        if (OpenBin != bin)
        {
            OpenBin?.ToggleBinOpen(false);
            Open(bin);
        }

        audioService.PlaySoundGroup("sfx_Zbv_kvs_bin_close_open", bin.BinEntrance);
    }

    private void Open(Bin bin)
    {
        bin.ToggleBinOpen(true);
        openBin.Value = bin;
    }

    private void Tap(Bin bin)
    {
        if (OpenBin != bin)
        {
            if (!bin.Complete)
            {
                OpenThisBin(bin);
            }
        }
        else if (CastingService.AllActors.Where(bin.JunkCorrect).ToList() is { Count: > 0 } pieces)
        {
            IActor piece = Rng.Pick(pieces);
            audioService.PlayPrompt(piece);
            Shake(piece).Subscribe().AddTo(this);
        }
    }

    private void TapHero(IActor hero)
    {
        // Whoever falls would hang there until he has slung it.
        if (OpenBin is { } bin
            && !hero.Has(Traits.InAir)
            && activityBounds!.Bounds.Contains(hero.Place(Centre))
            && CastingService.AllActors.FirstOrDefault(actor => junkFilter.IsAllowed(actor) && bin.JunkCorrect(actor) && !Has(actor)) is { } item
            && Borrow(hero) is { } slinger)
        {
            Sling(slinger, item, bin);
        }
    }

    private void TapJunk(IActor item)
    {
        if (OpenBin is not { } bin || Has(item))
        {
            return;
        }

        audioService.PlaySoundGroup("sfx_Zbv_kvs_rubbish_ontap", item.Place(Centre));
        if (GetNearbyHero(item.Place(Centre)) is not { } hero)
        {
            return;
        }

        Sling(hero, item, bin);
    }

    private Stay? GetNearbyHero(Vector3 target) => BorrowFirst(CastingService.AllActors
        .Where(heroFilter.IsAllowed)
        .OrderBy(actor => Vector3.DistanceSquared(actor.Place(Centre), target)));

    /// <summary>Where another bin is opened meanwhile, the piece drops in or out at once.</summary>
    private void Sling(Stay hero, IActor item, Bin bin)
    {
        if (Borrow(item) is not { } junk)
        {
            hero.Free();
            return;
        }

        junk.Undo(hero.Free);
        Transform.PlaySound("sfx_Zbv_brick_click_01");
        Cold.Attempt(() => turnToBehaviour.Turn(hero.Actor, item.Place(Centre))
            .SelectMany(_ => WebGrab(hero.Actor, item, bin.BinEntrance + AboveEntrance)), this)
            .WhenEnded()
            .Merge(openBin.Where(open => open != bin).AsUnitObservable())
            .Take(1)
            .Subscribe(_ =>
            {
                Judge(junk, bin);
                hero.Free();
            })
            .AddTo(hero);
    }

    private Observable<Unit> WebGrab(IActor hero, IActor item, Vector3 packPoint)
    {
        Vector3 place = item.Place(Centre);
        IAnchoringComponent anchoring = AnchoringOf(item);
        if (caught.Add(item))
        {
            anchoring.SetChild(webAttachModel!.Spawn(item.Place("hold"), Quaternion.Identity).Transform, "hold");
        }

        item.SwitchWalkingOff();
        Observable<Unit> flight = Cold.Defer(() => PackAwayJunkItem(item, packPoint, SecondsOfSling));
        Observable<Unit> grab = webGrabBehaviour.Run<ILineGrabBehaviour>(hero).Behaviour?.Activate((place,
            anchoring.GetPostionStream(Centre), flight)) ?? flight;
        return Join.AllEnded([grab, turnToBehaviour.Turn(hero, packPoint)]);
    }

    private static Observable<Unit> PackAwayJunkItem(IActor item, Vector3 packPoint, float duration) => AnchoringOf(item)
        .RotateToTarget(ToChild, duration, Ease.Linear, RotateMode.Shortest)
        .Merge(AnchoringOf(item).JumpToTarget(packPoint, 1, duration, Ease.InOutCubic))
        .Take(1);

    private void HopIn(IActor item, Bin bin)
    {
        if (!Has(item) && Borrow(item) is { } junk)
        {
            Vector3 place = bin.BinEntrance + (item.Has(Traits.Humanoid) ? InsideBin : default);
            AnchoringOf(item).JumpToTarget(place, 1.2f, SecondsOfHop, Ease.Linear).Take(1).Subscribe(_ => Judge(junk, bin)).AddTo(junk);
        }
    }

    private void Judge(Stay junk, Bin bin)
    {
        if (bin.JunkCorrect(junk.Actor))
        {
            Accept(junk, bin);
        }
        else
        {
            audioService.PlaySoundGroup("sfx_Zbv_kvs_wrong_rubbish_sting", bin.BinEntrance);
            Reject(junk);
        }
    }

    private void Accept(Stay junk, Bin bin) => AnchoringOf(junk.Actor)
        .MoveAnchorTo(bin.BinEntrance + BelowEntrance, SecondsOfDrop, Ease.Linear, speedBased: false, Centre, PathType.Linear, lookAhead: false)
        .Subscribe(_ =>
        {
            audioService.PlaySoundGroup("sfx_Zbv_kvs_rubbish_into_bin", bin.BinEntrance);
            Transform.PlaySound("sfx_Zbv_bricks_drop_container");
            bin.Sparkle_Color();
            bin.ShakeBin();
            junk.Actor.DestroyIt();
        })
        .AddTo(junk);

    private void Reject(Stay junk) =>
        junk.FreeAfter(Shake(junk.Actor)
            .SelectMany(_ => AnchoringOf(junk.Actor)
                .JumpToTarget(trashArea!.FreePoint(CastingService.AllActors), 1, SecondsOfHop, Ease.Linear)));

    private void Forget(IActor item, Bin bin)
    {
        caught.Remove(item);
        bin.RemoveJunk(item);
        if (bin.Complete)
        {
            OnBinComplete(bin);
        }
    }

    private void OnBinComplete(Bin bin)
    {
        bin.Sparkle();
        if (OpenBin == bin)
        {
            bin.ToggleBinOpen(false);
            openBin.Value = null;
            audioService.PlaySoundGroup("sfx_Zbv_kvs_bin_close_open", bin.BinEntrance);
        }

        if (OpenBin != null)
        {
            return;
        }

        if (bins.Find(other => !other.Complete) is { } next)
        {
            Open(next);
        }
        else
        {
            sceneEventsController.OneShot(binsCompleteSceneEvent!);
            sceneEventsController.OneShot(celebrationSceneEvent!);
        }
    }
}

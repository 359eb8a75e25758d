using Bravonauts.BrickBuilding;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// Has bricks watered that can bloom. A tap on such a brick calls the nearest hero with a watering can; a tap on that hero, or on
/// the can, sends him to the nearest such brick.
/// </summary>
public sealed class WaterWaterableOnTapActivity : Activity
{
    /// <summary>Who presses longer wants to take the brick away.</summary>
    private const float SecondsOfTap = 0.25f;

    /// <summary>He stands between the brick and the child.</summary>
    private const float Distance = 2;
    private const float Reach = 0.5f;

    [Required] public BuildYourOwnController? buildYourOwnController;

    /// <summary>Each carries an <see cref="IActorFilter"/>: for those who are called, and for those who are sent.</summary>
    [Required] public SceneObject? watererActorFilterObject;
    [Required] public SceneObject? watererOnTapActorFilterObject;
    [Required] public Trait? wateringCanTrait;

    /// <summary>What somebody does besides as long as he is here.</summary>
    public SimpleBehavioursActivactor simpleBehavioursActivactor = new();
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor waterBehaviourDescriptor = Can.Do(Actions.Pour);

    /// <summary>Seconds until the water is there.</summary>
    public float waterApplicationDelay = 1;

    private IActorFilter watererFilter = null!;
    private WateringCans cans = null!;

    [Inject]
    private readonly IWaterStreamService waterStreamService = null!;

    private IEnumerable<Thirsty> ThirstyBricks => buildYourOwnController!.spawnedBricks.Select(Thirsty.From).OfType<Thirsty>();

    protected override void OnWake() => cans = new WateringCans(waterStreamService, this);

    protected override void OnStart()
    {
        watererFilter = watererActorFilterObject!.Get<IActorFilter>()!;
        IActorFilter isSent = watererOnTapActorFilterObject!.Get<IActorFilter>()!;
        CastingService.ActorsWithComponent<INewInventoryComponent>(allNonNull: true)
            .Where(pair => isSent.IsAllowed(pair.Actor))
            .SelectMany(pair => TapsOnCan(pair.Actor, pair.Component!))
            .Subscribe(tap => Send(tap.Hero, tap.Can)).AddTo(this);
        buildYourOwnController!.OnBrickPointerDown
            .SelectMany(brick => After.Seconds(SecondsOfTap).Until(PickedUp(brick)).Select(_ => brick))
            .Subscribe(Call).AddTo(this);
    }

    /// <summary>On the hero or on what he holds, for as long as he holds a can.</summary>
    private Observable<(IActor Hero, IActor Can)> TapsOnCan(IActor hero, INewInventoryComponent hands) => hands.HeldStream
        .Where(taken => taken.Held.HasNow(wateringCanTrait!))
        .Select(taken => hero.Clicks().AsUnitObservable().Merge(taken.Held.Clicks().AsUnitObservable())
            .Until(hands.ReleasedStream.Where(released => released.Held == taken.Held))
            .Select(_ => (hero, taken.Held)))
        .Switch()
        .Until(hero.OnDestroyed);

    private Observable<BuildYourOwnBrick> PickedUp(BuildYourOwnBrick brick) => buildYourOwnController!.OnBrickPickedUp.Where(taken => taken == brick);

    private void Send(IActor hero, IActor can)
    {
        if (!Has(hero) && ThirstyBricks.MinBy(brick => Vector3.DistanceSquared(brick.Waterable.Position, hero.Place())) is { } nearest
            && Borrow(hero) is { } stay)
        {
            Water(stay, can, nearest);
        }
    }

    private void Call(BuildYourOwnBrick tapped)
    {
        if (tapped.IsDestroyed || Thirsty.From(tapped) is not { } brick)
        {
            return;
        }

        IEnumerable<IActor> waterers = CastingService.AllActors
            .Where(actor => !Has(actor) && watererFilter.IsAllowed(actor) && WateringCans.HeldBy(actor, wateringCanTrait!) != null)
            .OrderBy(actor => Vector3.DistanceSquared(actor.Place(), brick.Actor.Place()));
        if (BorrowFirst(waterers) is { } stay)
        {
            Water(stay, WateringCans.HeldBy(stay.Actor, wateringCanTrait!), brick);
        }
    }

    private void Water(Stay stay, IActor? can, Thirsty brick)
    {
        IActor hero = stay.Actor;
        if (can == null)
        {
            stay.Free();
            return;
        }

        simpleBehavioursActivactor.ActivateBehaviours(hero, true);
        stay.Undo(() => simpleBehavioursActivactor.ActivateBehaviours(hero, false));
        Vector3 place = brick.Actor.Place() with { Y = hero.Place().Y };
        Observable<Unit> interruption = Observable.Merge(
            PickedUp(brick.Brick).AsUnitObservable(),
            buildYourOwnController!.spawnedBricks.Removed.Where(gone => gone == brick.Brick).AsUnitObservable(),
            hero.GetActorComponent<INewInventoryComponent>()!.ReleasedStream.Where(released => released.Held == can).AsUnitObservable());
        stay.FreeAfter(goToBehaviourDescriptor.GoTo(hero, place - new Vector3(0, 0, Distance), Reach)
            .SelectMany(_ => turnToBehaviourDescriptor.Turn(hero, place))
            .SelectMany(_ => Pour(hero, can, brick.Waterable))
            .Until(interruption));
    }

    private Observable<Unit> Pour(IActor hero, IActor can, IWaterable waterable)
    {
        // Once it has left the can, water falls, whatever happens to the one who poured it.
        After.Seconds(waterApplicationDelay).Subscribe(_ => waterable.ApplyWater()).AddTo(this);
        return cans.Pour(can, waterBehaviourDescriptor.Play(hero));
    }

    private sealed record Thirsty(BuildYourOwnBrick Brick, IActor Actor, IWaterable Waterable)
    {
        public static Thirsty? From(BuildYourOwnBrick brick) =>
            !brick.IsDestroyed && brick.Get<IActor>() is { } actor && actor.GetActorComponent<IWaterableActorComponent>() is { } waterable
                ? new Thirsty(brick, actor, waterable) : null;
    }
}

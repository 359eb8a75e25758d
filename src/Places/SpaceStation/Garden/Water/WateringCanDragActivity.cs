using Bravonauts.Areas;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// Takes over a watering can that the child lifts near something thirsty: it turns its spout there, and water flows as long as
/// it is near enough. What has been under the jet for a moment is watered.
/// </summary>
public sealed class WateringCanDragActivity : Activity
{
    private const float SecondsToWater = 0.5f;
    private const float FramesPerSecond = 50;

    /// <summary>The can's bottom stays above it.</summary>
    private const float Lowest = 0.1f;

    /// <summary>Where it points when nothing is thirsty.</summary>
    private static readonly Vector3 Aside = new(-2, 0, -1);

    [Required] public List<PlantToZPlaneMapping> mappings = [];

    /// <summary>Only in here, unless <see cref="bypassArea"/> is set.</summary>
    public MonoArea? area;
    public bool bypassArea;
    public Trait? draggedTrait = Traits.Dragged;
    [Required] public Trait? wateringCanTrait;

    /// <summary>From the spout to what is watered.</summary>
    public float distanceToWater = 2;

    /// <summary>The depth for actors that can be watered.</summary>
    public float spawnedActorsZPlane = 0.5f;

    /// <summary>So high must it be lifted.</summary>
    public float dragHeightThreshold = 2;
    public List<Trait> nextActivityMustHaveAll = [];
    public List<Trait> nextActivityMustHaveAny = [];

    /// <summary>The usual drag is among them: otherwise it takes the can back at once.</summary>
    public List<Trait> nextActivityCannotHaveAny = [Traits.DragActivity];

    private readonly ObservableList<(IWaterable Waterable, float ZPlane)> waterables = new();
    private WateringCans cans = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly float globalZPlane;

    [Inject]
    private readonly IWaterStreamService waterStreamService = null!;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency)
    {
        ITraitQueryable taker = CastingService.GetActivityTraits(asker);
        return taker.HasAll(nextActivityMustHaveAll) && (nextActivityMustHaveAny.Count == 0 || taker.HasAny(nextActivityMustHaveAny))
            && !taker.HasAny(nextActivityCannotHaveAny);
    }

    protected override void OnStart()
    {
        cans = new WateringCans(waterStreamService, this);
        FindWaterables();
        CastingService.ActorsStream().Where(actor => actor.HasNow(wateringCanTrait!)).Subscribe(Watch).AddTo(this);
    }

    private void FindWaterables()
    {
        CastingService.ActorsStream().Subscribe(actor =>
        {
            if (actor.GetActorComponent<IWaterableActorComponent>() is { } thirsty)
            {
                waterables.Add((thirsty, spawnedActorsZPlane));
                actor.OnDestroyed.Take(1).Subscribe(_ => waterables.Remove((thirsty, spawnedActorsZPlane))).AddTo(this);
            }
        }).AddTo(this);
        foreach (PlantToZPlaneMapping mapping in mappings)
        {
            IGrowablePlant? known = null;
            mapping.PlantMapping!.Plant.Subscribe(plant =>
            {
                if (known != null)
                {
                    waterables.Remove((known, mapping.ZPlane));
                }

                if ((known = plant) != null)
                {
                    waterables.Add((known, mapping.ZPlane));
                }
            }).AddTo(this);
        }
    }

    private void Watch(IActor can) => Every.Frame
        .Select(_ => can.HasNow(draggedTrait!) && can.Place().Y >= dragHeightThreshold && waterables.Count > 0 && IsInArea(can))
        .DistinctUntilChanged().Where(static isLifted => isLifted)
        .Until(can.OnDestroyed)
        .Subscribe(_ => TakeOver(can))
        .AddTo(this);

    private bool IsInArea(IActor can) => bypassArea || area!.IsInsideArea(can.Place());

    private void TakeOver(IActor can)
    {
        if (BorrowEmptyHanded(can, UrgencyLevel.High) is not { } stay)
        {
            return;
        }

        IAnchoringComponent anchoring = can.GetActorComponent<IAnchoringComponent>()!;
        ITouchInputComponent touch = can.GetActorComponent<ITouchInputComponent>()!;
        var goal = new ObservableValue<Goal?>();
        touch.OnDragUpdate.Subscribe(finger => goal.Value = Aim(anchoring, finger) ?? goal.Value).AddTo(stay);
        touch.OnDragEnd.Subscribe(_ => stay.Free()).AddTo(stay);
        Every.LateFrame.Subscribe(_ => Follow(stay, anchoring, goal.Value)).AddTo(stay);
        goal.Pairwise().CombineLatest(anchoring.GetPostionStream(WateringCans.Spout), (pair, spout) => Reached(pair.Previous, pair.Current, spout))
            .DistinctUntilChanged()
            .Select(thirsty => thirsty == null
                ? Observable.Empty<Unit>()
                : cans.Pour(can, After.Seconds(SecondsToWater).Do(_ => thirsty.ApplyWater()).Concat(Observable.Never<Unit>())))
            .Switch().Subscribe().AddTo(stay);

        stay.Undo(() => PutDown(anchoring));
    }

    /// <summary>Upright, and before the beds: behind a sign nobody finds it again. In the picture it stays where it is.</summary>
    private void PutDown(IAnchoringComponent can)
    {
        can.SetRotation(Rotations.FromEuler(0, 180, 0));
        Vector3 seen = mainCamera.WorldToScreen(can.GetPosition("drag"));
        can.SetPosition(mainCamera.ScreenToWorld(seen with { Z = globalZPlane - mainCamera.Transform.Position.Z }), "drag");
    }

    /// <summary>None if the can would touch the ground there.</summary>
    private Goal? Aim(IAnchoringComponent can, PointerData finger)
    {
        Vector3 hook = can.GetPosition("drag");
        (IWaterable? thirsty, float plane) = waterables.Count == 0
            ? (null, globalZPlane)
            : waterables.MinBy(entry => Vector3.DistanceSquared(entry.Waterable.Position, hook));
        Vector3 target = mainCamera.ScreenToWorld(new Vector3(finger.Position, plane - mainCamera.Transform.Position.Z));
        return target.Y + can.GetPosition("base").Y - hook.Y > Lowest
            ? new Goal(target, thirsty == null ? Aside : thirsty.Position - target, thirsty) : null;
    }

    private void Follow(Stay stay, IAnchoringComponent can, Goal? goal)
    {
        if (bypassArea ? stay.Actor.Place().Y < dragHeightThreshold : !IsInArea(stay.Actor))
        {
            stay.Free();
        }
        else if (goal != null)
        {
            can.SetPosition(Vector3.Lerp(can.GetPosition("drag"), goal.Position, Math.Clamp(Time.Delta * FramesPerSecond, 0, 1)), "drag");
            can.SetActorForwardDirection(goal.FaceDirection);
        }
    }

    /// <summary>What the water falls on. None while the can is on its way from one to another.</summary>
    private IWaterable? Reached(Goal? before, Goal? now, Vector3 spout) =>
        now?.Waterable is { } thirsty && before?.Waterable == thirsty
            && Vector3.Distance(spout, thirsty.Position) <= distanceToWater ? thirsty : null;

    [Authored]
    public sealed class PlantToZPlaneMapping
    {
        public PlantMapping? PlantMapping;

        /// <summary>The depth at which the can is held over this bed.</summary>
        public float ZPlane;
    }

    private sealed record Goal(Vector3 Position, Vector3 FaceDirection, IWaterable? Waterable);
}

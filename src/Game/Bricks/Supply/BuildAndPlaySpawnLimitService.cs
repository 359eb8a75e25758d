/*
 * Keeps a running sum of what the scene's actors cost and answers from it whether, and how many,
 * more may come. Each actor from the casting stream is charged on arrival, refunded while it is
 * parked and charged again when it comes back. The yes-or-no answers follow the sum by themselves;
 * the counts are worked out anew at each call.
 */
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Quillory.Core;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Adds up what everybody in the scene costs. What is parked in the cache costs nothing.</summary>
public sealed class BuildAndPlaySpawnLimitService : MonoInterfaceInstaller<IBuildAndPlaySpawnLimitService>, IBuildAndPlaySpawnLimitService
{
    private const float ReducedBudget = 150;

    public Trait? holdableTrait = Traits.Thing;
    public Trait? byoBrickTrait = Traits.Brick;
    public Trait? cachedTrait = Traits.Cached;
    public float brickCost = 1;
    public float characterCost = 10;
    public float propCost = 10;
    public float totalBudget = 300;

    /// <summary>Each change of what is spent.</summary>
    public bool log;

    private readonly ObservableValue<float> globalCurrentCost = new();
    private readonly Dictionary<IBuildAndPlaySpawnLimitService.SpawnType, ReadOnlyObservableValue<bool>> properties = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    public ReadOnlyObservableValue<bool> GetCanSpawnProperty(IBuildAndPlaySpawnLimitService.SpawnType type)
    {
        if (!properties.TryGetValue(type, out ReadOnlyObservableValue<bool>? known))
        {
            // Read once, at the first question for this kind; a cost changed later doesn't reach
            // the answer already handed out.
            float cost = CostOf(type);
            // Reaching the budget exactly is still allowed: with 300 and a cost of 10, 290 spent
            // gives true and 291 false.
            known = globalCurrentCost.Select(spent => totalBudget >= cost + spent).ToValue(this);
            properties.Add(type, known);
        }

        return known;
    }

    public int MaximumOfAType(IBuildAndPlaySpawnLimitService.SpawnType type) => Maximum(totalBudget, type);

    /// <summary>
    /// Nothing here stops the sum from passing the budget, so what is left is held at zero and the
    /// count can't turn negative.
    /// </summary>
    public int CurrentMaximumOfAType(IBuildAndPlaySpawnLimitService.SpawnType type) =>
        Maximum(Math.Max(totalBudget - globalCurrentCost.Value, 0), type);

    protected override void OnWake()
    {
        if (QualityControl.QualityLevel != QualityControl.QualityLevels.High)
        {
            totalBudget = ReducedBudget;
            Log.Info("BuildAndPlaySpawnLimitService - Reducing maximum  budget due to low memory device");
        }
    }

    protected override void OnStart() => castingService.ActorsStream().Subscribe(Count).AddTo(this);

    /// <summary>What somebody is when it comes counts for good.</summary>
    private void Count(IActor actor)
    {
        // A brick that is also holdable counts as a brick; who has neither trait counts as a
        // character. The amount is kept, so that refunds match the charge.
        float cost = CostOf(actor.Has(byoBrickTrait) ? IBuildAndPlaySpawnLimitService.SpawnType.Brick
            : actor.Has(holdableTrait) ? IBuildAndPlaySpawnLimitService.SpawnType.Prop
            : IBuildAndPlaySpawnLimitService.SpawnType.Character);
        ReadOnlyObservableValue<bool> isParked = actor.GetTrait(cachedTrait!);
        Spend(cost);
        // The first value is the present state, already charged above; only later changes count.
        isParked.Skip(1).Until(actor.OnDestroyed).Subscribe(parked => Spend(parked ? -cost : cost)).AddTo(this);
        // Who ends while parked was refunded when it was parked, and must not be refunded twice.
        actor.OnDestroyed.Where(_ => !isParked.Value).Subscribe(_ => Spend(-cost)).AddTo(this);
    }

    private void Spend(float cost)
    {
        globalCurrentCost.Value += cost;
        if (log)
        {
            Log.Info($"[Spawn Limiter] - Cost Changed by {cost} - Current : {globalCurrentCost.Value} / {totalBudget}");
        }
    }

    private float CostOf(IBuildAndPlaySpawnLimitService.SpawnType type) => type switch
    {
        IBuildAndPlaySpawnLimitService.SpawnType.Brick => brickCost,
        IBuildAndPlaySpawnLimitService.SpawnType.Prop => propCost,
        _ => characterCost,
    };

    /// <summary>
    /// Rounds up, so a remainder counts as one more: 5 left at a cost of 10 gives 1.
    /// </summary>
    private int Maximum(float budget, IBuildAndPlaySpawnLimitService.SpawnType type) => (int)MathF.Ceiling(budget / CostOf(type));
}

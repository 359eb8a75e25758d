using System.Numerics;
using Bravonauts.Casting;
using R3;
using IScaleBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<(System.Numerics.Vector3 Start, System.Numerics.Vector3 End, float Duration, bool SetFinalScaleOnEnded), bool>;

namespace Bravonauts.Meals;

/// <summary>Who was taken for a meal that was offered.</summary>
public readonly record struct OfferResponse(bool CastedEater, bool CastedFood);

/// <summary>
/// Feeds somebody who needs no hands for it, such as an animal: what it likes flies into its mouth, and it makes a face at the rest.
/// </summary>
public sealed class InstantEatActivity : Activity, ITraitQueryable
{
    private const float SecondsOfFlight = 0.4f;
    private const float SecondsOfShrinking = 2;

    /// <summary>So often somebody turns up its nose, however long the food is held before it.</summary>
    private const float SecondsBetweenRefusals = 1;

    /// <summary>The first one for a food counts. Food without one is liked by nobody.</summary>
    public List<FoodReactionMapping> foodReactionMappings = [];
    public BehaviourDescriptor eatBehaviourDescriptor = Can.Eat;
    public BehaviourDescriptor happyBehaviourDescriptor = Can.Happy;
    public BehaviourDescriptor negativeBehaviourDescriptor = Can.NegativeReaction;

    /// <summary>Lets food shrink. What can't do that by itself is made to.</summary>
    public BehaviourDescriptor scaleToBehaviourDescriptor = Can.Do("ScaleTo");

    /// <summary>What has it is not given back once it is being eaten.</summary>
    public Trait? foodTrait = Traits.Food;
    public ActivityTraits activityTraits = new() { traits = [Traits.Meal] };

    private readonly Subject<(IActor Food, IActor Eater)> eaten = new();
    private float nextRefusal;

    /// <summary>Each meal at its start.</summary>
    public Observable<(IActor Food, IActor Eater)> FoodEatenByActorStream => eaten;

    protected override PersistentBehavioursHelper? Keeps => null;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    /// <summary>Lets somebody eat this, or turn up its nose at it.</summary>
    public OfferResponse OfferEaterAndFood(IActor eater, IActor food)
    {
        if (foodReactionMappings.Find(mapping => food.Has(mapping.foodTypeTrait))?.EatsFood(eater) != true)
        {
            return new OfferResponse(CastedEater: Refuse(eater), CastedFood: false);
        }

        if (Borrow(eater) is not { } meal)
        {
            return default;
        }

        if (Borrow(food, UrgencyLevel.High) is not { } end)
        {
            meal.Free();
            return new OfferResponse(CastedEater: true, CastedFood: false);
        }

        eaten.OnNext((food, eater));
        FlyToMouth(end, eater);
        meal.FreeAfter(Eat(eater, food).SelectMany(_ => happyBehaviourDescriptor.Play(eater)));
        return new OfferResponse(CastedEater: true, CastedFood: true);
    }

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => !actor.Has(foodTrait);

    protected override void OnDestroy() => eaten.OnCompleted();

    private void FlyToMouth(Stay end, IActor eater)
    {
        IActor food = end.Actor;
        IAnchoringComponent mouth = eater.GetActorComponent<IAnchoringComponent>()!;
        IAnchoringComponent anchoring = food.GetActorComponent<IAnchoringComponent>()!;
        Observable<Unit> flight = anchoring.JumpToTarget(mouth.GetPosition("face"), 1, SecondsOfFlight, Ease.OutSine).Do(_ =>
        {
            if (eater.Exists())
            {
                mouth.SetChild(((Component)food).Transform, "face");
            }
        });
        Join.AllEnded([flight, Shrink(food, anchoring)]).Subscribe(_ => food.DestroyIt()).AddTo(end);
    }

    private Observable<Unit> Shrink(IActor food, IAnchoringComponent anchoring) =>
        scaleToBehaviourDescriptor.Run<IScaleBehaviour>(food).Behaviour?.Activate((Vector3.One, Vector3.Zero, SecondsOfShrinking, true))
            .AsUnitObservable()
        ?? anchoring.ScaleActor(SecondsOfShrinking, Vector3.Zero, Ease.InOutSine);

    private bool Refuse(IActor eater)
    {
        if (Time.Now < nextRefusal || negativeBehaviourDescriptor.Run<IPlayOnceBehaviour>(eater).Behaviour == null || Borrow(eater) is not { } stay)
        {
            return false;
        }

        nextRefusal = Time.Now + SecondsBetweenRefusals;
        stay.FreeAfter(negativeBehaviourDescriptor.Play(eater));
        return true;
    }

    private Observable<Unit> Eat(IActor eater, IActor food) =>
        eatBehaviourDescriptor.Run<IConsumeBehaviour>(eater).Behaviour?.Activate(new Taste(food)).Take(1).WhenEnded()
            ?? Observable.Return(Unit.Default);

    /// <summary>All that the eater has to know of food that flies and shrinks by itself.</summary>
    private sealed class Taste(IActor food) : ITraitQueryable
    {
        public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => food.GetTrait(trait);
    }
}

/// <summary>Who likes a kind of food.</summary>
[Authored]
public sealed class FoodReactionMapping
{
    public Trait? foodTypeTrait;
    public List<Trait> eatsFoodTraits = [];

    public Trait? FoodTypeTrait => foodTypeTrait;

    public bool EatsFood(IActor actor) => actor.HasAny(eatsFoodTraits);
}

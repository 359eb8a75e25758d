using Bravonauts.Casting;

namespace Bravonauts.Meals;

/// <summary>Lets characters eat what they hold when they are tapped.</summary>
public sealed class NewEatActivity : MealActivity
{
    public BehaviourDescriptor eatBehaviour = Can.Eat;

    /// <summary>Its object carries the <see cref="IActorSource"/> of those who may eat.</summary>
    [Required] public Component? actorSourceComponent;
    public Trait? foodTrait = Traits.Food;
    public List<Trait> cannotHaveTraits = [];
    public List<CannotConsumeMapping> cannotConsumeMappings = [];

    protected override IActorSource Eaters => actorSourceComponent!.Get<IActorSource>()!;

    protected override Trait FoodTrait => foodTrait!;

    protected override List<Trait> ForbiddenTraits => cannotHaveTraits;

    protected override BehaviourDescriptor Consuming => eatBehaviour;

    protected override bool Likes(IActor eater, IActor food) =>
        cannotConsumeMappings.Find(mapping => food.Has(mapping.foodTypeTrait))?.DoesNotEatsFood(eater) != true;

    protected override bool UseUp(IActor food) => true;
}

/// <summary>Who refuses a kind of food.</summary>
[Authored]
public sealed class CannotConsumeMapping
{
    public Trait? foodTypeTrait;
    public List<Trait> doesNotEatsFoodTraits = [];

    public Trait? FoodTypeTrait => foodTypeTrait;

    public bool DoesNotEatsFood(IActor actor) => actor.HasAny(doesNotEatsFoodTraits);
}

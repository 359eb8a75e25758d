using Bravonauts.Casting;
using Bravonauts.Hands;

namespace Bravonauts.Meals;

/// <summary>Lets characters eat what they hold when they are tapped.</summary>
public sealed class NewEatActivity : Component, IOfferableActivity, ITraitQueryable
{
    public BehaviourDescriptor eatBehaviour = new();
    public PersistentBehavioursHelper persistentBehavioursHelper = new();

    /// <summary>Its object carries the <see cref="IActorSource"/> of those who may eat.</summary>
    public Component? actorSourceComponent;
    public Trait? foodTrait;
    public List<Trait> cannotHaveTraits = [];
    public ActivityTraits activityTraits = new();
    public List<CannotConsumeMapping> cannotConsumeMappings = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IPersistentBehavioursService persistentBehavioursService = null!;

    [Inject(Optional = true)]
    private readonly IActorCache? actorCache;

    private Meals meals = null!;

    public bool Offer(IActor actor) => meals.Offer(actor);

    public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        persistentBehavioursService.LetGo(actor, this, allowPersistentBehaviours);

    public bool CanActorHoldProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => true;

    public bool CanActorReleaseProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => true;

    public bool CanNonActorReleaseProp(IProp prop, ISnapPeg snapPeg, bool isManual) => true;

    public bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour? holdBehaviour) =>
        persistentBehavioursService.Hold(actor, this, holdBehaviour, holdableActor, anchor);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override void OnWake() => meals = new Meals(this, castingService, persistentBehavioursService, actorCache, new MealRules(
        eatBehaviour, persistentBehavioursHelper, foodTrait!, cannotHaveTraits, Likes, _ => true));

    protected override void OnStart() => meals.Serve(actorSourceComponent!.Get<IActorSource>()!, this);

    private bool Likes(IActor eater, IActor food) =>
        cannotConsumeMappings.Find(mapping => food.Has(mapping.foodTypeTrait))?.DoesNotEatsFood(eater) != true;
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

using Bravonauts.Casting;
using Bravonauts.Hands;

namespace Bravonauts.Meals;

/// <summary>Lets characters drink what they hold when they are tapped: first the glass is half full, then empty, then gone.</summary>
public sealed class NewDrinkActivity : Component, IOfferableActivity, ITraitQueryable
{
    public CachedComponent<IActorSource> actorSource = new();
    public Trait? drinkTrait;
    public List<Trait> holderActorForbiddenTraits = [];
    public Trait? beverageFull;
    public Trait? beverageHalfFull;
    public Trait? beverageEmpty;
    public BehaviourDescriptor drinkBehaviour = new();
    public PersistentBehavioursHelper persistentBehavioursHelper = new();
    public ActivityTraits activityTraits = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IPersistentBehavioursService persistentBehavioursService = null!;

    [Inject(Optional = true)]
    private readonly IActorCache? actorCache;

    private Meals meals = null!;

    public bool Offer(IActor actor) => meals.Offer(actor);

    public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) => new(true, actor);

    public bool CanActorHoldProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => true;

    public bool CanActorReleaseProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => true;

    public bool CanNonActorReleaseProp(IProp prop, ISnapPeg snapPeg, bool isManual) => true;

    public bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour? holdBehaviour) =>
        persistentBehavioursService.Hold(actor, this, holdBehaviour, holdableActor, anchor);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override void OnWake() => meals = new Meals(this, castingService, persistentBehavioursService, actorCache, new MealRules(
        drinkBehaviour, persistentBehavioursHelper, drinkTrait!, holderActorForbiddenTraits, (_, _) => true, Sip));

    protected override void OnStart() => meals.Serve(actorSource.Value!, this);

    /// <summary>Answers whether the drink is empty now.</summary>
    private bool Sip(IActor drink)
    {
        if (drink.Has(beverageFull))
        {
            drink.Set(beverageFull, false);
            drink.Set(beverageHalfFull, true);
        }
        else if (drink.Has(beverageHalfFull))
        {
            drink.Set(beverageHalfFull, false);
            drink.Set(beverageEmpty, true);
        }

        return drink.Has(beverageEmpty);
    }
}

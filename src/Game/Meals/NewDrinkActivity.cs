/*
 * Moves a held glass through its fill traits, one step for each sip. The glass itself carries the
 * state, so a drink that is broken off goes on later from the level it had reached. The properties
 * hand the authored fields to the base class, and UseUp reports when the last step is done.
 */
using Bravonauts.Casting;

namespace Bravonauts.Meals;

/// <summary>Lets characters drink what they hold when they are tapped: first the glass is half full, then empty, then gone.</summary>
public sealed class NewDrinkActivity : MealActivity
{
    public CachedComponent<IActorSource> actorSource = new();
    public Trait? drinkTrait = Traits.Drink;
    public List<Trait> holderActorForbiddenTraits = [];
    public Trait? beverageFull = Traits.BeverageFull;
    public Trait? beverageHalfFull = Traits.BeverageHalfFull;
    public Trait? beverageEmpty = Traits.BeverageEmpty;
    public BehaviourDescriptor drinkBehaviour = Can.Drink;

    protected override IActorSource Eaters => actorSource.Value!;

    protected override Trait FoodTrait => drinkTrait!;

    protected override List<Trait> ForbiddenTraits => holderActorForbiddenTraits;

    protected override BehaviourDescriptor Consuming => drinkBehaviour;

    /// <summary>Nobody drops the glass because it is called away.</summary>
    public override CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        base.RequestActor(actor, scenlet, urgencyLevel, allowPersistentBehaviours: true);

    /// <summary>
    /// A full glass takes two sips: full becomes half full and gives false, then half full becomes
    /// empty and gives true.
    /// </summary>
    protected override bool UseUp(IActor food)
    {
        if (food.Has(beverageFull))
        {
            food.Set(beverageFull, false);
            food.Set(beverageHalfFull, true);
        }
        else if (food.Has(beverageHalfFull))
        {
            food.Set(beverageHalfFull, false);
            food.Set(beverageEmpty, true);
        }

        return food.Has(beverageEmpty);
    }
}

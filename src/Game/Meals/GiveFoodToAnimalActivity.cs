/*
 * Turns a tap on an animal into an errand: a carrier with suitable food is borrowed, the animal is
 * made to wait, and the carrier walks to its face. On arrival the pair is offered to
 * InstantEatActivity, which does the feeding. The two stays are tied together, so the end of
 * either frees the other. Losing the food on the way ends the errand as well.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Meals;

/// <summary>A tap on an animal sends somebody who holds food to feed it.</summary>
public sealed class GiveFoodToAnimalActivity : Activity
{
    private const float ArrivalRadius = 0.5f;
    private const float BeforeItsFace = 0.5f;

    [Required] public InstantEatActivity? instantEatActivity;

    /// <summary>Carries the <see cref="IActorSource"/> of the animals.</summary>
    [Required] public SceneObject? animalActorSourceObj;

    /// <summary>Activities with this trait may take both away on the way.</summary>
    public Trait? draggedTrait = Traits.DragActivity;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who may be sent.</summary>
    [Required] public SceneObject? actorFilterObj;
    [Required] public TraitBasedActorFilter? foodActorFilter;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public SimpleBehavioursActivactor simpleBehaviours = new();

    private IActorFilter carriers = null!;

    /// <summary>
    /// The meal has to be able to take the animal from here, because the offer is made while it is
    /// still waiting.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        asker == instantEatActivity || CastingService.GetActivityTraits(asker).Has(draggedTrait);

    protected override void OnStart()
    {
        carriers = actorFilterObj!.Get<IActorFilter>()!;
        animalActorSourceObj!.Get<IActorSource>()!.WhileGiven(this, animal => animal.Clicks().Subscribe(_ => SendSomebodyTo(animal)));
    }

    private void SendSomebodyTo(IActor animal)
    {
        // An animal that already takes part isn't sent a second carrier by further taps.
        if (Has(animal))
        {
            return;
        }

        if (BorrowFirst(CastingService.AllActors.Where(actor => actor != animal && carriers.IsAllowed(actor)
            && FoodOf(actor) != null)) is not { } errand)
        {
            return;
        }

        if (!CastingService.TryCast(animal, this, UrgencyLevel.Normal, allowPersistentBehaviours: false).Result)
        {
            // The carrier was borrowed first, so it must be given back when the animal can't be
            // had.
            errand.Free();
            return;
        }

        // Neither of them waits for the other in vain.
        Stay wait = CastingService.BeginStay(animal, this);
        errand.Ended.Subscribe(_ => wait.Free()).AddTo(this);
        wait.Ended.Subscribe(_ => errand.Free()).AddTo(this);
        BringFood(errand, animal);
    }

    private void BringFood(Stay errand, IActor animal)
    {
        IActor carrier = errand.Actor;
        Vector3 forward = animal.GetActorComponent<IAnchoringComponent>()!.GetDirectionForward("default") * BeforeItsFace;
        // The height comes from the carrier, so the goal lies at its own level and not up at the
        // face. A face at (3, 2, 0) looking along X, with the carrier at height 0, gives (3.5, 0,
        // 0).
        Vector3 place = (animal.Place("face") with { Y = carrier.Place("default").Y }) + forward;
        // Letting go of one thing counts as a loss only if no suitable food is left in hand.
        Observable<bool> hasLostFood =
            carrier.GetActorComponent<INewInventoryComponent>()!.ReleasedStream.Where(_ => FoodOf(carrier) == null).Select(_ => false);
        errand.Activate(simpleBehaviours);
        // Whichever comes first, loss or the end of the walk, settles the errand; Take(1) ignores
        // the other.
        hasLostFood.Merge(goToBehaviourDescriptor.Arrive(carrier, place, ArrivalRadius)).Take(1).Subscribe(hasArrived =>
        {
            // Looked up anew, because the carrier may hold different food by now than when it set
            // out.
            if (hasArrived && FoodOf(carrier) is { } food)
            {
                instantEatActivity!.OfferEaterAndFood(animal, food);
            }

            errand.Free();
        }).AddTo(errand);
    }

    private IActor? FoodOf(IActor carrier) => carrier.Held().FirstOrDefault(foodActorFilter!.IsAllowed);
}

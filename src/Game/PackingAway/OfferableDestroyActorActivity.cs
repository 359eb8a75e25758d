/*
 * Borrows whichever actor it is offered and destroys it a frame later, refusing those that it
 * cannot borrow.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.PackingAway;

/// <summary>Whoever is offered to it is gone in the next frame.</summary>
public sealed class OfferableDestroyActorActivity : BusyActivity, IOfferableActivity, ITraitQueryable
{
    public ActivityTraits activityTraits = new();

    protected override PersistentBehavioursHelper? Keeps => null;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    public bool Offer(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        // Tied to the stay, so that an actor whose stay ends before then is not destroyed.
        After.Frames().Subscribe(_ => actor.DestroyIt()).AddTo(stay);
        return true;
    }
}

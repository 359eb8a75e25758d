/*
 * Checks when an actor is offered to an activity as its traits change. The test tells the tracker
 * who was used last, renews a trait through Become and reads the list that the nested Guests
 * activity keeps. Guests answers false to each offer, so the list grows by one per offer.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Stalls;
using Bravonauts.Tests.Casting;

namespace Bravonauts.Tests.Stalls;

public sealed class TraitOfferTests : CastingTest
{
    private readonly Trait ready = new() { Name = "Ready" };
    private readonly Trait busy = new() { Name = "Busy" };

    [Fact]
    public void Only_whom_the_child_used_last_is_offered_and_only_near_by()
    {
        Guests guests = New<Guests>();
        New<TraitOffer>(it => (it.offerableActivity, it.mustHaveTraits, it.mustNotHaveTraits) = (guests.SceneObject, [ready], [busy]));
        New<TraitOffer>(it => (it.offerableActivity, it.mustHaveTraits, it.mustNotHaveTraits) = (guests.SceneObject, [], [busy]));
        MonoActor near = AddActor("Near", new Vector3(2, 0, 0));
        // Being signalled and made ready just like the near actor, this one differs by its place:
        // 2 is near enough, 2.1 is not.
        MonoActor far = AddActor("Far", new Vector3(2.1f, 0, 0));
        Stage.Step();
        IActorActivityTracker tracker = PlaySet.FindAll<ActorActivityTracker>().Single();
        Become(near);
        Assert.Empty(guests.Offered);
        tracker.SignalAsActive(near);
        Assert.Empty(guests.Offered);
        Become(near);
        Assert.Equal([near], guests.Offered);
        tracker.SignalAsActive(far);
        Become(far);
        tracker.SignalAsActive(near);
        near.AddTrait(busy);
        Become(near);
        Assert.Single(guests.Offered);
        near.RemoveTrait(busy);
        // Losing the busy trait brings one more offer, not two, although both TraitOffers forbid
        // that trait.
        Assert.Equal(2, guests.Offered.Count);
    }

    /// <summary>
    /// Removes the trait first, so that it appears anew even on an actor that had it already.
    /// </summary>
    private void Become(MonoActor actor)
    {
        actor.RemoveTrait(ready);
        actor.AddTrait(ready);
    }

    private sealed class Guests : Activity, IOfferableActivity
    {
        public List<IActor> Offered { get; } = [];

        public bool Offer(IActor actor)
        {
            Offered.Add(actor);
            return false;
        }
    }
}

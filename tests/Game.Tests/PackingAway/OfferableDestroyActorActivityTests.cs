/*
 * Checks that the sink takes an actor only if its current owner gives it up, and that an accepted
 * actor cannot be won back before it is destroyed shortly afterwards.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.PackingAway;
using Bravonauts.Tests.Casting;

namespace Bravonauts.Tests.PackingAway;

public sealed class OfferableDestroyActorActivityTests : CastingTest
{
    [Fact]
    public void Who_is_offered_to_the_sink_is_gone_unless_its_owner_keeps_it()
    {
        var sink = New<OfferableDestroyActorActivity>();
        (MonoActor free, MonoActor kept) = (AddActor("Free", Vector3.Zero), AddActor("Kept", Vector3.UnitX));
        Stage.Step();
        Casting.TryCast(kept, new Ride(), UrgencyLevel.Normal, false);
        Assert.False(sink.Offer(kept));
        Assert.True(sink.Offer(free));
        // Tried before time moves on, while the actor still exists: even high urgency must not
        // free it.
        Assert.False(Casting.TryCast(free, new Taker(), UrgencyLevel.High, true).Result);
        Stage.Run(0.1f);
        Assert.False(free.Exists());
        Assert.True(kept.Exists());
    }
}

/*
 * Runs one set of customer tests against several stalls. The abstract class holds the shared
 * facts, and each sealed class passes it the playground to open and the object to tap, so xUnit
 * runs the inherited facts once per stall, beside any facts the sealed class adds. A test taps the
 * stall, lets stage time pass and then looks at who holds an actor with the Ware trait. IsServed
 * and HasWare are the yardsticks for that: the first leaves residents out, the second does not.
 */
using Bravonauts.Stalls;
using R3;

namespace Gallery.Tests;

/// <summary>What holds for every stall: customers come, get something, and can be disturbed at any moment.</summary>
public abstract class StallPlotTests(string plot, string stall) : PlaygroundTest(plot)
{
    /// <summary>
    /// The limit for waits that span a whole visit, from the call until the customer has its ware
    /// or is back on the ground.
    /// </summary>
    private const float LongestVisit = 14;

    private MonoSnapPeg Counter => Plot.Find("Counter")!.Get<MonoSnapPeg>()!;

    [Fact]
    public void Each_tap_calls_somebody_who_goes_away_with_something()
    {
        for (int i = 0; i < 2; i++)
        {
            Finger.Tap(Plot.Find(stall)!);
            Stage.Run(0.3f);
        }

        // Both must hold ware at the same moment, so the first customer has to keep its own until
        // the second is served.
        Assert.True(Happens(() => Everybody.Count(HasWare) == 2, LongestVisit));
        Assert.True(Happens(() => Everybody.Where(HasWare).All(IsBackOnGround), LongestVisit));
        // Measured sideways only: a customer at X 0.8 from the counter fails, one at 1.2 on either
        // side passes.
        Assert.All(Everybody.Where(HasWare), friend => Assert.True(MathF.Abs(friend.Place().X - Counter.Transform.Position.X) > 1,
            $"{friend.Name} stands in the next one's way."));
    }

    [Fact]
    public void It_calls_for_the_next_when_everybody_has_gone()
    {
        Finger.Tap(Plot.Find(stall)!);
        Assert.True(Happens(() => Everybody.Any(IsServed), LongestVisit));
        Stage.Run(4);
        // Set by the subscription below. In a plot without a resident the subscription is null,
        // which a using declaration accepts, and then only a change in the stall's height can end
        // the wait.
        bool isWaving = false;
        using IDisposable? watch = Everybody.FirstOrDefault(friend => friend.Has(Traits.Resident))
            ?.GetActorComponent<IAnimatorComponent>()!.AnimationEmittedStream
            .Subscribe(move => isWaving |= move.StateID.Name == "Wave");
        Assert.True(Happens(() => isWaving || MathF.Abs(Plot.Find(stall)!.Transform.LocalScale.Y - 1) > 0.01f, 14),
            "A machine jumps, and a seller waves.");
    }

    [Fact]
    public void It_serves_for_minutes()
    {
        int served = 0;
        for (int taps = 0; taps < 30; taps++)
        {
            Finger.Tap(Plot.Find(stall)!);
            Stage.Run(5);
            // The result is copied to an array first, so that destroying ware cannot disturb the
            // query while it is still being enumerated.
            foreach (MonoActor ware in Everybody.Where(IsServed).SelectMany(static friend => friend.Held()).Cast<MonoActor>().ToArray())
            {
                ware.DestroyIt();
                served++;
            }
        }

        // Thirty taps with 5 seconds after each make about 150 seconds of play, and at least every
        // second tap on average has to produce ware.
        Assert.True(served >= 15, $"Only {served} got something.");
    }

    [Fact]
    public void Who_is_put_down_before_it_is_served_too()
    {
        MonoActor pip = Actor("Pip");
        // Puts Pip straight onto the first spot of the queue without tapping the stall. Single
        // also demands that the plot has exactly one queue.
        Finger.Drag(pip, Plot.FindAll<ActorQueue>().Single().spots[0].transform!.SceneObject, 0.6f);
        Assert.True(Happens(() => HasWare(pip), LongestVisit));
    }

    [Fact]
    public void Who_is_carried_off_leaves_its_place_to_the_next()
    {
        MonoActor kippo = Actor("Kippo");
        Finger.Tap(kippo.SceneObject);
        Stage.Run(2);
        Finger.Tap(Plot.Find(stall)!);
        Stage.Run(0.4f);
        Finger.Tap(Plot.Find(stall)!);
        Stage.Run(0.8f);
        // At least 1.2 seconds after the first call and 0.8 after the second, so both are under
        // way when Kippo is pulled out.
        Finger.Drag(kippo, Spot.Viewport(0.1f, 0.2f), 0.5f);
        Assert.True(Happens(() => Everybody.Any(HasWare), LongestVisit));
        // Checked only once somebody else has ware, which shows that the visit went on without
        // Kippo.
        Assert.False(HasWare(kippo));
        Assert.True(Happens(() => IsBackOnGround(kippo), 3));

        // And the stall is open for all again.
        Stage.Run(4);
        Finger.Tap(Plot.Find(stall)!);
        // One friend still holds ware from the earlier wait, so a single new customer brings the
        // count to two.
        Assert.True(Happens(() => Everybody.Count(HasWare) == 2, LongestVisit));
    }

    [Fact]
    public void What_is_left_lying_about_vanishes()
    {
        Finger.Tap(Plot.Find(stall)!);
        Assert.True(Happens(() => Everybody.Any(IsServed), LongestVisit));
        MonoActor holder = Everybody.First(IsServed);
        // Kept before the holder is destroyed, since the ware could not be reached through its
        // hands afterwards.
        var ware = (MonoActor)holder.Held().Single();
        Stage.Run(3);
        holder.DestroyIt();
        Assert.True(Happens(() => !ware.Exists(), 25));
        Assert.True(Counter.IsEmpty());
    }

    /// <summary>
    /// A resident, such as the seller, may have ware in its hands without being a customer, so it
    /// does not count as served.
    /// </summary>
    private static bool IsServed(MonoActor friend) => HasWare(friend) && !friend.Has(Traits.Resident);

    private static bool HasWare(MonoActor actor) => actor.Held().Any(held => held.Has(Traits.Ware));
}

public sealed class MarketStallPlotTests() : StallPlotTests("Market stall", "Market stall")
{
    [Fact]
    public void For_what_the_child_takes_from_the_counter_there_is_something_new()
    {
        StallVendorActivity kitchen = Plot.FindAll<StallVendorActivity>().Single();
        Finger.Tap(Plot.Find("Market stall")!);
        Assert.True(Happens(() => kitchen.ItemAvailable.Value, 12));
        var taken = (MonoActor)kitchen.AvailableItems.Single();
        taken.DestroyIt();
        Assert.True(Happens(() => kitchen.ItemAvailable.Value, 4));
    }

    [Fact]
    public void The_seller_waves_to_the_end_and_with_empty_hands_however_many_come()
    {
        MonoActor seller = Actor("Gardener");
        (int begun, int spoilt) = (0, 0);
        seller.GetActorComponent<IAnimatorComponent>()!.AnimationEmittedStream.Where(static move => move.StateID.Name == "Wave").Subscribe(move =>
        {
            begun += move.AnimationPhase == AnimationPhase.Started ? 1 : 0;
            spoilt += move.AnimationPhase == AnimationPhase.EndedEarly
                || (move.AnimationPhase == AnimationPhase.Started && seller.Held().Any()) ? 1 : 0;
        });
        // The taps come 2.3 seconds apart, so that new customers arrive while earlier ones may
        // still be busy with the seller.
        for (int i = 0; i < 3; i++)
        {
            Finger.Tap(Plot.Find("Market stall")!);
            Stage.Run(2.3f);
        }

        Stage.Run(8);
        Assert.True(begun > 1);
        Assert.Equal(0, spoilt);
    }
}

public sealed class SnackMachinePlotTests() : StallPlotTests("Snack machine", "Snack machine");

public sealed class IceCreamPlotTests() : StallPlotTests("Ice cream", "Ice cream cart")
{
    [Fact]
    public void What_is_being_made_takes_up_room_for_a_customer()
    {
        Finger.Tap(Plot.Find("Ice cream cart")!);
        // Ware exists somewhere in the plot, whether or not anybody holds it yet.
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Exists(static actor => actor.Has(Traits.Ware)), 12));
        int customers = Customers;
        Finger.Tap(Plot.Find("Ice cream cart")!);
        // The first value was taken before the second tap and the other is read now: one customer
        // both times means that the tap called nobody else.
        Assert.Equal((1, 1), (customers, Customers));
    }

    /// <summary>
    /// Whoever is neither idle nor a resident counts, so a friend is included from the moment it
    /// sets out.
    /// </summary>
    private int Customers => Everybody.Count(static friend => !friend.Has(Traits.Idle) && !friend.Has(Traits.Resident));
}

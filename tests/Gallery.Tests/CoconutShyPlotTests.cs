/*
 * Taps a ball of yarn to get somebody to hold it, then taps a target and watches the throw. A nut
 * has to tip over and stand up again; Cacklor has to be hit and laugh without leaving his place.
 */
namespace Gallery.Tests;

public sealed class CoconutShyPlotTests() : PlaygroundTest("Coconut shy")
{
    [Fact]
    public void Who_holds_a_ball_throws_it_at_what_is_tapped_and_has_its_hands_free_again()
    {
        Transform nut = Plot.Find("Left nut")!.Transform;
        Finger.Tap(Actor("Mint yarn"));
        Assert.True(Happens(() => Holders().Any(), 5));
        MonoActor thrower = Holders().First();
        Finger.Tap(nut);
        // The height of the up axis is the cosine of the tilt: below 0.5 the nut leans by more
        // than 60 degrees, above 0.999 it stands again.
        Assert.True(Happens(() => nut.Up.Y < 0.5f, 4));
        Assert.True(Happens(() => nut.Up.Y > 0.999f && IsBackOnGround(thrower) && !Holders().Any(), 4));
    }

    [Fact]
    public void Who_stands_in_the_barrel_is_hit_laughs_and_stays_there()
    {
        MonoActor cacklor = Actor("Cacklor");
        Vector3 place = cacklor.Place();
        Finger.Tap(Actor("Mint yarn"));
        Assert.True(Happens(() => Holders().Any(), 5));
        Finger.Tap(cacklor);
        Assert.True(Happens(() => Plays(cacklor, "Hit"), 4));
        Assert.True(Happens(() => Plays(cacklor, "Laugh"), 4));
        Assert.True(Vector3.Distance(place, cacklor.Place()) < 0.05f);
        Assert.DoesNotContain(Plot.FindAll<MonoActor>(),
            ball => ball.Has(Traits.Throwable) && Vector3.Distance(ball.Place(), place + Vector3.UnitY) < 1);
    }

    /// <summary>
    /// A lazy query, so each look inside Happens sees who holds a ball at that moment.
    /// </summary>
    private IEnumerable<MonoActor> Holders() => Plot.FindAll<MonoActor>().Where(actor => actor.Held().Any(held => held.Has(Traits.Throwable)));
}

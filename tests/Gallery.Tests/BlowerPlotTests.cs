/*
 * Checks by height and traits how the two blowers carry friends: the leaning one over to the other
 * side after a tap, the upright one up and down until a finger takes the friend out.
 */
namespace Gallery.Tests;

public sealed class BlowerPlotTests() : PlaygroundTest("Blower")
{
    [Fact]
    public void A_tap_on_the_fan_calls_somebody_whom_the_air_carries_over_to_the_other_side()
    {
        MonoActor kippo = Actor("Kippo");
        Finger.Tap(Plot.Find("Leaning blower")!);
        Assert.True(Happens(() => kippo.Has(Traits.Windblown) && kippo.Place().Y > 2.5f, 5));
        Assert.True(Happens(() => !kippo.Has(Traits.Windblown), 4));
        Assert.True(kippo.Place().Y > -0.1f, "the ground stops it");
        Assert.True(Happens(() => IsBackOnGround(kippo), 3));
        Assert.True(kippo.Place().X > -0.7f);
    }

    [Fact]
    public void Who_is_put_into_upright_air_goes_up_again_and_again_until_the_child_takes_it_out()
    {
        MonoActor pip = Actor("Pip");
        Finger.Drag(pip, Plot.Find("Upright blower")!, 0.6f);
        for (int i = 0; i < 3; i++)
        {
            Assert.True(Happens(() => pip.Has(Traits.Windblown) && pip.Place().Y > 1.8f, 6));
            // A rise above 1.8 counts anew only after a fall below 0.5, so three rounds are three
            // separate flights.
            Assert.True(Happens(() => pip.Place().Y < 0.5f, 4));
        }

        Assert.True(Happens(() => pip.Has(Traits.Windblown) && pip.Place().Y > 1, 6));
        Finger.Drag(pip, Spot.Viewport(0.5f, 0.1f), 0.4f);
        Assert.True(Happens(() => IsBackOnGround(pip), 4));
        // Three more seconds show that the air doesn't fetch him back.
        Stage.Run(3);
        Assert.True(IsBackOnGround(pip));
    }
}

/*
 * Seats a friend above the tub, hits the target and waits until the friend has fallen in and is
 * back on the ground, or pulls it away by finger. SitDown returns only when the friend is seated
 * and half a second has passed, so the target is tapped after it.
 */
using Bravonauts.Places.Tests;

namespace Gallery.Tests;

public sealed class DunkTankPlotTests() : PlaygroundTest("Dunk tank")
{
    private SceneObject Seat => Plot.Find("Plank")!.Find("Seat")!;

    [Fact]
    public void Whoever_sits_above_the_tub_falls_in_when_the_target_is_hit_and_climbs_out_again()
    {
        MonoActor kippo = Actor("Kippo");
        // Noted before the first round and compared after each, so the tank must have reset itself
        // both times.
        Func<bool> isAsBefore = ToyRound.Note(Plot.Find("Dunk tank")!);
        for (int round = 0; round < 2; round++)
        {
            SitDown(kippo);
            Finger.Tap(Plot.Find("Target")!);
            Assert.True(Happens(() => kippo.Place().Y < -0.5f, 1.5f), "in the water");
            Assert.False(kippo.Has(Traits.Sitting));
            Assert.True(Happens(() => IsBackOnGround(kippo), 8));
            Stage.Run(2);
            Assert.True(isAsBefore());
        }
    }

    [Fact]
    public void One_can_be_pulled_off_the_seat_and_out_of_the_water()
    {
        MonoActor pip = Actor("Pip");
        SitDown(pip);
        Finger.Drag(pip, Spot.Viewport(0.3f, 0.15f), 0.5f);
        Assert.True(Happens(() => IsBackOnGround(pip), 3));
        // Nobody sits there now, so the hit must leave Pip where he stands.
        Finger.Tap(Plot.Find("Target")!);
        Stage.Run(6);
        Assert.True(IsBackOnGround(pip));

        SitDown(pip);
        Finger.Tap(Plot.Find("Target")!);
        Stage.Run(2);
        Finger.Drag(pip, Spot.Viewport(0.3f, 0.15f), 0.5f);
        Assert.True(Happens(() => IsBackOnGround(pip), 4));
    }

    private void SitDown(MonoActor friend)
    {
        Finger.Drag(friend, Seat, 0.8f);
        Assert.True(Happens(() => friend.Has(Traits.Sitting), 1));
        Stage.Run(0.5f);
    }
}

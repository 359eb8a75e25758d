/*
 * Taps a tent to call a guest who falls asleep on its peg, then taps again to wake that guest and
 * let another take the place. It also checks that a friend put down in front of the tent stays
 * awake, and that the hem rises and falls at each touch.
 */
using Bravonauts.Rides;

namespace Gallery.Tests;

public sealed class TentPlotTests() : PlaygroundTest("Tent")
{
    [Fact]
    public void A_touch_sends_somebody_to_sleep_and_the_next_one_changes_places()
    {
        TentActivity tent = Plot.FindAll<TentActivity>().First();
        Finger.Tap(tent.SceneObject);
        Stage.Run(1);

        // It has a guest who is on the way.
        Finger.Tap(tent.SceneObject);
        Stage.Run(5);
        IActor first = tent.snapPeg!.PeggedActors.Value!;
        Assert.True(tent.isSleeping.Value);
        Assert.True(first.Has(Traits.Sleeping));
        // The second tap came while the first guest was still walking, and it must not have put a
        // second friend to sleep.
        Assert.Single(Plot.FindAll<MonoActor>(), actor => actor.Has(Traits.Sleeping));

        Finger.Tap(tent.SceneObject);
        // Waking takes effect with the tap itself, whereas the change of guests needs the 6
        // seconds that follow.
        Assert.False(first.Has(Traits.Sleeping));
        Stage.Run(6);
        Assert.True(first.Has(Traits.Idle));
        MonoActor second = (MonoActor)tent.snapPeg.PeggedActors.Value!;
        Assert.NotSame(first, second);

        Finger.Drag(second, Spot.Viewport(0.5f, 0.15f), 0.7f);
        Stage.Run(2);
        Assert.False(tent.isSleeping.Value);
        Assert.True(second.Has(Traits.Idle));
        Assert.False(second.Has(Traits.Sleeping));
    }

    [Fact]
    public void Who_is_put_on_the_ground_before_it_stays_awake()
    {
        MonoActor kippo = Actor("Kippo");
        Finger.Drag(kippo, Spot.Viewport(0.4f, 0.17f), 0.7f);
        Stage.Run(2);
        Assert.True(kippo.Has(Traits.Idle));
    }

    [Fact]
    public void It_lifts_its_hem_at_each_touch()
    {
        Transform hem = Plot.Find("Hem")!.Transform;
        for (int touch = 0; touch < 2; touch++)
        {
            Finger.Tap(Plot.FindAll<TentActivity>().First().SceneObject);
            Assert.True(Happens(() => hem.LocalPosition.Y > 0.4f, 0.5f));
            Stage.Run(4);
            // The hem must be fully down again before the next round, or the second touch would
            // prove nothing.
            Assert.Equal(0, hem.LocalPosition.Y, 0.01f);
        }
    }
}

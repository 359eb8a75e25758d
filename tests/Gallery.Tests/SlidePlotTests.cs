/*
 * Sends friends down the big slide and checks the peg at its top, where each rider sits before
 * starting. The chance field of the middle jump is set to 0 or 1 to make a ride plain or a flight,
 * which keeps the results from depending on luck. The first ride starts by itself unless that is
 * switched off, while later ones need a tap. After a ride the peg must be empty and back in its
 * place, ready for the next friend.
 */
using Bravonauts.Slides;
using R3;

namespace Gallery.Tests;

public sealed class SlidePlotTests() : PlaygroundTest("Slide")
{
    private MonoSnapPeg Top => Plot.FindAll<BigSlideMiddleJump>().Single().snapPeg!;

    [Fact]
    public void Whoever_slides_topples_the_friend_at_the_bottom_and_both_get_up()
    {
        // Rules out the jump in the middle, so Momo stays on the slide and reaches Pip at the
        // bottom.
        Plot.FindAll<BigSlideMiddleJump>().Single().chance = 0;
        (MonoActor pip, MonoActor momo) = (Actor("Pip"), Actor("Momo"));
        GiveApple(pip);
        for (int round = 0; round < 2; round++)
        {
            Finger.Drag(pip, Plot.Find("End")!, 0.7f);
            Stage.Run(1);
            Finger.Drag(momo, Top, 0.7f);
            Stage.Run(0.3f);
            Assert.Same(momo, Top.PeggedActors.Value);

            // The first one slides by itself.
            if (round > 0)
            {
                Finger.Tap(momo);
            }

            Stage.Run(2.5f);
            Assert.Null(Top.PeggedActors.Value);
            Assert.False(pip.Has(Traits.Idle));
            // Pip got an apple at the start, and being knocked over must make him drop it.
            Assert.Empty(pip.Held());
            Stage.Run(3);
            Assert.All([pip, momo], friend =>
            {
                Assert.True(friend.Has(Traits.Idle));
                Assert.Equal(0, friend.Place().Y, 0.05f);
            });
        }
    }

    [Theory]
    [InlineData("Momo", true)]
    [InlineData("Slide", false)]
    public void A_second_tap_on_the_other_one_keeps_the_slide_quiet(string second, bool isHeard)
    {
        int sounds = 0;
        // Counts starts of this one clip, so other sounds during the ride do not matter.
        Stage.Get<SoundSystem>().Started.Where(static sound => sound.Clip.Name == "slide_down").Subscribe(_ => sounds++);
        MonoActor momo = Actor("Momo");
        Finger.Drag(momo, Top, 0.7f);
        Finger.Tap(momo);
        Finger.Tap(second == "Momo" ? momo.SceneObject : Plot.Find("Slide")!);
        Assert.True(Happens(() => Top.PeggedActors.Value == null, 4));
        // Tapping Momo twice gives exactly one sound; tapping Momo and then the slide gives none.
        Assert.Equal(isHeard ? 1 : 0, sounds);
    }

    [Fact]
    public void A_tap_on_who_was_taken_off_before_the_ride_has_nothing_to_do_with_the_slide()
    {
        // Otherwise the first ride could begin before the finger takes her off, and the test would
        // not reach its case.
        Plot.FindAll<NewSlideComponent>().Single().firstSlidesByItself = false;
        MonoActor momo = Actor("Momo");
        Finger.Drag(momo, Top, 0.7f).Wait(0.5f);
        Assert.Same(momo, Top.PeggedActors.Value);
        Finger.Drag(momo, Spot.Viewport(0.2f, 0.2f), 0.4f).Wait(2);
        int sounds = 0;
        // Listens only from here on, so just the sounds after the last tap are counted.
        Stage.Get<SoundSystem>().Started.Where(static sound => sound.Clip.Name == "slide_down").Subscribe(_ => sounds++);
        Finger.Tap(momo).Wait(1);
        Assert.Equal(0, sounds);
    }

    [Fact]
    public void A_slider_can_be_pulled_off_or_take_off_and_the_next_one_starts_at_the_top()
    {
        BigSlideMiddleJump jump = Plot.FindAll<BigSlideMiddleJump>().Single();
        jump.chance = 0;
        // Kept to compare the peg exactly after a broken-off ride and after a flight; if it stayed
        // lower down, the next friend would start there.
        Vector3 top = Top.Transform.Position;
        MonoActor momo = Actor("Momo");
        Finger.Drag(momo, Top, 0.7f);
        Stage.Run(1.4f);
        Assert.True(momo.Place().Y < top.Y - 0.3f, "She did not slide.");
        Finger.Drag(momo, Spot.Viewport(0.5f, 0.2f), 0.4f);
        Stage.Run(2);
        Assert.True(momo.Has(Traits.Idle));
        Assert.Equal(top, Top.Transform.Position);

        // Makes the middle jump certain for the next ride.
        jump.chance = 1;
        Finger.Tap(Plot.Find("Slide")!);
        Stage.Run(6);
        Assert.NotNull(Top.PeggedActors.Value);
        var jumper = (MonoActor)Top.PeggedActors.Value;
        // Something in the hands shows whether it is let go for the flight.
        GiveApple(jumper);
        Finger.Tap(jumper);
        Stage.Run(1.1f);
        // Measured in mid-air, before the final run brings the jumper down to the ground.
        Assert.True(jumper.Place().Y > 1.5f, "Nobody flew.");
        Assert.Empty(jumper.Held());
        Stage.Run(3);
        Assert.True(jumper.Has(Traits.Idle));
        Assert.Equal(0, jumper.Place().Y, 0.05f);
        Assert.Equal(top, Top.Transform.Position);
    }
}

/*
 * Checks who runs on the Treadmill plot, how the belt starts and stops with a runner, and what
 * becomes of a ball lying on it. Two readings carry most tests: the speed of the belt and the
 * walkSpeed of an actor's animator. A start is awaited as a speed above 2.9, a stop as exactly 0,
 * so a belt that merely slows down does not pass.
 */
using Bravonauts.Belts;

namespace Gallery.Tests;

public sealed class TreadmillPlotTests() : PlaygroundTest("Treadmill")
{
    private float Speed => Plot.FindAll<SimpleConveyorBelt>().Single().Speed.Value;

    [Fact]
    public void A_tap_calls_somebody_who_runs_until_the_child_takes_it_off()
    {
        // The second round shows that a runner taken off leaves the treadmill ready for the next
        // call.
        for (int round = 0; round < 2; round++)
        {
            Finger.Tap(Plot.Find("Treadmill")!);
            Assert.True(Happens(() => Speed > 2.9f, 6));
            // The test does not know who will come, so the runner is found by its trait; Single
            // fails if two are pegged.
            MonoActor runner = Plot.FindAll<MonoActor>().Single(actor => actor.Has(Traits.Pegged));
            Stage.Run(1);
            Assert.True(Legs(runner) > 2);
            Finger.Drag(runner, Spot.Viewport(0.25f, 0.12f), 0.5f);
            Assert.True(Happens(() => IsBackOnGround(runner) && Speed == 0, 3));
            Assert.Equal(0, Legs(runner));
            Assert.DoesNotContain(Stage.Get<SoundSystem>().Playing, static sound => sound.IsPlaying && sound.Clip.Name.Contains("belt_loop"));
        }
    }

    [Fact]
    public void Who_is_put_on_the_belt_runs_too_and_leaves_it_to_the_next()
    {
        MonoActor pip = Actor("Pip");
        Finger.Drag(pip, Plot.Find("Treadmill")!, 0.8f);
        Assert.True(Happens(() => Speed > 2.9f && Legs(pip) > 2, 3));
        Finger.Tap(Plot.Find("Light 1")!);
        Stage.Run(1);
        Finger.Drag(pip, Spot.Viewport(0.25f, 0.12f), 0.5f);
        Assert.True(Happens(() => IsBackOnGround(pip) && Speed == 0, 3));
        Finger.Tap(Plot.Find("Treadmill")!);
        Assert.True(Happens(() => Speed > 2.9f, 6));
    }

    [Fact]
    public void Whoever_was_called_is_free_when_the_child_puts_another_there_first()
    {
        Finger.Tap(Plot.Find("Treadmill")!);
        // Read right after the tap, with no running in between: the one humanoid no longer idle is
        // the one who was called.
        MonoActor called = Plot.FindAll<MonoActor>().Single(actor => actor.Has(Traits.Humanoid) && !actor.Has(Traits.Idle));
        MonoActor other = Plot.FindAll<MonoActor>().First(actor => actor.Has(Traits.Humanoid) && actor.Has(Traits.Idle));
        // A quick drag, so that the other arrives while the called one is still on its way.
        Finger.Drag(other, Plot.Find("Treadmill")!, 0.3f);
        Assert.True(Happens(() => Speed > 2.9f && Legs(other) > 2, 3));
        Assert.True(Happens(() => IsBackOnGround(called) && called.Has(Traits.Idle), 3));
    }

    [Fact]
    public void A_runner_can_be_taken_by_any_part_of_its_body()
    {
        MonoActor momo = Actor("Momo");
        Camera camera = Plot.Container.Require<Camera>("main");
        // Runs three times, for 0.3, 0.6 and 0.9; the next step would be 1.2.
        for (float height = 0.3f; height < 1; height += 0.3f)
        {
            Finger.Drag(momo, Plot.Find("Treadmill")!, 0.7f);
            Assert.True(Happens(() => Legs(momo) > 2, 3));
            // The grip lies between the actor's place and its "drag" place, so 0.3 is three tenths
            // of the way from the first to the second. It is turned into a screen point because
            // the finger is to hit the body there.
            Finger.Drag(camera.WorldToScreen(Vector3.Lerp(momo.Place(), momo.Place("drag"), height)).XY(), Spot.Viewport(0.25f, 0.12f), 0.5f);
            Assert.True(Happens(() => IsBackOnGround(momo), 3));
        }
    }

    [Fact]
    public void A_ball_lies_on_the_belt_until_somebody_runs()
    {
        MonoActor ball = Actor("Star ball");
        Finger.Drag(ball, Plot.Find("Belt")!, 0.6f);
        Stage.Run(2);
        // On the belt the ball rests at about 0.3; below 0.05, as awaited next, it has reached the
        // floor.
        Assert.Equal(0.3f, ball.Place().Y, 0.05f);
        Finger.Drag(Actor("Pip"), Plot.Find("Treadmill")!, 0.8f);
        Assert.True(Happens(() => ball.Place().Y < 0.05f && ball.Has(Traits.Idle), 6));
        Finger.Drag(ball, Spot.Viewport(0.8f, 0.12f), 0.5f);
        Assert.True(Happens(() => IsBackOnGround(ball), 3));
    }

    [Fact]
    public void What_lies_on_the_belt_is_fetched_when_it_is_tapped()
    {
        MonoActor ball = Actor("Star ball");
        Finger.Drag(ball, Plot.Find("Belt")!, 0.6f).Wait(2);
        Finger.Tap(ball);
        Assert.True(Happens(() => ball.Has(Traits.Pegged), 8));
    }

    private static float Legs(MonoActor actor) => actor.GetActorComponent<IAnimatorComponent>()!.Animator.GetFloat("walkSpeed");
}

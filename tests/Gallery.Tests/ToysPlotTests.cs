/*
 * Checks the bench, the ball and the boom box of the Toys plot by dragging or tapping them and
 * reading traits, heights, sounds and scale afterwards. The ball is followed frame by frame,
 * because the tops of its bounces would be lost between longer runs.
 */
using R3;

namespace Gallery.Tests;

public sealed class ToysPlotTests() : PlaygroundTest("Toys")
{
    [Fact]
    public void Who_is_put_on_the_bench_sits_there_until_it_is_taken_off()
    {
        MonoActor pip = Actor("Pip");
        Finger.Drag(pip.SceneObject, Plot.Find("Bench")!, 0.5f);
        Stage.Run(1);
        Assert.True(pip.Has(Traits.Sitting));
        Finger.Drag(pip.SceneObject, Spot.Viewport(0.5f, 0.1f), 0.5f);
        Stage.Run(2);
        Assert.False(pip.Has(Traits.Sitting));
    }

    [Fact]
    public void A_ball_that_is_dropped_bounces_less_and_less()
    {
        MonoActor ball = Actor("Star ball");
        // Listening starts before the drag, so that the sound of the very first bounce is caught.
        List<string> heard = [];
        using IDisposable listening = Stage.Get<SoundSystem>().Started.Subscribe(sound => heard.Add(sound.Clip.Name));
        Finger.Drag(ball.SceneObject, Spot.Viewport(0.95f, 0.85f), 0.5f);
        List<float> tops = [];
        (float last, bool wasRising) = (ball.Place().Y, false);
        for (int frame = 0; frame < 300; frame++)
        {
            Stage.Step();
            float height = ball.Place().Y;
            // A top is the last height before the first fall after a rise. Heights of 0.2, 0.5,
            // 0.5 and 0.4 record 0.5 once, since a level frame keeps the rise going.
            if (wasRising && height < last)
            {
                tops.Add(last);
            }

            (last, wasRising) = (height, height > last || (wasRising && height == last));
        }

        Assert.Contains(heard, static clip => clip.StartsWith("ball", StringComparison.Ordinal));
        Assert.InRange(tops.Count, 2, 6);
        // Equal to its own descending order means that no bounce is higher than the one before.
        Assert.Equal(tops.OrderDescending(), tops);
        Assert.Equal(0, ball.Place().Y, 0.05f);
        Assert.True(ball.Has(Traits.Idle));
    }

    [Fact]
    public void Friends_dance_as_long_as_the_music_plays()
    {
        (SceneObject box, MonoActor pip, MonoActor kippo) = (Plot.Find("Boom box")!, Actor("Pip"), Actor("Kippo"));
        Finger.Tap(box);
        Stage.Run(1);
        Assert.True(pip.Has(Traits.Dancing) && kippo.Has(Traits.Dancing));
        Assert.True(Happens(Bounces, within: 0.6f));
        Finger.Down(pip.SceneObject).MoveTo(Spot.Viewport(0.3f, 0.8f), 0.3f);
        // The finger still holds Pip here: only the lifted one stops dancing, the other goes on.
        Assert.Equal((false, true), (pip.Has(Traits.Dancing), kippo.Has(Traits.Dancing)));
        Finger.Up();
        Stage.Run(2);
        Finger.Tap(box);
        Stage.Run(1);
        Assert.True(IsBackOnGround(pip) && IsBackOnGround(kippo));
        Assert.False(pip.Has(Traits.Dancing) || kippo.Has(Traits.Dancing));
        Assert.False(Happens(Bounces, within: 0.6f));

        // The pulsing scale passes through 1 again and again, so one look could miss it. The
        // callers therefore poll for 0.6, which also makes the final check require stillness for
        // all that time.
        bool Bounces() => MathF.Abs(box.Transform.LocalScale.Y - 1) > 0.02f;
    }
}

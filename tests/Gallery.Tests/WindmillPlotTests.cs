/*
 * Checks the windmill's speed under wind, taps and cranking, and how it breaks and is mended. The
 * constructor keeps the plot's only mill for all tests, which compare its Value with the actual
 * turning of the hub or with a reading taken earlier.
 */
using Bravonauts.Weather;

namespace Gallery.Tests;

public sealed class WindmillPlotTests : PlaygroundTest
{
    private readonly Windmill mill;

    public WindmillPlotTests() : base("Windmill") => mill = Plot.FindAll<Windmill>().Single();

    [Fact]
    public void Wind_turns_it_and_a_finger_faster()
    {
        Stage.Run(3);
        // The speed by wind alone is the measure for the tap and the cranking below.
        float byWind = mill.Value.Value;
        Assert.InRange(byWind, 20, 50);
        Finger.Tap(mill.RotorActor);
        Stage.Run(0.6f);
        Assert.True(mill.Value.Value > byWind * 2);

        // Cranked the other way round.
        Finger.Drag(Spot.Viewport(0.55f, 0.68f), Spot.Viewport(0.5f, 0.8f), 0.15f);
        Assert.True(mill.Value.Value < byWind);
        Stage.Run(10);
        // Once the push has worn off, the wind must have it turning forwards again.
        Assert.True(mill.Value.Value > 0);
        Assert.True(mill.mechanicalLoop!.IsPlaying, "It turns in silence.");
    }

    [Fact]
    public void Patted_it_counts_as_fast_but_its_sails_never_flash()
    {
        Transform hub = mill.windmillTransform!;
        Quaternion last = hub.LocalRotation;
        float fastest = 0;
        // Records the largest turn between two frames, while the hook lasts. Multiplied by the
        // frame rate it becomes a speed: 4.5 a frame at 60 frames makes 270. So Value may pass 500
        // while the visible turning stays below 275.
        using (Stage.On(FramePhase.EndOfFrame, () => (fastest, last) = (MathF.Max(fastest, Rotations.Angle(last, hub.LocalRotation)), hub.LocalRotation)))
        {
            for (int i = 0; i < 15; i++)
            {
                Finger.Tap(mill.RotorActor).Wait(0.1f);
            }
        }

        Assert.True(mill.Value.Value > 500);
        Assert.InRange(fastest * Clock.FramesPerSecond, 260, 275);
    }

    [Fact]
    public void A_hit_knocks_the_sails_off_until_they_are_put_back_and_the_mill_is_mended()
    {
        Finger.Tap(Plot.Find("Pumpkin bomb")!);
        Stage.Run(3);
        MonoActor sails = mill.RotorActor;
        Assert.True(mill.IsBroken && mill.smokeEffect!.IsEmitting);
        Assert.True(sails.Has(Traits.Idle));
        Assert.Equal(0, sails.Place().Y, 0.05f);
        Assert.Equal(0, mill.Value.Value, 1f);

        for (int i = 0; i < 3; i++)
        {
            // Checked before each tap, so fewer than three do not mend it; the sails must then be
            // put back as well.
            Assert.True(mill.IsBroken);
            Finger.Tap(Spot.Viewport(0.5f, 0.35f));
            Stage.Run(0.5f);
        }

        Assert.Equal(3, mill.Health.Value);
        Finger.Drag(sails, Plot.Find("Hub")!, 1);
        Stage.Run(5);
        Assert.False(mill.IsBroken);
        Assert.False(mill.smokeEffect!.IsEmitting);
        Assert.True(mill.Value.Value > 1, $"It turns at {mill.Value.Value}.");
        Finger.Drag(sails, Spot.Viewport(0.3f, 0.2f), 0.5f);
        Stage.Run(1);
        // Taking the sails by finger afterwards must not count as damage.
        Assert.False(mill.IsBroken);
    }
}

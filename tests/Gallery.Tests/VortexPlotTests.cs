/*
 * Starts the boulders by tapping the rider, then strikes, stops and restarts them while counting
 * active particles. The count must begin and end at 0, so nothing stays behind.
 */
using quillory;
using quillory.prototyping;

namespace Gallery.Tests;

public sealed class VortexPlotTests() : PlaygroundTest("Vortex")
{
    private SceneObject Rider => Plot.Find("Thudd")!;

    private int Shown => Plot.FindAll<MyParticle>().Count(particle => particle.IsActive);

    [Fact]
    public void Boulders_rise_under_somebody_scatter_at_a_blow_and_leave_nothing_behind()
    {
        BouldersEffect vortex = Plot.FindAll<BouldersEffect>().Single();
        Assert.Equal(0, Shown);
        Finger.Tap(Rider);
        Stage.Run(3);
        Assert.True(vortex.IsPlaying);
        Assert.InRange(Shown, 10, 42 + 20);
        // Distance of the farthest active boulder from the rider; particles with a sprite renderer
        // are left out. Max throws if there is none.
        float Width() => Plot.FindAll<MyParticle>().Where(particle => particle.IsActive && particle.spriteRenderer == null)
            .Max(boulder => (boulder.Transform.Position - Rider.Transform.Position).Length());
        float before = Width();
        vortex.Punch(40);
        Stage.Run(0.2f);
        Assert.True(Width() > before);

        vortex.Stop();
        Stage.Run(0.2f);
        // Play comes while the boulders are still sinking.
        vortex.Play();
        Stage.Run(2);
        Assert.True(vortex.IsPlaying && Shown > 10, "it rises again out of sinking");
        vortex.Stop();
        Assert.True(Happens(() => Shown == 0, 4));
    }
}

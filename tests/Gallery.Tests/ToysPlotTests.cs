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
}

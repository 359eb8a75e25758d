namespace Gallery;

/// <summary>One that lets go on the other side, and one that doesn't.</summary>
internal static class BlowerPlot
{
    public static void Build(Plot plot)
    {
        AirBlower.AddTo(plot.Scene, plot.At(-1.6f, z: -0.4f), new RideColors(Bright.Pink, Bright.Sun), lean: 18).SceneObject.Name = "Leaning blower";
        AirBlower.AddTo(plot.Scene, plot.At(1.6f, z: 0.2f), new RideColors(Bright.Sky, Bright.Sun), height: 2.2f).SceneObject.Name = "Upright blower";
    }
}

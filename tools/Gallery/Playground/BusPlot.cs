namespace Gallery;

/// <summary>Takes four at a time.</summary>
internal static class BusPlot
{
    public static void Build(Plot plot) => plot.Scene.AddVehicle(Vehicles.Bus, plot.At(0, z: 2.6f), reach: 3);
}

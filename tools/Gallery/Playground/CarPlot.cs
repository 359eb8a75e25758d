namespace Gallery;

/// <summary>Drives as soon as somebody sits in it.</summary>
internal static class CarPlot
{
    public static void Build(Plot plot) => plot.Scene.AddVehicle(Vehicles.Car, plot.At(0));
}

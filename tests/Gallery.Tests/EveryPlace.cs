using Gallery;

namespace Bravonauts.Places.Tests;

/// <summary>What holds for every place holds for each kit alone, or the next place that takes it would fail.</summary>
internal static class EveryPlace
{
    public static TheoryData<string> Names => [SnowPicnic.Name, .. Playground.PlotNames];

    public static void Register(Stage stage)
    {
        AllPlaces.Register(stage);
        GalleryScenes.Register(stage);
    }
}

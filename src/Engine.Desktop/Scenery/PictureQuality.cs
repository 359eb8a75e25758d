namespace Engine.Desktop;

/// <summary>What each quality level spends on a picture. The shaders know the level too.</summary>
/// <param name="Samples">How often the edges of each dot are looked at; 0 for once.</param>
/// <param name="SunMapSize">Dots along a side.</param>
/// <param name="CoverMapSize">The same for the shade under things.</param>
/// <param name="MostError">How many dots of the picture a coarser mesh may lie off the full one. Thin layers, such as snow on a tree, would drown in it if it were more.</param>
/// <param name="MostErrorOfFigures">The same for bodies, which have no straight lines and never stand still.</param>
internal readonly record struct PictureQuality(int Samples, int SunMapSize, int CoverMapSize, float MostError, float MostErrorOfFigures)
{
    /// <param name="inSoftware">Processors fill in the maps, and these take our own memory. Soft shadows do with fewer dots.</param>
    public static PictureQuality Of(int level, bool inSoftware) => level switch
    {
        Quality.Low => new PictureQuality(0, 640, 128, 1.4f, 1.8f),
        Quality.Medium when inSoftware => new PictureQuality(4, 640, 160, 0.9f, 0.9f),
        Quality.Medium => new PictureQuality(4, 1024, 256, 0.9f, 0.9f),
        _ => new PictureQuality(4, 1024, 256, 0.6f, 0.6f),
    };
}

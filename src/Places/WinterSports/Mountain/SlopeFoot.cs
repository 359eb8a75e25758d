namespace Bravonauts.Places.WinterSports;

/// <summary>Where the way up the mountain begins, and the way down ends.</summary>
internal static class SlopeFoot
{
    public static void AddTo(WinterSet valley)
    {
        foreach ((float x, float z) in ((float, float)[])[(11.4f, 6.5f), (13, 8.4f), (17, 7), (19.4f, 5.6f)])
        {
            ShyPine.AddTo(valley.Scene, new Vector3(x, 0, z));
        }
    }
}

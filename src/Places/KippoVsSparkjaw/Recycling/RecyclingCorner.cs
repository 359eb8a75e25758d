namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Where rubbish is sorted.</summary>
public static class RecyclingCorner
{
    /// <param name="middle">On the ground. The corner is as wide as a picture.</param>
    public static void AddTo(Scene scene, Vector3 middle)
    {
    }
}

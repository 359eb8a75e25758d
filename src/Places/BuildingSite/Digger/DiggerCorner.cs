namespace Bravonauts.Places.BuildingSite;

/// <summary>A digger that follows the finger, a dump truck to fill, and what else lies in the ground.</summary>
internal static class DiggerCorner
{
    public static void AddTo(Scene scene) => _ = scene;
}

namespace Bravonauts.Places.BuildingSite;

/// <summary>A crane with a ball, and its operator.</summary>
internal static class CraneCorner
{
    public static void AddTo(Scene scene) => _ = scene;
}

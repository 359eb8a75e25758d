namespace Bravonauts.Places.BuildingSite;

/// <summary>Workers who drill the road open, and find boulders under it.</summary>
internal static class JackhammerCorner
{
    public static void AddTo(Scene scene) => _ = scene;
}

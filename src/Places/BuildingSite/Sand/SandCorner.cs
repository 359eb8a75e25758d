namespace Bravonauts.Places.BuildingSite;

/// <summary>The villain of sand: he rises out of the ground when enough has been built, and is pelted until he crumbles.</summary>
internal static class SandCorner
{
    /// <param name="thudd">Who is strong enough to lift boulders out of the ground.</param>
    public static void AddTo(Scene scene, MonoActor thudd) => _ = (scene, thudd);
}

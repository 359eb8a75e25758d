using System.Runtime.CompilerServices;

namespace Bravonauts.Places.BuildingSite;

/// <summary>What the rest of the site can know of the villain.</summary>
public static class SandEvents
{
    /// <summary>The ground shakes.</summary>
    public static readonly SceneEvent Earthquake = Named();

    /// <summary>Boulders fly.</summary>
    public static readonly SceneEvent Fight = Named();

    /// <summary>From the first tremble until he has left the picture.</summary>
    public static readonly SceneEvent Alive = Named();
    public static readonly SceneEvent Defeated = Named();
    public static readonly SceneEvent Leaving = Named();

    private static SceneEvent Named([CallerMemberName] string name = "") => new() { Name = $"Dunegrit {name}" };
}

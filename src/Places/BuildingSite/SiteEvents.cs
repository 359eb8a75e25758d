namespace Bravonauts.Places.BuildingSite;

/// <summary>What the corners of the site tell each other.</summary>
internal static class SiteEvents
{
    /// <summary>Once for each piece that has found its place on a house, or is gone.</summary>
    public static readonly SceneEvent BlockPlaced = new() { Name = "Block placed" };

    /// <summary>No loose piece is left in the picture.</summary>
    public static readonly SceneEvent RequestModules = new() { Name = "More pieces, please" };

    /// <summary>Lasts as long as the villain is about: nobody builds then, and no lorry comes.</summary>
    public static readonly SceneEvent VillainIsThreat = new() { Name = "The villain is a threat" };

    /// <summary>Once for each building that has come down.</summary>
    public static readonly SceneEvent BuildingDestroyed = new() { Name = "Building destroyed" };

    /// <summary>Lasts as long as the hero arrives.</summary>
    public static readonly SceneEvent Arrival = new() { Name = "Arrival" };
}

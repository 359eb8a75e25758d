namespace Bravonauts.Places.BuildingSite;

/// <summary>What only those on the building site are.</summary>
internal static class SiteTraits
{
    /// <summary>Bursts what it hits. Give what carries it a trigger, or nothing notices the hit.</summary>
    public static readonly Trait Heavy = new() { Name = "Heavy" };
}

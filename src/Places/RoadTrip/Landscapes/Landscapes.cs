/*
 * Describes each landscape by its colours, its touch sound and its models, grouped by how far from
 * the road they stand. RoadPieces reads these records: it takes one Far model by seed and scatters
 * the other groups in strips of their own depth.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>The landscapes in the order in which one comes through them.</summary>
internal static class Landscapes
{
    public static readonly RoadLandscape Canyon = new()
    {
        Trait = RoadTraits.Canyon,
        Ground = Color.FromHex("EE9C62"),
        Road = Color.FromHex("A8616A"),
        Rustle = "sfx_knock",
        Far = CanyonThings.Mesas,
        Tall = [.. CanyonThings.Cactuses, .. CanyonThings.Rocks],
        Middle = [.. CanyonThings.SmallCactuses, .. CanyonThings.Rocks],
        Small = [.. Plants.Stones, .. CanyonThings.SmallCactuses, .. CanyonThings.Scrub],
    };

    /// <summary>
    /// Each model is picked with equal chance, so a group with more variants turns up more often;
    /// the mushroom is a single entry.
    /// </summary>
    public static readonly RoadLandscape Forest = new()
    {
        Trait = RoadTraits.Forest,
        Ground = Color.FromHex("8CC46A"),
        Road = Color.FromHex("7C8E8C"),
        Far = ForestThings.Hills,
        Tall = [.. Trees.Leafy, .. Trees.Poplars, .. Trees.Autumnal],
        Middle = [.. Plants.Bushes, .. Plants.BerryBushes, .. Trees.Birches],
        Small = [.. Plants.Grass, Plants.Mushroom, .. Plants.Daisies],
    };

    public static readonly RoadLandscape Snow = new()
    {
        Trait = RoadTraits.Snow,
        Ground = Color.FromHex("EAF2FF"),
        Road = Color.FromHex("8D9CC0"),
        Far = SnowThings.Mountains,
        Tall = Trees.SnowyPines,
        Middle = [.. WinterThings.SnowHeaps, WinterThings.Snowman, .. Trees.SnowyPines],
        Small = [.. WinterThings.SnowHeaps, .. Plants.Stones],
    };

    /// <summary>
    /// Has to stay below the three fields: static initializers run from top to bottom, and further
    /// up it would collect nulls.
    /// </summary>
    public static IReadOnlyList<RoadLandscape> All { get; } = [Canyon, Forest, Snow];
}

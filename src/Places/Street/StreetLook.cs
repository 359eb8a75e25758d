/*
 * Holds the street's palette and the landscape made from it. Surroundings starts from the
 * landscape of the town and replaces ground, hills, skyline and light; what it doesn't name stays
 * as the town has it.
 */
namespace Bravonauts.Places.Street;

/// <summary>The colours of the street: peach and terracotta, with green shutters.</summary>
internal static class StreetLook
{
    public static readonly Color Peach = Color.FromHex("F0D2BC");
    public static readonly Color Terracotta = Color.FromHex("E08468");
    public static readonly Color Forest = Color.FromHex("2F9E5B");
    public static readonly Color Cream = Color.FromHex("FFF0D2");
    public static readonly Color Tile = Color.FromHex("C4604A");
    public static readonly Color Asphalt = Color.FromHex("9C817D");

    /// <summary>
    /// Static fields are filled from top to bottom, so Peach and Cream must stand above this one,
    /// or it would take up their default values. The light starts from Lights.Day, not from the
    /// town's own light.
    /// </summary>
    public static readonly Landscape Surroundings = Landscape.Town with
    {
        Ground = Peach,
        Hills = [Color.FromHex("9DBB7C"), Color.FromHex("C9B98A"), Color.FromHex("E3B99C")],
        OnHills = Trees.Poplars,
        Skyline = [],
        Tall = [],
        Middle = [],
        OnPegs = [PegFolk.Gecko],
        Light = Lights.Day with
        {
            SkyTop = Color.FromHex("5FBFD8"),
            SkyBottom = Cream,
            Haze = Color.FromHex("F8E4D2"),

            // The houses step back behind what stands on the pavement.
            HazeRange = new Vector2(19.5f, 44),
            Sun = Color.FromHex("FFEBCB"),
            Below = Color.FromHex("B8907C"),
            CloudCount = 5,
        },
    };
}

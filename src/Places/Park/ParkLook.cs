/*
 * Holds the park's colours and the landscape made from them, for the other park classes to draw
 * on. The single colours have to stay above the sets that use them: static fields are filled in
 * from top to bottom, and a set placed higher would pick up colours that aren't there yet.
 */
namespace Bravonauts.Places.Park;

/// <summary>The colours of the park: mint and blossom, with cherry red and teal for what plays.</summary>
internal static class ParkLook
{
    public static readonly Color Mint = Color.FromHex("B5E0CC");
    public static readonly Color Blossom = Color.FromHex("F9BCD2");
    public static readonly Color Cherry = Color.FromHex("EB3B36");
    public static readonly Color Teal = Color.FromHex("1DBBB0");
    public static readonly Color Petal = Color.FromHex("FFE3EC");

    public static readonly RideColors Colors = new(Teal, Bright.Cream, Cherry, Blossom, Bright.Sun);
    public static readonly RideColors PizzaColors = new(Cherry, Bright.Cream, Bright.Sun, Bright.Leaf, Cherry);

    /// <summary>
    /// A copy of the meadow, and whatever isn't named here stays as it is there. Blossoming trees
    /// are listed twice among the tall ones, which gives them more entries than the birches alone
    /// would leave them.
    /// </summary>
    public static readonly Landscape Surroundings = Landscape.Meadow with
    {
        Ground = Mint,
        Hills = [Color.FromHex("9AD4BC"), Color.FromHex("F3B4CC"), Color.FromHex("F7CBDB")],
        OnHills = Trees.Blossoming,
        Skyline = [],
        Tall = [.. Trees.Blossoming, .. Trees.Blossoming, .. Trees.Birches],
        Middle = Plants.Bushes,
        Small = [.. Plants.Grass, .. Plants.Daisies, .. Plants.Tulips],
        Edge = FrontEdge.Leaves(Blossom, Petal, Color.FromHex("F58FB4"), Color.White),
        OnPegs = [PegFolk.Ladybird],
        Light = Lights.Day with
        {
            SkyTop = Color.FromHex("6CC9D6"),
            SkyMiddle = Color.FromHex("C4EAE4"),
            SkyBottom = Color.FromHex("FFE6EC"),
            Haze = Color.FromHex("F8DCE6"),
            Sun = Color.FromHex("FFF1DC"),
            LeftRim = Color.FromHex("F4B6CC"),
            RightRim = Color.FromHex("FFE2C0"),
        },
    };
}

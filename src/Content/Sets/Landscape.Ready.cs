/*
 * Holds finished worlds as shared values, each a palette, lists of models and a light, which AddTo
 * and Plant turn into scene objects. Hills run from near to far; only the first two rows get what
 * OnHills lists, and the first colour also tints patches of unpaved ground. A Skyline moves the
 * first hills back from z 18.5 to 23, and Water spreads that skyline wider and deeper. A light,
 * edge or model list that is left out falls back to Day, Plates or an empty array. A copy made by
 * "with" shares its arrays, so give it a new one instead of writing into the old.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Those that stand ready. Take one and change what a place wants otherwise.</summary>
public sealed partial record Landscape
{
    /// <summary>
    /// Grass is named twice in Small, which gives it two places in the list that Rows.Scatter gets.
    /// No Skyline is set, so the hill rows begin at z 18.5, 29.5 and 40.5, and the last has no
    /// trees.
    /// </summary>
    public static readonly Landscape Meadow = new()
    {
        Ground = Calm.Lawn,
        Hills = [Color.FromHex("8CCB72"), Color.FromHex("97D08B"), Color.FromHex("A6D8B8")],
        OnHills = [.. Trees.Leafy, .. Trees.Poplars],
        Tall = [.. Trees.Leafy, .. Trees.Birches, .. Trees.Blossoming],
        Middle = [.. Plants.Bushes, .. Plants.BerryBushes],
        Small = [.. Plants.Grass, .. Plants.Daisies, .. Plants.Grass, .. Plants.Tulips],
        OnPegs = [PegFolk.Snail, PegFolk.Ladybird],
    };

    /// <summary>
    /// The heaps are named twice in Middle to outweigh the one snowman: with n heaps it is one
    /// entry in 2n + 1. Lights.Snow adds the snowfall and asks for four clouds, which AddTo places.
    /// </summary>
    public static readonly Landscape Winter = new()
    {
        Ground = Color.FromHex("EDF4FF"),
        Hills = [Color.FromHex("DCE9FA"), Color.FromHex("CBDDF5"), Color.FromHex("B9D2F0")],
        OnHills = Trees.SnowyPines,
        Tall = Trees.SnowyPines,
        Middle = [.. WinterThings.SnowHeaps, .. WinterThings.SnowHeaps, WinterThings.Snowman],
        Small = WinterThings.SnowHeaps,
        Light = Lights.Snow,
        Edge = FrontEdge.SkiTracks,
        OnPegs = [PegFolk.Penguin],
    };

    /// <summary>
    /// The order of the hill colours matters twice: they go from green to violet with the distance,
    /// and the first is mixed by a fifth into every second patch of the ground. Mushroom is a
    /// single model, so it stands in Small without the two dots that unfold an array.
    /// </summary>
    public static readonly Landscape Evening = new()
    {
        Ground = Color.FromHex("A8CA66"),
        Hills = [Color.FromHex("74A87C"), Color.FromHex("8A8FBE"), Color.FromHex("A283C4")],
        OnHills = Trees.Autumnal,
        Tall = Trees.Autumnal,
        Middle = Plants.Bushes,
        Small = [.. Plants.Grass, Plants.Mushroom, .. Plants.Stones],
        Light = Lights.Evening,
        Edge = FrontEdge.Leaves(Color.FromHex("E8863C"), Color.FromHex("D9534A"), Color.FromHex("F2BC4B"), Color.FromHex("9C6BC0")),
        OnPegs = [PegFolk.Hedgehog],
    };

    /// <summary>Sand before a town: building sites and harbours.</summary>
    public static readonly Landscape Sand = new()
    {
        Ground = Calm.Sand,
        Hills = [Color.FromHex("BFD79B"), Color.FromHex("B5D6B0"), Color.FromHex("B3D9CB")],
        Skyline = Houses.FarTowers,
        Middle = [.. Plants.Stones, .. SiteThings.Heaps],
        Small = Plants.Stones,
        OnPegs = [PegFolk.Crab],
    };

    /// <summary>Pavement before a row of houses.</summary>
    public static readonly Landscape Town = new()
    {
        Ground = Color.FromHex("DAD9DE"),
        IsPaved = true,
        Hills = [Color.FromHex("9CCB8C"), Color.FromHex("A9D2AE"), Color.FromHex("B5DCCB")],
        Skyline = Houses.FarTowers,
        Tall = Trees.Leafy,
        Middle = Plants.Bushes,
        Edge = FrontEdge.Chalk,
        OnPegs = [PegFolk.Sparrow],
    };

    /// <summary>The sea's ground, with light from above.</summary>
    public static readonly Landscape Sea = new()
    {
        Ground = Color.FromHex("E8D9A8"),
        Hills = [Color.FromHex("58B5C4"), Color.FromHex("4AA5C4"), Color.FromHex("3F93BE")],
        OnHills = SeaThings.Weeds,
        Tall = SeaThings.Weeds,
        Middle = [.. SeaThings.Corals, .. Plants.Stones],
        Small = [SeaThings.Shell, SeaThings.Starfish, .. Plants.Stones],
        Light = Lights.Underwater,
        OnPegs = [PegFolk.Crab, PegFolk.Snail],
    };

    /// <summary>Dust and craters under the stars.</summary>
    public static readonly Landscape Moon = new()
    {
        Ground = Color.FromHex("E8B48E"),
        Hills = [Color.FromHex("C98A94"), Color.FromHex("9A6CB0"), Color.FromHex("7558AE")],
        Middle = Plants.Stones,
        Small = Plants.Stones,
        Light = Lights.Space,
        OnPegs = [PegFolk.Moonling],
    };

    /// <summary>Trodden ground at dusk, with rides and tents far behind.</summary>
    public static readonly Landscape Funfair = new()
    {
        Ground = Color.FromHex("CBA0BC"),
        Hills = [Color.FromHex("8A5E92"), Color.FromHex("9C6C9E"), Color.FromHex("B07BA4")],
        Skyline = Backdrops.Funfair,
        Middle = Plants.Bushes,
        Small = Plants.Grass,
        Light = Lights.BlueHour,
        Edge = FrontEdge.Leaves(Bright.Sun, Bright.Pink, Bright.Sky, Bright.Cream),
        OnPegs = [PegFolk.Sweet],
    };

    /// <summary>A beach, and the sea up to the horizon.</summary>
    public static readonly Landscape Coast = new()
    {
        Ground = Calm.Sand,
        Water = Color.FromHex("4FB7D8"),
        Hills = [],
        Skyline = Backdrops.Sea,
        Small = [SeaThings.Shell, SeaThings.Starfish, .. Plants.Stones],
        OnPegs = [PegFolk.Crab],
    };
}

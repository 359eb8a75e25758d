namespace Bravonauts.Places.PartyTower;

/// <summary>The colours of the party tower: ultramarine and pink, with cyan and lemon for what plays. Each room shifts them a little.</summary>
internal static class TowerLook
{
    public static readonly Color Pink = Color.FromHex("F27FB2");
    public static readonly Color Ultramarine = Color.FromHex("2B2F86");
    public static readonly Color Cyan = Color.FromHex("35D6F0");
    public static readonly Color Lemon = Color.FromHex("FFE14D");

    // Between them, for whatever is larger than a toy.
    public static readonly Color Blossom = Color.FromHex("FFB8D6");
    public static readonly Color Rose = Color.FromHex("D45C96");
    public static readonly Color Berry = Color.FromHex("8E3A7C");
    public static readonly Color Violet = Color.FromHex("5A4BB8");
    public static readonly Color Midnight = Color.FromHex("1B1E5C");

    public static readonly RideColors Colors = new(Violet, Blossom, Pink, Cyan, Lemon);

    /// <summary>Of lamps in a string, one after the other.</summary>
    public static readonly Color[] Lamps = [Lemon, Pink, Cyan, Color.FromHex("A4F06A"), Color.FromHex("FF9A4D")];

    /// <summary>A lamp that is out still shows that it is one.</summary>
    public static readonly Color DarkLamp = Color.FromHex("5B5F9E");

    /// <summary>Over the roofs. The lamps do the rest.</summary>
    public static readonly SetLight Night = Lights.Night with
    {
        SkyTop = Color.FromHex("14185C"),
        SkyMiddle = Color.FromHex("2B2F86"),
        SkyBottom = Color.FromHex("B0549E"),
        Glow = Color.FromHex("E06AA8"),
        Haze = Color.FromHex("4A3C90"),
        Above = Color.FromHex("6468C8"),
        Below = Color.FromHex("7C4A86"),
        Front = Color.FromHex("FFD8BC"),
        LeftRim = Color.FromHex("FF8CC4"),
        RightRim = Color.FromHex("8CE4FF"),
    };

    /// <summary>In the rooms below the roof.</summary>
    public static readonly SetLight Indoors = Lights.Stage with
    {
        SkyTop = Midnight,
        SkyBottom = Ultramarine,
        Haze = Color.FromHex("2A2A78"),
        LeftRim = Color.FromHex("FF8CC4"),
        RightRim = Color.FromHex("8CE4FF"),
    };
}

namespace Bravonauts.Places.WinterSports;

/// <summary>The colours and the light of the pack: white and ice blue, and red and yellow for what plays.</summary>
internal static class WinterLook
{
    public static readonly Color Snow = Color.FromHex("F3F8FF");
    public static readonly Color Ice = Color.FromHex("8EC5F0");
    public static readonly Color Red = Color.FromHex("EB3B36");
    public static readonly Color Yellow = Color.FromHex("FFC928");

    /// <summary>The underside of all that is white, and hollows in it.</summary>
    public static readonly Color Shade = Color.FromHex("BFD9F6");

    public static readonly RideColors Colors = new(Red, Snow, Yellow, Ice);

    /// <summary>A clear, frosty morning.</summary>
    public static readonly SetLight Morning = Lights.Snow with
    {
        SkyTop = Color.FromHex("3F97E4"),
        SkyMiddle = Ice,
        SkyBottom = Snow,
        Haze = Color.FromHex("D4E8FC"),
        HazeRange = new Vector2(24, 100),
        Sun = Color.FromHex("FFF3DC"),
        SunSide = 40,
    };

    public static readonly Landscape Valley = Landscape.Winter with
    {
        Ground = Snow,
        Hills = [Color.FromHex("D6E8FB"), Color.FromHex("BBD9F5"), Color.FromHex("A6CDF2")],
        Middle = WinterThings.SnowHeaps,
        Tall = [],
        OnPegs = [PegFolk.Sparrow],
        Light = Morning,
    };
}

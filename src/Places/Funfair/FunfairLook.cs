namespace Bravonauts.Places.Funfair;

/// <summary>The colours and lights of the funfair: plum dust, a sunset behind it, and everything striped. Each stall shifts them a little.</summary>
internal static class FunfairLook
{
    public static readonly Color Plum = Color.FromHex("9C6B8E");
    public static readonly Color Sunset = Color.FromHex("FF9E66");
    public static readonly Color Brick = Color.FromHex("C8403A");
    public static readonly Color Cream = Color.FromHex("FFF0D2");
    public static readonly Color Sun = Color.FromHex("FFC928");

    public static readonly RideColors Colors = new(Plum, Sun, Brick, Cream);

    /// <summary>The sun has just gone behind the rides. Lamps do the rest.</summary>
    public static readonly SetLight Dusk = Lights.BlueHour with
    {
        Sun = Color.FromHex("FFD2B4"),
        SunStrength = 0.7f,
        SkyTop = Color.FromHex("5A3F7E"),
        SkyMiddle = Plum,
        SkyBottom = Sunset,
        Glow = Color.FromHex("B05A3C"),
        Haze = Color.FromHex("A87498"),
        Above = Color.FromHex("A487B4"),
        Below = Color.FromHex("8A6478"),
        Front = Color.FromHex("C8A488"),
        LeftRim = Sunset,
        RightRim = Color.FromHex("FFD9A0"),
        Clouds = Color.FromHex("E8A0A8"),
    };

    public static readonly Landscape Ground = Landscape.Funfair with { Ground = Color.FromHex("E39CCB"), Light = Dusk };
}

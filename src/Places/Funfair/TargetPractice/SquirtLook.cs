namespace Bravonauts.Places.Funfair;

/// <summary>The colours of the washing line: plum, sunset, water and cream.</summary>
internal static class SquirtLook
{
    public static readonly Color Plum = Color.FromHex("9C6B8E");
    public static readonly Color Sunset = Color.FromHex("FF9E66");
    public static readonly Color Water = Color.FromHex("3FB4F2");
    public static readonly Color Cream = Color.FromHex("FFF0D2");
    public static readonly Color Night = Color.FromHex("4A2F55");
    public static readonly Color Lamp = Color.FromHex("FFE27A");

    /// <summary>Dark and nearly even, so that one sees first what hangs before it. The floor is the light of a sunset.</summary>
    public static readonly Color Wall = Color.FromHex("6E3F86");
    public static readonly Color Stripe = Color.FromHex("85509A");
    public static readonly Color Floor = Color.FromHex("EBA070");

    /// <summary>Of the bricks on the line. None is as red as the wall behind it, or as blue as the water.</summary>
    public static readonly Color[] Bricks = [Bright.Teal, Bright.Sun, Bright.Leaf, Cream];

    public static readonly SetLight Light = Lights.Stage with
    {
        SunStrength = 0.62f,
        SkyTop = Night,
        SkyBottom = Plum,
        Haze = Color.FromHex("6E4566"),
        HazeRange = new Vector2(26, 80),
        Above = Color.FromHex("B49CBC"),
        Below = Color.FromHex("A07C80"),
        LeftRim = Sunset,
        RightRim = Color.FromHex("8FD8F8"),
    };
}

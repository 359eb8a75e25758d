namespace Bravonauts.Places.SpaceStation;

/// <summary>The colours and the light of the pack: cream and sunshine, with leaf green and coral for what plays.</summary>
internal static class StationLook
{
    public static readonly Color Cream = Color.FromHex("FFF3DC");
    public static readonly Color Sunshine = Color.FromHex("FFD45C");
    public static readonly Color Leaf = Color.FromHex("3DB54D");
    public static readonly Color Coral = Color.FromHex("FF7F6E");

    /// <summary>Of what has to wait: no eye takes it for green, also none that can't tell green from coral.</summary>
    public static readonly Color NotYet = Color.FromHex("A79DB4");

    /// <summary>Of walls: they stay behind whoever plays before them.</summary>
    public static readonly Color Wall = Color.FromHex("FFDF8E");

    public static readonly RideColors Colors = new(Coral, Cream, Sunshine, Leaf);

    /// <summary>Sunlight falls in from the child's side; outside it is night for ever.</summary>
    public static readonly SetLight Light = Lights.Space with
    {
        SunHeight = 48,
        SunSide = 26,
        SunStrength = 0.95f,
        SkyBottom = Color.FromHex("33257A"),
        Haze = Color.FromHex("2A1F68"),
        HazeRange = new Vector2(80, 400),
        Above = Color.FromHex("D8CCD8"),
        Below = Color.FromHex("B89A86"),
        Front = Color.FromHex("645C58"),
        LeftRim = Color.FromHex("FFE0A0"),
        RightRim = Color.FromHex("9CD8FF"),
        Air = (scene, width) => Airs.AddStars(scene, width, lowest: -12),
    };
}

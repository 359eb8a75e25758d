namespace Bravonauts.Places.WinterFun;

/// <summary>The colours of winter fun: rosy snow under a violet dusk, cherry red, and gold wherever there is light.</summary>
internal static class WinterFunLook
{
    public static readonly Color Snow = Color.FromHex("FFF0F4");
    public static readonly Color Violet = Color.FromHex("8A7FCB");
    public static readonly Color Cherry = Color.FromHex("C8324B");
    public static readonly Color Gold = Color.FromHex("FFC95C");
    public static readonly Color Cream = Color.FromHex("FFF2DE");
    public static readonly Color Pine = Color.FromHex("2E7F62");
    public static readonly Color Wood = Color.FromHex("A8623C");
    public static readonly Color Shade = Color.FromHex("4A3A6E");

    public static readonly Landscape Surroundings = Landscape.Winter with
    {
        Ground = Snow,
        Hills = [Color.FromHex("F8DDE8"), Color.FromHex("DCC4EA"), Color.FromHex("B4A4DE")],
        OnPegs = [],
        Middle = [.. WinterThings.SnowHeaps],
        Light = Lights.Evening with
        {
            SunHeight = 34,
            SunSide = 48,
            Sun = Color.FromHex("FFD0B0"),
            SunStrength = 1.1f,
            SkyTop = Color.FromHex("4E4AA2"),
            SkyMiddle = Color.FromHex("A98AD0"),
            SkyBottom = Color.FromHex("FFC6C0"),
            Glow = Color.FromHex("9A5A70"),
            Haze = Color.FromHex("C6A6DA"),
            HazeRange = new Vector2(22, 90),
            Above = Color.FromHex("C0B6EA"),
            Below = Color.FromHex("C4A4C4"),
            Front = Color.FromHex("7C6A66"),
            LeftRim = Color.FromHex("FFC9A0"),
            RightRim = Color.FromHex("C9A8FF"),
            CloudCount = 3,
            Clouds = Color.FromHex("D9B2DE"),
            Air = static (scene, width) => Airs.AddSnowfall(scene, width),
        },
    };
}

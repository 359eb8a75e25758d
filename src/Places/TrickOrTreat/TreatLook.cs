namespace Bravonauts.Places.TrickOrTreat;

/// <summary>The colours and lights of the pack: bottle green and pumpkin. Each scene shifts them a little.</summary>
internal static class TreatLook
{
    public static readonly Color Bottle = Color.FromHex("3F7F78");
    public static readonly Color Midnight = Color.FromHex("16394F");
    public static readonly Color Pumpkin = Color.FromHex("FF8324");
    public static readonly Color Candy = Color.FromHex("FF7AB0");
    public static readonly Color Candlelight = Color.FromHex("FFE9A8");

    /// <summary>The last of the sun glows behind the roofs. Lamps and pumpkins do the rest.</summary>
    public static readonly SetLight Dusk = Lights.Night with
    {
        Sun = Color.FromHex("BFA8E8"),
        SunStrength = 0.62f,
        SkyTop = Midnight,
        SkyMiddle = Color.FromHex("3A5F7E"),
        SkyBottom = Color.FromHex("FFA468"),
        Glow = Color.FromHex("D87A3C"),
        GlowWay = new Vector3(-0.2f, 0.08f, 1),
        Haze = Color.FromHex("2E5A6C"),
        HazeRange = new Vector2(15, 70),
        Above = Color.FromHex("6C8CB0"),
        Below = Color.FromHex("7A5E74"),
        Front = Color.FromHex("B49478"),
        LeftRim = Color.FromHex("FFB070"),
        RightRim = Color.FromHex("8FD8E8"),
    };

    /// <summary>Inside the greedy house.</summary>
    public static readonly SetLight Indoors = Lights.Stage with
    {
        SunStrength = 0.8f,
        SkyTop = Midnight,
        SkyBottom = Bottle,
        Haze = Color.FromHex("1F5560"),
        HazeRange = new Vector2(24, 70),
        Above = Color.FromHex("A6C4C4"),
        Below = Color.FromHex("8C8470"),
        LeftRim = Color.FromHex("FFB070"),
        RightRim = Color.FromHex("FF9CC8"),
    };

    /// <summary>A room of the greedy house. The floor carries the collider on which everybody stands.</summary>
    public static SceneObject AddRoom(Scene scene, Color wall, Color floor, float width, float height, float depth)
    {
        Indoors.AddTo(scene, width);
        return Rooms.Walls(width, height, depth, wall, Color.Lerp(wall, Midnight, 0.3f), floor).AddTo(scene, default);
    }

    /// <summary>Two shapes by turns on the back wall, so faint that they don't compete with what is before them.</summary>
    public static void AddWallpaper(Scene scene, Color wall, float depth, Vector2[] shape, Vector2[] other) => new Model("Wallpaper", make =>
    {
        const float step = 1.25f;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        Color faint = Color.Lerp(wall, Candlelight, 0.24f);
        for (int row = 0; row < 10; row++)
        {
            for (int i = 0; i < 17; i++)
            {
                make.Flat((row + i) % 2 == 0 ? shape : other, new Vector3((i - 8 + row % 2 * 0.5f) * step, 3.1f + row * step * 0.85f, 0), faint);
            }
        }
    }).AddTo(scene, new Vector3(0, 0, depth - 0.28f));
}

namespace Bravonauts.Places.RobotTraining;

/// <summary>The colours and the light of the pack: mint and chocolate, with orange and yellow for what plays.</summary>
internal static class RobotLook
{
    public static readonly Color Mint = Color.FromHex("A8E0CC");
    public static readonly Color DeepMint = Color.FromHex("63BFA4");
    public static readonly Color Chocolate = Color.FromHex("7A4A35");
    public static readonly Color Dark = Color.FromHex("4E2D20");
    public static readonly Color Caramel = Color.FromHex("D79A5E");
    public static readonly Color Yellow = Color.FromHex("FFD93A");
    public static readonly Color Orange = Bright.Tangerine;

    public static readonly RideColors Colors = new(Orange, Yellow, Bright.Sky, DeepMint, Yellow);

    /// <summary>Warm lamps on whoever plays, mint from one side and amber from the other.</summary>
    public static readonly SetLight Light = Lights.Stage with
    {
        SunStrength = 0.95f,
        SkyTop = Color.FromHex("4E2D20"),
        SkyBottom = Color.FromHex("9A6248"),
        Haze = Color.FromHex("6E4230"),
        HazeRange = new Vector2(26, 80),
        Above = Color.FromHex("C6C2B4"),
        Below = Color.FromHex("A88C78"),
        LeftRim = Color.FromHex("9CF4D8"),
        RightRim = Color.FromHex("FFC27A"),
    };

    /// <summary>The works of a giant clock, painted on a wall.</summary>
    public static void AddWallCogs(Scene scene, Vector3 middle, float width, Color wall) => WallCogs(width, wall).AddTo(scene, middle);

    /// <summary>A cog wheel, seen from the front.</summary>
    public static Vector2[] Cog(float radius, int teeth, float depth = 0.16f) => Outlines.Around(teeth * 4, angle =>
    {
        float tooth = angle / MathF.Tau * teeth;
        float reach = tooth - MathF.Floor(tooth + 0.01f) < 0.49f ? radius : radius * (1 - depth);
        return new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * reach;
    });

    private static Model WallCogs(float width, Color wall) => new("Wall cogs", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        (make.CastsShadow, make.TakesShade) = (false, false);
        int count = (int)(width / 2.6f);
        for (int i = 0; i < count; i++)
        {
            float radius = 0.9f + i * 0.618f % 1 * 0.9f;
            Vector3 place = new((i + 0.5f) * width / count - width / 2, 3.3f + i * 0.755f % 1 * 2.6f, -0.01f * (i % 3));
            Color color = Color.Lerp(wall, Caramel, 0.14f + i % 3 * 0.07f);
            make.Flat(Cog(radius, (int)(radius * 10)), place, color);
            make.Flat(Outlines.Circle(radius * 0.45f), place - new Vector3(0, 0, 0.005f), wall);
        }
    });
}

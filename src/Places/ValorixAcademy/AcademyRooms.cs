namespace Bravonauts.Places.ValorixAcademy;

/// <summary>
/// What all rooms of the academy have in common: honey-coloured boards, mulberry walls, stage light. Each shifts the colours a little.
/// </summary>
internal static class AcademyRooms
{
    public const float Width = 16.4f;
    public const float Depth = 6.5f;

    public static readonly Color Honey = Color.FromHex("E8C08C");
    public static readonly Color Mulberry = Color.FromHex("A8325F");
    public static readonly Color Cream = Color.FromHex("FFF0D2");
    public static readonly Color Lime = Bright.Lime;
    public static readonly Color Darkness = Color.FromHex("2A0A22");

    public static readonly SetLight Light = Lights.Stage with
    {
        SunStrength = 0.95f,
        SkyTop = Color.FromHex("7C2350"),
        SkyBottom = Color.FromHex("C65A80"),
        Haze = Color.FromHex("8E2C58"),
        HazeRange = new Vector2(24, 70),
        Above = Color.FromHex("C8AEC4"),
        Below = Color.FromHex("B48C84"),
        Front = Color.FromHex("AC8C7A"),
        LeftRim = Color.FromHex("FFC27A"),
        RightRim = Color.FromHex("FF9CC0"),
    };

    /// <summary>A circle and a line, as in every gym.</summary>
    private static readonly Model CourtLines = new("Court lines", make =>
    {
        const float width = 0.09f;
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Sheet(at => Ring(at, 2.1f, width), 64, 1, Cream);
        make.Sheet(at => new Vector3((at.X - 0.5f) * (Width - 0.8f), 0.006f, (at.Y - 0.5f) * width), 1, 1, Cream);
    });

    /// <summary>The academy's star on the boards. Only tall windows show the floor so far to the front.</summary>
    private static readonly Model Emblem = new("Emblem", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Can(2.1f, 0.006f, default, Cream, round: 0.002f);
        make.Can(1.95f, 0.012f, default, Mulberry, round: 0.002f);
        make.Cutout(Outlines.Star(1.75f, 5, 0.52f), 0.01f, new Vector3(0, 0.016f, 0), Bright.Sun, new Vector3(90, 0, 0), round: 0.002f);
    });

    /// <summary>Floor and three walls. The floor carries the collider on which everybody stands.</summary>
    /// <param name="wall">The panels below are a little lighter.</param>
    public static SceneObject AddTo(Scene scene, Color wall, float width = Width, float height = 10, float depth = Depth)
    {
        Light.AddTo(scene, width);
        CourtLines.AddTo(scene, new Vector3(0, 0, 0.4f));
        Emblem.AddTo(scene, new Vector3(0, 0, -6.9f));
        return Rooms.Walls(width, height, depth, wall, Color.Lerp(wall, Honey, 0.34f), Honey).AddTo(scene, default);
    }

    private static Vector3 Ring(Vector2 at, float radius, float width)
    {
        (float sine, float cosine) = MathF.SinCos(-at.X * MathF.Tau);
        return new Vector3(cosine * (radius + at.Y * width), 0.008f, sine * (radius + at.Y * width));
    }
}

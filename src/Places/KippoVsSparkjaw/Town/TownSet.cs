namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// The edge of a town: at the left a windmill and a place where cars are charged, at the right the rubbish corner. One road winds through.
/// </summary>
internal static class TownSet
{
    public const float Width = 30;

    /// <summary>How deep the road lies behind the stage before the windmill, and behind the rubbish corner.</summary>
    public const float NearRoad = 0.7f;
    private const float FarRoad = 3.9f;
    private const float RoadWidth = 2.5f;

    /// <summary>The middles of the two corners. Each is as wide as a picture.</summary>
    public static readonly Vector3 Charging = new(-7.5f, 0, 0);
    public static readonly Vector3 Recycling = new(7.5f, 0, 0);
    public static readonly Vector3 Tower = new(17.4f, 0, -0.5f);

    /// <summary>Where a car stands while it is charged, and which way it looks.</summary>
    public static readonly Vector3 Bay = Charging + new Vector3(0.5f, 0, 2.7f);
    public const float BayTurn = 138;

    public static readonly Color Lavender = Color.FromHex("C9B6F2");
    public static readonly Color Copper = Color.FromHex("D9793A");

    private static readonly Landscape Outskirts = Landscape.Town with
    {
        Ground = Color.FromHex("C6DE6A"),
        IsPaved = false,
        Hills = [Color.FromHex("B9CF7A"), Color.FromHex("C4B4E4"), Color.FromHex("B3A0E0")],
        OnHills = Trees.Poplars,
        Skyline = [],
        Tall = [.. Trees.Poplars, .. Trees.Birches],
        Small = [.. Plants.Grass, .. Plants.Daisies],
        Edge = FrontEdge.Puddles,
        OnPegs = [PegFolk.PaperBall],
        Light = Lights.Day with
        {
            SkyTop = Color.FromHex("8E7BE0"),
            SkyMiddle = Lavender,
            SkyBottom = Color.FromHex("FFF3D6"),
            Haze = Color.FromHex("DCD0F4"),
            Above = Color.FromHex("CFCBF2"),
            Sun = Color.FromHex("FFF3D8"),
        },
    };

    private static readonly Model Road = new("Winding road", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        const float length = 84;
        Strip(RoadWidth + 0.5f, 0.004f, Calm.Paper);
        Strip(RoadWidth, 0.008f, Color.FromHex("8D82AE"));
        for (float x = -length / 2; x < length / 2; x += 2)
        {
            float from = x;
            make.Sheet(at => OnRoad(from + at.X, (at.Y - 0.5f) * 0.13f, 0.012f), 2, 1, Calm.Paper);
        }

        // The bay for the cars that are charged.
        make.Sheet(at => Bay + new Vector3((at.X - 0.5f) * 4, 0.005f, -1.4f + at.Y * 3.1f), 1, 1, Calm.Paper);
        make.Sheet(at => Bay + new Vector3((at.X - 0.5f) * 3.7f, 0.009f, -1.4f + at.Y * 2.95f), 1, 1, Color.FromHex("A78FE0"));

        void Strip(float width, float height, Color color) =>
            make.Sheet(at => OnRoad((at.X - 0.5f) * length, (at.Y - 0.5f) * width, height), 120, 1, color);
    });

    /// <returns>The ground on which everybody stands.</returns>
    public static SceneObject AddTo(Scene scene)
    {
        SceneObject ground = Outskirts.AddTo(scene, Width, seed: 19);
        Outskirts.Plant(scene, Width, seed: 19,
            static at => (at.Y > 7.4f || MathF.Abs(at.Y - RoadDepth(at.X)) > 2)
                && Vector2.Distance(at, RecyclingCorner.GiraffePlace + new Vector2(Recycling.X, 0)) > 2);
        Road.AddTo(scene, default);
        return ground;
    }

    private static Vector3 OnRoad(float x, float aside, float height) => new(x, height, RoadDepth(x) + aside);

    private static float RoadDepth(float x)
    {
        float share = Math.Clamp((x - Charging.X - 4.5f) / 6.5f, 0, 1);
        return float.Lerp(NearRoad, FarRoad, share * share * (3 - 2 * share));
    }
}

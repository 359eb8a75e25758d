/*
 * Holds the site's colours and the models and landscape made from them, all static and shared.
 * HalfBuilt rolls three variants of a far tower, which Surroundings mixes into the skyline of a
 * changed copy of the sand landscape. TowerCrane is put together from blocks and rods, and calls
 * Lattice for its mast and both arms. SiteSet places the landscape and the crane in the scene.
 */
namespace Bravonauts.Places.BuildingSite;

/// <summary>The colours of the site: sand and pale blue, with yellow and blue for what a finger should find.</summary>
internal static class SiteLook
{
    public static readonly Color Sand = Color.FromHex("F2C879");
    public static readonly Color PaleBlue = Color.FromHex("A9D0F0");
    public static readonly Color Yellow = Color.FromHex("FFC928");
    public static readonly Color Blue = Color.FromHex("2F72E8");
    public static readonly Color Concrete = Color.FromHex("C9CDD6");

    /// <summary>What far houses stand on: trodden earth.</summary>
    private static readonly Color Foot = Color.FromHex("B98F58");

    /// <summary>Houses that are still being built, with their scaffolds. Blue, or they would be sand on sand.</summary>
    private static readonly Model[] HalfBuilt = Model.Variants("Half-built tower", 3, static (make, dice) =>
    {
        make.Finish = Finish.Far;
        make.CastsShadow = false;
        make.UnseenSide = Vector3.UnitZ;
        make.Detail = 0.5f;
        int floors = dice.Range(3, 6);
        float width = dice.Range(2.6f, 3.6f);
        Color wall = new[] { Color.FromHex("D2EAFF"), Color.FromHex("E4F2FF"), Color.FromHex("BFE0FF") }[dice.Range(0, 3)];
        // Runs once more than there are floors, since the last slab is the roof. With 3 floors,
        // slabs lie at 0, 1.1, 2.2 and 3.3, and posts stand on the first three only.
        for (int floor = 0; floor <= floors; floor++)
        {
            make.Block(new Vector3(width, 0.16f, 2), new Vector3(0, floor * 1.1f, 0), Color.Lerp(wall, Blue, 0.16f), round: 0.03f);
            for (int post = 0; post < 4 && floor < floors; post++)
            {
                // The float division spreads four posts evenly: at width 3 they stand at -1.35,
                // -0.45, 0.45 and 1.35. Whole-number division would put three of them on the same
                // spot.
                make.Block(new Vector3(0.16f, 1, 1.6f),
                    new Vector3((post / 3f - 0.5f) * (width - 0.3f), floor * 1.1f + 0.13f, 0), wall, round: 0.03f);
            }

            // The top storey gets no wall, so the tower looks unfinished: with 3 floors, only the
            // lowest two have one.
            if (floor < floors - 1)
            {
                make.Block(new Vector3(width - 0.2f, 1, 0.2f), new Vector3(0, floor * 1.1f + 0.13f, 0.3f), wall, round: 0.03f);
            }
        }

        make.Block(new Vector3(width + 0.7f, 0.4f, 2.6f), new Vector3(0, -0.1f, 0), Foot, round: 0.08f);
        for (int pole = 0; pole < 3; pole++)
        {
            // Poles stand at -0.42, 0 and 0.42 of the width, and at z -1.25: clear of the slabs,
            // which end at -1, but still on the foot, which reaches -1.3.
            float x = (pole - 1) * width * 0.42f;
            make.Rod(new Vector3(x, 0, -1.25f), new Vector3(x, floors * 1.1f + 0.7f, -1.25f), 0.05f, Calm.Plank);
        }
    });

    /// <summary>
    /// Static fields are set from top to bottom, so this has to stay below Sand and HalfBuilt.
    /// Above them it would copy a colour not yet set and spread a null array, which throws.
    /// </summary>
    public static readonly Landscape Surroundings = Landscape.Sand with
    {
        Ground = Sand,
        Hills = [Color.FromHex("7FB8A8"), Color.FromHex("6FA9D8"), Color.FromHex("8CC0EC")],
        Skyline = [.. HalfBuilt, Houses.FarTowers[1]],
        Small = [.. Plants.Stones, .. SiteThings.Heaps],
        Edge = FrontEdge.Plates,
        OnPegs = [PegFolk.Mole],
        Light = Lights.Day with
        {
            SkyTop = Color.FromHex("2F7FDC"),
            SkyMiddle = Color.FromHex("6FB6F2"),
            SkyBottom = Color.FromHex("CFEBFB"),
            Haze = Color.FromHex("D6ECFB"),
            HazeRange = new Vector2(26, 80),
            Sun = Color.FromHex("FFF0CC"),
            Below = Color.FromHex("C9A468"),
            CloudCount = 5,
        },
    };

    /// <summary>The landmark: a crane over all roofs, seen from everywhere on the site.</summary>
    public static readonly Model TowerCrane = new("Tower crane", static make =>
    {
        const float mast = 8.6f;
        const float half = 0.42f;
        make.Block(new Vector3(2, 0.5f, 2), default, Concrete, round: 0.08f);
        // Begins on top of the base, 0.5 high, so the length is shorter by as much and the bars
        // end at 8.6, where the blue block sits.
        Lattice(make, new Vector3(0, 0.5f, 0), Vector3.UnitY, mast - 0.5f, half, Yellow);
        make.Block(new Vector3(1.3f, 0.34f, 1.3f), new Vector3(0, mast, 0), Blue, round: 0.1f);
        // Places inside a part count from that part's own origin. The jib's is 8.9 up and the
        // trolley's 0.1 above that, so the ball at -2.4 hangs 6.6 above the ground.
        make.Part("Jib", new Vector3(0, mast + 0.3f, 0), static jib =>
        {
            jib.Block(new Vector3(1, 1.15f, 1), new Vector3(0.2f, 0, -0.75f), Yellow, round: 0.14f);
            jib.Block(new Vector3(0.7f, 0.55f, 0.1f), new Vector3(0.2f, 0.45f, -1.24f), Color.FromHex("BFE6FA"), round: 0.05f);
            Lattice(jib, new Vector3(0.4f, 0.45f, 0), Vector3.UnitX, 9.4f, 0.3f, Yellow);
            Lattice(jib, new Vector3(-0.4f, 0.45f, 0), -Vector3.UnitX, 3.1f, 0.3f, Yellow);
            jib.Block(new Vector3(1.2f, 1.1f, 0.9f), new Vector3(-3, -0.7f, 0), Concrete, round: 0.08f);
            jib.Rod(new Vector3(0, 0.6f, 0), new Vector3(0, 2.1f, 0), 0.11f, Yellow);
            // Both ropes end at 0.75, the height of the arms' upper bars (0.45 + 0.3). Change the
            // lattice's height or half, and these ends must follow.
            jib.Rod(new Vector3(0, 2.05f, 0), new Vector3(7.2f, 0.75f, 0), 0.035f, Bright.Ink);
            jib.Rod(new Vector3(0, 2.05f, 0), new Vector3(-3, 0.75f, 0), 0.035f, Bright.Ink);
            jib.Part("Trolley", new Vector3(6.4f, 0.1f, 0), static trolley =>
            {
                trolley.Block(new Vector3(0.7f, 0.2f, 0.6f), default, Blue, round: 0.05f);
                trolley.Rod(new Vector3(0, 0, 0), new Vector3(0, -2.3f, 0), 0.03f, Bright.Ink);
                trolley.Ball(0.2f, new Vector3(0, -2.4f, 0), Bright.Cherry);
                trolley.Tube([new(0, -2.55f, 0), new(0.02f, -2.8f, 0), new(0.2f, -2.95f, 0), new(0.34f, -2.76f, 0)], 0.06f, Bright.Silver);
            });
        });
    });

    /// <summary>Four bars with struts between them.</summary>
    private static void Lattice(ModelBuilder make, Vector3 from, Vector3 way, float length, float half, Color color)
    {
        // Picks an axis square to the way; Z serves as the other one. So the way has to be a unit
        // vector along X or Y: along Z, the bars would no longer form a box.
        Vector3 up = way == Vector3.UnitY ? Vector3.UnitX : Vector3.UnitY;
        // Makes each field about 1.2 times as long as the lattice is wide: the mast, 8.1 long with
        // half 0.42, gets 8. A length that rounds to 0 fields gets bars but no struts, and the
        // division below is never reached.
        int fields = (int)MathF.Round(length / (half * 2.4f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            foreach (int height in (ReadOnlySpan<int>)[-1, 1])
            {
                Vector3 corner = from + up * (height * half) + Vector3.UnitZ * (side * half);
                make.Rod(corner, corner + way * length, 0.075f, color);
            }
        }

        for (int i = 0; i < fields; i++)
        {
            // Changing sides makes a zigzag: strut 0 runs from -half to +half, strut 1 starts
            // there and runs back. They all lie on the lattice's -Z side.
            int side = i % 2 == 0 ? 1 : -1;
            Vector3 low = from + way * (length * i / fields) - Vector3.UnitZ * half;
            make.Rod(low - up * (side * half), low + way * (length / fields) + up * (side * half), 0.05f, color);
        }
    }
}

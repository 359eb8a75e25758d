/*
 * Holds the measures of the battle's stage and builds its scenery. The models are described once
 * in static fields; AddTo places them in the scene and returns an instance with the objects that
 * other code goes on using, such as the ground, the wall and the turbines. Depth runs along z away
 * from the camera: the quay ends at QuayEdge, the river follows, and the wall stands at WallDepth.
 * Many places are worked out from these constants, and some plain numbers in the models have to
 * agree with numbers in AddTo.
 */
namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>A quay before a river, and behind it the power station: a wall of pipes between two batteries, turbines on top.</summary>
internal sealed class BossBattleSet
{
    /// <summary>Everybody stands on it.</summary>
    public const float QuayEdge = -0.4f;
    /// <summary>
    /// The river, the frogs, which sit 0.04 above it, and the lump in the pipes take their height
    /// from here.
    /// </summary>
    public const float WaterHeight = -0.22f;

    /// <summary>Where boats pass, and where Sparkjaw falls.</summary>
    public const float Fairway = 1.75f;

    /// <summary>The front of the wall.</summary>
    public const float WallDepth = 3.5f;
    public const float GalleryHeight = 4.75f;

    /// <summary>The middle of the pipe at the upper left.</summary>
    public static readonly Vector3 FirstPipe = new(-PipeWalls.Cell * (PipeWalls.Columns - 1) / 2, 3.75f, WallDepth - 0.42f);

    /// <summary>Of the water that comes out.</summary>
    public static readonly Vector3 Spout = new(6.02f, 3.2f, WallDepth - 0.72f);

    public const int RidgesOfTunnel = 11;

    /// <summary>
    /// The ring of a turbine reaches 0.86 + 0.075 = 0.935 down from its middle, so 1.15 leaves
    /// about 0.2 of air above the gallery.
    /// </summary>
    private const float TurbineHeight = GalleryHeight + 1.15f;
    private const float BatteryPlace = 7.6f;

    private static readonly Color Lime = Color.FromHex("A6D65A");
    private static readonly Color Violet = Color.FromHex("7A5CC0");

    private static readonly Landscape Dusk = Landscape.Evening with
    {
        Ground = Lime,
        Hills = [Color.FromHex("86B866"), Color.FromHex("8C7CC8"), Color.FromHex("A08CDA")],
        Light = Lights.Evening with
        {
            SkyTop = Color.FromHex("5A3FA6"),
            SkyMiddle = Color.FromHex("C87ACB"),
            SkyBottom = Color.FromHex("FFC27A"),
            Haze = Color.FromHex("C79AD8")
        },
    };

    private static readonly Model Quay = new("Quay", make =>
    {
        // The camera stands at z -16 and looks towards +z, so nobody sees the sides that face that
        // way.
        make.UnseenSide = Vector3.UnitZ;
        const float length = 116;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        make.Detail = 0.5f;
        SetFloor.Add(make, -length / 2, length / 2, -14, QuayEdge - 0.3f, Lime);
        // Stones 1.4 wide at steps of 1.45 leave joints of 0.05. Rounding removes the drift of the
        // summed float before the parity is taken. Left of the middle the colours still alternate,
        // because -39 % 2 is -1 and so not 0.
        for (float x = -length / 2; x < length / 2; x += 1.45f)
        {
            make.Block(new Vector3(1.4f, 0.5f, 0.42f), new Vector3(x, -0.44f, QuayEdge - 0.2f),
                (int)MathF.Round(x / 1.45f) % 2 == 0 ? Color.FromHex("D9C2E8") : Color.FromHex("CBB2E0"), round: 0.09f);
        }

        // Its depth is 14 and its middle lies 7 before the edge, so it ends exactly at QuayEdge.
        make.Obstacle(new Vector3(length, 2, 14), new Vector3(0, -2, QuayEdge - 7));
    });

    private static readonly Model River = new("River", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        // Maps the unit square to a strip 116 wide that starts at the quay's edge and runs 8 back,
        // to z 7.6. That is beyond the front of the wall, so no gap shows between water and
        // station.
        make.Sheet(at => new Vector3((at.X - 0.5f) * 116, 0, QuayEdge + at.Y * 8), 1, 1, Color.FromHex("6FA8E8"));
        // A fixed seed gives the same glints each time the river is built.
        var dice = new RandomSource(11);
        make.Finish = Finish.Glowing;
        for (int i = 0; i < 90; i++)
        {
            // A little above the water, or the two flat sheets would flicker through each other.
            // The z range ends at 3.2, before the wall at 3.5.
            var place = new Vector3(dice.Range(-56f, 56f), 0.012f, dice.Range(0.1f, 3.2f));
            float length = dice.Range(0.5f, 1.4f);
            make.Sheet(at => place + new Vector3((at.X - 0.5f) * length, 0, (at.Y - 0.5f) * 0.045f), 1, 1, Color.FromHex("BFDCFA"));
        }
    });

    private static readonly Model Station = new("Power station", make =>
    {
        make.UnseenSide = Vector3.UnitZ;
        const float width = PipeWalls.Cell * PipeWalls.Columns + 1.1f;
        // The front of this block is at 3.5 + 0.55 - 0.35 = 3.7, which is 0.2 behind WallDepth.
        // The noodles fill that space: their middle is at 3.64 and their radius 0.195, so they
        // come forward to about 3.45.
        make.Block(new Vector3(width, GalleryHeight + 0.6f, 0.7f), new Vector3(0, -0.8f, WallDepth + 0.55f), Color.FromHex("5B3F94"), round: 0.1f);
        // Lowered for the many noodles, and set back to 1 right after them, or the gallery and the
        // big pipes would be coarse too.
        make.Detail = 0.6f;
        AddNoodles(make, width);
        make.Detail = 1;

        // The gallery on top, with a podium in its middle.
        make.Block(new Vector3(width + 0.5f, 0.3f, 1.5f), new Vector3(0, GalleryHeight - 0.3f, WallDepth + 0.3f), Violet, round: 0.12f);
        make.Tube([new(-width / 2 - 0.25f, GalleryHeight - 0.15f, WallDepth - 0.47f),
            new(width / 2 + 0.25f, GalleryHeight - 0.15f, WallDepth - 0.47f)], 0.11f, Macaroni.Copper, steps: 1);
        make.Can(0.85f, 0.22f, new Vector3(0, GalleryHeight, WallDepth + 0.3f), Macaroni.Copper, round: 0.09f);
        make.Can(0.7f, 0.08f, new Vector3(0, GalleryHeight + 0.19f, WallDepth + 0.3f), Bright.Spark, round: 0.03f);

        // The pipes that bring the water and take it away.
        Vector3 first = FirstPipe;
        // Begins 0.66 to the left of the first pipe's middle, bends upwards and leaves 1.5 above
        // it, higher than the gallery.
        make.Noodle([first + new Vector3(-0.66f, 0, 0), first + new Vector3(-0.95f, 0, 0), first + new Vector3(-1.2f, 0.12f, 0),
            first + new Vector3(-1.32f, 0.36f, 0), first + new Vector3(-1.34f, 1.5f, 0)], 0.36f, Macaroni.Copper);
        // FirstPipe.X is negative, so its opposite is the last column of the same row. From there
        // the pipe bends forward and down and ends at Spout, the same point that BossBattleScene
        // gives to the lump in the pipes.
        make.Noodle([first with { X = -first.X + 0.66f }, first with { X = -first.X + 1 },
            new(Spout.X - 0.14f, first.Y - 0.06f, first.Z - 0.12f), new(Spout.X, first.Y - 0.25f, Spout.Z), Spout], 0.36f, Macaroni.Copper);
        foreach (float side in (float[])[-1, 1])
        {
            make.Rod(new(side * (width / 2 + 0.1f), -0.8f, WallDepth + 0.1f),
                new(side * (width / 2 + 0.1f), GalleryHeight - 0.2f, WallDepth + 0.1f), 0.17f, Violet);
            // The posts of the turbines. These distances must agree with the x places of the
            // turbines in AddTo, or the wheels would hang beside their posts.
            foreach (float place in (float[])[2.25f, 4.35f])
            {
                make.Rod(new(side * place, GalleryHeight - 0.1f, WallDepth + 0.9f), new(side * place, TurbineHeight, WallDepth + 0.9f), 0.1f, Violet);
            }
        }
    });

    private static readonly Model Turbine = new("Turbine", make =>
    {
        make.IsOffGround = true;
        make.Tube(Rings.Upright(0.86f, 24), 0.075f, Macaroni.Copper, steps: 1);
        for (int i = 0; i < 6; i++)
        {
            // A blade starts 0.17 from the hub and is 0.62 long, so it ends at 0.79 and just meets
            // the inner edge of the ring at 0.785. Six blades, an even number, let the two colours
            // alternate all the way round.
            make.Within(default, new Vector3(0, 0, i * 60),
                () => make.Block(new Vector3(0.3f, 0.62f, 0.06f), new Vector3(0, 0.17f, 0), i % 2 == 0 ? Bright.Spark : Macaroni.Cream,
                    new Vector3(0, 28, 0), 0.028f));
        }

        make.Ball(new Vector3(0.2f, 0.2f, 0.14f), new Vector3(0, 0, -0.08f), Macaroni.Copper);
    });

    private static readonly Model Battery = new("Battery", make =>
    {
        make.IsOffGround = true;
        make.Can(1.15f, 0.5f, new Vector3(0, -0.75f, 0), Color.FromHex("CBB2E0"), round: 0.14f);
        // Each part starts at or slightly below the top of the one under it, so no gap shows: the
        // foot ends at -0.25, this one at 2.05, the copper cap at 2.7 and the silver knob at 2.92.
        // The spot "Pole" is 0.03 above that. Whoever changes one height has to move all that
        // stands on it.
        make.Can(0.82f, 2.3f, new Vector3(0, -0.25f, 0), Violet, round: 0.16f);
        make.Can(0.84f, 0.75f, new Vector3(0, 1.95f, 0), Macaroni.Copper, round: 0.16f);
        make.Can(0.3f, 0.26f, new Vector3(0, 2.66f, 0), Bright.Silver, round: 0.08f);
        // With the next block this makes a plus sign. Blocks are placed by their lower edge, so
        // different heights are needed for one common middle: 2.25 + 0.065 and 2.095 + 0.22 are
        // both 2.315.
        make.Block(new Vector3(0.44f, 0.13f, 0.08f), new Vector3(0, 2.25f, -0.83f), Macaroni.Cream, round: 0.03f);
        make.Block(new Vector3(0.13f, 0.44f, 0.08f), new Vector3(0, 2.095f, -0.83f), Macaroni.Cream, round: 0.03f);
        make.Finish = Finish.Glowing;
        make.Cutout([new(0.07f, 0.5f), new(-0.3f, -0.06f), new(-0.03f, -0.06f), new(-0.1f, -0.5f), new(0.3f, 0.1f), new(0.03f, 0.1f)],
            0.08f, new Vector3(0, 0.9f, -0.82f), Bright.Spark, round: 0.025f);
        make.Spot("Pole", new Vector3(0, 2.95f, 0));
    });

    /// <summary>
    /// Across the river at both ends of the ride: what goes in here comes out there. Another one lies on it, or one would see the sun jump over
    /// the sky.
    /// </summary>
    private static readonly Model Tunnel = new("Pipe across the river", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        // Twelve points 3 apart make 33 units of pipe, starting with the mouth near x 0.
        make.Noodle([.. Enumerable.Range(0, 12).Select(i => new Vector3(i * 3, 0, 0))], 2.2f, Macaroni.Copper, RidgesOfTunnel);
        make.Noodle([.. Enumerable.Range(0, 12).Select(i => new Vector3(i * 3 - 0.8f, 4.2f, 0.4f))], 2.2f, Macaroni.Copper, RidgesOfTunnel);
    });

    public required SceneObject Ground { get; init; }

    public required SceneObject Water { get; init; }

    public required SceneObject Wall { get; init; }

    /// <summary>
    /// From left to right.
    /// </summary>
    public required List<SceneObject> Turbines { get; init; }

    /// <summary>At the child's left and right.</summary>
    public required SceneObject LeftBattery { get; init; }

    public required SceneObject RightBattery { get; init; }

    public static BossBattleSet AddTo(Scene scene)
    {
        // It lies below the river, so that only its hills are seen, and the pegs at its front.
        Dusk.AddTo(scene, width: 62, seed: 6).Transform.Position = new Vector3(0, -1.2f, 0);
        foreach (float side in (float[])[-1, 1])
        {
            SceneObject tunnel = Tunnel.AddTo(scene, new Vector3(side * 17.5f, 0.9f, Fairway + 0.15f));
            // The model runs from its mouth towards +x. On the left the scale of -1 mirrors it, so
            // that mouth is at -17.5 and the pipe leads away to about -50.5.
            tunnel.Transform.LocalScale = new Vector3(side, 1, 1);
        }

        AddFirstStars(scene);

        // As if the kitchen lamps were on: one should want to eat it.
        SceneObject wall = Station.AddTo(scene, default);
        foreach (float side in (float[])[-1, 1])
        {
            wall.Shine(new Vector3(side * 2.9f, 3, 0.6f), Color.FromHex("FFD08A"), reach: 6.5f, strength: 0.7f, halo: 0);
        }

        return new BossBattleSet
        {
            Ground = Quay.AddTo(scene, default),
            Water = River.AddTo(scene, new Vector3(0, WaterHeight, 0)),
            Wall = wall,
            Turbines = [.. ((float[])[-4.35f, -2.25f, 2.25f, 4.35f])
                .Select(x => Turbine.AddTo(scene, new Vector3(x, TurbineHeight, WallDepth + 0.7f)))],
            LeftBattery = Battery.AddTo(scene, new Vector3(-BatteryPlace, 0, WallDepth - 0.7f)),
            RightBattery = Battery.AddTo(scene, new Vector3(BatteryPlace, 0, WallDepth - 0.7f)),
        };
    }

    /// <summary>High up, where only tall windows look.</summary>
    private static void AddFirstStars(Scene scene)
    {
        Skies.Moon.AddTo(scene, new Vector3(11, 50, 57), 0, 5.5f);
        var dice = new RandomSource(3);
        // One star in each strip of 4 units, moved by at most 1 to either side. Neighbours stay at
        // least 2 apart in x, so they are scattered but never clump.
        for (int i = 0; i < 16; i++)
        {
            Skies.Star.AddTo(scene, new Vector3(-30 + i * 4 + dice.Range(-1f, 1f), dice.Range(32f, 74f), 57), 0, dice.Range(1.2f, 2.4f));
        }
    }

    /// <summary>
    /// As if somebody had poured a pot of them against the wall. Most show the child a hole. They lie in its violet shade: what one has to
    /// find and turn are the copper pipes before them.
    /// </summary>
    private static void AddNoodles(ModelBuilder make, float width)
    {
        const float step = 0.72f;
        const float radius = 0.195f;
        Color[] colors = [Color.FromHex("8C6EBE"), Color.FromHex("8264B6"), Color.FromHex("7B5DB0"), Color.FromHex("9679C4")];
        var dice = new RandomSource(4);
        int row = 0;
        // Rows are 0.576 apart, which gives eight of them from 0.05 up to about 4.08. Each odd row
        // starts half a step, 0.36, further right, as in brickwork, so that its noodles cover the
        // gaps of the row below.
        for (float y = 0.05f; y < GalleryHeight - 0.3f; y += step * 0.8f, row++)
        {
            for (float x = -width / 2 + 0.42f + row % 2 * step / 2; x < width / 2 - 0.25f; x += step)
            {
                // Colour and angle come from the same seeded dice, in this order. The wall looks
                // the same each time, but another roll or another number of noodles changes all
                // that follow.
                Color color = colors[dice.Range(0, colors.Length)];
                // The upper end is left out, so the angles are 0 to 330 degrees in steps of 30.
                make.Within(new Vector3(x, y, WallDepth + 0.14f), new Vector3(0, 0, dice.Range(0, 12) * 30), () =>
                    make.PlainNoodle([new(-0.29f, -0.11f, 0.05f), new(-0.1f, 0.05f, 0), new(0.1f, 0.05f, -0.02f), new(0.2f, -0.02f, -0.08f),
                        new(0.32f, -0.08f, -0.24f)], radius, color));
            }
        }
    }
}

/*
 * Builds the shapes of the house modules: five storeys, three roofs and a foundation, put together
 * from simple solids such as blocks, balls, cans and rods. Storeys and roofs pass their own pieces
 * to Storey or Roof, which sort them into a part named Wall, a part named Trim and the rest. Paint
 * later finds those two parts by name on a scene object and colours them, while the rest keeps the
 * colours written here. The front is at negative z, and blocks are placed by the middle of their
 * underside.
 */
using Bravonauts.BrickBuilding;

namespace Bravonauts.Places.BuildingSite;

/// <summary>What the storeys and roofs look like. Walls and frames are white, to be painted.</summary>
internal static class ModuleLooks
{
    /// <summary>The part of a module that one sees.</summary>
    public const string Look = "Look";

    /// <summary>
    /// The wall block is 0.02 lower than Height and begins at 0.01, so it ends at 0.73, where the
    /// pegs stand.
    /// </summary>
    public const float Width = 1.5f;
    public const float Height = 0.74f;
    public const float Depth = 1.15f;

    /// <summary>
    /// In each pair the two colours differ, so that frames stand out from the wall. The order is
    /// the one in which Paint takes them.
    /// </summary>
    public static readonly (Color Wall, Color Trim)[] Paints =
    [
        (SiteLook.Yellow, Bright.White), (SiteLook.Blue, Bright.Cream), (Bright.Cherry, Bright.White),
        (Bright.Teal, SiteLook.Yellow), (Bright.Pink, Bright.White), (Bright.Cream, SiteLook.Blue),
    ];

    /// <summary>
    /// This is z = -0.575. Pieces come out of the wall towards the viewer by subtracting from it.
    /// </summary>
    private const float Front = -Depth / 2;

    /// <summary>
    /// Static fields are set in the order they are written, so these colours stay above the models
    /// that use them.
    /// </summary>
    private static readonly Color Glass = Color.FromHex("BFE9FB");
    private static readonly Color Dark = Color.FromHex("4A5A86");

    /// <summary>Of the paint, where a piece is hollow.</summary>
    private static readonly Color Hollow = Color.FromHex("8C8C9E");

    public static readonly Model DoorStorey = Storey("Storey with a door", static trim =>
    {
        Frame(trim, 0, 0.02f, 0.44f, 0.62f);
        Frame(trim, -0.5f, 0.24f, 0.34f, 0.34f);
        Frame(trim, 0.5f, 0.24f, 0.34f, 0.34f);
    }, static make =>
    {
        // The door is not trim, so it stays toffee whatever the paint.
        make.Block(new Vector3(0.34f, 0.54f, 0.06f), new Vector3(0, 0.03f, Front - 0.03f), Bright.Toffee, round: 0.025f);
        make.Ball(0.028f, new Vector3(0.1f, 0.28f, Front - 0.075f), Bright.Sun);
        // The pane is 0.08 smaller than its frame both ways and starts 0.04 higher, which leaves a
        // border of 0.04 all round.
        Pane(make, -0.5f, 0.28f, 0.26f, 0.26f);
        Pane(make, 0.5f, 0.28f, 0.26f, 0.26f);
    });

    public static readonly Model FlowerStorey = Storey("Storey with flowers", static trim =>
    {
        Frame(trim, -0.36f, 0.2f, 0.46f, 0.42f);
        Frame(trim, 0.36f, 0.2f, 0.46f, 0.42f);
    }, static make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Pane(make, side * 0.36f, 0.24f, 0.36f, 0.32f);
            // Each box is 0.5 wide around 0.36, so it runs from 0.11 to 0.61 and the two don't
            // meet in the middle.
            make.Block(new Vector3(0.5f, 0.12f, 0.14f), new Vector3(side * 0.36f, 0.1f, Front - 0.08f), Bright.Toffee, round: 0.03f);
            for (int i = -1; i <= 1; i++)
            {
                make.Ball(0.07f, new Vector3(side * 0.36f + i * 0.15f, 0.26f, Front - 0.09f), i == 0 ? Bright.Pink : Bright.Leaf);
            }
        }
    });

    public static readonly Model ShopStorey = Storey("Storey with a shop", static trim =>
    {
        Frame(trim, 0, 0.06f, 1.14f, 0.42f);
        for (int i = 0; i < 4; i++)
        {
            // Every second stripe of the awning, at x = -0.425, -0.085, 0.255 and 0.595. These are
            // trim and take its colour; the stripes between them are made below with the same
            // height, depth and slant, and all of these have to change together.
            trim.Block(new Vector3(0.17f, 0.05f, 0.32f), new Vector3((i - 1.5f) * 0.34f + 0.085f, 0.52f, Front - 0.13f), Bright.White,
                new Vector3(-24, 0, 0), round: 0.02f);
        }
    }, static make =>
    {
        Pane(make, 0, 0.1f, 1.04f, 0.32f);
        make.Ball(0.07f, new Vector3(-0.28f, 0.2f, Front - 0.05f), Bright.Tangerine);
        make.Ball(0.08f, new Vector3(-0.06f, 0.21f, Front - 0.05f), Bright.Lime);
        make.Block(new Vector3(0.16f, 0.12f, 0.06f), new Vector3(0.26f, 0.12f, Front - 0.03f), Bright.Pink, round: 0.03f);
        for (int i = 0; i < 4; i++)
        {
            // These fill the gaps at x = -0.595, -0.255, 0.085 and 0.425. With a width of 0.17 the
            // eight stripes join without overlap from -0.68 to 0.68, and these four stay cream.
            make.Block(new Vector3(0.17f, 0.05f, 0.32f), new Vector3((i - 1.5f) * 0.34f - 0.085f, 0.52f, Front - 0.13f), Bright.Cream,
                new Vector3(-24, 0, 0), round: 0.02f);
        }
    });

    public static readonly Model BalconyStorey = Storey("Storey with a balcony", static trim =>
    {
        Frame(trim, 0, 0.06f, 0.7f, 0.56f);
        trim.Block(new Vector3(1.1f, 0.07f, 0.26f), new Vector3(0, 0.02f, Front - 0.11f), Bright.White, round: 0.02f);
        trim.Rod(new Vector3(-0.5f, 0.32f, Front - 0.21f), new Vector3(0.5f, 0.32f, Front - 0.21f), 0.026f, Bright.White);
        for (int i = 0; i < 7; i++)
        {
            // Seven bars from -0.5 to 0.5, as long as the rail above them. The division has to be
            // by a float: whole numbers would give 0 for each bar.
            float x = (i - 3) / 6f;
            trim.Rod(new Vector3(x, 0.06f, Front - 0.21f), new Vector3(x, 0.32f, Front - 0.21f), 0.017f, Bright.White);
        }
    }, static make =>
    {
        Pane(make, -0.16f, 0.1f, 0.28f, 0.46f);
        Pane(make, 0.16f, 0.1f, 0.28f, 0.46f);
    });

    public static readonly Model PortholeStorey = Storey("Storey with portholes", static trim =>
    {
        for (int i = -1; i <= 1; i++)
        {
            // The turn by -90 degrees lays the can on its side, so that its round end looks out of
            // the front.
            trim.Can(0.19f, 0.08f, new Vector3(i * 0.46f, 0.37f, Front + 0.01f), Bright.White, new Vector3(-90, 0, 0), round: 0.03f);
        }
    }, static make =>
    {
        for (int i = -1; i <= 1; i++)
        {
            // Starts at the same depth as its ring but is 0.02 longer, so the glass stands out in
            // front of it instead of vanishing inside. Only the middle one is lit.
            make.Can(0.135f, 0.1f, new Vector3(i * 0.46f, 0.37f, Front + 0.01f), i == 0 ? Calm.LampLight : Glass,
                new Vector3(-90, 0, 0), round: 0.02f);
        }
    });

    /// <summary>
    /// The outline reaches 0.83 to each side where the wall ends at 0.75, and the extra depth adds
    /// 0.06 at front and back, which makes the eaves.
    /// </summary>
    public static readonly Model GableRoof = Roof("Gable roof", static paint =>
        paint.Cutout([new(-0.83f, 0), new(0.83f, 0), new(0.83f, 0.08f), new(0.07f, 0.68f), new(-0.07f, 0.68f), new(-0.83f, 0.08f)],
            Depth + 0.12f, new Vector3(0, 0, 0), Bright.White, round: 0.05f),
        static trim => trim.Can(0.17f, 0.06f, new Vector3(0, 0.3f, -Depth / 2 - 0.07f), Bright.White, new Vector3(-90, 0, 0), round: 0.02f),
        static make =>
        {
            make.Block(new Vector3(0.22f, 0.4f, 0.24f), new Vector3(0.46f, 0.26f, 0.12f), Bright.Toffee, round: 0.03f);
            // Starts 0.03 further out than the trim ring and is 0.01 thinner, so it shows 0.02 in
            // front of it.
            make.Can(0.12f, 0.05f, new Vector3(0, 0.3f, -Depth / 2 - 0.1f), Calm.LampLight, new Vector3(-90, 0, 0), round: 0.02f);
        });

    /// <summary>
    /// The dome is a profile of radius and height, turned round the upright axis. Its square base
    /// is trim, so it takes the second colour and not that of the dome.
    /// </summary>
    public static readonly Model DomeRoof = Roof("Dome roof", static paint =>
        paint.Turned([new(0, 0), new(0.68f, 0), new(0.68f, 0.1f), new(0.56f, 0.38f), new(0.3f, 0.6f), new(0, 0.66f)], default,
            Bright.White, round: 0.08f, sides: 22),
        static trim =>
        {
            trim.Block(new Vector3(Width, 0.08f, Depth), default, Bright.White, round: 0.03f);
            trim.Ball(0.11f, new Vector3(0, 0.7f, 0), Bright.White);
        },
        static make => make.Rod(new Vector3(0, 0.7f, 0), new Vector3(0, 1, 0), 0.025f, Bright.Ink));

    public static readonly Model GardenRoof = Roof("Garden roof", static paint =>
        {
            paint.Block(new Vector3(Width, 0.14f, Depth), default, Bright.White, round: 0.04f);
            // One round makes a side wall and a front or back wall, so two rounds close the rim.
            // Moving each in by 0.04, half its thickness, keeps it flush with the slab, and
            // starting at 0.12 sinks it 0.02 into the slab's top.
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                paint.Block(new Vector3(0.08f, 0.16f, Depth), new Vector3(side * (Width / 2 - 0.04f), 0.12f, 0), Bright.White, round: 0.03f);
                paint.Block(new Vector3(Width, 0.16f, 0.08f), new Vector3(0, 0.12f, side * (Depth / 2 - 0.04f)), Bright.White, round: 0.03f);
            }
        },
        static trim => trim.Rod(new Vector3(0.4f, 0.1f, -0.1f), new Vector3(0.4f, 0.8f, -0.1f), 0.03f, Bright.White),
        static make =>
        {
            make.Rod(new Vector3(-0.34f, 0.1f, 0), new Vector3(-0.34f, 0.42f, 0), 0.05f, Calm.Bark);
            make.Ball(0.24f, new Vector3(-0.34f, 0.58f, 0), Bright.Leaf);
            make.Ball(0.16f, new Vector3(-0.16f, 0.48f, -0.06f), Bright.Lime);
            // The shade begins at 0.74, below the pole's end at 0.8, so that the pole's tip is
            // hidden inside.
            make.Turned([new(0, 0), new(0.36f, 0), new(0.05f, 0.16f), new(0, 0.16f)], new Vector3(0.4f, 0.74f, -0.1f),
                Bright.Tangerine, round: 0.02f, sides: 12);
        });

    /// <summary>
    /// It has neither a Wall nor a Trim, the parts that Paint looks for, so its colours are final.
    /// </summary>
    public static readonly Model Foundation = new("Foundation", static make =>
    {
        make.Block(new Vector3(2.1f, 0.2f, 1.7f), default, SiteLook.Concrete, round: 0.05f);
        make.Block(new Vector3(Width + 0.1f, 0.1f, Depth + 0.1f), new Vector3(0, 0.18f, 0), SiteLook.Yellow, round: 0.03f);
        make.Pegs(4, 3, new Vector3(0, 0.28f, 0), SiteLook.Yellow);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 0.94f, 0.18f, -0.7f), new Vector3(side * 0.94f, 0.62f, -0.7f), 0.04f, Bright.Tangerine);
            make.Ball(0.07f, new Vector3(side * 0.94f, 0.64f, -0.7f), Bright.White);
        }
    });

    /// <summary>
    /// Where the foundation's pegs begin: the upper block starts at 0.18 and is 0.1 high. It has to
    /// follow when those blocks change.
    /// </summary>
    public const float FoundationHeight = 0.28f;

    /// <summary>Paints the two parts that take a colour.</summary>
    public static (ZorbelBrickMaterial Base, ZorbelBrickMaterial Alt) Paint(SceneObject look, Color wall, Color trim)
    {
        return (Dress("Wall", wall), Dress("Trim", trim));

        // The part has to exist, which holds for looks built by Storey or Roof. Each call adds a
        // new material component and doesn't search for an earlier one.
        ZorbelBrickMaterial Dress(string part, Color color) => look.Find(part)!.Add<ZorbelBrickMaterial>(it => it.color = color);
    }

    /// <summary>
    /// The wall, its pegs and its underside are the same for each storey; trim adds to the painted
    /// frames, and rest goes straight onto the model, outside both painted parts.
    /// </summary>
    private static Model Storey(string name, Action<ModelBuilder> trim, Action<ModelBuilder> rest) => new(name, make =>
    {
        make.Part("Wall", default, static wall =>
        {
            wall.Block(new Vector3(Width, Height - 0.02f, Depth), new Vector3(0, 0.01f, 0), Bright.White, round: 0.05f);
            wall.Pegs(4, 3, new Vector3(0, Height - 0.01f, 0), Bright.White);
            AddUnderside(wall);
        });
        make.Part("Trim", default, part =>
        {
            // A belt round the top, from 0.65 to 0.72, which juts out by 0.02 on each side.
            part.Block(new Vector3(Width + 0.04f, 0.07f, Depth + 0.04f), new Vector3(0, Height - 0.09f, 0), Bright.White, round: 0.02f);
            trim(part);
        });
        rest(make);
    });

    /// <summary>
    /// Unlike a storey, a roof gets no pegs and no belt here, and its paint action supplies the
    /// whole wall shape.
    /// </summary>
    private static Model Roof(string name, Action<ModelBuilder> paint, Action<ModelBuilder> trim, Action<ModelBuilder> rest) => new(name, make =>
    {
        make.Part("Wall", default, wall =>
        {
            paint(wall);
            AddUnderside(wall);
        });
        make.Part("Trim", default, trim);
        rest(make);
    });

    /// <summary>Pieces fall onto their sides, and it should still be seen that they are bricks.</summary>
    private static void AddUnderside(ModelBuilder wall)
    {
        // The three layers reach down to -0.004, -0.012 and -0.018, so that from below each is
        // seen in front of the one before, and no two faces lie in the same plane and flicker.
        wall.Block(new Vector3(Width - 0.18f, 0.02f, Depth - 0.18f), new Vector3(0, -0.004f, 0), Hollow, round: 0.008f);
        for (int i = 0; i < 6; i++)
        {
            // Three columns in two rows: i = 4 gives column 1 and row 1, which is x = 0 and z =
            // 0.23.
            var place = new Vector3((i % 3 - 1) * 0.42f, 0, (i / 3 - 0.5f) * 0.46f);
            wall.Can(0.17f, 0.02f, place with { Y = -0.012f }, Bright.White, round: 0.008f);
            wall.Can(0.1f, 0.02f, place with { Y = -0.018f }, Hollow, round: 0.008f);
        }
    }

    /// <summary>
    /// x is the middle of the frame and y its lower edge. It reaches 0.04 out of the wall, 0.015
    /// less than a pane, so the pane isn't buried in it.
    /// </summary>
    private static void Frame(ModelBuilder make, float x, float y, float width, float height) =>
        make.Block(new Vector3(width, height, 0.07f), new Vector3(x, y, Front - 0.005f), Bright.White, round: 0.025f);

    /// <summary>
    /// Panes right of the middle are a little darker, so that a pair doesn't look flat: at x = -0.5
    /// it is plain Glass, at 0.5 it is mixed with 12 percent of Dark.
    /// </summary>
    private static void Pane(ModelBuilder make, float x, float y, float width, float height) =>
        make.Block(new Vector3(width, height, 0.08f), new Vector3(x, y, Front - 0.015f),
            x < 0.1f ? Glass : Color.Lerp(Glass, Dark, 0.12f), round: 0.02f);
}

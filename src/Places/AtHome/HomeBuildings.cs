/*
 * Describes the two buildings of the garden, the house and the band room, as models made from
 * shared HouseParts, plain shapes and named spots. Each model's function runs through a
 * ModelBuilder step by step, and settings such as Finish are set before the shapes they are meant
 * for. BuildDormer and BuildNote add details to the builder they are given. Other garden code
 * finds doors and spots by their names, so renaming one means changing its users too.
 */
namespace Bravonauts.Places.AtHome;

internal static class HomeBuildings
{
    /// <summary>
    /// Shared by the walls, the roof and the dormer, so that the dormer matches the house.
    /// </summary>
    private static readonly Color Cream = Color.FromHex("FFEFC6");

    /// <summary>Where the friends live. Has a movable "Door".</summary>
    public static readonly Model House = new("House", make =>
    {
        make.Detail = 0.7f;
        HouseParts.Walls(make, 6.4f, 3, 3, Cream, Calm.Peach);
        HouseParts.Roof(make, 6.4f, 3, 2, new Vector3(0, 3, 0), Calm.Brick, Cream);
        HouseParts.Chimney(make, new Vector3(2, 4.2f, -0.35f), Calm.Brick);
        HouseParts.Door(make, new Vector3(-0.2f, 0, -1.5f), 1.05f, 1.95f, Bright.White, Bright.Teal);
        HouseParts.Awning(make, new Vector3(-0.2f, 2.4f, -1.5f), 1.7f, Bright.Teal, Bright.White);
        // The pair is centred on x −0.1, not on 0: side −1 gives −2.15 and side 1 gives 1.95. Each
        // flower box shares the x of its window.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            HouseParts.Window(make, new Vector3(side * 2.05f - 0.1f, 1.7f, -1.5f), 1.25f, 1.25f, Bright.White, isLit: false);
            HouseParts.FlowerBox(make, new Vector3(side * 2.05f - 0.1f, 0.8f, -1.68f), 1.3f, Bright.Teal);
        }

        BuildDormer(make);
        // Straight above the chimney, with the same x and z. SneezingHouse gets this spot as its
        // chimney, so smoke and bloomers start here; move both together.
        make.Spot("Roof perch", new Vector3(2, 5.5f, -0.35f));
        make.Spot("Dormer perch", new Vector3(-0.2f, 4.84f, -1.25f));
    });

    /// <summary>A round-roofed shed with a note over its "Door": where the band rehearses.</summary>
    public static readonly Model BandRoom = new("Band room", make =>
    {
        make.Detail = 0.7f;
        Color wall = Color.FromHex("CDB2FF");
        HouseParts.Walls(make, 4.6f, 2.6f, 2.8f, wall, Color.FromHex("EADFFF"));
        make.Finish = Finish.Dull;
        // Clamping the sine at 0 flattens the lower half of the ellipse, which leaves an arched
        // gable: 90 degrees gives (0, 1.22), but 270 degrees gives (0, 0).
        make.Cutout(Outlines.Around(24, angle => new Vector2(MathF.Cos(angle) * 2.36f, Math.Max(0, MathF.Sin(angle)) * 1.22f)), 2.6f,
            new Vector3(0, 2.55f, 0), wall, round: 0.03f);
        make.Finish = Finish.Shiny;
        const int ribs = 9;
        for (int i = 0; i < ribs; i++)
        {
            // The half step keeps the ribs off the ends of the arch: the nine sit at 10, 30 and so
            // on up to 170 degrees, with the fifth at the very top.
            float angle = MathF.PI * (i + 0.5f) / ribs;
            var at = new Vector3(MathF.Cos(angle) * 2.42f, 2.56f + MathF.Sin(angle) * 1.2f, 0);
            // The tilt follows the ellipse, not the angle itself. The top rib gets 0 degrees,
            // while the first, at 10 degrees, gets about 70 and lies almost along the wall.
            float slope = MathF.Atan2(MathF.Cos(angle) * 1.2f, MathF.Sin(angle) * 2.42f) * 180 / MathF.PI;
            make.Block(new Vector3(1.02f, 0.14f, 3.5f), at, i % 2 == 0 ? Color.FromHex("5B63B8") : Color.FromHex("6F78CC"),
                new Vector3(0, 0, -slope), round: 0.06f);
        }

        HouseParts.Door(make, new Vector3(0, 0, -1.4f), 1.5f, 2.1f, Bright.Sun, Bright.Grape);
        HouseParts.Window(make, new Vector3(-1.6f, 1.6f, -1.4f), 0.75f, 0.9f, Bright.White, isLit: false);
        HouseParts.Window(make, new Vector3(1.6f, 1.6f, -1.4f), 0.75f, 0.9f, Bright.White, isLit: false);
        make.Finish = Finish.Shiny;
        make.Cutout(Outlines.Circle(0.52f), 0.14f, new Vector3(0, 2.95f, -1.42f), Bright.Sun);
        BuildNote(make, new Vector3(0, 2.93f, -1.54f));
        make.Spot("Doorway", new Vector3(0, 0, -2.1f));
        make.Spot("Eaves perch", new Vector3(-1.95f, 3.33f, -1.3f));
        // GardenVillain looks this spot up by name for one of the villain's perches.
        make.Spot("Right eaves perch", new Vector3(1.75f, 3.45f, -1.2f));
    });

    /// <summary>
    /// The right half of the note sits 0.06 higher than the left, and the stems are 0.34 apart.
    /// That is a slope of about 10 degrees, which is why the beam is turned by 10 and centred at x
    /// 0.03, midway between the stems.
    /// </summary>
    private static void BuildNote(ModelBuilder make, Vector3 at)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.11f, 0.085f, 0.05f), at + new Vector3(side * 0.17f - 0.05f, -0.2f + side * 0.03f, 0), Bright.Ink);
            make.Block(new Vector3(0.045f, 0.42f, 0.06f), at + new Vector3(side * 0.17f + 0.03f, -0.2f + side * 0.03f, 0), Bright.Ink, round: 0.015f);
        }

        make.Block(new Vector3(0.4f, 0.1f, 0.06f), at + new Vector3(0.03f, 0.16f, 0), Bright.Ink, new Vector3(0, 0, 10), round: 0.02f);
    }

    private static void BuildDormer(ModelBuilder make)
    {
        make.Finish = Finish.Dull;
        make.Block(new Vector3(1.3f, 1.2f, 1.2f), new Vector3(-0.2f, 3.25f, -0.8f), Cream);
        HouseParts.Window(make, new Vector3(-0.2f, 3.9f, -1.4f), 0.8f, 0.85f, Bright.White, isLit: false);
        make.Finish = Finish.Shiny;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The slabs lean against each other. Half a slab, turned by 38 degrees, spans about
            // 0.39 across, just more than the 0.38 to the middle, so the two close at the ridge.
            make.Block(new Vector3(1, 0.12f, 1.7f), new Vector3(-0.2f + side * 0.38f, 4.52f, -0.75f), Calm.Brick,
                new Vector3(0, 0, -side * 38), round: 0.05f);
        }
    }
}

/*
 * Holds the models of the animals' house and of the sign for lost animals, both built from simple
 * shapes around the same paw. The front of the house is at Z 0 and its depth runs towards positive
 * Z, so whatever has a negative Z stands out towards the viewer. Names of parts and spots are a
 * contract: GateCorner and GateLeaves look up the leaves and spots of the house by them, and a
 * changed name has to change there too.
 */
namespace Bravonauts.Places.Zoo;

internal static class GateModels
{
    /// <summary>
    /// The walls, posts, roof, leaves and spots are all reckoned from these four, so a new size
    /// carries through most of the house. The leaves' height is fixed apart from them.
    /// </summary>
    private const float DoorWidth = 2.3f;
    private const float SideWidth = 1.8f;
    private const float Height = 2.9f;
    private const float Depth = 2.6f;

    /// <summary>With the parts "Left leaf" and "Right leaf", and the spots "Gate" before it and "Inside" behind a wall.</summary>
    public static readonly Model House = new("Animals' house", make =>
    {
        // The centre of a side wall: (2.3 + 1.8) / 2 = 2.05, so each wall spans 1.15 to 2.95 from
        // the middle and leaves the doorway free.
        float middle = (DoorWidth + SideWidth) / 2;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(SideWidth, Height, Depth), new Vector3(side * middle, 0, Depth / 2), ZooLook.Apricot,
                round: 0.08f, low: ZooLook.Ochre);
            make.Block(new Vector3(SideWidth + 0.12f, 0.35f, 0.3f), new Vector3(side * middle, 0, -0.04f), ZooLook.Jungle, round: 0.06f);
            // The post covers 1.05 to 1.45, which hides the edge of the wall and the hinge at
            // 1.15.
            make.Can(0.2f, Height + 0.15f, new Vector3(side * (DoorWidth / 2 + 0.1f), 0, -0.08f), Bright.Cream, round: 0.04f);
            // Moved outwards by 0.1, since the post covers the inner strip of the wall.
            AddPaw(make, new Vector3(side * (middle + 0.1f), 1.55f, -0.03f));
            make.Obstacle(new Vector3(SideWidth, Height, Depth), new Vector3(side * middle, 0, Depth / 2));
        }

        make.Block(new Vector3(DoorWidth, Height, 0.3f), new Vector3(0, 0, 1.9f), ZooLook.Dark, round: 0.02f);
        // Its underside is at 2.4, just above the leaves, whose tallest plank ends at 2.36.
        make.Block(new Vector3(DoorWidth + 0.1f, 0.55f, 2), new Vector3(0, Height - 0.5f, 1), ZooLook.Apricot, round: 0.05f);
        // Blocks the doorway from Z 0.6 inwards, so that nobody walks on into the dark back wall.
        make.Obstacle(new Vector3(DoorWidth, Height, 1.4f), new Vector3(0, 0, 1.3f));

        // Its roof has ears: it is a beast of a house.
        make.Block(new Vector3(DoorWidth + 2 * SideWidth + 0.4f, 0.3f, Depth + 0.4f),
            new Vector3(0, Height, Depth / 2 - 0.1f), ZooLook.Jungle, round: 0.1f);
        make.Belly([new(1.7f, -0.1f), new(1.72f, 0.4f), new(1.16f, 1.08f), new(0, 1.36f)], new Vector3(0, Height + 0.25f, 1.1f), ZooLook.Jungle);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.5f, 0.52f, 0.2f), new Vector3(side * 1.45f, Height + 1.35f, 0.9f), ZooLook.Jungle);
            make.Ball(new Vector3(0.3f, 0.32f, 0.1f), new Vector3(side * 1.45f, Height + 1.35f, 0.74f), ZooLook.Apricot);
            make.Ball(new Vector3(0.3f, 0.34f, 0.12f), new Vector3(side * 0.55f, Height + 0.85f, -0.42f), Bright.White);
            make.Ball(new Vector3(0.14f, 0.17f, 0.08f), new Vector3(side * 0.5f, Height + 0.8f, -0.52f), Bright.Ink);
            // The part's origin is the hinge, at the outer edge of the doorway, so turning the
            // part swings the leaf. Passing -side makes the planks run inwards: the left leaf
            // starts at -1.15 and ends at -0.04, the right one mirrors it.
            make.Part(side < 0 ? "Left leaf" : "Right leaf", new Vector3(side * DoorWidth / 2, 0, 0.1f), leaf => AddLeaf(leaf, -side));
        }

        make.Ball(new Vector3(0.24f, 0.15f, 0.14f), new Vector3(0, Height + 0.42f, -0.72f), ZooLook.Apricot);
        make.Spot("Gate", new Vector3(0, 0, -0.9f));
        // At 2.1, 0, 1.3 this is in the middle of the right-hand block, which hides whoever waits
        // there.
        make.Spot("Inside", new Vector3(middle + 0.05f, 0, Depth / 2));
    });

    /// <summary>With "Icons", in which there are a "Slot 0", "1" and "2", each with a "Missing" and a "Home" tick.</summary>
    public static readonly Model Sign = new("Lost animals' sign", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 1.5f, 0, 0.1f), new Vector3(side * 1.5f, 3.1f, 0.1f), 0.1f, ZooLook.Timber);
            make.Ball(0.16f, new Vector3(side * 1.5f, 3.17f, 0.1f), ZooLook.Yellow);
        }

        make.Block(new Vector3(3.7f, 1.55f, 0.14f), new Vector3(0, 1.45f, 0), ZooLook.Jungle, round: 0.08f);
        make.Block(new Vector3(3.5f, 1.35f, 0.1f), new Vector3(0, 1.55f, -0.05f), ZooLook.Straw, round: 0.05f);
        AddPaw(make, new Vector3(0, 3.15f, 0), 0.8f);
        make.Part("Icons", new Vector3(0, 2.26f, -0.13f), static icons =>
        {
            for (int i = 0; i < 3; i++)
            {
                // The slots lie at X -1.13, 0 and 1.13, within the board's half width of 1.75.
                icons.Part($"Slot {i}", new Vector3((i - 1) * 1.13f, 0, 0), static slot =>
                {
                    slot.Part("Missing", new Vector3(0.32f, -0.42f, -0.06f), static tick =>
                    {
                        tick.Ball(new Vector3(0.15f, 0.15f, 0.03f), default, Bright.White);
                        tick.Ball(new Vector3(0.06f, 0.06f, 0.03f), new Vector3(0, 0, -0.02f), Bright.Ink);
                    });
                    // In the same corner as "Missing" but 0.02 further forward, so the star lies
                    // over the eye if both show.
                    slot.Part("Home", new Vector3(0.32f, -0.42f, -0.08f),
                        static tick => tick.Cutout(Outlines.Star(0.24f), 0.06f, default, ZooLook.Yellow, round: 0.02f));
                });
            }
        });
        make.Obstacle(new Vector3(3.6f, 2.4f, 0.5f), default);
    });

    /// <summary>
    /// Here way is 1 for a leaf that reaches right from its hinge and -1 for one that reaches left;
    /// each X is multiplied by it. GateLeaves uses the same signs for its turns.
    /// </summary>
    private static void AddLeaf(ModelBuilder leaf, int way)
    {
        float width = DoorWidth / 2 - 0.04f;
        for (int i = 0; i < 4; i++)
        {
            // The width of 1.11 is shared by four planks with gaps of 0.03. Each is 0.04 lower
            // than the last, from 2.3 at the hinge to 2.18 in the middle of the gate.
            leaf.Block(new Vector3(width / 4 - 0.03f, 2.3f - i * 0.04f, 0.1f), new Vector3(way * width * (i + 0.5f) / 4, 0.06f, 0),
                i % 2 == 0 ? Calm.Plank : Calm.LightPlank, round: 0.03f);
        }

        foreach (float height in (ReadOnlySpan<float>)[0.45f, 1.7f])
        {
            leaf.Block(new Vector3(width, 0.15f, 0.06f), new Vector3(way * width / 2, height, -0.07f), ZooLook.Timber, round: 0.02f);
        }

        // The knob sits 0.12 from the free edge, away from the hinge.
        leaf.Ball(0.08f, new Vector3(way * (width - 0.12f), 1.15f, -0.12f), ZooLook.Yellow);
    }

    /// <summary>
    /// Within shifts and scales the whole paw, so the shapes inside are measured from its pad.
    /// </summary>
    private static void AddPaw(ModelBuilder make, Vector3 at, float size = 1) => make.Within(at, default, () =>
    {
        make.Ball(new Vector3(0.25f, 0.21f, 0.06f), default, ZooLook.Yellow);
        for (int i = 0; i < 4; i++)
        {
            // Gives -0.825, -0.275, 0.275 and 0.825 radians from straight up, so the four toes fan
            // out evenly above the pad, the inner two highest.
            float angle = (i - 1.5f) * 0.55f;
            make.Ball(new Vector3(0.085f, 0.1f, 0.05f), new Vector3(MathF.Sin(angle) * 0.36f, MathF.Cos(angle) * 0.33f, 0), ZooLook.Yellow);
        }
    }, size);
}

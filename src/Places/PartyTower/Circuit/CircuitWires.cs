/*
 * Makes the tiles from which the puzzle generator lays its wall: a start, an end, two shapes of
 * wire and six fillers. Each tile is a square plate centred on its origin, so it can turn in its
 * cell by quarters. The models are drawn towards -Z, where the camera stands. MakeWires turns the
 * two wire shapes into a table of twelve ways through a cell, and LetFeel gives each tile its
 * touch box and sound.
 */
namespace Bravonauts.Places.PartyTower;

/// <summary>The tiles of the wall: wires, where the current comes from, where it wants to go, and what only fills gaps.</summary>
internal static class CircuitWires
{
    /// <summary>
    /// The one measure for plates, wires, touch boxes and the frame around the circuit; the
    /// generator gets it as its cell size too. Details in plain numbers, such as niches and bulbs,
    /// do not grow with it.
    /// </summary>
    public const float Cell = 1.8f;

    private const float Half = Cell / 2;
    /// <summary>
    /// 1.72, which leaves a seam of 0.08 between neighbouring tiles.
    /// </summary>
    private const float Plate = Cell - 0.08f;
    private const float Wire = 0.16f;

    private static readonly Color Copper = Color.FromHex("4A4690");

    /// <summary>
    /// Runs from x = -0.82 to 0.82, so both ends stay just within the plate, whose edge is at 0.86.
    /// </summary>
    private static readonly Vector3[] Across = [new(-Half + Wire / 2, 0, 0), new(0, 0, 0), new(Half - Wire / 2, 0, 0)];

    /// <summary>From the left side down, around the corner between them.</summary>
    private static readonly Vector3[] Around = [.. Enumerable.Range(0, 9).Select(static i =>
    {
        (float sine, float cosine) = MathF.SinCos(MathF.PI / 2 * i / 8);
        // A quarter circle around the lower left corner of the cell. Step 0 gives (-0.9, 0), the
        // middle of the left side, step 4 about (-0.26, -0.26), and step 8 gives (0, -0.9), the
        // middle of the lower side.
        return new Vector3((sine - 1) * Half, (cosine - 1) * Half, 0);
    })];

    /// <summary>In the order in which a quarter turn leads from one to the next.</summary>
    private static readonly PieceDirection[] Sides = [PieceDirection.West, PieceDirection.South, PieceDirection.East, PieceDirection.North];

    private static readonly Model StartPlate = new("Dynamo", make =>
    {
        AddPlate(make, TowerLook.Pink);
        // Turned by -90 degrees, a can grows towards the camera: from z = -0.12 by 0.16 to -0.28,
        // right behind the flash at -0.3.
        make.Can(0.5f, 0.16f, new Vector3(0, 0, -0.12f), TowerLook.Lemon, new Vector3(-90, 0, 0), round: 0.05f);
        make.Cutout([new(0.09f, 0.36f), new(-0.22f, -0.05f), new(-0.02f, -0.05f), new(-0.08f, -0.36f), new(0.22f, 0.08f),
            new(0.03f, 0.08f)], 0.08f, new Vector3(0, 0, -0.3f), Bright.White, round: 0.03f);

        // Where the hero stands.
        make.Block(new Vector3(1.5f, 0.14f, 0.8f), new Vector3(0, -0.84f, -0.5f), TowerLook.Lemon, round: 0.06f);
    });

    private static readonly Model EndPlate = new("Lamp holder", make =>
    {
        AddPlate(make, TowerLook.Cyan);
        // Its rim is at -0.52 + 0.24 = -0.28. MakeEnd sets the foot of the bulb at -0.32, so that
        // it sits a little inside.
        make.Can(0.3f, 0.24f, new Vector3(0, -0.52f, -0.4f), Bright.Silver, round: 0.05f);
    });

    /// <summary>Little niches in which guests of the party have left something.</summary>
    private static readonly Model[] FillerPlates =
    [
        Niche("Cake in the wall", Color.FromHex("8E4AA8"), make =>
        {
            make.Turned([new(0, 0), new(0.2f, 0), new(0.3f, 0.34f), new(0, 0.34f)], default, TowerLook.Cyan, round: 0.02f);
            // The scoops sink into each other: this one begins at 0.22, below the rim at 0.34, and
            // the next at 0.45, below the top of this one at 0.62.
            make.Ball(new Vector3(0.36f, 0.2f, 0.3f), new Vector3(0, 0.42f, 0), TowerLook.Blossom);
            make.Ball(new Vector3(0.24f, 0.17f, 0.22f), new Vector3(0, 0.62f, 0), TowerLook.Blossom);
            make.Ball(0.1f, new Vector3(0, 0.82f, 0), Bright.Cherry);
        }),
        Niche("Lemonade in the wall", Color.FromHex("4A55C4"), make =>
        {
            make.Turned([new(0, 0), new(0.2f, 0), new(0.29f, 0.64f), new(0, 0.64f)], default, TowerLook.Lemon, round: 0.03f, low: Bright.Tangerine);
            // Starts at 0.5, below the rim at 0.64, so that the straw seems to stand in the drink.
            make.Rod(new Vector3(0.02f, 0.5f, 0), new Vector3(0.24f, 1.02f, 0), 0.045f, TowerLook.Pink);
            make.Can(0.17f, 0.06f, new Vector3(-0.26f, 0.68f, 0), Bright.Lime, new Vector3(-90, 0, 0), round: 0.02f);
        }),
        Niche("Loudspeaker in the wall", Color.FromHex("6A44B4"), make =>
        {
            make.Block(new Vector3(0.74f, 1.02f, 0.3f), default, TowerLook.Rose, round: 0.08f);
            // The two cones reach from 0.09 to 0.59 and from 0.63 to 0.91, so they neither touch
            // nor leave the box, which is 1.02 high.
            foreach ((float y, float radius) in (ReadOnlySpan<(float, float)>)[(0.34f, 0.25f), (0.77f, 0.14f)])
            {
                make.Can(radius, 0.06f, new Vector3(0, y, -0.14f), TowerLook.Midnight, new Vector3(-90, 0, 0), round: 0.02f);
                make.Ball(new Vector3(radius * 0.5f, radius * 0.5f, 0.07f), new Vector3(0, y, -0.2f), TowerLook.Lemon);
            }
        }),
        Niche("Balloon in the wall", Color.FromHex("3F62C0"), make =>
        {
            make.Ball(new Vector3(0.31f, 0.37f, 0.24f), new Vector3(0, 0.68f, 0), Bright.Cherry);
            // Its tip ends at 0.35, inside the balloon, whose lower end is at 0.31.
            make.Turned([new(0, 0), new(0.09f, 0), new(0, 0.1f)], new Vector3(0, 0.25f, 0), Bright.Cherry, round: 0.01f);
            make.Tube([new(0, 0.26f, 0), new(0.07f, 0.14f, 0), new(-0.03f, 0, 0)], 0.02f, Bright.White, steps: 2);
        }),
        Niche("Socket in the wall", Color.FromHex("8A4494"), make =>
        {
            // Grows from z = 0 to -0.16, which is why the face is set at about that depth. Nearer
            // to the wall it would vanish inside.
            make.Can(0.44f, 0.16f, new Vector3(0, 0.52f, 0), Bright.Cream, new Vector3(-90, 0, 0), round: 0.07f);
            foreach (float side in (float[])[-1, 1])
            {
                make.Ball(new Vector3(0.075f, 0.1f, 0.04f), new Vector3(side * 0.15f, 0.6f, -0.16f), Bright.Ink);
                make.Ball(new Vector3(0.07f, 0.045f, 0.03f), new Vector3(side * 0.27f, 0.44f, -0.16f), TowerLook.Pink);
            }

            make.Tube([new(-0.12f, 0.4f, -0.17f), new(0, 0.34f, -0.17f), new(0.12f, 0.4f, -0.17f)], 0.025f, Bright.Ink, steps: 2);
        }),
        Niche("Cactus in the wall", Color.FromHex("5A48BC"), make =>
        {
            make.Turned([new(0, 0), new(0.19f, 0), new(0.26f, 0.28f), new(0, 0.28f)], default, Bright.Tangerine, round: 0.03f);
            make.Ball(new Vector3(0.2f, 0.36f, 0.2f), new Vector3(0, 0.56f, 0), Bright.Leaf);
            // Begins at x = 0.12, within the body's 0.2, so that the arm grows out of it without a
            // gap.
            make.Tube([new(0.12f, 0.5f, 0), new(0.34f, 0.52f, 0), new(0.36f, 0.76f, 0)], 0.075f, Bright.Leaf);
            make.Ball(new Vector3(0.12f, 0.08f, 0.12f), new Vector3(0, 0.93f, 0), TowerLook.Pink);
        }),
    ];

    /// <summary>One for each two sides of a cell.</summary>
    public static List<PiecePrefabMapping> MakeWires()
    {
        // Two tiles serve all twelve mappings; only direction and rotation differ.
        SceneObject straight = MakeWire("Straight wire", Across, CircuitPuzzlePiece.PieceType.Straight);
        SceneObject elbow = MakeWire("Bent wire", Around, CircuitPuzzlePiece.PieceType.Elbow);
        List<PiecePrefabMapping> mappings = [];
        for (int i = 0; i < 4; i++)
        {
            // Across to the opposite side. For i = 0 from west to east, not turned.
            Add(straight, i, 2, i);
            // Out by the next side in Sides. For i = 0 from west to south, just as Around is
            // drawn.
            Add(elbow, i, 1, i);
            // Out by the side before. The same bend is run through backwards and needs three
            // quarters more: for i = 0 from west to north it is turned by 270 degrees, which
            // brings its south end to the west and its west end to the north.
            Add(elbow, i, 3, i + 3);
        }

        return mappings;

        // Both remainders wrap around the four sides. With i = 3 the last elbow enters from the
        // north and leaves by side 6 % 4 = 2, the east, turned by 6 % 4 = 2 quarters, 180 degrees.
        void Add(SceneObject wire, int entered, int further, int quarters) => mappings.Add(new PiecePrefabMapping
        {
            piecePrefab = wire,
            enterDirection = Sides[entered],
            exitDirection = Sides[(entered + further) % 4],
            spawnRotation = Rotations.FromEuler(0, 0, quarters % 4 * 90),
        });
    }

    public static SceneObject MakeStart()
    {
        SceneObject start = StartPlate.Make();
        // A child of the start tile, so the landing place goes wherever the generator puts the
        // tile.
        new SceneObject("Landing", start.Transform, new Vector3(0, -0.9f, -0.52f)).Add<CircuitPuzzleStartLocation>();
        LetFeel(start, "sfx_phpt_spark");
        return start;
    }

    public static SceneObject MakeEnd()
    {
        SceneObject end = EndPlate.Make();
        LightBulb.AddTo(end, new Vector3(0, -0.32f, -0.4f), scale: 0.17f);
        LetFeel(end, "sfx_phpt_bulb");
        return end;
    }

    /// <summary>
    /// Sets no weight, so all fillers keep the same default one.
    /// </summary>
    public static List<FillerPieceWeighting> MakeFillers() => [.. FillerPlates.Select(static look =>
    {
        SceneObject filler = look.Make();
        LetFeel(filler, "sfx_phpt_filler");
        return new FillerPieceWeighting { item = filler };
    })];

    private static SceneObject MakeWire(string name, Vector3[] way, CircuitPuzzlePiece.PieceType type)
    {
        SceneObject wire = new Model(name, make =>
        {
            AddPlate(make, Bright.White);
            make.Tube([.. way.Select(static point => point with { Z = -0.1f })], Wire, Copper, steps: 2);
        }).Make();
        // Made as a child of the wire, so that it turns along with it. The piece gets it as
        // flowSprite.
        SceneObject current = new Model($"Current in a {name}", make =>
        {
            make.IsOffGround = true;
            make.CastsShadow = false;
            make.Finish = Finish.Glowing;
            // A little thicker than the copper and 0.04 nearer to the camera, so that no copper
            // shows through.
            make.Tube([.. way.Select(static point => point with { Z = -0.14f })], Wire + 0.01f, TowerLook.Lemon, steps: 2);
            make.Tube([.. way.Select(static point => point with { Z = -0.27f })], 0.05f, Bright.White, steps: 2);
        }).Make(wire.Transform);
        LetFeel(wire, "sfx_tap");
        // Turns around Z, the axis that points out of the wall and around which the mappings set
        // their spawnRotation.
        wire.Add<CircuitPuzzlePiece>(it =>
        {
            (it.pieceType, it.rotationAxis) = (type, Mixing.RotationAxis.Z);
            (it.flowSprite, it.interactionPoint) = (current, wire.Transform);
            (it.pipeTurnedSoundGroup, it.pipeFlowEnabledSoundGroup, it.wobblePromptSoundGroup) =
                ("sfx_phpt_wire_turns", "sfx_phpt_current", "sfx_phpt_wire_wobbles");
            (it.rotationDurationSeconds, it.rotationDelay) = (0.22f, 0);
        });
        return wire;
    }

    /// <summary>Dark above and lit below, so that it looks deep.</summary>
    /// <param name="build">What stands there, with its foot at the origin.</param>
    private static Model Niche(string name, Color color, Action<ModelBuilder> build) => new(name, make =>
    {
        AddPlate(make, color);
        make.CastsShadow = false;
        make.Detail = 0.7f;
        make.Block(new Vector3(1.36f, 1.36f, 0.03f), new Vector3(0, -0.68f, -0.08f), Color.Lerp(color, TowerLook.Midnight, 0.75f),
            round: 0.01f, low: Color.Lerp(color, TowerLook.Blossom, 0.3f));
        make.Block(new Vector3(1.36f, 0.08f, 0.2f), new Vector3(0, -0.7f, -0.14f), Color.Lerp(color, Color.White, 0.25f), round: 0.02f);
        // Moves the origin onto the shelf, whose top is at -0.7 + 0.08 = -0.62. From there the
        // niche is open for 1.3 upwards, which is the room that build has.
        make.Within(new Vector3(0, -0.62f, -0.22f), default, () => build(make));
    });

    private static void AddPlate(ModelBuilder make, Color color)
    {
        (make.IsOffGround, make.UnseenSide) = (true, Vector3.UnitZ);
        // A block is placed by its foot, so half a plate down centres it on the origin. Off
        // centre, a tile would leave its cell when turned.
        make.Block(new Vector3(Plate, Plate, 0.2f), new Vector3(0, -Plate / 2, 0.02f), color, round: 0.07f);
    }

    private static void LetFeel(SceneObject tile, string sound)
    {
        // As wide as the cell and not as the plate, so that a finger on the seam still meets a
        // tile.
        tile.AddTouchBox(default, new Vector3(Cell, Cell, 0.5f));
        tile.AnswerTouch(sound);
    }
}

using Bravonauts.Puzzles;

namespace Bravonauts.Places.PartyTower;

/// <summary>The tiles of the wall: wires, where the current comes from, where it wants to go, and what only fills gaps.</summary>
internal static class CircuitWires
{
    public const float Cell = 1.8f;

    private const float Half = Cell / 2;
    private const float Plate = Cell - 0.08f;
    private const float Wire = 0.16f;

    private static readonly Color Copper = Color.FromHex("4A4690");

    private static readonly Vector3[] Across = [new(-Half + Wire / 2, 0, 0), new(0, 0, 0), new(Half - Wire / 2, 0, 0)];

    /// <summary>From the left side down, around the corner between them.</summary>
    private static readonly Vector3[] Around = [.. Enumerable.Range(0, 9).Select(static i =>
    {
        (float sine, float cosine) = MathF.SinCos(MathF.PI / 2 * i / 8);
        return new Vector3((sine - 1) * Half, (cosine - 1) * Half, 0);
    })];

    /// <summary>In the order in which a quarter turn leads from one to the next.</summary>
    private static readonly PieceDirection[] Sides = [PieceDirection.West, PieceDirection.South, PieceDirection.East, PieceDirection.North];

    private static readonly Model StartPlate = new("Dynamo", make =>
    {
        AddPlate(make, TowerLook.Pink);
        make.Can(0.5f, 0.16f, new Vector3(0, 0, -0.12f), TowerLook.Lemon, new Vector3(-90, 0, 0), round: 0.05f);
        make.Cutout([new(0.09f, 0.36f), new(-0.22f, -0.05f), new(-0.02f, -0.05f), new(-0.08f, -0.36f), new(0.22f, 0.08f), new(0.03f, 0.08f)], 0.08f, new Vector3(0, 0, -0.3f), Bright.White, round: 0.03f);

        // Where the hero stands.
        make.Block(new Vector3(1.5f, 0.14f, 0.8f), new Vector3(0, -0.84f, -0.5f), TowerLook.Lemon, round: 0.06f);
    });

    private static readonly Model EndPlate = new("Lamp holder", make =>
    {
        AddPlate(make, TowerLook.Cyan);
        make.Can(0.3f, 0.24f, new Vector3(0, -0.52f, -0.4f), Bright.Silver, round: 0.05f);
    });

    private static readonly Model[] FillerPlates =
    [
        new("Daisy tile", make =>
        {
            AddPlate(make, Color.FromHex("7A3F96"));
            for (int i = 0; i < 7; i++)
            {
                (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 7);
                make.Ball(new Vector3(0.17f, 0.17f, 0.06f), new Vector3(sine * 0.3f, cosine * 0.3f, -0.13f), Quiet(TowerLook.Pink));
            }

            make.Ball(new Vector3(0.17f, 0.17f, 0.09f), new Vector3(0, 0, -0.15f), Quiet(TowerLook.Lemon));
        }),
        new("Switch tile", make =>
        {
            AddPlate(make, Color.FromHex("4A49B4"));
            make.Block(new Vector3(0.62f, 0.86f, 0.1f), new Vector3(0, -0.43f, -0.12f), Quiet(Bright.White), round: 0.05f);
            make.Block(new Vector3(0.34f, 0.42f, 0.14f), new Vector3(0, -0.02f, -0.18f), Quiet(TowerLook.Pink), new Vector3(14, 0, 0), round: 0.05f);
        }),
        new("Socket tile", make =>
        {
            AddPlate(make, Color.FromHex("5C44AE"));
            make.Can(0.46f, 0.1f, new Vector3(0, 0, -0.12f), Quiet(Bright.White), new Vector3(-90, 0, 0), round: 0.04f);
            foreach (float side in (float[])[-1, 1])
            {
                make.Ball(new Vector3(0.08f, 0.1f, 0.04f), new Vector3(side * 0.16f, 0.08f, -0.23f), Bright.Ink);
            }

            make.Tube([new(-0.14f, -0.14f, -0.235f), new(0, -0.2f, -0.235f), new(0.14f, -0.14f, -0.235f)], 0.025f, Bright.Ink, steps: 2);
        }),
    ];

    /// <summary>One for each two sides of a cell.</summary>
    public static List<PiecePrefabMapping> MakeWires()
    {
        SceneObject straight = MakeWire("Straight wire", Across, CircuitPuzzlePiece.PieceType.Straight);
        SceneObject elbow = MakeWire("Bent wire", Around, CircuitPuzzlePiece.PieceType.Elbow);
        List<PiecePrefabMapping> mappings = [];
        for (int i = 0; i < 4; i++)
        {
            Add(straight, i, 2, i);
            Add(elbow, i, 1, i);
            Add(elbow, i, 3, i + 3);
        }

        return mappings;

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

    public static List<FillerPieceWeighting> MakeFillers() => [.. FillerPlates.Select(static look =>
    {
        SceneObject filler = look.Make();
        LetFeel(filler, "sfx_phpt_filler");
        filler.Add<PassesKnocksOn>();
        return new FillerPieceWeighting { item = filler };
    })];

    /// <summary>What only fills gaps must not call louder than a wire.</summary>
    private static Color Quiet(Color color) => Color.Lerp(color, TowerLook.Violet, 0.34f);

    private static SceneObject MakeWire(string name, Vector3[] way, CircuitPuzzlePiece.PieceType type)
    {
        SceneObject wire = new Model(name, make =>
        {
            AddPlate(make, Bright.White);
            make.Tube([.. way.Select(static point => point with { Z = -0.1f })], Wire, Copper, steps: 2);
        }).Make();
        SceneObject current = new Model($"Current in a {name}", make =>
        {
            make.IsOffGround = true;
            make.CastsShadow = false;
            make.Finish = Finish.Glowing;
            make.Tube([.. way.Select(static point => point with { Z = -0.14f })], Wire + 0.01f, TowerLook.Lemon, steps: 2);
            make.Tube([.. way.Select(static point => point with { Z = -0.27f })], 0.05f, Bright.White, steps: 2);
        }).Make(wire.Transform);
        LetFeel(wire, "sfx_tap");
        wire.Add<CircuitPuzzlePiece>(it =>
        {
            (it.pieceType, it.rotationAxis) = (type, Mixing.RotationAxis.Z);
            (it.flowSprite, it.interactionPoint) = (current, wire.Transform);
            (it.pipeTurnedSoundGroup, it.pipeFlowEnabledSoundGroup, it.wobblePromptSoundGroup) = ("sfx_phpt_wire_turns", "sfx_phpt_current", "sfx_phpt_wire_wobbles");
            (it.rotationDurationSeconds, it.rotationDelay) = (0.22f, 0);
        });
        return wire;
    }

    private static void AddPlate(ModelBuilder make, Color color)
    {
        make.IsOffGround = true;
        make.Block(new Vector3(Plate, Plate, 0.2f), new Vector3(0, -Plate / 2, 0.02f), color, round: 0.07f);
    }

    private static void LetFeel(SceneObject tile, string sound)
    {
        tile.AddTouchBox(default, new Vector3(Cell, Cell, 0.5f));
        tile.AnswerTouch(sound);
    }
}

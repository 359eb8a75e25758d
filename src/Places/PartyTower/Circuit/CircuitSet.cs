namespace Bravonauts.Places.PartyTower;

/// <summary>A long wall of which the child sees one piece after the other. Both ends of the way look alike.</summary>
internal static class CircuitSet
{
    /// <summary>From the circuit to each end of the way.</summary>
    public const float Way = 22;

    /// <summary>The front of the wall.</summary>
    public const float WallDepth = 1.6f;

    /// <summary>The middle of the cell at the lower left.</summary>
    public static readonly Vector3 FirstCell = new(-4.35f, 1.62f, WallDepth - 0.2f);

    /// <summary>The middle of the circuit.</summary>
    private static readonly Vector3 Middle = FirstCell + new Vector3(CircuitWires.Cell * 2.5f, CircuitWires.Cell, 0);

    private static readonly Vector2[] Flash =
        [new(0.07f, 0.42f), new(-0.24f, -0.05f), new(-0.02f, -0.05f), new(-0.09f, -0.42f), new(0.24f, 0.08f), new(0.03f, 0.08f)];
    private static readonly Color Wall = Color.FromHex("3A3FA8");
    private static readonly Color Warm = Color.FromHex("FFF1C4");

    private static readonly Model Room = new("Wall of wires", make =>
    {
        const float length = 90;
        make.UnseenSide = Vector3.UnitZ;
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        SetFloor.Add(make, -length / 2, length / 2, -20, WallDepth, TowerLook.Pink, onStage: 0.88f);
        make.Add(LitWall(length, height: 15), default, Color.White);
        make.Block(new Vector3(length, 0.5f, 0.24f), new Vector3(0, 0, WallDepth - 0.08f), TowerLook.Blossom, round: 0.06f);

        // Behind the plaster run more wires than anybody knows.
        for (int i = 0; i < 7; i++)
        {
            float y = 0.95f + i * 1.7f;
            make.Block(new Vector3(length, 0.09f, 0.04f), new Vector3(0, y, WallDepth - 0.02f), Color.FromHex("4F55C4"), round: 0.02f);
        }

        // Both ends of the way lie just so many columns apart, so that the pattern is the same there.
        const int rows = 6;
        const int columnsOfWay = 21;
        for (int i = 0; i < 2 * columnsOfWay * rows; i++)
        {
            var place = new Vector3((i / rows - columnsOfWay + i % 2 * 0.5f) * 2 * Way / columnsOfWay, 1.85f + i % rows * 1.7f, WallDepth - 0.02f);
            make.Flat(i % 3 == 0 ? Outlines.Star(0.34f, 4, 0.34f) : Flash, place, Color.FromHex("5258C8"));
        }

        make.Obstacle(new Vector3(length, 2, 24), new Vector3(0, -2, -8));
    });

    /// <summary>A frame around the circuit, set with little bulbs like a mirror in a theatre.</summary>
    private static readonly Model Frame = new("Frame of the circuit", make =>
    {
        (float width, float height) = (CircuitWires.Cell * 6, CircuitWires.Cell * 3);
        (make.IsOffGround, make.UnseenSide) = (true, Vector3.UnitZ);
        make.Block(new Vector3(width + 0.5f, height + 0.5f, 0.16f), Middle + new Vector3(0, -height / 2 - 0.25f, 0.14f),
            TowerLook.Midnight, round: 0.06f);
        foreach (float side in (float[])[-1, 1])
        {
            make.Block(new Vector3(width + 0.7f, 0.26f, 0.34f), Middle + new Vector3(0, side * (height / 2 + 0.2f) - 0.13f, 0),
                TowerLook.Rose, round: 0.09f);
            make.Block(new Vector3(0.26f, height + 0.6f, 0.34f), Middle + new Vector3(side * (width / 2 + 0.2f), -height / 2 - 0.3f, 0),
                TowerLook.Rose, round: 0.09f);
            for (int i = 0; i < 13; i++)
            {
                AddBulb(new Vector3((i - 6) * width / 12, side * (height / 2 + 0.2f), -0.2f));
            }

            for (int i = 1; i < 6; i++)
            {
                AddBulb(new Vector3(side * (width / 2 + 0.2f), (i - 3) * height / 6, -0.2f));
            }
        }

        void AddBulb(Vector3 place)
        {
            make.Finish = Finish.Glowing;
            make.Ball(0.12f, Middle + place, Warm);
            make.Finish = Finish.Shiny;
            make.Glow(Middle + place, 0.7f, Color.FromHex("FFC85A").WithAlpha(0.75f));
        }
    });

    private static readonly Model Socket = new("Socket of the great bulb", make =>
    {
        make.Can(1.25f, 0.3f, default, TowerLook.Lemon, round: 0.1f);
        make.Turned([new(0, 0), new(0.95f, 0), new(0.95f, 0.7f), new(0, 0.7f)], new Vector3(0, 0.28f, 0), Bright.Silver, round: 0.08f, sides: 36);
        make.Tube(Rings.Level(0.97f, 0.5f, 30), 0.06f, Color.FromHex("A8B2C6"), steps: 1);
        make.Tube(Rings.Level(0.97f, 0.75f, 30), 0.06f, Color.FromHex("A8B2C6"), steps: 1);
    });

    /// <summary>Hides what happens at both ends of the way: a fuse box as high as a house.</summary>
    private static readonly Model FuseBox = new("Fuse box", make =>
    {
        make.Block(new Vector3(6.4f, 7.2f, 0.8f), default, TowerLook.Violet, round: 0.2f);
        make.Block(new Vector3(5.4f, 6.2f, 0.2f), new Vector3(0, 0.5f, -0.42f), TowerLook.Blossom, round: 0.12f);
        make.Ball(0.24f, new Vector3(2.2f, 3.4f, -0.6f), TowerLook.Lemon);
        make.Cutout([new(0.5f, 1.9f), new(-1.1f, -0.25f), new(-0.12f, -0.25f), new(-0.5f, -1.9f), new(1.1f, 0.4f), new(0.18f, 0.4f)], 0.2f,
            new Vector3(-0.1f, 3.7f, -0.6f), TowerLook.Lemon, round: 0.1f);
    });

    public static SceneObject AddTo(Scene scene)
    {
        (TowerLook.Indoors with { HazeRange = new Vector2(40, 140), SunStrength = 0.55f }).AddTo(scene, width: 20);
        Frame.AddTo(scene, default);

        // As long as half the way, so that both ends look alike.
        for (int i = -3; i < 3; i++)
        {
            Vector3 hook = new(i * Way / 2, 9.3f, WallDepth - 0.3f);
            LightStrings.AddTo(scene, hook, hook + new Vector3(Way / 2, 0, 0), TowerLook.Lamps);
        }

        return Room.AddTo(scene, default);
    }

    public static SceneObject AddFuseBox(Scene scene)
    {
        SceneObject box = FuseBox.AddTo(scene, new Vector3(Way, 0, WallDepth - 0.5f));
        box.AnswerTouch("sfx_phpt_filler");
        return box;
    }

    /// <summary>As big as a wardrobe, and with room for a dream.</summary>
    /// <returns>What a finger touches of it.</returns>
    public static SceneObject AddGreatBulb(Scene scene, Vector3 place)
    {
        SceneObject socket = Socket.AddTo(scene, place, turn: 16);
        LightBulb.AddTo(socket, new Vector3(0, 0.9f, 0), scale: 0.95f);
        socket.AddTouchBox(new Vector3(0, 2.6f, 0), new Vector3(3, 5.2f, 2.6f));
        socket.AnswerTouch("sfx_phpt_bulb", Particles.Sparkle, new Vector3(0, 3.2f, -1.8f), swing: 3);
        return socket;
    }

    /// <summary>Blinks at its foot when somebody knocks.</summary>
    public static CircuitPuzzlePartyLight AddSocketLight(SceneObject socket)
    {
        SceneObject light = new("Light of the socket", socket.Transform, new Vector3(0, 0.62f, -1.12f));
        SpriteRenderer look = light.Add<SpriteRenderer>(it =>
        {
            it.sprite = Drawn.Ball;
            it.size = new Vector2(0.42f);
            it.color = TowerLook.Lemon;
            it.Enabled = false;
        });
        return light.Add<CircuitPuzzlePartyLight>(it => (it.lightSpriteRenderer, it.flashingInterval) = (look, 0.12f));
    }

    /// <summary>What the electrician has left behind, in one colour after the other.</summary>
    public static CircuitPuzzleBrickSwitcher.BrickSets AddBricks(Scene scene, Vector3 place, float turn, params Color[] colors) => new()
    {
        bricks = [.. colors.Select(color =>
        {
            SceneObject brick = new Model("Brick", make => make.Brick(3, 2, 2, default, color)).AddTo(scene, place, turn, scale: 1.2f);
            brick.AnswerTouch("sfx_Zbv_brick_click_01");
            return brick;
        })],
    };

    /// <summary>One of nine over the circuit.</summary>
    /// <returns>What shines of it.</returns>
    public static SceneObject AddLamp(SceneObject lamps, int number)
    {
        Vector3 place = FirstCell + new Vector3((number * 0.625f) * CircuitWires.Cell, CircuitWires.Cell * 2.5f + 0.42f, -0.05f);
        Color color = TowerLook.Lamps[number % TowerLook.Lamps.Length];
        Lamp("Lamp that is out", Color.Lerp(TowerLook.DarkLamp, color, 0.65f), Finish.Shiny, 0.19f).Make(lamps.Transform, place);
        SceneObject glow = Lamp("Lamp that shines", color, Finish.Glowing, 0.21f).Make(lamps.Transform, place);
        new SceneObject("Halo", glow.Transform).Add<Halo>(it => (it.color, it.size) = (color.WithAlpha(0.6f), 1.5f));
        return glow;
    }

    /// <summary>With what the bulbs around the circuit throw onto it. Painted, because as light it would cost much in each picture.</summary>
    private static Mesh LitWall(float length, float height)
    {
        const int columns = 84;
        const int rows = 14;
        var reach = new Vector2(13, 7.4f);
        var lit = Color.FromHex("9A62D8");
        var wall = new MeshBuilder();
        for (int i = 0; i <= rows; i++)
        {
            for (int j = 0; j <= columns; j++)
            {
                var place = new Vector3(((float)j / columns - 0.5f) * length, height * i / rows, WallDepth);
                float light = MathF.Max(0, 1 - ((place - Middle).XY() / reach).LengthSquared());
                int corner = wall.AddCorner(place, -Vector3.UnitZ, color: Color.Lerp(Wall, lit, light * light));
                if (i > 0 && j > 0)
                {
                    wall.AddQuad(corner, corner - 1, corner - columns - 2, corner - columns - 1);
                }
            }
        }

        return wall.Build("Lit wall");
    }

    private static Model Lamp(string name, Color color, Finish finish, float radius) => new(name, make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = finish;
        make.Ball(radius, default, color);
    });
}

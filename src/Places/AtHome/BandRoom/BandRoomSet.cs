namespace Bravonauts.Places.AtHome;

/// <summary>
/// The room where the friends' band rehearses, from left to right: way back to the garden and boom box, dance floor, stage.
/// All of it is in view at once, also in a narrow window. Its objects have no components yet but looks and colliders.
/// </summary>
public sealed class BandRoomSet
{
    public const float Width = 16.4f;

    private const float Depth = 6.5f;
    private const float TileSize = 1.32f;
    private const float StageMiddle = 3.95f;

    /// <summary>Where the stage's planks are.</summary>
    public static readonly float StageHeight = BrickGrid.Layer + 0.03f;

    private static readonly Vector3 BoomBoxPlace = new(-4.2f, 0.42f, 3.6f);
    private static readonly Color[] TileColors = [.. new[] { "FF8FB6", "FFD663", "7FE0E8", "B79BFF" }.Select(Color.FromHex)];

    // Modelled once, however often one comes in.
    private static readonly Model Walls = Rooms.Walls(Width, 10, Depth, Color.FromHex("C0AFF7"), Color.FromHex("7690EC"), Calm.LightPlank);
    private static readonly Model Cloth = Rooms.Drapes(6.2f, 5.2f, Bright.Cherry);
    private static readonly Model Lights = Rooms.StringLights(new Vector3(-4.3f, 0, 0), new Vector3(4.3f, -0.2f, 0), 0.6f, 16);
    private static readonly Model Flags = Rooms.Bunting(new Vector3(-8, 0, 0), new Vector3(8, 0, 0), 0.7f, 26);
    private static readonly Model Box = new("Crate", make => make.Brick(4, 2, 2, new Vector3(0, -0.06f, 0), Bright.Sky));
    private static readonly Model Pane = new("Window", static make =>
    {
        make.IsOffGround = true;
        HouseParts.Window(make, default, 1.7f, 3.2f, Bright.White);
    });
    private static readonly Model Tile = new("Dance tile", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Block(new Vector3(TileSize - 0.05f, 0.05f, TileSize - 0.05f), default, Color.White, round: 0.025f);
    });

    private BandRoomSet(Scene scene)
    {
        Air = scene.Create("Air").Add<SceneLook>(look =>
        {
            (look.skyTop, look.skyBottom) = (Color.FromHex("6A5AA8"), Color.FromHex("8C78C4"));
            (look.ambientTop, look.ambientBottom) = (Color.FromHex("DCD2F2"), Color.FromHex("C4A8A0"));
            (look.leftRim, look.rightRim) = (Content.Sets.Lights.Stage.LeftRim, Content.Sets.Lights.Stage.RightRim);
        });
        Sun = scene.Create("Sun").Add<Light>(light => (light.color, light.intensity) = (new Color(1, 0.96f, 0.9f), 1.2f));
        Sun.Transform.LocalEulerAngles = new Vector3(42, 20, 0);
        Floor = Walls.AddTo(scene, default);
        WayOut = Ways.CurtainArch.AddTo(scene, new Vector3(-5.95f, 0, Depth - 0.75f));
        BoomBox = Instruments.BoomBox.AddTo(scene, BoomBoxPlace, 6, 1.2f);
        Keyboard = Instruments.Keyboard.AddTo(scene, new Vector3(2.6f, StageHeight, 4.6f), 10, 1.1f);
        Drums = Instruments.DrumKit.AddTo(scene, new Vector3(4.65f, StageHeight, 5), 0, 1.1f);
        Guitar = Instruments.GuitarOnStand.AddTo(scene, new Vector3(6.85f, StageHeight, 4.5f), -8, 1.1f);
        Microphone = Instruments.Microphone.AddTo(scene, new Vector3(1.2f, StageHeight, 3.6f), 0, 0.95f);
        SpeakerTower = Instruments.SpeakerTower.AddTo(scene, new Vector3(-0.1f, 0, 5.4f), 10, 1.15f);
        DiscoBall = Instruments.DiscoBall.AddTo(scene, new Vector3(-2, 12, 3.6f));
        DiscoBall.Get<MeshRenderer>()!.castsShadow = false;
        DanceFloor = AddDanceFloor(scene);
        Stage = Rooms.Stage.AddTo(scene, new Vector3(StageMiddle, 0, Depth - 1.75f));
        Drapes = Cloth.AddTo(scene, new Vector3(StageMiddle, 0.25f, Depth - 0.3f));
        StageLamps = Rooms.StageLamps.AddTo(scene, new Vector3(StageMiddle, 6.45f, 4.6f));
        Crate = Box.AddTo(scene, BoomBoxPlace with { Y = 0 }, 6);
        BeanBags = [Furniture.LimeBeanBag.AddTo(scene, new Vector3(5.35f, 0, -0.3f), -20, 0.9f),
            Furniture.BeanBag.AddTo(scene, new Vector3(-5.4f, 0, 0.4f), 20, 0.9f)];
        SnackTable = Furniture.SnackTable.AddTo(scene, new Vector3(-4, 0, -0.2f));
        Rug = Rooms.PianoRug.AddTo(scene, new Vector3(0, 0, -4.55f));
        Posters = [.. Rooms.Posters.Select((poster, i) =>
            poster.AddTo(scene, new Vector3(-4.2f + i % 2 * 3.3f, 2.9f + i / 2 * 2, Depth - 0.06f), 0, 1.15f))];
        Window = Pane.AddTo(scene, new Vector3(-2.55f, 3.9f, Depth - 0.02f));
        StringLights = Lights.AddTo(scene, new Vector3(-3.7f, 6.6f, Depth - 0.4f));
        Bunting = Flags.AddTo(scene, new Vector3(0, 8.3f, Depth - 0.5f));
    }

    public SceneLook Air { get; }

    public Light Sun { get; }

    /// <summary>With the walls.</summary>
    public SceneObject Floor { get; }

    /// <summary>Has parts "Left curtain" and "Right curtain".</summary>
    public SceneObject WayOut { get; }

    /// <summary>Has parts "Left speaker" and "Right speaker".</summary>
    public SceneObject BoomBox { get; }

    /// <summary>Has parts "Upper speaker" and "Lower speaker".</summary>
    public SceneObject SpeakerTower { get; }

    public SceneObject Stage { get; }

    public SceneObject Keyboard { get; }

    public SceneObject Drums { get; }

    public SceneObject Guitar { get; }

    public SceneObject Microphone { get; }

    /// <summary>On the stage, each with a spot "Player".</summary>
    public IReadOnlyList<SceneObject> Band => [Keyboard, Drums, Guitar, Microphone];

    public SceneObject Drapes { get; }

    public SceneObject StageLamps { get; }

    /// <summary>Carries the boom box.</summary>
    public SceneObject Crate { get; }

    public IReadOnlyList<SceneObject> BeanBags { get; }

    public SceneObject SnackTable { get; }

    /// <summary>Only seen in narrow windows, which show more floor.</summary>
    public SceneObject Rug { get; }

    /// <summary>Star, heart, flash and record.</summary>
    public IReadOnlyList<SceneObject> Posters { get; }

    public SceneObject Window { get; }

    public SceneObject StringLights { get; }

    public SceneObject Bunting { get; }

    /// <summary>Waits above the view; its place is the upper end of its rod.</summary>
    public SceneObject DiscoBall { get; }

    /// <summary>Four by three tiles, row by row from the front.</summary>
    public IReadOnlyList<SceneObject> DanceFloor { get; }

    /// <summary>No two neighbours are alike.</summary>
    /// <param name="shift">Lets the pattern wander.</param>
    public static Color TileColor(int tile, int shift = 0) => TileColors[(tile % 4 + tile / 4 * 3 + shift) % TileColors.Length];

    public static BandRoomSet AddTo(Scene scene) => new(scene);

    private static List<SceneObject> AddDanceFloor(Scene scene)
    {
        List<SceneObject> floor = [];
        for (int i = 0; i < 12; i++)
        {
            SceneObject tile = Tile.AddTo(scene, new Vector3(-2.35f + i % 4 * TileSize, 0, i / 4 * TileSize - 0.9f));
            tile.Get<MeshRenderer>()!.Overrides.SetColor("_Color", TileColor(i));
            floor.Add(tile);
        }

        return floor;
    }
}

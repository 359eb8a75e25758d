using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Content.Sets;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>
/// The room where the friends' band rehearses, from left to right: way back to the garden and boom box, dance floor, stage.
/// All of it is in view at once, also in a narrow window. Its objects have no components yet but looks and colliders.
/// </summary>
public sealed class BandRoomSet
{
    public const float Width = 16.4f;

    private const float Depth = 6.5f;
    private const float TileSize = 1.32f;

    /// <summary>Where the stage's planks are.</summary>
    public static readonly float StageHeight = BrickGrid.Layer + 0.03f;

    private static readonly Vector3 BoomBoxPlace = new(-4.1f, 0.42f, 3.6f);

    // Modelled once, however often one comes in.
    private static readonly Model Walls = Rooms.Walls(Width, 10, Depth, Color.FromHex("C0AFF7"), Color.FromHex("7690EC"), Calm.LightPlank);
    private static readonly Model Drapes = Rooms.Drapes(6.2f, 5.2f, Bright.Cherry);
    private static readonly Model Lights = Rooms.StringLights(new Vector3(-8, 7.6f, Depth - 0.4f), new Vector3(0.6f, 7.3f, Depth - 0.4f), 0.8f, 16);
    private static readonly Model Bunting = Rooms.Bunting(new Vector3(-8, 8.3f, Depth - 0.5f), new Vector3(8, 8.3f, Depth - 0.5f), 0.7f, 26);
    private static readonly Model Crate = new("Crate", make => make.Brick(4, 2, 2, new Vector3(0, -0.06f, 0), Bright.Sky));
    private static readonly Model Window = new("Window", make => HouseParts.Window(make, default, 1.7f, 3.2f, Bright.White));
    private static readonly Model[] Tiles = [.. new[] { "FF8FB6", "FFD663", "7FE0E8", "B79BFF" }.Select(MakeTile)];

    private BandRoomSet(Scene scene)
    {
        scene.Create("Air").Add<SceneLook>(look =>
        {
            (look.skyTop, look.skyBottom) = (Color.FromHex("6A5AA8"), Color.FromHex("8C78C4"));
            (look.ambientTop, look.ambientBottom) = (Color.FromHex("DCD2F2"), Color.FromHex("C4A8A0"));
        });
        scene.Create("Sun").Add<Light>(light => (light.color, light.intensity) = (new Color(1, 0.96f, 0.9f), 1.2f)).Transform.LocalEulerAngles = new Vector3(42, 20, 0);
        Walls.AddTo(scene, default);
        WayOut = Ways.CurtainArch.AddTo(scene, new Vector3(-5.95f, 0, Depth - 0.75f));
        BoomBox = Instruments.BoomBox.AddTo(scene, BoomBoxPlace, 6);
        Band =
        [
            Instruments.Keyboard.AddTo(scene, new Vector3(2, StageHeight, 4.6f), 10, 1.1f),
            Instruments.DrumKit.AddTo(scene, new Vector3(4.2f, StageHeight, 5), 0, 1.1f),
            Instruments.GuitarOnStand.AddTo(scene, new Vector3(6.05f, StageHeight, 4.5f), -8, 1.1f),
            Instruments.Microphone.AddTo(scene, new Vector3(3.2f, StageHeight, 3.6f), 0, 1.1f),
        ];
        DiscoBall = Instruments.DiscoBall.AddTo(scene, new Vector3(-2, 12, 3.6f));
        DanceFloor = AddDanceFloor(scene);
        AddStage(scene);
        AddDecoration(scene);
    }

    /// <summary>Has parts "Left curtain" and "Right curtain".</summary>
    public SceneObject WayOut { get; }

    /// <summary>Has parts "Left speaker" and "Right speaker".</summary>
    public SceneObject BoomBox { get; }

    /// <summary>On the stage: keyboard, drums, guitar, microphone, each with a spot "Player".</summary>
    public IReadOnlyList<SceneObject> Band { get; }

    /// <summary>Waits above the view; its place is the upper end of its rod.</summary>
    public SceneObject DiscoBall { get; }

    /// <summary>Four by three tiles, row by row from the front.</summary>
    public IReadOnlyList<SceneObject> DanceFloor { get; }

    public static BandRoomSet AddTo(Scene scene) => new(scene);

    private static void AddStage(Scene scene)
    {
        const float middle = 3.95f;
        Rooms.Stage.AddTo(scene, new Vector3(middle, 0, Depth - 1.75f));
        Drapes.AddTo(scene, new Vector3(middle, 0.25f, Depth - 0.3f));
        Rooms.StageLamps.AddTo(scene, new Vector3(middle, 6.9f, 4.6f));
        Instruments.SpeakerTower.AddTo(scene, new Vector3(0.05f, 0, 5.4f), 10, 1.15f);
    }

    private static void AddDecoration(Scene scene)
    {
        Crate.AddTo(scene, BoomBoxPlace with { Y = 0 }, 6);
        Furniture.BeanBag.AddTo(scene, new Vector3(-4.8f, 0, 0.4f), 20, 0.9f);
        for (int i = 0; i < Rooms.Posters.Length; i++)
        {
            Rooms.Posters[i].AddTo(scene, new Vector3(-4.2f + i % 2 * 3.3f, 2.9f + i / 2 * 2, Depth - 0.06f), 0, 1.15f);
        }

        Window.AddTo(scene, new Vector3(-2.55f, 3.9f, Depth - 0.02f));
        Lights.AddTo(scene, default);
        Bunting.AddTo(scene, default);
    }

    private static List<SceneObject> AddDanceFloor(Scene scene)
    {
        List<SceneObject> floor = [];
        for (int i = 0; i < 12; i++)
        {
            floor.Add(Tiles[(i % 4 + i / 4 * 2) % 4].AddTo(scene, new Vector3(-2.75f + i % 4 * TileSize, 0, i / 4 * TileSize - 0.9f)));
        }

        return floor;
    }

    private static Model MakeTile(string color) => new("Dance tile", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Block(new Vector3(TileSize - 0.05f, 0.05f, TileSize - 0.05f), default, Color.FromHex(color), round: 0.025f);
    });
}

using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Content.Sets;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>
/// The room where the friends' band rehearses, from left to right: way back to the garden, dance floor, stage.
/// The boom box, the instruments and the disco ball are the scene's own.
/// </summary>
public sealed class BandRoomSet
{
    public const float Width = 21;

    private const float Depth = 7.5f;

    /// <summary>Where the stage's planks are.</summary>
    public static readonly float StageHeight = BrickGrid.Layer + 0.03f;

    private BandRoomSet(Scene scene)
    {
        scene.Create("Air").Add<SceneLook>(look =>
        {
            (look.skyTop, look.skyBottom) = (Color.FromHex("6A5AA8"), Color.FromHex("8C78C4"));
            (look.ambientTop, look.ambientBottom) = (Color.FromHex("D6CCF0"), Color.FromHex("B89C9A"));
        });
        scene.Create("Sun").Add<Light>(light => light.color = new Color(1, 0.93f, 0.84f)).Transform.LocalEulerAngles = new Vector3(52, 24, 0);
        Rooms.Walls(Width, 10, Depth, Color.FromHex("8E7FD0"), Color.FromHex("5F6FC0"), Calm.Plank).AddTo(scene, default);
        WayOut = Ways.CurtainArch.AddTo(scene, new Vector3(-7.9f, 0, Depth - 0.7f));
        Stage = Rooms.Stage.AddTo(scene, new Vector3(5, 0, Depth - 2.2f));
        AddDecoration(scene);
        DanceFloor = AddDanceFloor(scene);
    }

    /// <summary>Has parts "Left curtain" and "Right curtain".</summary>
    public SceneObject WayOut { get; }

    public SceneObject Stage { get; }

    /// <summary>Five by three tiles, row by row from the front.</summary>
    public IReadOnlyList<SceneObject> DanceFloor { get; }

    public static BandRoomSet AddTo(Scene scene) => new(scene);

    private static void AddDecoration(Scene scene)
    {
        Rooms.Drapes(7.4f, 5.2f, Bright.Cherry).AddTo(scene, new Vector3(5, 0.25f, Depth - 0.35f));
        Rooms.StringLights(new Vector3(-10.4f, 8.2f, Depth - 0.4f), new Vector3(-2, 7.6f, Depth - 0.4f), 1, 14).AddTo(scene, default);
        Rooms.StringLights(new Vector3(-2, 7.6f, Depth - 0.4f), new Vector3(10.4f, 8.2f, Depth - 0.4f), 1.2f, 20).AddTo(scene, default);
        for (int i = 0; i < Rooms.Posters.Length; i++)
        {
            Rooms.Posters[i].AddTo(scene, new Vector3(-5.3f + i % 2 * 1.5f, 3.3f + i / 2 * 1.8f, Depth - 0.06f), 0, 1.1f);
        }

        new Model("Window", make => HouseParts.Window(make, default, 1.8f, 2.3f, Bright.White)).AddTo(scene, new Vector3(-0.9f, 4, Depth - 0.02f));
    }

    private static List<SceneObject> AddDanceFloor(Scene scene)
    {
        Color[] colors = [Color.FromHex("FF8FB6"), Color.FromHex("FFD663"), Color.FromHex("7FE0E8"), Color.FromHex("B79BFF")];
        Model[] tiles = Array.ConvertAll(colors, color => new Model("Dance tile", make =>
        {
            make.IsOffGround = true;
            make.CastsShadow = false;
            make.Block(new Vector3(1.36f, 0.05f, 1.36f), default, color, round: 0.025f);
        }));
        List<SceneObject> floor = [];
        for (int i = 0; i < 15; i++)
        {
            floor.Add(tiles[(i % 5 + i / 5 * 2) % 4].AddTo(scene, new Vector3(-5.4f + i % 5 * 1.4f, 0, i / 5 * 1.4f - 0.6f)));
        }

        return floor;
    }
}

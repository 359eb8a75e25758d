/*
 * Builds scenes for drawing tests: some surroundings, then rows of figures from one cast before a
 * fixed camera. Each public method passes its surroundings as a callback to the private Open,
 * which makes the camera, runs the callback and then adds the figures. The measures depend on each
 * other: camera, room and rows are all centred on x = 3.
 */
using System.Numerics;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Sets;
using Bravonauts.Places.AtHome;
using Engine;

namespace Bench;

/// <summary>The garden with the whole cast in view, the same friends in other lights, and a plain meadow with even more of them.</summary>
internal static class CrowdedGarden
{
    private static readonly Figure[] Cast =
        [Heroes.Kippo, Heroes.Twirlo, Heroes.Driftwing, Villains.Cacklor, Animals.Cat, People.Gardener, People.Neighbour,
            People.Pip, People.Tilla, People.Momo];

    public static void Open(Stage stage) => Open(stage, scene => GardenSet.AddTo(scene));

    public static void OpenMeadow(Stage stage) => Open(
        stage,
        scene => scene.Create("Meadow")
            .Add<MeshRenderer>(meadow =>
                (meadow.mesh, meadow.SharedMaterial) =
                    (Shapes.Floor(60, 40), new Material("Meadow", Shaders.Plastic) { Color = Color.FromHex("7CCB62") })),
        20);

    /// <summary>A street with lamps.</summary>
    public static void OpenNight(Stage stage) => Open(stage, static scene =>
    {
        AddLand(scene, Landscape.Town with { Light = Lights.Night });
        foreach (float x in (ReadOnlySpan<float>)[-3.2f, 3.4f, 9.6f])
        {
            StreetThings.Lamp.AddTo(scene, new Vector3(x, 0, 2.6f)).Shine(new Vector3(0, 3.2f, 0));
        }
    });

    public static void OpenUnderwater(Stage stage) => Open(stage, static scene => AddLand(scene, Landscape.Sea));

    /// <summary>A room with three spotlights.</summary>
    public static void OpenStage(Stage stage) => Open(stage, static scene =>
    {
        Rooms.Walls(18, 9, 6.5f, Color.FromHex("D7B08B"), Color.FromHex("B098D2"), Calm.LightPlank).AddTo(scene, new Vector3(3, 0, 0));
        Lights.Stage.AddTo(scene, 18);
        foreach ((float x, Color color) in (ReadOnlySpan<(float, Color)>)[(-2, Bright.Pink), (3, Bright.Sun), (8, Bright.Sky)])
        {
            // The aim is pulled halfway towards x = 3, so the beams lean inwards: lamps at -2, 3
            // and 8 point at 0.5, 3 and 5.5.
            scene.AddSpotlight(new Vector3(x, 7, 3), new Vector3(x * 0.5f + 1.5f, 0, 0.3f), color);
        }
    });

    private static void AddLand(Scene scene, Landscape land)
    {
        land.AddTo(scene, 24, seed: 7);
        // The condition holds for places more than 5.2 from x = 3, or with Y above 8. The figures
        // reach from -1.5 to 7.5, only 4.5 from that middle, so they stay outside the first part.
        land.Plant(scene, 24, seed: 7, place => MathF.Abs(place.X - 3) > 5.2f || place.Y > 8);
    }

    private static void Open(Stage stage, Action<Scene> build, int figures = 12) => stage.Scenes.Open(new SceneDefinition("Garden", 2, scene =>
    {
        SceneObject eye = scene.Create("Camera", new Vector3(3, 3, -12));
        eye.Transform.LocalEulerAngles = new Vector3(6, 0, 0);
        eye.Add<Camera>().fieldOfView = 32;
        build(scene);
        for (int i = 0; i < figures; i++)
        {
            SceneObject figure = Doll.Make(Cast[i % Cast.Length]);
            // Six to a row, and i / 6 is a whole-number division: figure 8 stands at x = 2.1, z =
            // 1.5. Twelve figures fill two rows, the meadow's twenty take four.
            figure.Transform.Position = new Vector3(i % 6 * 1.8f - 1.5f, 0, i / 6 * 1.5f);
            scene.Add(figure);
        }
    }));
}

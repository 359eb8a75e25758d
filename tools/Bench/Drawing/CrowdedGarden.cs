using System.Numerics;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Places.AtHome;
using Engine;

namespace Bench;

/// <summary>The garden with the whole cast in view, and a plain meadow with even more of them.</summary>
internal static class CrowdedGarden
{
    private static readonly Figure[] Cast =
        [Heroes.Kippo, Heroes.Twirlo, Heroes.Driftwing, Villains.Cacklor, Animals.Cat, People.Gardener, People.Neighbour, People.Pip, People.Tilla, People.Momo];

    public static void Open(Stage stage) => Open(stage, scene => GardenSet.AddTo(scene), 12);

    public static void OpenMeadow(Stage stage) => Open(
        stage,
        scene => scene.Create("Meadow").Add<MeshRenderer>(meadow => (meadow.mesh, meadow.SharedMaterial) = (Shapes.Floor(60, 40), new Material("Meadow", Shaders.Plastic) { Color = Color.FromHex("7CCB62") })),
        20);

    private static void Open(Stage stage, Action<Scene> build, int figures) => stage.Scenes.Open(new SceneDefinition("Garden", 2, scene =>
    {
        SceneObject eye = scene.Create("Camera");
        eye.Transform.Position = new Vector3(3, 3, -12);
        eye.Transform.LocalEulerAngles = new Vector3(6, 0, 0);
        eye.Add<Camera>().fieldOfView = 32;
        build(scene);
        for (int i = 0; i < figures; i++)
        {
            SceneObject figure = Doll.Make(Cast[i % Cast.Length]);
            figure.Transform.Position = new Vector3(i % 6 * 1.8f - 1.5f, 0, i / 6 * 1.5f);
            scene.Add(figure);
        }
    }));
}

/*
 * Opens a scene with a camera, a green floor and twenty characters, made from a cast of ten, so
 * each appears twice.
 */
using System.Numerics;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Engine;

namespace Bench;

/// <summary>Twenty characters on a meadow.</summary>
internal static class Parade
{
    public static void Open(Stage stage) => stage.Scenes.Open(new SceneDefinition("Parade", 2, scene =>
    {
        SceneObject eye = scene.Create("Camera");
        eye.Transform.Position = new Vector3(0, 3, -13);
        eye.Transform.LocalEulerAngles = new Vector3(8, 0, 0);
        eye.Add<Camera>().fieldOfView = 32;
        scene.Create("Meadow").Add<MeshRenderer>(meadow => (meadow.mesh, meadow.SharedMaterial) = (Shapes.Floor(60, 40), new Material("Meadow", Shaders.Plastic) { Color = Color.FromHex("7CCB62") }));
        Bravonauts.Content.Figures.Figure[] cast = [Heroes.Kippo, Heroes.Twirlo, Heroes.Driftwing, Villains.Cacklor, Animals.Cat, People.Gardener, People.Neighbour, People.Pip, People.Tilla, People.Momo];
        for (int i = 0; i < 20; i++)
        {
            SceneObject character = Character.Make(cast[i % cast.Length]);
            // Seven to a row, from x = -4.8 to 4.8 around the camera's x = 0. Character 9 stands
            // at x = -1.6, z = 1.6; the third row, at z = 3.2, has only six.
            character.Transform.Position = new Vector3(i % 7 * 1.6f - 4.8f, 0, i / 7 * 1.6f);
            scene.Add(character);
        }
    }));
}

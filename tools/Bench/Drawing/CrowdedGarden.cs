using System.Numerics;
using Bravonauts.Content.Figures;
using Bravonauts.Content.PlaySets.AtHome;
using Engine;

namespace Bench;

/// <summary>The garden with twelve plain figures in view.</summary>
internal static class CrowdedGarden
{
    public static void Open(Stage stage) => stage.Scenes.Open(new SceneDefinition("Garden", 2, scene =>
    {
        SceneObject eye = scene.Create("Camera");
        eye.Transform.Position = new Vector3(3, 3, -12);
        eye.Transform.LocalEulerAngles = new Vector3(6, 0, 0);
        eye.Add<Camera>().fieldOfView = 32;
        GardenSet.AddTo(scene);
        Mesh limb = Shapes.Capsule(0.09f, 0.3f, 18);
        Mesh head = Shapes.Box(new Vector3(0.6f, 0.53f, 0.5f), 0.2f, 5);
        var skin = new Material("Skin", Shaders.Plastic) { Color = Color.FromHex("FFD9B0") };
        for (int i = 0; i < 12; i++)
        {
            SceneObject figure = scene.Create("Figure");
            figure.Transform.Position = new Vector3(i % 6 * 1.8f - 1.5f, 0, i / 6 * 1.5f);
            foreach ((string name, Transform bone) in Skeleton.Build(figure.Transform))
            {
                bone.SceneObject.Add<MeshRenderer>(renderer => (renderer.mesh, renderer.SharedMaterial) = (name == Skeleton.Head ? head : limb, skin));
            }
        }
    }));
}

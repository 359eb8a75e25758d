/*
 * Defines a small scene with a camera, a floor and five colored balls that hop one after the
 * other. Build fills the scene through Add, which makes one colored shape at a time, and Hopping
 * then moves its ball in each update, starting from where it woke.
 */
using System.Numerics;

namespace Bravonauts;

/// <summary>The first picture, until there are play-sets to choose from.</summary>
internal static class Welcome
{
    public static readonly SceneDefinition Scene = new("Welcome", 0, Build);

    private static void Build(Scene scene)
    {
        SceneObject eye = scene.Create("Camera");
        eye.Transform.Position = new Vector3(0, 3, -11);
        eye.Transform.LocalEulerAngles = new Vector3(9, 0, 0);
        eye.Add<Camera>().fieldOfView = 32;
        Add(scene, Shapes.Floor(80, 40), "7CC86B", Vector3.Zero);
        Mesh ball = Shapes.Ball(0.8f);
        string[] colors = ["E8352E", "FFC61A", "3BB54A", "2B7DE9", "FF7A1A"];
        for (int i = 0; i < colors.Length; i++)
        {
            // The balls stand two units apart around the middle, from x = -4 to x = 4, and each
            // hops 0.2 seconds behind the one before.
            Add(scene, ball, colors[i], new Vector3((i - 2) * 2, 0.8f, 0)).Add<Hopping>().delay = i * 0.2f;
        }
    }

    private static SceneObject Add(Scene scene, Mesh mesh, string color, Vector3 at)
    {
        SceneObject made = scene.Create(mesh.Name);
        made.Transform.Position = at;
        MeshRenderer renderer = made.Add<MeshRenderer>();
        renderer.mesh = mesh;
        renderer.SharedMaterial = new Material(color, Shaders.Plastic) { Color = Color.FromHex(color) };
        return made;
    }

    private sealed class Hopping : Component
    {
        public float delay;

        private Vector3 ground;

        protected override void OnWake() => ground = Transform.Position;

        /// <summary>
        /// Abs turns the lower half of the sine upward, so the ball never sinks below its ground:
        /// it lands about every 1.05 seconds (pi / 3) and rises by 1.2 at most.
        /// </summary>
        protected override void OnUpdate() =>
            Transform.Position = ground + Vector3.UnitY * MathF.Abs(MathF.Sin((Time.Now - delay) * 3)) * 1.2f;
    }
}

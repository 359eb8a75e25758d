/*
 * Shows the mesh builders of Shapes with one sample each, all in the same red plastic and turned
 * by 25 degrees. The meshes are built once, when the class is first used, while Show makes a new
 * object and material around its mesh for each picture.
 */
namespace Sheets;

/// <summary>The engine's own forms, from which all others are made.</summary>
internal static class EngineForms
{
    /// <summary>
    /// Ten corners, 36 degrees apart, by turns 0.6 and 0.3 from the middle: the first is the tip at
    /// (0, 0.6), the next the notch at about (0.18, 0.24). It must stay above Sheet, whose
    /// initializer reads it.
    /// </summary>
    private static readonly Vector2[] Star =
        [.. Enumerable.Range(0, 10)
            .Select(i => new Vector2(MathF.Sin(i * MathF.PI / 5), MathF.Cos(i * MathF.PI / 5)) * (i % 2 == 0 ? 0.6f : 0.3f))];

    public static readonly ContactSheet Sheet = new(
        "Forms",
        Show("Box", Shapes.Box(new Vector3(1, 0.7f, 0.8f), 0.1f, 3)),
        Show("Ball", Shapes.Ball(0.5f)),
        Show("Cylinder", Shapes.Cylinder(0.4f, 1, 0.08f)),
        Show("Capsule", Shapes.Capsule(0.3f, 1)),
        Show("Lathe", Shapes.Lathe([new(0, 0), new(0.3f, 0), new(0.12f, 0.2f), new(0.45f, 0.8f), new(0.4f, 0.8f), new(0, 0.3f)])),
        Show("Cutout", Shapes.Cutout(Star, 0.25f, 0.06f)),
        Show("Tube", Shapes.Tube([new(-0.6f, 0, 0), new(-0.2f, 0.6f, 0.1f), new(0.2f, 0.2f, -0.1f), new(0.6f, 0.8f, 0)], 0.12f, 0.05f)),
        Show("Sheet", Shapes.Sheet(at => new Vector3(at.X * 1.2f, at.Y, MathF.Sin(at.X * 14) * 0.08f), 40, 2, thickness: 0.04f)));

    private static Exhibit Show(string name, Mesh mesh) => new(
        name,
        () =>
        {
            var shown = new SceneObject(name);
            shown.Add<MeshRenderer>(renderer =>
            {
                renderer.mesh = mesh;
                renderer.SharedMaterial = new Material(name, Shaders.Plastic) { Color = Color.FromHex("E8352E") };
            });
            return shown;
        },
        Turn: 25);
}

namespace Sheets;

/// <summary>The engine's own forms, from which all others are made.</summary>
internal static class EngineForms
{
    public static readonly ContactSheet Sheet = new(
        "Forms",
        Show("Box", Shapes.Box(new Vector3(1, 0.7f, 0.8f), 0.1f, 3)),
        Show("Ball", Shapes.Ball(0.5f)),
        Show("Cylinder", Shapes.Cylinder(0.4f, 1, 0.08f)),
        Show("Capsule", Shapes.Capsule(0.3f, 1)));

    private static Exhibit Show(string name, Mesh mesh) => new(
        name,
        () =>
        {
            var shown = new SceneObject(name);
            shown.Transform.Position = new Vector3(0, -mesh.Bounds.Min.Y, 0);
            shown.Add<MeshRenderer>(renderer =>
            {
                renderer.mesh = mesh;
                renderer.SharedMaterial = new Material(name, Shaders.Plastic) { Color = Color.FromHex("E8352E") };
            });
            return shown;
        },
        Turn: 25);
}

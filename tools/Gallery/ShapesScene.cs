/*
 * Defines a still scene of plain forms, bricks and hills through a SceneDefinition that calls
 * Build. Everything visible goes through Add, which makes an object with a mesh and a plastic
 * material of its own. Brick joins a box and its pegs into one mesh, which the twelve bricks then
 * share.
 */
namespace Gallery;

/// <summary>A few forms on a floor, to judge light, shadow and edges by.</summary>
internal static class ShapesScene
{
    public static readonly SceneDefinition Definition = new("Shapes", 2, Build);

    private static void Build(Scene scene)
    {
        SceneObject eye = scene.Create("Camera", new Vector3(0, 3.2f, -11));
        eye.Transform.LocalEulerAngles = new Vector3(10, 0, 0);
        eye.Add<Camera>().fieldOfView = 32;

        Add(scene, "Floor", Shapes.Floor(60, 30), "7CC86B", Vector3.Zero);
        Add(scene, "Box", Shapes.Box(new Vector3(1.4f, 1.4f, 1.4f), 0.12f, 3), "E8352E", new Vector3(-2.6f, 0.7f, 0), 25);
        Add(scene, "Ball", Shapes.Ball(0.8f), "FFC61A", new Vector3(-0.6f, 0.8f, -0.8f));
        Add(scene, "Can", Shapes.Cylinder(0.6f, 1.8f, 0.1f), "2B7DE9", new Vector3(1.2f, 0.9f, 0.4f));
        Add(scene, "Pill", Shapes.Capsule(0.4f, 1.7f), "FF7A1A", new Vector3(2.6f, 0.85f, -0.6f));
        Add(scene, "Post", Shapes.Box(new Vector3(0.5f, 3, 0.5f), 0.06f), "F4F1EA", new Vector3(3.9f, 1.5f, 1.2f), 12);
        Mesh brick = Brick(4, 2);
        string[] colors = ["E8352E", "2B7DE9", "FFC61A", "3BB54A", "FF7A1A", "F4F1EA"];
        // Two bricks to a layer, six layers. Bricks 0 and 1 lie at height 0.16, half a brick, and
        // bricks 2 and 3 at 0.48. The second of each pair is one unit to the right and a full
        // brick depth nearer. Colours start over at brick 6.
        for (int i = 0; i < 12; i++)
        {
            Add(scene, "Brick", brick, colors[i % colors.Length], new Vector3(-4.6f + i % 2 * 0.32f, 0.16f + i / 2 * 0.32f, 1.6f - i % 2 * 0.64f));
        }

        SceneObject hills = scene.Create("Hills");
        // Balls of radius 4 with their centres below the floor, so only caps show, with tops at
        // 2.2, 2.7 and 3.2 in turn.
        for (int i = 0; i < 7; i++)
        {
            Add(scene, "Hill", Shapes.Ball(4), "5FB48A", new Vector3(-18 + i * 6, -1.8f + i % 3 * 0.5f, 13)).Transform.SetParent(hills.Transform);
        }
    }

    /// <summary>
    /// Measures are in units of 0.32, the height of a brick, so bricks stack without gaps when they
    /// are placed in steps of that unit.
    /// </summary>
    private static Mesh Brick(int columns, int rows)
    {
        const float unit = 0.32f;
        var builder = new MeshBuilder();
        builder.Add(Shapes.Box(new Vector3(columns * unit, unit, rows * unit), 0.025f), Vector3.Zero);
        Mesh peg = Shapes.Cylinder(0.095f, 0.14f, 0.02f, 16);
        for (int i = 0; i < columns * rows; i++)
        {
            // Subtracting half of the last index centres the grid: four columns lie at -0.48,
            // -0.16, 0.16 and 0.48. A peg's middle is on the upper face, so half of its 0.14
            // stands out.
            builder.Add(peg, new Vector3((i % columns - (columns - 1) / 2f) * unit, unit / 2, (i / columns - (rows - 1) / 2f) * unit));
        }

        return builder.Build("Brick");
    }

    /// <summary>
    /// The colour's hex digits also serve as the material's name. The turn is in degrees about the
    /// upright axis.
    /// </summary>
    private static SceneObject Add(Scene scene, string name, Mesh mesh, string color, Vector3 at, float turn = 0)
    {
        SceneObject made = scene.Create(name, at);
        made.Transform.LocalEulerAngles = new Vector3(0, turn, 0);
        MeshRenderer renderer = made.Add<MeshRenderer>();
        renderer.mesh = mesh;
        renderer.SharedMaterial = new Material(color, Shaders.Plastic) { Color = Color.FromHex(color) };
        return made;
    }
}

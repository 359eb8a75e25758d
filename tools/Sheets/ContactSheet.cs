/*
 * Draws a list of exhibits into one picture, cell by cell in rows. Draw works out the grid, has
 * Photograph take each exhibit on a stage of its own and pastes what comes back. Photograph builds
 * a scene, lets the pose play, then uses BoundsOf and Frame to aim the camera. The aiming comes
 * last, since posing and playing can change the bounds it goes by.
 */
using Engine.Desktop;

namespace Sheets;

/// <summary>Many things side by side, each alone in its own small picture and as large as fits.</summary>
internal sealed record ContactSheet(string Name, params IReadOnlyList<Exhibit> Exhibits) : ISheet
{
    private const float FieldOfView = 20;

    public int Columns { get; init; } = 8;

    /// <summary>Dots along each side of a small picture.</summary>
    public int Size { get; init; } = 220;

    /// <summary>All at one scale: the height in units that a picture shows. 0 for each as large as fits.</summary>
    public float Height { get; init; }

    public Picture Draw()
    {
        int columns = Math.Min(Columns, Exhibits.Count);
        int width = columns * Size;
        // Rounds up, so that a partly filled last row gets its room: 10 exhibits in 8 columns give
        // 17 / 8 = 2 rows. There must be at least one exhibit, as none would mean dividing by
        // zero.
        int rows = (Exhibits.Count + columns - 1) / columns;
        var sheet = new Picture(width, rows * Size, new byte[width * rows * Size * 4]);
        for (int i = 0; i < Exhibits.Count; i++)
        {
            sheet.Paste(Photograph(Exhibits[i]), i % columns * Size, i / columns * Size);
        }

        return sheet;
    }

    private Picture Photograph(Exhibit exhibit)
    {
        using var stage = new Stage();
        SceneObject shown = null!;
        Transform eye = null!;
        stage.Scenes.Open(new SceneDefinition(exhibit.Name, 0, scene =>
        {
            eye = scene.Create("Camera").Transform;
            eye.SceneObject.Add<Camera>().fieldOfView = FieldOfView;
            Lay(scene.Create("Table"));
            shown = exhibit.Make();
            shown.Transform.LocalEulerAngles += new Vector3(0, exhibit.Turn, 0);
            scene.Add(shown);
            Write(exhibit.Name, scene.Create("Name").Add<Canvas>());
        }));
        stage.Step();
        exhibit.Pose?.Invoke(shown);
        stage.Run(exhibit.Seconds);

        // What hangs in its scene is shown above the table.
        if (!exhibit.IsOnTable)
        {
            // Lifts only what reaches below the floor: a lowest point of -0.5 raises it by 0.5,
            // while one of 0.2 stays where it is.
            shown.Transform.Position -= new Vector3(0, Math.Min(BoundsOf(shown).Min.Y, 0), 0);
        }

        Frame(eye, BoundsOf(shown));
        return OffscreenPictures.Take(stage, Size, Size);
    }

    private static void Lay(SceneObject table)
    {
        MeshRenderer renderer = table.Add<MeshRenderer>();
        renderer.mesh = Shapes.Floor(400, 400);
        renderer.SharedMaterial = new Material("Table", Shaders.Plastic) { Color = Color.FromHex("DDE6EC") };
        renderer.SharedMaterial.Values.SetFloat("_Smoothness", 0.1f);
    }

    private static void Write(string name, Canvas canvas) => canvas.AddElement<Label>("Name", new Vector2(1060, 100), author: label =>
    {
        label.text = name;
        label.color = Color.FromHex("2A3A4A");
        label.style = new TextStyle { fontSize = 72, alignment = Alignment.BottomCenter };
        label.Box.AnchorMin = label.Box.AnchorMax = new Vector2(0.5f, 0);
        label.Box.AnchoredPosition = new Vector2(0, 60);
    });

    private static Bounds BoundsOf(SceneObject shown)
    {
        Bounds? all = null;
        foreach (Renderer renderer in shown.GetAllInChildren<Renderer>())
        {
            // The first renderer's bounds start the sum; starting from empty bounds would draw in
            // the world's origin.
            all = all?.Including(renderer.Bounds) ?? renderer.Bounds;
        }

        return all ?? Bounds.FromCenter(shown.Transform.Position, Vector3.One);
    }

    private void Frame(Transform eye, Bounds shown)
    {
        Vector3 size = shown.Size;
        float height = Height > 0 ? Height : Math.Max(size.Y + size.Z * 0.35f, Math.Max(size.X, size.Z)) * 1.14f;
        // Half the height over the tangent of half the angle, plus half the depth, so that the
        // near side fits too. A cube of 1 gets a height of 1.35 * 1.14 = 1.54 and a distance of
        // about 4.86.
        float distance = height / 2 / MathF.Tan(FieldOfView * MathF.PI / 360) + size.Z / 2;
        // At a fixed scale the aim is at a fixed height, so that the floor lies equally high in
        // each picture and sizes can be compared.
        Vector3 middle = Height > 0 ? shown.Center with { Y = height * 0.44f } : shown.Center - new Vector3(0, height * 0.04f, 0);
        eye.Position = middle + Vector3.Normalize(new Vector3(0, 0.3f, -1)) * distance;
        eye.LookAt(middle);
    }
}

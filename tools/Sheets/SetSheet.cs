using Engine.Desktop;

namespace Sheets;

/// <summary>A set as a play camera sees it from several places, each in a wide window and in a narrow one.</summary>
/// <param name="Eyes">Where the camera stands. It looks straight ahead and a little down.</param>
internal sealed record SetSheet(string Name, Action<Scene> Build, params IReadOnlyList<Vector3> Eyes) : ISheet
{
    private const int Height = 720;

    private static readonly int[] Widths = [1280, 960];

    public float FieldOfView { get; init; } = 32;

    /// <summary>Degrees by which the camera looks down.</summary>
    public float Tilt { get; init; } = 6;

    public Picture Draw()
    {
        using var stage = new Stage();
        Transform eye = null!;
        stage.Scenes.Open(new SceneDefinition(Name, 0, scene =>
        {
            eye = scene.Create("Camera").Transform;
            eye.SceneObject.Add<Camera>().fieldOfView = FieldOfView;
            eye.LocalEulerAngles = new Vector3(Tilt, 0, 0);
            Build(scene);
        }));
        int width = Widths.Sum();
        var sheet = new Picture(width, Height * Eyes.Count, new byte[width * Height * Eyes.Count * 4]);
        for (int row = 0; row < Eyes.Count; row++)
        {
            eye.Position = Eyes[row];
            stage.Step();
            int left = 0;
            foreach (int each in Widths)
            {
                sheet.Paste(OffscreenPictures.Take(stage, each, Height), left, row * Height);
                left += each;
            }
        }

        return sheet;
    }
}

using System.Numerics;
using Engine.Desktop;

namespace Rehearsals;

/// <summary>Looks at somebody through a long lens: from where the scene's camera stands, but as near as it takes to judge a movement.</summary>
internal sealed class CloseUp(string name)
{
    /// <summary>Units from the picture's bottom to its top: a character, and room for a leap.</summary>
    private const float Height = 3;
    private const float MiddleOfBody = 0.95f;

    public Picture? Take(Stage stage, (int Width, int Height) size)
    {
        if (SceneCast.Find(stage, name) is not { } target || FindCamera(stage) is not { } camera)
        {
            return null;
        }

        (Quaternion rotation, float view) = (camera.Transform.Rotation, camera.fieldOfView);
        Vector3 middle = target.Transform.Position + Vector3.UnitY * MiddleOfBody;
        camera.Transform.LookAt(middle);
        camera.fieldOfView = 2 * MathF.Atan(Height / 2 / Vector3.Distance(camera.Transform.Position, middle)) * 180 / MathF.PI;
        Picture whole = OffscreenPictures.Take(stage, size.Width, size.Height);
        (camera.Transform.Rotation, camera.fieldOfView) = (rotation, view);
        return MiddleOf(whole);
    }

    private static Camera? FindCamera(Stage stage) => SceneCast.All(stage)
        .Where(candidate => candidate.ActiveInHierarchy)
        .Select(candidate => candidate.Get<Camera>())
        .FirstOrDefault(camera => camera is { Enabled: true, target: null, orthographic: false });

    private static Picture MiddleOf(Picture whole)
    {
        int width = Math.Min(whole.Width, whole.Height * 5 / 6);
        int left = (whole.Width - width) / 2;
        byte[] pixels = new byte[width * whole.Height * 4];
        for (int row = 0; row < whole.Height; row++)
        {
            whole.Pixels.AsSpan((row * whole.Width + left) * 4, width * 4).CopyTo(pixels.AsSpan(row * width * 4));
        }

        return new Picture(width, whole.Height, pixels);
    }
}

namespace Engine;

/// <param name="times">How many times as wide and high as the window the picture is, as far as that is possible.</param>
/// <param name="samples">How often the edges of each dot are looked at, at least.</param>
public delegate void ScreenSaver(string path, int times, int samples);

/// <summary>Draws one camera now, in mid-frame, into a picture of its own. Without a window the picture is blank but has its right size.</summary>
public sealed class Photographer : StageSystem
{
    /// <summary>Set by the window: draws what the camera sees and reads the pixels back.</summary>
    public Func<Camera, int, int, byte[]>? Draw { get; set; }

    /// <summary>Set by the window: saves all that it shows as a file.</summary>
    public ScreenSaver? SaveScreen { get; set; }

    public Texture Take(Camera camera, int width, int height) =>
        new("Photo", width, height, Draw?.Invoke(camera, width, height));
}

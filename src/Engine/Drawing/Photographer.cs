namespace Engine;

/// <summary>Draws one camera now, in mid-frame, into a picture of its own. Without a window the picture is blank but has its right size.</summary>
public sealed class Photographer : StageSystem
{
    /// <summary>Set by the window: draws what the camera sees and reads the pixels back.</summary>
    public Func<Camera, int, int, byte[]>? Draw { get; set; }

    /// <summary>Set by the window: saves all that it shows as a file, that many times as wide and high.</summary>
    public Action<string, int>? SaveScreen { get; set; }

    public Texture Take(Camera camera, int width, int height) =>
        new("Photo", width, height, Draw?.Invoke(camera, width, height));
}

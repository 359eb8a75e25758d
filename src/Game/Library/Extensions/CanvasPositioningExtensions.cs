using System.Numerics;

namespace quillory.prototyping;

/// <summary>Where something lies on a canvas that fills the screen, in its units from its middle.</summary>
public static class CanvasPositioningExtensions
{
    /// <param name="camera">The scene's main one, if none is given.</param>
    public static Vector3 WorldToCanvasPosition(this Canvas canvas, Vector3 worldPosition, Camera? camera = null) =>
        canvas.ViewportToCanvasPosition((camera ?? canvas.SceneObject.Scene!.Container.Require<Camera>("main")).WorldToViewport(worldPosition));

    public static Vector3 ScreenToCanvasPosition(this Canvas canvas, Vector3 screenPosition) =>
        canvas.ViewportToCanvasPosition(new Vector3(screenPosition.XY() / canvas.Stage.Get<Screen>().Size, 0));

    public static Vector3 ViewportToCanvasPosition(this Canvas canvas, Vector3 viewportPosition) =>
        new((viewportPosition.XY() - new Vector2(0.5f)) * canvas.Box.Size, 0);
}

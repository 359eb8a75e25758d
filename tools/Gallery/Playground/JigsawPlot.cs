/*
 * Adds the jigsaw billboard, then builds the game on it with the scene's first camera.
 */
namespace Gallery;

internal static class JigsawPlot
{
    /// <summary>
    /// The lookup takes element 0 without a check, so a camera, active or not, must be in the scene
    /// before this plot is built.
    /// </summary>
    public static void Build(Plot plot) =>
        JigsawGame.AddTo(plot.Scene, JigsawBillboard.Model.AddTo(plot.Scene, plot.At(0)), plot.Scene.FindAll<Camera>(includeInactive: true)[0]);
}

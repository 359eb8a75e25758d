using Engine;
using Engine.Desktop;

namespace Bench;

/// <summary>Pictures of a scene, 1280×720, by whatever this machine draws with.</summary>
/// <param name="open">Opens it on a new stage.</param>
internal sealed class ScenePicture(string what, int quality, Action<Stage> open) : Benchmark
{
    private readonly DrawingThread thread = new();
    private Stage stage = null!;
    private GraphicsContext context = null!;
    private SceneRenderer renderer = null!;
    private PictureSurface surface = null!;

    public override string Name => $"{what} drawn at quality {quality}";

    public override double? Limit => quality == Quality.Low ? 33 : null;

    public override int Runs => 100;

    public override void Open() => thread.Do(() =>
    {
        stage = new Stage();
        stage.Get<Screen>().SetShape(BrickWall.Width, BrickWall.Height);
        open(stage);
        stage.Run(2);

        // The game itself begins with the highest.
        stage.Get<Quality>().Level = quality;
        context = GraphicsContext.OpenHidden();
        renderer = new SceneRenderer(context.Gl);
        surface = new PictureSurface(context.Gl);
    });

    public override void Run() => thread.Do(() =>
    {
        renderer.Draw(stage, surface, BrickWall.Width, BrickWall.Height);
        context.Gl.Finish();
    });

    public override void Close()
    {
        thread.Do(() =>
        {
            context.Dispose();
            stage.Dispose();
        });
        thread.Dispose();
    }
}

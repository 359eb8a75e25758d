using Engine;
using Engine.Desktop;
using Rehearsals;

namespace Bench;

/// <summary>Pictures of a scene, 1280×720, by whatever this machine draws with.</summary>
/// <param name="open">Opens it on a new stage.</param>
/// <param name="isPlayed">A restless child plays between the pictures. Otherwise time stands still there.</param>
internal sealed class ScenePicture(string what, int quality, Action<Stage> open, bool isPlayed = false) : Benchmark
{
    /// <summary>So that a hundred pictures show a minute of play.</summary>
    private const int FramesBetweenPictures = 36;

    private readonly DrawingThread thread = new();
    private Stage stage = null!;
    private GraphicsContext context = null!;
    private SceneRenderer renderer = null!;
    private PictureSurface surface = null!;
    private RestlessChild? child;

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
        child = isPlayed ? new RestlessChild(stage, seed: 1) : null;
    });

    public override void Run() => thread.Do(() =>
    {
        renderer.Draw(stage, surface, BrickWall.Width, BrickWall.Height);
        context.Gl.Finish();
    });

    public override void Rest()
    {
        if (child != null)
        {
            thread.Do(Play);
        }
    }

    public override void Close()
    {
        thread.Do(() =>
        {
            context.Dispose();
            stage.Dispose();
        });
        thread.Dispose();
    }

    private void Play()
    {
        for (int frame = 0; frame < FramesBetweenPictures; frame++)
        {
            child!.Act();
            stage.Step();
        }

        // The game has half a second for it, this only a moment.
        ThinningLine.WaitForAll();
    }
}

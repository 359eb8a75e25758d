/*
 * Measures how the engine's renderer draws the wall that BrickWall describes. Open builds the
 * scene, steps it once and creates the graphics objects; each Run then draws that same unchanged
 * state. All of this goes through one DrawingThread, because the context belongs to the thread
 * that opened it.
 */
using System.Numerics;
using Engine;
using Engine.Desktop;

namespace Bench;

/// <summary>The bricks as the app draws them: each an object of its own, with light and shadow.</summary>
/// <param name="isWhole">Until the picture is finished, not just until the driver has all of it.</param>
internal sealed class OurBricks(bool isWhole) : Benchmark
{
    private readonly DrawingThread thread = new();
    private Stage stage = null!;
    private GraphicsContext context = null!;
    private SceneRenderer renderer = null!;
    private PictureSurface surface = null!;

    public override string Name => isWhole ? "20,000 bricks drawn" : "20,000 bricks handed to the driver";

    /// <summary>Raylib needs an X server.</summary>
    public override Benchmark? Peer { get; } = Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 } ? new RaylibBricks(isWhole) : null;

    public override int Runs => 20;

    public override void Open() => thread.Do(() =>
    {
        stage = new Stage();
        stage.Get<Screen>().SetShape(BrickWall.Width, BrickWall.Height);
        stage.Scenes.Open(new SceneDefinition("Bricks", 2, Build));
        stage.Step();
        context = GraphicsContext.OpenHidden();
        renderer = new SceneRenderer(context.Gl);
        surface = new PictureSurface(context.Gl);
    });

    public override void Run() => thread.Do(() =>
    {
        renderer.Draw(stage, surface, BrickWall.Width, BrickWall.Height);
        if (isWhole)
        {
            context.Gl.Finish();
        }
    });

    /// <summary>
    /// Waits for work the driver still has queued, outside the timed part. Without it, a run that
    /// only hands over its bricks would also pay for the one before.
    /// </summary>
    public override void Rest() => thread.Do(context.Gl.Finish);

    /// <summary>
    /// The context must be released on the thread that uses it, so the thread itself ends last.
    /// </summary>
    public override void Close()
    {
        thread.Do(() =>
        {
            context.Dispose();
            stage.Dispose();
        });
        thread.Dispose();
    }

    private static void Build(Scene scene)
    {
        SceneObject eye = scene.Create("Camera", BrickWall.Eye);
        eye.Transform.LookAt(BrickWall.Target);
        eye.Add<Camera>().fieldOfView = BrickWall.FieldOfView;
        // Bricks share one mesh per kind, taken in turn by number, but each gets a material of its
        // own for its colour.
        Mesh[] kinds = Enumerable.Range(0, BrickWall.Kinds).Select(BrickWall.MakeKind).ToArray();
        for (int i = 0; i < BrickWall.Count; i++)
        {
            SceneObject brick = scene.Create("Brick");
            // The transform is set from position and rotation only; a scale in the matrix would be
            // dropped here.
            Matrix4x4.Decompose(BrickWall.PlaceOf(i), out _, out Quaternion rotation, out Vector3 place);
            brick.Transform.SetPositionAndRotation(place, rotation);
            MeshRenderer renderer = brick.Add<MeshRenderer>();
            renderer.mesh = kinds[i % kinds.Length];
            renderer.SharedMaterial = new Material("Brick", Shaders.Plastic) { Color = BrickWall.ColorOf(i) };
        }
    }
}

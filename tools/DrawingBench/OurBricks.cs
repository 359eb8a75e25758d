/*
 * Builds the brick wall as scene objects and times how long the app's renderer takes to draw it.
 * BrickWall gives the places, colours, meshes and view, and Times does the measuring. The scene is
 * stepped once and then stands still, so each measured picture repeats the same work.
 */
using System.Numerics;
using Engine;
using Engine.Desktop;

namespace DrawingBench;

/// <summary>The bricks as the app draws them: each an object of its own, with light and shadow.</summary>
internal static class OurBricks
{
    public static Times Measure(int pictures, int quality, string? picturePath)
    {
        using var stage = new Stage();
        stage.Get<Quality>().Level = quality;
        stage.Get<Screen>().SetShape(BrickWall.Width, BrickWall.Height);
        stage.Scenes.Open(new SceneDefinition("Bricks", 2, Build));
        stage.Step();
        // Saved before the measuring context is opened, so it costs the figures nothing.
        if (picturePath != null)
        {
            OffscreenPictures.Take(stage, BrickWall.Width, BrickWall.Height).SavePng(picturePath);
        }

        using var context = GraphicsContext.OpenHidden();
        var renderer = new SceneRenderer(context.Gl);
        var surface = new PictureSurface(context.Gl);
        // Finish makes the whole picture's time include what the graphics card still has to do
        // after Draw returns.
        return Times.Measure(pictures, () => renderer.Draw(stage, surface, BrickWall.Width, BrickWall.Height), context.Gl.Finish);
    }

    private static void Build(Scene scene)
    {
        SceneObject eye = scene.Create("Camera");
        eye.Transform.Position = BrickWall.Eye;
        eye.Transform.LookAt(BrickWall.Target);
        eye.Add<Camera>().fieldOfView = BrickWall.FieldOfView;
        Mesh[] kinds = Enumerable.Range(0, BrickWall.Kinds).Select(BrickWall.MakeKind).ToArray();
        for (int i = 0; i < BrickWall.Count; i++)
        {
            SceneObject brick = scene.Create("Brick");
            // The scale is dropped, so PlaceOf must give matrices that only turn and move.
            Matrix4x4.Decompose(BrickWall.PlaceOf(i), out _, out Quaternion rotation, out Vector3 place);
            brick.Transform.SetPositionAndRotation(place, rotation);
            MeshRenderer renderer = brick.Add<MeshRenderer>();
            // Bricks of one kind share a mesh, but each has a material of its own for its colour.
            renderer.mesh = kinds[i % kinds.Length];
            renderer.SharedMaterial = new Material("Brick", Shaders.Plastic) { Color = BrickWall.ColorOf(i) };
        }
    }
}

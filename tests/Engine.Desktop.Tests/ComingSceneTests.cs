/*
 * Checks that a scene prepared in advance has its shaders ready even for things that it shows
 * later. The scene "Next" hides objects in several ways, is built ahead, drawn while covered, and
 * then loaded. After that everything is revealed, and the number of shader programs in the
 * graphics context must not have grown.
 */
using System.Numerics;
using Engine.Tests;
using R3;

namespace Engine.Desktop.Tests;

/// <summary>
/// xUnit runs the tests of one collection one after another, so those that share this name do not
/// overlap.
/// </summary>
[Collection("SDL")]
public sealed class ComingSceneTests : StageTest
{
    /// <summary>
    /// Program numbers from 1 up to this one are probed; a program with a higher number would go
    /// uncounted.
    /// </summary>
    private const int MostShaders = 200;

    [Fact]
    public void What_a_scene_shows_only_later_needs_no_new_shader()
    {
        using var context = GraphicsContext.OpenHidden();
        var renderer = new SceneRenderer(context.Gl);
        var screen = new PictureSurface(context.Gl);
        Stage.Scenes.Define(new SceneDefinition("Next", 3, scene =>
        {
            scene.Create("Camera", new Vector3(0, 0, -8)).Add<Camera>();
            scene.Create("Lamp", new Vector3(0, 2, -2)).Add<Lamp>();
            AddBall(scene.Create("Ball"), Shaders.Plastic);
            // From here on each thing is out of sight for another reason: an inactive object, a
            // disabled renderer, a place far off, and an object that only a component's asset
            // refers to.
            SceneObject window = scene.Create("Window");
            AddBall(window, Shaders.Plastic).SharedMaterial!.Values.SetFloat(new ShaderProperty("_Glass"), 1);
            window.SetActive(false);
            AddBall(scene.Create("Sign"), Shaders.Unlit).Enabled = false;
            AddBall(scene.Create("Far away", new Vector3(500, 0, 0)), Shaders.Dissolve);
            var night = new SceneObject("Night");
            AddBall(new SceneObject("Sheet", night.Transform), Shaders.Darkness);
            scene.Create("Box").Add<ToyBox>().supply = new Supply { toys = [night] };
        }));
        bool isBuilt = false;
        using IDisposable telling = Stage.Scenes.Built.Subscribe(_ => isBuilt = true);
        Stage.Scenes.Expect("Next");
        Assert.True(Happens(() => isBuilt, within: 10));
        // The drawing that follows comes before Load, so there are frames in which the expected
        // scene can be prepared.
        Stage.Scenes.IsCovered = true;
        Draw();
        Stage.Scenes.Load("Next");
        Draw();
        int before = CountShaders();

        Scene next = Stage.Scenes.Active;
        next.FindAll<Renderer>(includeInactive: true).ForEach(static it =>
        {
            it.SceneObject.SetActive(true);
            it.Enabled = true;
            it.Transform.Position = Vector3.Zero;
        });
        // The toy is not among the scene's renderers found above, so it has to be spawned to be
        // drawn.
        next.FindAll<ToyBox>().Single().supply!.toys[0].Spawn();
        Draw();

        Assert.Equal(before, CountShaders());

        // As many as it takes until nothing is left to prepare or to tidy up.
        void Draw()
        {
            for (int i = 0; i < 30; i++)
            {
                Stage.Step();
                renderer.Draw(Stage, screen, 64, 64);
            }
        }

        int CountShaders() => Enumerable.Range(1, MostShaders).Count(number => context.Gl.IsProgram((uint)number));
    }

    private static MeshRenderer AddBall(SceneObject thing, string shader) => thing.Add<MeshRenderer>(it =>
        (it.mesh, it.SharedMaterial) = (Shapes.Ball(1), new Material(thing.Name, shader)));

    private sealed class ToyBox : Component
    {
        public Supply? supply;
    }

    private sealed class Supply : DataAsset
    {
        public List<SceneObject> toys = [];
    }
}

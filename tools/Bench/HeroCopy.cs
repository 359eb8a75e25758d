/*
 * Measures spawning a copy of one hero from a template that is made once. Open provides a stage
 * with a main camera and the play set's services. Run only spawns; Rest destroys the copy and
 * steps the stage outside the timed part, so that copies do not pile up.
 */
using System.Numerics;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Kits;
using Engine;

namespace Bench;

/// <summary>Copies a whole character, with all it carries, until it is awake.</summary>
internal sealed class HeroCopy : Benchmark
{
    private readonly SceneObject template = CastFigure.Make(Heroes.Kippo);
    private Stage stage = null!;
    private SceneObject? copy;

    public override string Name => "copy of a hero";

    public override double? Limit => 0.1;

    public override void Open()
    {
        stage = new Stage();
        stage.Scenes.Open(new SceneDefinition("Copies", 2, scene =>
        {
            scene.Container.Bind(scene.Create("Camera").Add<Camera>(), "main");
            PlaySetServices.AddTo(scene);
        }));
    }

    public override void Run() => copy = template.Spawn(Vector3.One, Quaternion.Identity);

    public override void Rest()
    {
        copy?.Destroy();
        stage.Step();
    }

    public override void Close() => stage.Dispose();
}

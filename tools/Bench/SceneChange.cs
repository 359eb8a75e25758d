/*
 * Opens two equally full scenes in turn on one stage, so that each change clears away one crowd
 * and builds another. Fill makes both, and its components give the change waking, starting and
 * updating to do in different orders.
 */
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Leaves a full scene for another one.</summary>
internal sealed class SceneChange : Benchmark
{
    private const int Objects = 5000;

    private readonly SceneDefinition[] scenes = [new("Here", 2, Fill), new("There", 3, Fill)];
    private Stage stage = null!;
    private int run;

    public override string Name => "scene change with 5,000 objects on each side";

    public override double? Limit => 500;

    public override int Runs => 30;

    public override void Open() => stage = new Stage();

    public override void Run()
    {
        // Even runs open "Here", odd ones "There". Only the very first has no full scene to leave.
        stage.Scenes.Open(scenes[run++ % 2]);
        // The new scene's first frame belongs to the cost of the change.
        stage.Step();
    }

    public override void Close() => stage.Dispose();

    private static void Fill(Scene scene)
    {
        for (int i = 0; i < Objects; i++)
        {
            SceneObject made = scene.Create("Thing", new Vector3(i % 70, 0, i / 70));
            made.Add<BoxCollider>();
            // Objects 0, 3, 6 and so on, 1,667 of the 5,000.
            if (i % 3 == 0)
            {
                made.Add<Early>();
                made.Add<Late>();
            }
        }
    }

    [RunOrder(Wake = -10, Start = -10)]
    private sealed class Early : Component
    {
        protected override void OnUpdate() { }
    }

    [RunOrder(Wake = 10, Start = 10)]
    private sealed class Late : Component
    {
        protected override void OnUpdate() { }
    }
}

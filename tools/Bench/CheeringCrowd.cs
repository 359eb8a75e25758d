/*
 * Measures a frame of a grandstand in which the cheering is started again and again. The static
 * Open fills any stage with camera and crowd, and the benchmark's own Open uses it and then looks
 * up the spectators for Rest to cheer.
 */
using System.Numerics;
using Bravonauts.Content.Kits;
using Engine;

namespace Bench;

/// <summary>A frame of sixty spectators who jump for joy all the time.</summary>
internal sealed class CheeringCrowd : Benchmark
{
    private Stage stage = null!;
    private Spectators people = null!;
    private int frames;

    public override string Name => "a frame of 60 spectators";

    public override double? Limit => 0.2;

    public static void Open(Stage stage) => stage.Scenes.Open(new SceneDefinition("Crowd", 2, scene =>
    {
        scene.Create("Camera", new Vector3(0, 3.3f, -16.4f)).Add<Camera>().fieldOfView = 32;
        scene.Create("Crowd").Add<Spectators>(it => it.places = Grandstand.PlacesFor(rows: 5, inRow: 12));
    }));

    public override void Open()
    {
        stage = new Stage();
        Open(stage);
        people = stage.Scenes.Active.FindAll<Spectators>().Single();
    }

    public override void Run() => stage.Step();

    public override void Rest()
    {
        // True after the first run and then after every 120th: 1, 121, 241. Being in Rest, the
        // call itself is off the clock.
        if (++frames % 120 == 1)
        {
            people.Cheer(default, "");
        }
    }

    public override void Close() => stage.Dispose();
}

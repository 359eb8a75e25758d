using Bravonauts.Menus;
using Bravonauts.Places;
using Engine;
using Gallery;
using Rehearsals;

namespace Bench;

/// <summary>One frame of a real play-set, without its picture, while a restless child plays with all that is in it.</summary>
/// <param name="toy">Is tapped before, and may set something going.</param>
internal sealed class PlayedScene(string scene, string? toy = null) : Benchmark
{
    private readonly string folder = Directory.CreateTempSubdirectory("bravonauts").FullName;
    private Stage stage = null!;
    private RestlessChild child = null!;

    public override string Name => $"a frame of {scene}";

    public override double? Limit => 4;

    public override int Runs => 6000;

    public override double ReadClock() => OwnTime.Milliseconds();

    public override void Open()
    {
        stage = new Stage();
        stage.Get<Folders>().Data = folder;
        AllPlaces.Register(stage);
        GalleryScenes.Register(stage);
        Scene opened = stage.Scenes.Open(scene);

        KeepIn(opened);
        stage.Run(2);
        if (toy != null)
        {
            new Finger(stage).Tap(opened.Find(toy)!);
        }

        child = new RestlessChild(stage, seed: 1);
    }

    /// <summary>The child must not leave, neither through a door nor for home, or other places are measured too.</summary>
    public static void KeepIn(Scene scene)
    {
        scene.FindAll<WayOut>().ForEach(door => door.Destroy());
        scene.FindAll<HomeButton>().ForEach(way => way.Destroy());
    }

    public override void Run() => stage.Step();

    public override void Rest() => child.Act();

    public override void Close()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

using Bravonauts.Content;
using Engine;

namespace Bench;

/// <summary>One frame of a real play-set, without its picture, while a child carries a hero about in it.</summary>
/// <param name="toy">Is tapped before, and may set something going.</param>
internal sealed class PlayedScene(string scene, string hero, string? toy = null) : Figure
{
    private readonly string folder = Directory.CreateTempSubdirectory("bravonauts").FullName;
    private readonly Random dice = new(1);
    private Stage stage = null!;
    private Finger finger = null!;

    public override string Name => $"a frame of {scene}";

    public override double? Limit => 4;

    public override int Runs => 3000;

    public override void Open()
    {
        stage = new Stage();
        stage.Get<Folders>().Data = folder;
        GameContent.Register(stage);
        stage.Scenes.Open(scene);
        stage.Run(2);
        if (toy != null)
        {
            new Finger(stage).Tap(stage.Scenes.Active.Find(toy)!);
        }

        finger = new Finger(stage) { PlaysStage = false };
    }

    public override void Run() => stage.Step();

    public override void Rest()
    {
        if (!finger.IsBusy)
        {
            finger.Drag(stage.Scenes.Active.Find(hero)!, Spot.Viewport(dice.NextSingle(), dice.NextSingle()), 1.2f);
        }
    }

    public override void Close()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

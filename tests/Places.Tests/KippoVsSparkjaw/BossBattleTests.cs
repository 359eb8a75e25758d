using Bravonauts.Places.KippoVsSparkjaw;
using Bravonauts.Puzzles;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>A finger turns the pipes against Sparkjaw.</summary>
public sealed class BossBattleTests : GameTest
{
    private readonly Finger finger;
    private int celebrations;
    private bool isCharged;
    private bool hasLeft;
    private bool isUnderWay;
    private bool isBack;

    public BossBattleTests()
    {
        Stage.Scenes.LoadsInOneFrame = true;
        AllPlaces.Register(Stage);
        finger = new Finger(Stage);
    }

    private Scene Plant => Stage.Scenes.Active;

    private SparkjawPipePuzzleController Battle => Plant.FindAll<SparkjawPipePuzzleController>().Single();

    private PipePuzzleBattleActivity Puzzles => Plant.FindAll<PipePuzzleBattleActivity>().Single();

    private IReadOnlyList<PipePuzzlePiece> Broken => [.. Puzzles.ActivePipePuzzle.Value!.Pieces.OfType<PipePuzzlePiece>().Where(static piece => !piece.OrientedCorrectly.Value)];

    private IEnumerable<MonoActor> Heroes => Plant.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero));

    [Fact]
    public void A_finger_wins_on_every_wall_of_pipes_with_a_boat_trip_between_them_twice()
    {
        Open();
        HashSet<int> lengths = [];
        int[] broken = new int[6];
        for (int round = 0; round < 6; round++)
        {
            Assert.True(Happens(() => isCharged, within: 25), $"In round {round} he never drank his fill.");
            broken[round] = Broken.Count;
            lengths.Add(Puzzles.ActivePipePuzzle.Value!.Pieces.Count);
            MendPipes();
            Assert.True(Happens(() => celebrations == round + 1, within: 2));
            Assert.True(Happens(() => hasLeft, within: 20), $"In round {round} he did not leave.");
            Assert.True(Happens(() => isUnderWay, within: 20), $"In round {round} the boat did not leave.");
            isBack = false;
            Assert.True(Happens(() => isBack, within: 20), $"In round {round} nobody came back.");
            (isCharged, hasLeft, isUnderWay, isBack) = (false, false, false, false);
            Assert.All(Heroes, hero => Assert.True(hero.Place().Z < 0 && MathF.Abs(hero.Place().X) < 7));
        }

        Assert.Equal(3, lengths.Count);
        Assert.All(broken, static count => Assert.True(count >= 2));
        Assert.True(broken[3..].Sum() > broken[..3].Sum());
    }

    [Fact]
    public void Everything_waits_for_a_child_that_is_away_for_five_minutes()
    {
        const float away = 300;
        Open();
        Stage.Run(away);
        Assert.True(isCharged);
        Assert.NotEmpty(Broken);
        finger.Tap(Broken[0]);
        Stage.Run(away);
        MendPipes();
        (isCharged, isBack) = (false, false);
        Stage.Run(away);
        Assert.True(isBack);
        Assert.True(isCharged);
        Assert.NotEmpty(Broken);
        MendPipes();
        Assert.True(Happens(() => celebrations == 2, within: 2));
    }

    [Fact]
    public void The_home_button_leads_out_of_the_middle_of_it_and_the_next_battle_begins_anew()
    {
        Open();
        Assert.True(Happens(() => isCharged, within: 25));
        finger.Tap(Broken[0]);
        Stage.Run(0.3f);
        GoHome();

        Open();
        Assert.True(Happens(() => isCharged, within: 25));
        MendPipes();
        Assert.True(Happens(() => isUnderWay, within: 40));
        Stage.Run(0.5f);
        GoHome();
    }

    private void Open()
    {
        Stage.Scenes.Open(SceneName.KippoVsSparkjaw_bossBattle);
        (isCharged, hasLeft, isUnderWay, isBack) = (false, false, false, false);
        Stage.Run(0.1f);
        ISceneEventsController events = Plant.Container.Require<ISceneEventsController>();
        events.OneShotEvents.Where(told => told == Battle.celebrateSceneEvent).Subscribe(_ => celebrations++);
        Battle.SparkjawEntranceFinishedStream.Subscribe(_ => isCharged = true);
        Battle.SparkjawExitedStream.Subscribe(_ => hasLeft = true);
        Battle.PuzzleOffScreenStream.Subscribe(_ => isUnderWay = true);
        Battle.InitialSequenceFinishedStream.Subscribe(_ => isBack = true);
    }

    private void MendPipes()
    {
        for (int taps = 0; Broken.Count > 0; taps++)
        {
            Assert.True(taps < 60, "The pipes can't be mended.");
            finger.Tap(Broken[0]);
            Stage.Run(0.8f);
        }
    }

    private void GoHome()
    {
        for (int i = 0; i < 2; i++)
        {
            finger.Tap(Plant.Find("Way home")!);
            Stage.Run(0.3f);
        }

        Assert.True(Happens(() => Stage.Scenes.Active.Name == ShellScenes.Home, within: 8));
    }
}

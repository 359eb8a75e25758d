/*
 * Feeds a ScoreboardController a list of gains and compares the scene events it sends with the
 * score it ends on. Steps are told at every 10 points, or once if not repeating, and a further
 * event at the maximum of 50. The label must show the same number as GetScore.
 */
using Bravonauts.SceneServices;
using Bravonauts.Shooting;
using Bravonauts.Tests.TapToys;
using R3;

namespace Bravonauts.Tests.Shooting;

public sealed class ScoreboardTests : ToyTest
{
    private readonly SceneEvent step = new() { Name = "step" };
    private readonly SceneEvent most = new() { Name = "most" };

    /// <summary>
    /// In the first case 25 passes both 10 and 20 but tells one step; 45 and 50 tell one each,
    /// which makes three. In the last, 9 tells nothing, then 18, 27, 36 and 45 each pass another
    /// ten.
    /// </summary>
    [Theory]
    [InlineData(true, false, false, "25 20 5", "step step step", 50)]
    [InlineData(false, false, false, "25 20 5", "step", 50)]
    [InlineData(true, true, false, "50 10", "most step", 50)]
    [InlineData(true, true, true, "9 9 9 9 9 9 50", "step step step step most step most", 0)]
    public void Steps_and_the_most_are_told(bool repeating, bool useMax, bool resets, string gains, string told, int score)
    {
        ScoreboardController board = Room.Create("Scores").Add<ScoreboardController>(it =>
        {
            (it.useMaxScore, it.maxScore, it.resetOnMaxScoreReached) = (useMax, 50, resets);
            (it.scoreToTriggerEvent, it.repeating) = (10, repeating);
            (it.scoreReachedSceneEvent, it.maxScoreReachedSceneEvent) = (step, most);
            it.scoreText = Room.Create("Text").Add<Label>();
        });
        Room.Container.Require<ISceneEventsController>().OneShotEvents.Subscribe(it => Heard.Add(((SceneEvent)it).Name));
        Stage.Step();
        foreach (string gain in gains.Split(' '))
        {
            board.IncreaseScore(int.Parse(gain));
        }

        Assert.Equal(told, string.Join(' ', Heard));
        Assert.Equal((score, $"{score}"), (board.GetScore(), board.scoreText!.text));

        Heard.Clear();
        // Resetting also rearms the step, so even a board that doesn't repeat tells it again, and
        // exactly 10 is enough to reach it.
        board.ResetScore();
        board.IncreaseScore(10);
        Assert.Equal(["step"], Heard);
    }
}

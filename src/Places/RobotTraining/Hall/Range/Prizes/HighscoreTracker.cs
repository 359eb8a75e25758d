using System.Globalization;

namespace Bravonauts.Places.RobotTraining;

/// <summary>A hero, and the picture that stands for it.</summary>
[Authored]
public sealed class ActorData
{
    public Trait? actorTrait;
    public Sprite? actorSprite;
}

[Authored]
public sealed class ScoreboardUI
{
    public Image? actorSprite;
    public Label? scoreText;
}

/// <summary>A board with the best results. It shows what it is told of.</summary>
public sealed class HighscoreTracker : Component
{
    [Required] public List<ActorData> actorDataList = [];

    /// <summary>From the best down.</summary>
    [Required] public List<ScoreboardUI> scoreboardUI = [];

    private List<(int Score, ActorData Hero)> scoreData = [];

    public void TryUpdateScoreboard(int score, IActor actor)
    {
        if (actorDataList.Find(hero => actor.Has(hero.actorTrait)) is { } known)
        {
            // Equal ones stay in the order in which they came.
            scoreData.Add((score, known));
            scoreData = [.. scoreData.OrderByDescending(static entry => entry.Score)];
        }

        for (int i = 0; i < scoreboardUI.Count; i++)
        {
            bool isTaken = i < scoreData.Count;
            scoreboardUI[i].actorSprite!.sprite = isTaken ? scoreData[i].Hero.actorSprite : null;
            scoreboardUI[i].scoreText!.text = isTaken ? scoreData[i].Score.ToString(CultureInfo.InvariantCulture) : "";
        }
    }
}

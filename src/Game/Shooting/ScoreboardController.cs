using System.Globalization;
using Bravonauts.SceneServices;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Shooting;

/// <summary>Counts points, shows them, and tells the scene of every few of them and of the most there can be.</summary>
public sealed class ScoreboardController : Component, IStory
{
    public bool useMaxScore;

    /// <summary>The score never grows beyond it, whether it is celebrated or not.</summary>
    public int maxScore = int.MaxValue;

    /// <summary>Whoever has reached the most begins again. The steps go on from where they are.</summary>
    public bool resetOnMaxScoreReached;
    public Label? scoreText;

    /// <summary>So many points are a step.</summary>
    public int scoreToTriggerEvent;

    /// <summary>Otherwise only the first step counts.</summary>
    public bool repeating;
    public SceneEvent? scoreReachedSceneEvent;
    public SceneEvent? maxScoreReachedSceneEvent;

    private readonly ObservableValue<int> currentScore = new();
    private int nextTriggerScore;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    public ReadOnlyObservableValue<int> CurrentScore => currentScore;

    object? IStory.Progress => scoreText?.SceneObject.ActiveInHierarchy == true ? currentScore.Value : null;

    IEnumerable<object?>? IStory.Toys => null;

    public int GetScore() => currentScore.Value;

    public void IncreaseScore(int score)
    {
        currentScore.Value = (int)Math.Min((long)currentScore.Value + score, maxScore);
        if (useMaxScore && resetOnMaxScoreReached && currentScore.Value >= maxScore)
        {
            currentScore.Value = 0;
        }
    }

    public void ResetScore()
    {
        currentScore.Value = 0;
        nextTriggerScore = scoreToTriggerEvent;
    }

    protected override void OnStart()
    {
        nextTriggerScore = scoreToTriggerEvent;
        currentScore.Subscribe(Show).AddTo(this);
    }

    private void Show(int score)
    {
        scoreText?.text = score.ToString(CultureInfo.InvariantCulture);
        if (useMaxScore && score >= maxScore)
        {
            Tell(maxScoreReachedSceneEvent);
        }

        if (score >= nextTriggerScore)
        {
            Tell(scoreReachedSceneEvent);
            nextTriggerScore = repeating ? nextTriggerScore + scoreToTriggerEvent : int.MaxValue;
        }
    }

    private void Tell(SceneEvent? sceneEvent)
    {
        if (sceneEvent != null)
        {
            sceneEvents.OneShot(sceneEvent);
        }
    }
}

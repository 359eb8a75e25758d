using static Bravonauts.Places.Funfair.TargetPracticeActivity;

namespace Bravonauts.Places.Funfair;

/// <summary>Ten levels of three rounds: from three bricks that keep still to a full line with another that hurries along above it.</summary>
internal static class TargetPracticeLevels
{
    public const int Count = 10;

    /// <summary>Units a second.</summary>
    private const float Slowest = 0.5f;
    private const float FasterEachLevel = 0.14f;
    private const float Between = 2.3f;

    /// <summary>Above the picture. Bricks drop from there.</summary>
    private static readonly Vector3 Above = new(0, 3.5f, 0);

    /// <summary>No line ever has a brick that slides and others, so that none runs into another.</summary>
    public static List<Level> Make(Scene scene) => [.. Enumerable.Range(0, Count).Select(level =>
    {
        float speed = level == 0 ? 0 : Slowest + FasterEachLevel * level;
        List<TargetDefinition> still = Still(scene, TargetPracticeSet.Low, 3 + level / 4);
        return new Level
        {
            rounds =
            [
                new() { targets = still },
                new() { targets = [Sliding(scene, TargetPracticeSet.Low, speed), .. Still(scene, TargetPracticeSet.High, 2 + level / 4)] },
                new() { targets = [.. Still(scene, TargetPracticeSet.Low, 3 + level / 5), Sliding(scene, TargetPracticeSet.High, -speed)] },
            ],
        };
    })];

    private static List<TargetDefinition> Still(Scene scene, Vector3 line, int count) =>
        [.. Enumerable.Range(0, count)
            .Select(i => new TargetDefinition { spawnPoint = scene.Point(line + Above
                + new Vector3((i - (count - 1) / 2f) * Between, 0, 0)) })];

    private static TargetDefinition Sliding(Scene scene, Vector3 line, float speed) =>
        new() { speed = speed, spawnPoint = scene.Point(line + Above) };
}

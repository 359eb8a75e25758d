namespace Bravonauts.App;

/// <summary>Where the child comes from: some places greet whoever comes from the menu, and lead others straight back to their game.</summary>
public static class Origins
{
    /// <summary>
    /// Nobody comes from anywhere where a scene was opened by itself, as in tests and by <c>./play SCENE</c>. Then this and
    /// <see cref="ComesFromElsewhereThan"/> are both false: choose the one after which the usual play follows.
    /// </summary>
    public static bool ComesFrom(this ISceneLoadingService? loading, string? scene) =>
        loading?.LatestSceneLoadingRequest is { } latest && latest.OriginScene == scene;

    /// <inheritdoc cref="ComesFrom"/>
    public static bool ComesFromElsewhereThan(this ISceneLoadingService? loading, string? scene) =>
        loading?.LatestSceneLoadingRequest is { } latest && latest.OriginScene != scene;
}

using Bravonauts.App;

namespace Bravonauts.Tests;

/// <summary>Stands in for the change of scenes: remembers where the child was to go, or whence it came.</summary>
public sealed class Ways : ISceneLoadingService
{
    public SceneLoadingRequest? LatestSceneLoadingRequest { get; set; }

    public int Count { get; private set; }

    public static Ways From(string? origin) =>
        new() { LatestSceneLoadingRequest = new SceneLoadingRequest("Here", false, TransitionViewType.AllBlack, origin) };

    public void LoadScene(SceneLoadingRequest sceneLoadingRequest, Action? whenLoadingLoaded = null) =>
        (LatestSceneLoadingRequest, Count) = (sceneLoadingRequest, Count + 1);

    public void ClearLatestSceneLoadingRequest() => LatestSceneLoadingRequest = null;
}

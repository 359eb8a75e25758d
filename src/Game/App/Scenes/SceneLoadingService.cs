using System.Collections;

namespace Bravonauts.App;

/// <summary>Opens the loading scene, which reads the latest request and does the rest. Outlasts all scenes.</summary>
public sealed class SceneLoadingService : Component, ISceneLoadingService, IInstaller
{
    public string loadingScene = "";

    private Routine? change;

    public SceneLoadingRequest? LatestSceneLoadingRequest { get; private set; }

    public void Install(Container container) => container.Bind<ISceneLoadingService>(this);

    public void LoadScene(SceneLoadingRequest sceneLoadingRequest, Action? whenLoadingLoaded = null)
    {
        change?.Stop();
        change = StartRoutine(Change(sceneLoadingRequest, whenLoadingLoaded));
    }

    public void ClearLatestSceneLoadingRequest() => LatestSceneLoadingRequest = null;

    private IEnumerator Change(SceneLoadingRequest request, Action? whenLoadingLoaded)
    {
        SceneLoadingRequest? previous = LatestSceneLoadingRequest;
        LatestSceneLoadingRequest = request;
        Stage.Scenes.Expect(request.SceneToLoad);
        SceneLoad load = Stage.Scenes.Load(loadingScene, onwards: request.SceneToLoad);
        yield return load;
        if (load.Error != null)
        {
            // The old scene plays on, so what led to it holds again.
            LatestSceneLoadingRequest = previous;
            yield break;
        }

        whenLoadingLoaded?.Invoke();
    }
}

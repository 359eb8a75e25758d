namespace Bravonauts.App;

/// <summary>What is shown while one scene gives way to another.</summary>
public enum TransitionViewType
{
    AllBlack,
    BlueLoading,
    PurpleCurtains,
    GreenCurtains,
    KippoCurtains,
    AllBlue,
}

/// <summary>Where to go, how it looks on the way, and where the child comes from. Scenes are named as they are defined.</summary>
/// <param name="OriginScene">Who asked; null if that means nothing to the next scene.</param>
/// <param name="ErrorRecovering">The scene that was wanted did not load, and this is the way back.</param>
/// <param name="LastSceneLoadingErrorCode">−1 for none.</param>
/// <param name="FailedReturns">How often this way back has failed itself.</param>
public sealed record SceneLoadingRequest(
    string SceneToLoad,
    bool WillDownload,
    TransitionViewType TransitionViewType,
    string? OriginScene,
    bool ErrorRecovering = false,
    int LastSceneLoadingErrorCode = -1,
    int FailedReturns = 0);

/// <summary>The way from any scene to the next.</summary>
public interface ISceneLoadingService
{
    /// <summary>The one that led here, until it is cleared.</summary>
    SceneLoadingRequest? LatestSceneLoadingRequest { get; }

    void LoadScene(SceneLoadingRequest sceneLoadingRequest, Action? whenLoadingLoaded = null);

    void ClearLatestSceneLoadingRequest();
}

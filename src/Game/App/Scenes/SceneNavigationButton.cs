/*
 * On waking, it starts listening to the Button on the same object, and each click asks the loading
 * service for the scene named in sceneToLoad.
 */
namespace Bravonauts.App;

/// <summary>Makes the button beside it lead to another scene.</summary>
public sealed class SceneNavigationButton : Component
{
    public string sceneToLoad = "";

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    public void Execute() => sceneLoadingService.LoadScene(new SceneLoadingRequest(sceneToLoad, false, TransitionViewType.AllBlack, null));

    protected override void OnWake() => Own(Get<Button>()!.onClick.Listen(Execute));
}

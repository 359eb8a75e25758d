/*
 * On start it logs sceneName as a screen through the event service, unconditionally or, with
 * logOnlyWhenComingFromMainMenu set, only if the loading service says that the player comes from
 * mainMenuScene.
 */
namespace Bravonauts.App;

/// <summary>Notes that its scene was opened.</summary>
public sealed class SceneScreenEventLogger : Component
{
    public string sceneName = "";
    public bool logOnlyWhenComingFromMainMenu;
    public string mainMenuScene = "MainMenu";

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject]
    private readonly IAppEventService appEventService = null!;

    protected override void OnStart()
    {
        if (!logOnlyWhenComingFromMainMenu || sceneLoadingService.ComesFrom(mainMenuScene))
        {
            appEventService.LogScreen(sceneName, this);
        }
    }
}

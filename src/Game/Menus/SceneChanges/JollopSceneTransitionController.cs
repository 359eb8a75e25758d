using Bravonauts.App;

namespace Bravonauts.Menus;

/// <summary>Tells whether the child comes to the funfair from one of its stalls.</summary>
public sealed class JollopSceneTransitionController : Component
{
    public SceneTransitionStrategy? blackCircle;
    public SceneTransitionStrategy? curtains;
    public string mainMenu = "";

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    public bool IsCommingFromSubscene => sceneLoadingService.ComesFromElsewhereThan(mainMenu);
}

using Bravonauts.SceneServices;

namespace Bravonauts.Casting;

/// <summary>Lets everyone in while a scene event lasts.</summary>
public sealed class ActiveSceneEventBasedActorFilter : Component, IActorFilter
{
    public SceneEvent? activeSceneEvent;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    public bool IsAllowed(IActor actor) => sceneEventsController.IsOn(activeSceneEvent);
}

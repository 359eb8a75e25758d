using Bravonauts.App;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.SceneServices;

/// <summary>Tells the scene, soon after it began, that the child comes from anywhere but the main menu.</summary>
public sealed class SceneLoadedSceneEventEmitter : Component
{
    private const float SecondsAfterStart = 0.5f;

    /// <summary>The name of the main menu's scene.</summary>
    public string mainMenu = "";
    [Required] public SceneEvent? comingFromSubsceneSceneEvent;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    /// <summary>A scene change that did not say where it came from counts too.</summary>
    public bool IsComingFromSubscene => sceneLoadingService.ComesFromElsewhereThan(mainMenu);

    protected override void OnStart()
    {
        if (IsComingFromSubscene)
        {
            After.Seconds(SecondsAfterStart).Subscribe(_ => sceneEventsController.OneShot(comingFromSubsceneSceneEvent!)).AddTo(this);
        }
    }
}

/// <summary>Tells the scene of each actor that a source gives, but not which one.</summary>
public sealed class ActorSourceToOneShotSceneEventEmitter : Component
{
    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;
    [Required] public SceneEvent? oneShotSceneEvent;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override void OnStart() =>
        actorSourceObject!.Get<IActorSource>()!.Actors.Subscribe(_ => sceneEventsController.OneShot(oneShotSceneEvent!)).AddTo(this);
}

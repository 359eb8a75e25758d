/*
 * Prompts an object every 15 seconds while none of the listed scene events is active. Each start
 * or end of an event makes it look again, but only a change between quiet and busy counts.
 */
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Lets the house ask for attention now and then, as long as nothing else goes on.</summary>
public sealed class CacklorHouseTimeout : Component
{
    private const float SecondsBetweenPrompts = 15;

    public List<SceneEvent> cannotTriggerDuringSceneEvents = [];

    /// <summary>Carries the <see cref="IPromptable"/>.</summary>
    [Required] public SceneObject? promptableObject;
    [Required] public Transform? mustBeOnScreenPoint;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// StartWith is needed because no event may have started yet. Being on screen is checked at
    /// each tick: a prompt out of sight is dropped, not saved up.
    /// </summary>
    protected override void OnStart() => sceneEventsController.ActiveEventStarted.Merge(sceneEventsController.ActiveEventEnded)
        .Select(_ => IsQuiet())
        .StartWith(IsQuiet())
        .DistinctUntilChanged()
        .While(static () => Every.Seconds(SecondsBetweenPrompts))
        .Where(_ => mainCamera.Sees(mustBeOnScreenPoint!.Position))
        .Subscribe(_ => promptableObject!.Get<IPromptable>()!.Prompt())
        .AddTo(this);

    private bool IsQuiet() => !cannotTriggerDuringSceneEvents.Exists(sceneEventsController.ActiveEvents.Contains);
}

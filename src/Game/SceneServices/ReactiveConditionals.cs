using R3;

namespace Bravonauts.SceneServices;

/// <summary>A condition that can be watched.</summary>
public interface IReactiveConditional
{
    ReadOnlyObservableValue<bool> IsMet { get; }
}

public static class ReactiveConditionalExtensions
{
    /// <summary>Emits at once if the condition is met, and whenever it comes to be.</summary>
    public static Observable<bool> WhereTrue(this IReactiveConditional condition) => condition.IsMet.Where(isMet => isMet);

    public static Observable<bool> WhereFalse(this IReactiveConditional condition) => condition.IsMet.Where(isMet => !isMet);
}

/// <summary>As long as something lasts in the scene.</summary>
public sealed class IsSceneEventActiveReactiveConditional : Component, IReactiveConditional
{
    [Required] public SceneEvent? activeSceneEvent;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    public ReadOnlyObservableValue<bool> IsMet => field ??= sceneEventsController.WhenStarted(activeSceneEvent).Select(static _ => true)
        .Merge(sceneEventsController.WhenEnded(activeSceneEvent).Select(static _ => false))
        .ToValue(sceneEventsController.IsOn(activeSceneEvent), this);
}

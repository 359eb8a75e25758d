using R3;

namespace Bravonauts.SceneServices;

public interface ISceneEvent;

/// <summary>Something that happens in a scene: the fight begins, the candy is found. Only the asset itself counts, not its name.</summary>
public sealed class SceneEvent : DataAsset, ISceneEvent;

/// <summary>The play-set's message bus. An event happens at one moment, or begins and ends.</summary>
public interface ISceneEventsController
{
    /// <summary>Begun and not yet ended. One that began twice stands in it twice.</summary>
    ReadOnlyObservableList<ISceneEvent> ActiveEvents { get; }

    Observable<ISceneEvent> OneShotEvents { get; }

    Observable<ISceneEvent> ActiveEventStarted { get; }

    Observable<ISceneEvent> ActiveEventEnded { get; }

    void OneShot(ISceneEvent sceneEvent);

    void StartEvent(ISceneEvent sceneEvent);

    void EndEvent(ISceneEvent sceneEvent);
}

public static class SceneEventStreams
{
    /// <summary>Emits each time that it happens.</summary>
    public static Observable<Unit> When(this ISceneEventsController sceneEvents, ISceneEvent? awaited) =>
        sceneEvents.OneShotEvents.Where(told => told == awaited).AsUnitObservable();

    /// <summary>Emits each time that it begins to last.</summary>
    public static Observable<Unit> WhenStarted(this ISceneEventsController sceneEvents, ISceneEvent? awaited) =>
        sceneEvents.ActiveEventStarted.Where(started => started == awaited).AsUnitObservable();

    public static Observable<Unit> WhenEnded(this ISceneEventsController sceneEvents, ISceneEvent? awaited) =>
        sceneEvents.ActiveEventEnded.Where(ended => ended == awaited).AsUnitObservable();

    /// <summary>It has begun and not yet ended.</summary>
    public static bool IsOn(this ISceneEventsController sceneEvents, ISceneEvent? asked) => asked != null && sceneEvents.ActiveEvents.Contains(asked);
}

public sealed class SceneEventsController : Component, ISceneEventsController, IInstaller
{
    private readonly ObservableList<ISceneEvent> activeEvents = new();
    private readonly Subject<ISceneEvent> oneShotEvents = new();

    public ReadOnlyObservableList<ISceneEvent> ActiveEvents => activeEvents;

    public Observable<ISceneEvent> OneShotEvents => oneShotEvents;

    public Observable<ISceneEvent> ActiveEventStarted => activeEvents.Added;

    public Observable<ISceneEvent> ActiveEventEnded => activeEvents.Removed;

    public void Install(Container container) => container.Bind<ISceneEventsController>(this);

    public void OneShot(ISceneEvent sceneEvent) => oneShotEvents.OnNext(sceneEvent);

    public void StartEvent(ISceneEvent sceneEvent) => activeEvents.Add(sceneEvent);

    public void EndEvent(ISceneEvent sceneEvent) => activeEvents.Remove(sceneEvent);
}

/*
 * Two sources turn a scene event into offers of the whole cast, as the casting service lists it
 * when the event comes. They differ in what withdraws the actors: the end of the event, or the
 * passing of a frame.
 */
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Casting;

/// <summary>Offers everybody when a scene event begins, and withdraws them when it ends.</summary>
public sealed class ActiveSceneEventDrivenActorSource : Component, IActorSource
{
    public SceneEvent? activeSceneEvent;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    public Observable<IActor> Actors => field ??= sceneEventsController.WhenStarted(activeSceneEvent)
        .SelectMany(_ => castingService.AllActors.ToObservable());

    /// <summary>
    /// Built on the offers, so each actor waits for the end of the event from its own offer on.
    /// </summary>
    public Observable<IActor> LostActor => field ??= Actors.LostWith(_ => sceneEventsController.WhenEnded(activeSceneEvent));
}

/// <summary>Offers everybody for one frame when a scene event happens.</summary>
public sealed class OneShotSceneEventActorSource : Component, IActorSource
{
    public SceneEvent? oneShotSceneEvent;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    public Observable<IActor> Actors => field ??= sceneEventsController.When(oneShotSceneEvent)
        .SelectMany(_ => castingService.AllActors.ToObservable());

    /// <summary>
    /// Repeats each offer one game frame later, so it needs no end of the event.
    /// </summary>
    public Observable<IActor> LostActor => field ??= Actors.DelayFrame(1, GameTime.Frames);
}

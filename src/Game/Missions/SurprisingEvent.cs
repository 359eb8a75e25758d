/*
 * Waits for one scene event, then gives each witness its own chain of fright and perhaps laughter,
 * with random pauses. The chains of one event are merged into a single stream, so that Switch can
 * drop them all together when the next event comes.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Missions;

/// <summary>Something startles everyone in view, and some laugh about it. The next surprise cuts the first one short.</summary>
public sealed class SurprisingEvent : Component
{
    public SceneEvent? surprisingSceneEvent;

    /// <summary>Carries the <see cref="IActorFilter"/> that says who can be startled.</summary>
    [Required] public SceneObject? actorFilterObject;
    public BehaviourDescriptor freakoutDescriptor = Can.FreakOut;
    public BehaviourDescriptor laughterDescriptor = Can.Laugh;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActorFilter actorFilter = null!;

    public Observable<Unit> Freakout(IActor actor) => freakoutDescriptor.Suggest(castingService, actor);

    public Observable<Unit> Laugh(IActor actor) => laughterDescriptor.Suggest(castingService, actor);

    public bool TargetOnScreen(Vector3 position) => mainCamera.Sees(position);

    protected override void OnWake() => actorFilter = actorFilterObject!.Get<IActorFilter>()!;

    protected override void OnStart() => sceneEventsController.When(surprisingSceneEvent)
        .Select(_ => Observable.Merge(Witnesses().Select(React)))
        .Switch()
        .Subscribe()
        .AddTo(this);

    /// <summary>
    /// Gathered into a list once for each event: whoever walks into view later isn't startled by
    /// it.
    /// </summary>
    private List<IActor> Witnesses() => [.. castingService.AllActors.Where(actor => actorFilter.IsAllowed(actor) && TargetOnScreen(actor.Place()))];

    private Observable<Unit> React(IActor actor)
    {
        // Drawn once for each actor. With random values of 0.4 and 0.3 the fright begins after 0.6
        // seconds, and what it emits is passed on 0.3 seconds late. Laughter follows only if a
        // further roll is above 0.5.
        float pause = Rng.Value;
        return After.Seconds(1.5f * Rng.Value)
            .SelectMany(_ => Freakout(actor))
            .Delay(pause)
            .Where(_ => Rng.Value > 0.5f)
            .SelectMany(_ => Laugh(actor));
    }
}

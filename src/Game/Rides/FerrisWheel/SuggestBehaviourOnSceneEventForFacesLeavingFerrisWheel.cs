using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Rides;

/// <summary>When something begins in the scene, those of a source react to it, twice if nothing comes between.</summary>
public sealed class SuggestBehaviourOnSceneEventForFacesLeavingFerrisWheel : Component
{
    private const int FramesBeforeReaction = 2;
    private const float SecondsBetweenReactions = 0.2f;

    [Required] public SceneEvent? activeSceneEvent;
    public BehaviourDescriptor ephemeralBehaviourDescriptor = Can.Happy;

    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        IActorSource source = actorSourceObject!.Get<IActorSource>()!;
        source.Actors.Subscribe(actor => sceneEventsController.ActiveEventStarted
            .Where(started => started == activeSceneEvent)
            .Until(source.LostActor.Where(lost => lost == actor))
            .Subscribe(_ => React(actor)).AddTo(this)).AddTo(this);
    }

    private void React(IActor actor) => After.Frames(FramesBeforeReaction)
        .SelectMany(_ => Suggest(actor)).Take(1)
        .Delay(SecondsBetweenReactions)
        .SelectMany(_ => Suggest(actor))
        .Until(castingService.WhenOwnershipChanged(actor))
        .Subscribe().AddTo(this);

    private Observable<Unit> Suggest(IActor actor) => ephemeralBehaviourDescriptor.Suggest(castingService, actor);
}

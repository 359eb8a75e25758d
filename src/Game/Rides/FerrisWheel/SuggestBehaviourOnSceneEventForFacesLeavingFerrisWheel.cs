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

    protected override void OnStart() => actorSourceObject!.Get<IActorSource>()!.WhileGiven(this, actor =>
        sceneEventsController.WhenStarted(activeSceneEvent).Subscribe(_ => React(actor)));

    /// <summary>Whoever is set free by the same event has its next owner by then.</summary>
    private void React(IActor actor) =>
        After.Frames(FramesBeforeReaction).Until(actor.OnDestroyed).SelectMany(_ => ReactTwice(actor)).Subscribe().AddTo(this);

    private Observable<Unit> ReactTwice(IActor actor) => Suggest(actor).Take(1)
        .Delay(SecondsBetweenReactions)
        .SelectMany(_ => Suggest(actor))
        .Until(castingService.WhenOwnershipChanged(actor));

    private Observable<Unit> Suggest(IActor actor) => ephemeralBehaviourDescriptor.Suggest(castingService, actor);
}

using Bravonauts.Cameras;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>While a scene event lasts, the picture shakes whenever a thing flies into one of the scene's targets.</summary>
public sealed class ThrowTargetHitReactionManager : Component
{
    private const float Seconds = 0.65f;
    private const float Strength = 0.25f;

    /// <summary>What flies has all of these and none of the others.</summary>
    public List<Trait> requiredTraits = [];
    public List<Trait> blacklistTraits = [];
    [Required] public SceneEvent? requiredSceneEvent;

    [Inject]
    private readonly ITargetService throwTargetService = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override void OnStart()
    {
        Observable<Unit> hasEnded = sceneEventsController.WhenEnded(requiredSceneEvent);
        sceneEventsController.WhenStarted(requiredSceneEvent)
            .Select(_ => throwTargetService.GetTargetStream().SelectMany(HitsOn).Until(hasEnded))
            .Switch()
            .Subscribe(_ => cameraShaker.ShakeCamera(Seconds, Strength, fadeOut: false, Ease.Unset))
            .AddTo(this);
    }

    private Observable<Collider> HitsOn(ITarget target) => target.MyCollider.TriggerEnter
        .Where(other => other.Get<IActor>() is { } thing && thing.HasAll(requiredTraits) && !thing.HasAny(blacklistTraits))
        .Until(throwTargetService.Targets.Removed.Where(gone => gone == target));
}

using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Lets whoever falls into the scene wave at the child once it stands on its feet, unless a finger was quicker.</summary>
public sealed class GreetingAfterSpawnedSuggester : Component
{
    /// <summary>First it shakes itself.</summary>
    private const float SecondsOnFeet = 1.5f;
    private const float LongestFall = 10;

    /// <summary>Who has one of these never greets.</summary>
    public List<Trait> cannotHaveTraits = [Traits.Thing, Traits.Brick];
    public Trait? idleTrait = Traits.Idle;
    public Trait? draggedTrait = Traits.Dragged;

    /// <summary>Who loses it comes back from the cache.</summary>
    public Trait? cachedTrait = Traits.Cached;
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() => castingService.ActorsStream()
        .Where(actor => !actor.HasAny(cannotHaveTraits))
        .Subscribe(Watch)
        .AddTo(this);

    private void Watch(IActor actor) => actor.GetTrait(cachedTrait!)
        .Select(isParked => !isParked && actor.GetActorComponent<IAnchoringComponent>() is { } anchoring ? Landing(actor, anchoring) : Observable.Empty<Unit>())
        .Switch()
        .SelectMany(_ => waveBehaviourDescriptor.Suggest(castingService, actor))
        .Until(actor.OnDestroyed)
        .Subscribe()
        .AddTo(this);

    /// <summary>It was in the air, and now stands there with nothing to do.</summary>
    private Observable<Unit> Landing(IActor actor, IAnchoringComponent anchoring) => anchoring.IsGrounded()
        .SkipWhile(static isGrounded => isGrounded)
        .CombineLatest(actor.GetTrait(idleTrait!), static (isGrounded, isIdle) => isGrounded && isIdle)
        .Where(static hasLanded => hasLanded)
        .Take(1)
        .SelectMany(static _ => After.Seconds(SecondsOnFeet))
        .Until(After.Seconds(LongestFall))
        .Until(actor.GetTrait(draggedTrait!).Where(static isDragged => isDragged));
}

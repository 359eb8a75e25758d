using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Lets whoever falls into the scene wave at the child once it stands on its feet, unless a finger was quicker.</summary>
public sealed class GreetingAfterSpawnedSuggester : Component
{
    private const float SecondsAfterLanding = 0.25f;
    private const float SecondsAfterTouchDown = 0.52f;
    private const float LongestFall = 10;

    /// <summary>Who has one of these never greets.</summary>
    public List<Trait> cannotHaveTraits = [Traits.Thing, Traits.Brick];
    public Trait? idleTrait = Traits.Idle;
    public Trait? draggedTrait = Traits.Dragged;
    public Trait? landingTrait = Traits.Landing;

    /// <summary>Who shows something on the way down has it there.</summary>
    public Trait? specialFallTrait = Traits.InStunt;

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
        .Select(isParked => !isParked && actor.GetActorComponent<IAnchoringComponent>() is { } anchoring
            ? OnFeet(actor, anchoring) : Observable.Empty<Unit>())
        .Switch()
        .SelectMany(_ => waveBehaviourDescriptor.Suggest(castingService, actor))
        .Until(actor.OnDestroyed)
        .Subscribe()
        .AddTo(this);

    /// <summary>Heroes come down in their own way and are ready soon after they have touched the ground. Others shake themselves first.</summary>
    private Observable<Unit> OnFeet(IActor actor, IAnchoringComponent anchoring)
    {
        Observable<Unit> special = Begins(actor, specialFallTrait!)
            .SelectMany(_ => anchoring.IsGrounded().Where(static isGrounded => isGrounded).Take(1))
            .SelectMany(static _ => After.Seconds(SecondsAfterTouchDown));
        Observable<Unit> regular = Begins(actor, landingTrait!)
            .SelectMany(_ => actor.GetTrait(landingTrait!).Where(static isLanding => !isLanding).Take(1))
            .SelectMany(static _ => After.Seconds(SecondsAfterLanding))
            .Until(After.Seconds(LongestFall))
            .Until(Begins(actor, specialFallTrait!));

        // Some are still busy with their landing then.
        return special.Merge(regular).Take(1)
            .SelectMany(_ => Begins(actor, idleTrait!))
            .Until(Begins(actor, draggedTrait!));
    }

    private static Observable<Unit> Begins(IActor actor, Trait trait) => actor.GetTrait(trait).Where(static isSo => isSo).Take(1).AsUnitObservable();
}

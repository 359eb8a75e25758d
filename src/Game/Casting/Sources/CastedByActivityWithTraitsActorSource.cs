/*
 * Follows the owner of each actor and judges the owner's traits, not the actor's own. Watch hands
 * each change of the verdict to Tell, which offers on true and withdraws on false.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>Offers an actor while the activity that owns it shows the right traits.</summary>
public sealed class CastedByActivityWithTraitsActorSource : LiveActorSource
{
    public List<Trait> mustHaveAllTraits = [];
    public List<Trait> mustHaveAnyTraits = [];
    public List<Trait> cannotHaveAnyTraits = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    /// <summary>Asked again whenever the actor has a new owner.</summary>
    public Observable<bool> IsActorInValidActivity(IActor actor) =>
        castingService.GetActorOwnerStream(actor).Select(IsValid).DistinctUntilChanged();

    protected override void OnStart() => castingService.ActorsStream().Subscribe(Watch).AddTo(this);

    private bool IsValid(IActivity owner)
    {
        ITraitQueryable traits = castingService.GetActivityTraits(owner);
        // An empty mustHaveAnyTraits sets no condition.
        return traits.HasAll(mustHaveAllTraits)
            && (mustHaveAnyTraits.Count == 0 || traits.HasAny(mustHaveAnyTraits))
            && !traits.HasAny(cannotHaveAnyTraits);
    }

    private void Watch(IActor actor)
    {
        // Verdicts of false before the first true are skipped, so they withdraw nobody who was
        // never offered.
        Observable<bool> isValid = IsActorInValidActivity(actor).SkipWhile(valid => !valid).Until(actor.OnDestroyed);
        isValid.Subscribe(valid => Tell(actor, valid)).AddTo(this);
        // Until cuts the verdicts off at the destruction, so the last withdrawal has to come from
        // here.
        actor.OnDestroyed.Since(isValid).Subscribe(Withdraw).AddTo(this);
    }
}

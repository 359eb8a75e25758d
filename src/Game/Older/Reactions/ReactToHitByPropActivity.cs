using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Whoever the source beside it gives, and is hit by a thing, shows that. Who is busy does so where it is, if its owner lets it. For all
/// other reasons to react there is <see cref="Everyday.ReactionActivity"/>.
/// </summary>
public sealed class ReactToHitByPropActivity : Activity
{
    private const float SecondsBetween = 0.2f;

    /// <summary>Of what hits: it has all of these and none of the others.</summary>
    public List<Trait> propMustHaveTraits = [];
    public List<Trait> propBlacklistTraits = [];
    public BehaviourDescriptor hitReactionBehaviourDescriptor = Can.Hit;
    public BehaviourDescriptor postHitBehaviourDescriptor = Can.Laugh;

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>Who reacts can let go of a thing.</summary>
    protected override PropMoves AllowedPropMoves => PropMoves.ActorRelease;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => urgency != UrgencyLevel.Low;

    protected override void OnStart() => Get<IActorSource>()!.WhileGiven(this, actor =>
    {
        var reaction = new SerialDisposable();
        return Disposable.Combine(
            (actor.GetActorComponent<IColliderComponent>()?.TriggerEnterStream() ?? Observable.Empty<Collider>())
                .Where(other => other.Get<IActor>() is { } thing && thing.HasAll(propMustHaveTraits) && !thing.HasAny(propBlacklistTraits))
                .Subscribe(_ => reaction.Disposable = React(actor)),
            reaction,
            Disposable.Create(() => Free(actor)));
    });

    private IDisposable React(IActor actor)
    {
        // Who is hit again in the middle of it begins anew.
        if ((Has(actor) ? CastingService.BeginStay(actor, this) : Borrow(actor)) is { } stay)
        {
            return hitReactionBehaviourDescriptor.Play(actor)
                .SelectMany(_ => After.Seconds(SecondsBetween))
                .SelectMany(_ => postHitBehaviourDescriptor.Play(actor))
                .Subscribe(_ => Free(actor))
                .AddTo(stay);
        }

        return hitReactionBehaviourDescriptor.Suggest(CastingService, actor)
            .SelectMany(_ => After.Seconds(SecondsBetween))
            .SelectMany(_ => postHitBehaviourDescriptor.Suggest(CastingService, actor))
            .Subscribe();
    }
}

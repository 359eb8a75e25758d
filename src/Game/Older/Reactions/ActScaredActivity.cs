using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Whoever the source beside it gives gets a fright: wobbles and wobbles, or falls over. For any one reaction there is
/// <see cref="Everyday.ReactionActivity"/>.
/// </summary>
public sealed class ActScaredActivity : Activity
{
    private const int Wobbles = 3;
    private const float LongestDelay = 0.5f;

    public BehaviourDescriptor loseBalanceBehaviourDescriptor = Can.LoseBalance;
    public BehaviourDescriptor fallInPlaceBehaviourDescriptor = Can.FallOver;
    public Trait? inAirTrait = Traits.InAir;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        IActorSource source = Get<IActorSource>()!;
        source.Actors
            .SelectMany(actor => actor.Has(inAirTrait) ? WhenLanded(actor).Until(source.LostActor.Where(lost => lost == actor)) : Observable.Return(actor))
            .Subscribe(Scare)
            .AddTo(this);
    }

    private Observable<IActor> WhenLanded(IActor actor) => actor.GetTrait(inAirTrait!).Where(static isInAir => !isInAir).Take(1).Until(actor.OnDestroyed).Select(_ => actor);

    private void Scare(IActor actor)
    {
        if (Borrow(actor, UrgencyLevel.High) is { } stay)
        {
            bool isBrave = Rng.Range(0, 2) == 0;
            stay.FreeAfter(After.Seconds(Rng.Range(0, LongestDelay)).SelectMany(_ => isBrave ? Wobble(actor, Wobbles) : Wobble(actor, 1).SelectMany(_ => fallInPlaceBehaviourDescriptor.Play(actor))));
        }
    }

    private Observable<Unit> Wobble(IActor actor, int times) =>
        loseBalanceBehaviourDescriptor.Play(actor).SelectMany(_ => times > 1 ? Wobble(actor, times - 1) : Observable.Return(Unit.Default));
}

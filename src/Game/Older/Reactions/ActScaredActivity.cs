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
    private const float Beat = 0.1f;
    private const int MostBeats = 5;

    /// <summary>Until a new owner has shown where he is.</summary>
    private const int FramesToSettle = 2;

    public BehaviourDescriptor loseBalanceBehaviourDescriptor = Can.LoseBalance;
    public BehaviourDescriptor fallInPlaceBehaviourDescriptor = Can.FallOver;
    public Trait? inAirTrait = Traits.InAir;

    private readonly Dictionary<IActor, IDisposable> watched = [];

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        IActorSource source = Get<IActorSource>()!;
        source.Actors.Subscribe(actor =>
        {
            if (actor.Has(inAirTrait))
            {
                ScareAtLandings(actor);
            }
            else
            {
                Scare(actor);
            }
        }).AddTo(this);
        source.LostActor.Subscribe(StopWatching).AddTo(this);
    }

    protected override void OnDestroy() => watched.Keys.ToList().ForEach(StopWatching);

    /// <summary>
    /// Each time that he comes down to somebody else, until the source has lost him. What this activity itself has done to him doesn't
    /// count.
    /// </summary>
    private void ScareAtLandings(IActor actor)
    {
        if (!watched.ContainsKey(actor))
        {
            watched.Add(actor, CastingService.GetActorOwnerStream(actor).Pairwise()
                .Select(change => change.Previous == (IActivity)this || change.Current == (IActivity)this
                    ? Observable.Empty<bool>()
                    : After.Frames(FramesToSettle).SelectMany(_ => actor.GetTrait(inAirTrait!)).Where(static isInAir => !isInAir))
                .Switch()
                .Until(actor.OnDestroyed)
                .Subscribe(_ => Scare(actor)));
        }
    }

    private void StopWatching(IActor actor)
    {
        if (watched.Remove(actor, out IDisposable? watch))
        {
            watch.Dispose();
        }
    }

    /// <summary>Whom a finger has just let go isn't falling yet: he would stand there in the air. Who walks has both feet on the ground.</summary>
    private void Scare(IActor actor)
    {
        if ((actor.IsGroundedNow() || actor.GetActorComponent<IAnchoringComponent>()!.IsPegged()) && Borrow(actor, UrgencyLevel.High) is { } stay)
        {
            actor.SwitchWalkingOn();
            bool isBrave = Rng.Range(0, 2) == 0;
            stay.FreeAfter(After.Seconds(Rng.Range(0, MostBeats + 1) * Beat)
                .SelectMany(_ => isBrave ? Wobble(actor, Wobbles) : Wobble(actor, 1).SelectMany(_ => fallInPlaceBehaviourDescriptor.Play(actor))));
        }
    }

    private Observable<Unit> Wobble(IActor actor, int times) =>
        loseBalanceBehaviourDescriptor.Play(actor).SelectMany(_ => times > 1 ? Wobble(actor, times - 1) : Observable.Return(Unit.Default));
}

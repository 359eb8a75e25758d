using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>What an actor may answer to a tap.</summary>
public abstract class TapReactionStrategy : Component
{
    public abstract bool RequirementsMet(IActor actor);

    public abstract void Activate(IActor actor);

    /// <summary>Ends the actor's reaction early, if there is one.</summary>
    public abstract void Stop(IActor actor);

    /// <summary>Each actor whose reaction is over, however it ended.</summary>
    public abstract Observable<IActor> Ended { get; }
}

/// <summary>The ground of reactions that play something on the actor itself.</summary>
public abstract class PlayedTapReaction : TapReactionStrategy
{
    public BehaviourDescriptor behaviourDescriptor = new();
    public List<Trait> mustHaveTraits = [];
    public List<Trait> cannotHaveTraits = [];

    private readonly Dictionary<IActor, IDisposable> running = [];
    private readonly Subject<IActor> ended = new();

    public sealed override Observable<IActor> Ended => ended;

    public sealed override bool RequirementsMet(IActor actor) => CanPlay(actor) && actor.HasAll(mustHaveTraits) && !actor.HasAny(cannotHaveTraits);

    public sealed override void Activate(IActor actor)
    {
        Stop(actor);
        var run = new CompositeDisposable().AddTo(this);
        running.Add(actor, run);
        actor.OnDestroyed.Subscribe(Stop).AddTo(run);
        Cold.Attempt(() => Play(actor), this).Take(1).Subscribe(_ => { }, _ => Stop(actor)).AddTo(run);
    }

    public sealed override void Stop(IActor actor)
    {
        if (running.Remove(actor, out IDisposable? run))
        {
            run.Dispose();
            OnPlayed(actor);
            ended.OnNext(actor);
        }
    }

    protected abstract bool CanPlay(IActor actor);

    /// <summary>The reaction is over with the first value, or when the stream ends.</summary>
    protected abstract Observable<Unit> Play(IActor actor);

    protected virtual void OnPlayed(IActor actor) { }
}

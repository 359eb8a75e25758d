using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// A behaviour that an asset made for one actor. The asset is its settings: shared by all actors, and only read.
/// Services are injected after the constructor has run; begin work in <see cref="Begin"/>.
/// </summary>
public abstract class ActorBehaviour<TSettings> : IActorBehaviour
    where TSettings : BehaviourSo
{
    private CompositeDisposable? lifetime;

    protected ActorBehaviour(IActor actor, TSettings settings)
    {
        Actor = actor;
        Settings = settings;
        Tags = settings.Tags.ToHashSet<IBehaviourTag>();
    }

    public IReadOnlySet<IBehaviourTag> Tags { get; }

    protected IActor Actor { get; }

    protected TSettings Settings { get; }

    /// <summary>Ends with the actor, however that ends.</summary>
    protected CompositeDisposable Lifetime
    {
        get
        {
            if (lifetime == null)
            {
                lifetime = [];
                Actor.OnDestroyed.AsUnitObservable().Merge(Actor.Destroyed).Take(1).Subscribe(_ => lifetime.Dispose());
            }

            return lifetime;
        }
    }

    public abstract void Stop();

    /// <summary>Runs once, when the services are there.</summary>
    protected internal virtual void Begin() { }

    /// <summary>The actor's component of a kind. An actor without it can't have this behaviour.</summary>
    protected T Need<T>() where T : class, IActorComponent =>
        Actor.GetActorComponent<T>() ?? throw new InvalidOperationException($"{Actor.Name} has no {typeof(T).Name}, which {GetType().Name} needs.");
}

/// <summary>Makes behaviours that somebody keeps for itself: nobody else finds them on the actor.</summary>
public interface IBehaviourMaker<out TBehaviour>
    where TBehaviour : IActorBehaviour
{
    TBehaviour Make(IActor actor, Container container);
}

/// <summary>Makes behaviours of one class, and registers each under its kinds.</summary>
public abstract class BehaviourSo<TBehaviour, TSelf> : BehaviourSo, IBehaviourMaker<TBehaviour>
    where TBehaviour : ActorBehaviour<TSelf>
    where TSelf : BehaviourSo<TBehaviour, TSelf>
{
    public TBehaviour Make(IActor actor, Container container)
    {
        var behaviour = container.Create<TBehaviour>(Argument.Of(actor), Argument.Of((TSelf)this));
        behaviour.Begin();
        return behaviour;
    }

    public sealed override void AddActorBehaviour(IActor actor, Container diContainer) => Register(actor, Make(actor, diContainer));

    /// <summary>Calls <see cref="IActor.AddBehaviour{T}"/> for each kind under which the behaviour is to be found.</summary>
    protected abstract void Register(IActor actor, TBehaviour behaviour);
}

/*
 * Activates behaviours for actors on behalf of an activity and keeps a list per actor of what is
 * on. The Activate overloads first pass TryRecord, which enters the behaviour in the dictionary,
 * and then see to its removal. Behaviours with an IsActive flag go through FollowUntilOff, which
 * watches that flag; those that answer with a stream go through Follow, which acts when the
 * subscription ends. With withStopOnLost, the run is also tied to the activity's hold on the
 * actor.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Activities;

/// <summary>Switches behaviours on in the name of an activity, and knows which of them are on.</summary>
public interface IActivityBehaviourHelper
{
    ActivityBehaviourHelper.ActorBehaviourDictionary BehaviourDictionary { get; }

    /// <summary><paramref name="withStopOnLost"/>: the behaviour ends when the activity loses the actor.</summary>
    bool Activate(IActor actor, IActivity activity, ISimpleBehaviour? behaviour, bool withStopOnLost);

    K? Activate<T, K>(IActor actor, IActivity activity, ITargetedBehaviour<T, K>? behaviour, T target, bool withStopOnLost);

    Observable<T> Activate<T>(IActor actor, IActivity activity, IEphemeralBehaviour<T>? behaviour, bool withStopOnLost);

    Observable<K> Activate<T, K>(IActor actor, IActivity activity, ITargetedEphemeralBehaviour<T, K>? behaviour, T target, bool withStopOnLost);
}

/// <inheritdoc cref="IActivityBehaviourHelper"/>
public sealed class ActivityBehaviourHelper : Component, IActivityBehaviourHelper, IInstaller
{
    [Inject]
    private readonly ICastingService castingService = null!;

    public ActorBehaviourDictionary BehaviourDictionary { get; } = new();

    public void Install(Container container) => container.Bind<IActivityBehaviourHelper>(this);

    /// <summary>
    /// Only records: it neither activates the behaviour nor arranges its removal, so a direct
    /// caller has to take it out of BehaviourDictionary itself.
    /// </summary>
    public void AddBehaviour(IActor actor, IActorBehaviour behaviour) => BehaviourDictionary.Add(actor, behaviour);

    public bool Activate(IActor actor, IActivity activity, ISimpleBehaviour? behaviour, bool withStopOnLost)
    {
        if (!TryRecord(actor, activity, behaviour))
        {
            return false;
        }

        // Has to come before Activate, because FollowUntilOff counts the "off" from before the
        // start.
        FollowUntilOff(actor, activity, behaviour!, behaviour!.IsActive, withStopOnLost);
        return behaviour.Activate();
    }

    public K? Activate<T, K>(IActor actor, IActivity activity, ITargetedBehaviour<T, K>? behaviour, T target, bool withStopOnLost)
    {
        if (!TryRecord(actor, activity, behaviour))
        {
            // K is unconstrained, so for a value type the refusal is its default, such as 0 for an
            // int, and not null.
            return default;
        }

        FollowUntilOff(actor, activity, behaviour!, behaviour!.IsActive, withStopOnLost);
        return behaviour.Activate(target);
    }

    /// <summary>
    /// The behaviour starts at this call, not on subscription, but its entry is removed only when a
    /// subscription to the returned stream ends, so the caller has to subscribe.
    /// </summary>
    public Observable<T> Activate<T>(IActor actor, IActivity activity, IEphemeralBehaviour<T>? behaviour, bool withStopOnLost) =>
        TryRecord(actor, activity, behaviour) ? Follow(actor, activity, behaviour!, behaviour!.Activate(), withStopOnLost) : Observable.Empty<T>();

    public Observable<K> Activate<T, K>(IActor actor, IActivity activity, ITargetedEphemeralBehaviour<T, K>? behaviour,
        T target, bool withStopOnLost) =>
        TryRecord(actor, activity, behaviour)
            ? Follow(actor, activity, behaviour!, behaviour!.Activate(target), withStopOnLost) : Observable.Empty<K>();

    private bool TryRecord(IActor actor, IActivity activity, IActorBehaviour? behaviour)
    {
        if (behaviour == null)
        {
            Log.Error("Behaviour not found!");
            return false;
        }

        // A wrong owner is only logged; the behaviour is still recorded and activated.
        if (!castingService.IsOwner(actor, activity))
        {
            Log.Error($"CAREFUL: {activity} is not the owner of {actor} but is activating {behaviour}.");
        }

        AddBehaviour(actor, behaviour);
        return true;
    }

    private void FollowUntilOff(IActor actor, IActivity activity, IActorBehaviour behaviour,
        ReadOnlyObservableValue<bool> isActive, bool withStopOnLost)
    {
        // The first "off" is how it was before it is switched on.
        Observable<bool> off = isActive.Where(on => !on).Skip(1).Take(1);
        // With the flag going off, on, off, the filter lets two values through, Skip drops the
        // first and the second removes the entry.
        off.Subscribe(_ => BehaviourDictionary.Remove(actor, behaviour)).AddTo(this);
        if (withStopOnLost)
        {
            Stay stay = castingService.BeginStay(actor, activity);
            stay.Undo(() =>
            {
                // Read when the callback runs, so a behaviour that has already ended by itself is
                // not stopped again.
                if (isActive.Value)
                {
                    behaviour.Stop();
                }
            });
            // This subscription counts its "off" values separately from the one above, so it too
            // must be made before activation.
            off.Subscribe(_ => stay.Dispose()).AddTo(this);
        }
    }

    /// <summary>
    /// The removal comes after WhileOwned in the chain, so completion, loss of the actor and an
    /// early unsubscription all clear the entry.
    /// </summary>
    private Observable<T> Follow<T>(IActor actor, IActivity activity, IActorBehaviour behaviour, Observable<T> run, bool withStopOnLost) =>
        (withStopOnLost ? run.WhileOwned(castingService, actor, activity) : run)
            .Do(onDispose: () => BehaviourDictionary.Remove(actor, behaviour));

    /// <summary>What is on, for each actor.</summary>
    public sealed class ActorBehaviourDictionary
    {
        private readonly Dictionary<IActor, BehaviourCollection> behaviours = [];
        private readonly Subject<BehaviourCollection> addedEntry = new();

        public IReadOnlyDictionary<IActor, BehaviourCollection> Behaviours => behaviours;

        /// <summary>The actor's collection, each time something is switched on.</summary>
        public Observable<BehaviourCollection> AddedEntry => addedEntry;

        public void Add(IActor actor, IActorBehaviour behaviour)
        {
            if (!behaviours.TryGetValue(actor, out BehaviourCollection? collection))
            {
                behaviours.Add(actor, collection = new BehaviourCollection());
                // Subscribed only when the entry is created, so further behaviours of the same
                // actor add no more subscriptions.
                actor.OnDestroyed.Subscribe(gone => behaviours.Remove(gone));
            }

            collection.Add(behaviour);
            // Raised after the insertion, and also when the behaviour was already listed.
            addedEntry.OnNext(collection);
        }

        /// <summary>
        /// An unknown actor is ignored, and an emptied collection stays in the dictionary for the
        /// actor's next behaviour.
        /// </summary>
        public void Remove(IActor actor, IActorBehaviour behaviour) => behaviours.GetValueOrDefault(actor)?.Remove(behaviour);
    }

    public sealed class BehaviourCollection
    {
        private readonly ObservableList<IActorBehaviour> behaviours = new();

        public ReadOnlyObservableList<IActorBehaviour> Behaviours => behaviours;

        public void Add(IActorBehaviour behaviour)
        {
            // A behaviour added twice is listed once, so a single Remove takes it out.
            if (!behaviours.Contains(behaviour))
            {
                behaviours.Add(behaviour);
            }
        }

        public void Remove(IActorBehaviour behaviour) => behaviours.Remove(behaviour);
    }
}

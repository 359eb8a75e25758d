/*
 * Keeps, for each actor, a set of behaviours that go on when the actor passes to another owner.
 * Adding and stopping ask the casting service whether the caller owns the actor, and silently do
 * nothing if it doesn't. So an owner that lets go has to stop behaviours before ownership moves,
 * and a new one can prune them only once it has the actor. The extension methods wrap these
 * moments, and PersistentBehavioursHelper picks what has to stop. A set is made when it is first
 * needed and dropped when its actor is destroyed.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Behaviours that outlive a change of owner, such as holding an item. Only the actor's owner of the moment
/// can add to them or stop them.
/// </summary>
public interface IPersistentBehavioursService
{
    void AddBehaviours(IActor actor, IActivity owner, IEnumerable<IActorBehaviour> behaviours);

    void AddBehaviour(IActor actor, IActivity owner, IActorBehaviour behaviour);

    void StopBehaviours(IActor actor, IActivity owner, IEnumerable<IActorBehaviour> behaviours);

    void StopBehaviour(IActor actor, IActivity owner, IActorBehaviour behaviour);

    void StopAllBehaviours(IActor actor, IActivity owner);

    IReadOnlyCollection<IActorBehaviour> GetPersistentBehaviours(IActor actor);
}

public sealed class PersistentBehavioursService : Component, IPersistentBehavioursService, IInstaller
{
    /// <summary>
    /// An entry can be empty: merely reading the behaviours of an unknown actor creates one.
    /// </summary>
    private readonly Dictionary<IActor, HashSet<IActorBehaviour>> actorPersistedBehaviours = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    public void Install(Container container) => container.Bind<IPersistentBehavioursService>(this);

    public void AddBehaviours(IActor actor, IActivity owner, IEnumerable<IActorBehaviour> behaviours)
    {
        if (castingService.IsOwner(actor, owner))
        {
            // The set takes a behaviour once, so adding it again changes nothing.
            Entry(actor).UnionWith(behaviours);
        }
    }

    public void AddBehaviour(IActor actor, IActivity owner, IActorBehaviour behaviour) => AddBehaviours(actor, owner, [behaviour]);

    public void StopBehaviours(IActor actor, IActivity owner, IEnumerable<IActorBehaviour> behaviours)
    {
        // Without an entry for the actor nothing is stopped, not even behaviours that the caller
        // passes in.
        if (!castingService.IsOwner(actor, owner) || !actorPersistedBehaviours.TryGetValue(actor, out HashSet<IActorBehaviour>? persisted))
        {
            return;
        }

        // StopAllBehaviours passes the stored set itself, so the loop needs a copy while that set
        // shrinks. A passed behaviour that was never stored is stopped all the same.
        foreach (IActorBehaviour behaviour in behaviours.ToArray())
        {
            behaviour.Stop();
            persisted.Remove(behaviour);
        }
    }

    public void StopBehaviour(IActor actor, IActivity owner, IActorBehaviour behaviour) => StopBehaviours(actor, owner, [behaviour]);

    public void StopAllBehaviours(IActor actor, IActivity owner)
    {
        if (actorPersistedBehaviours.TryGetValue(actor, out HashSet<IActorBehaviour>? persisted) && persisted.Count > 0)
        {
            StopBehaviours(actor, owner, persisted);
        }
    }

    /// <summary>
    /// Hands out a copy, so a caller can go through it while behaviours are being stopped.
    /// </summary>
    public IReadOnlyCollection<IActorBehaviour> GetPersistentBehaviours(IActor actor) => [.. Entry(actor)];

    private HashSet<IActorBehaviour> Entry(IActor actor)
    {
        if (!actorPersistedBehaviours.TryGetValue(actor, out HashSet<IActorBehaviour>? persisted))
        {
            actorPersistedBehaviours.Add(actor, persisted = []);
            // Subscribed only where the entry is made, so there is one subscription for each
            // entry, and it ends with this component.
            actor.OnDestroyed.Subscribe(gone => actorPersistedBehaviours.Remove(gone)).AddTo(this);
        }

        return persisted;
    }
}

public static class PersistentBehavioursExtensions
{
    /// <summary>The answer of an owner that lets its actor go, with or without what the actor keeps doing.</summary>
    public static CastingResponse LetGo(this IPersistentBehavioursService service, IActor actor, IActivity owner, bool allowPersistentBehaviours)
    {
        if (!allowPersistentBehaviours)
        {
            service.StopAllBehaviours(actor, owner);
        }

        return new CastingResponse(true, actor);
    }

    /// <summary>Stops what the actor's new owner doesn't want it to go on with.</summary>
    public static void KeepOnly(this IPersistentBehavioursService service, IActor actor, IActivity owner, PersistentBehavioursHelper rule) =>
        service.StopBehaviours(actor, owner, rule.GetPersistentBehavioursToStop(service.GetPersistentBehaviours(actor)));

    /// <summary>Lets an owned actor take another one into its hands and keep it, whoever owns it next. Answers whether it holds it.</summary>
    public static bool Hold(this IPersistentBehavioursService service, IActor holder, IActivity owner,
        IHoldActorBehaviour? holdBehaviour, IActor held, string anchor)
    {
        // A hold that fails to start is not stored, so no later owner has to deal with it.
        if (holdBehaviour == null || !holdBehaviour.Activate((held, anchor)).Result)
        {
            return false;
        }

        service.AddBehaviour(holder, owner, holdBehaviour);
        return true;
    }
}

/// <summary>The rule by which a new owner keeps or stops what its actor brings along.</summary>
[Authored]
public sealed class PersistentBehavioursHelper
{
    /// <summary>
    /// Decides which list counts: true uses only the whitelist, false only the blacklist. With both
    /// lists empty, true stops everything and false keeps everything.
    /// </summary>
    public bool allowOnlyWhitelist;
    public List<BehaviourDescriptor> behaviourDescriptorWhitelist = [];
    public List<ScriptableBehaviourTag> behaviourTagBlacklist = [];

    public static PersistentBehavioursHelper OnlyHolding() => new() { allowOnlyWhitelist = true, behaviourDescriptorWhitelist = [Can.Do("Hold")] };

    /// <summary>
    /// One descriptor has to fit completely, with its must-haves present and nothing it forbids.
    /// Half a match with each of two descriptors is not enough.
    /// </summary>
    public bool IsOnWhitelist(IActorBehaviour behaviour) => behaviourDescriptorWhitelist.Exists(descriptor =>
    {
        ActorBehaviourQuery query = descriptor.BuildQuery();
        return !query.IsMissingMustHaves(behaviour) && !query.HasCannotHave(behaviour);
    });

    public bool HasBlacklistedBehaviourTags(IActorBehaviour behaviour) => behaviourTagBlacklist.Exists(behaviour.Tags.Contains);

    public bool IsPersistentBehaviourAcceptable(IActorBehaviour? behaviour) =>
        behaviour != null && (allowOnlyWhitelist ? IsOnWhitelist(behaviour) : !HasBlacklistedBehaviourTags(behaviour));

    /// <summary>
    /// Filters lazily: the rule runs when StopBehaviours copies the sequence, which it does only
    /// for the actor's owner.
    /// </summary>
    public IEnumerable<IActorBehaviour> GetPersistentBehavioursToStop(IEnumerable<IActorBehaviour> persistentBehaviours) =>
        persistentBehaviours.Where(behaviour => !IsPersistentBehaviourAcceptable(behaviour));
}

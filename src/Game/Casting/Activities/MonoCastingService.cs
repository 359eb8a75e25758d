using R3;

namespace Bravonauts.Casting;

/// <summary>Keeps the cast and its owners, and equips each actor with the behaviours of its traits.</summary>
public sealed class MonoCastingService : Component, ICastingService, IInstaller
{
    /// <summary>The actors that stand in the scene from the start.</summary>
    public MonoActor[] startingCast = [];

    /// <summary>Carries the activity that takes every freed actor.</summary>
    [Required] public SceneObject? baseActivityObject;
    public Dashboard? behaviourDashboard;

    private readonly ObservableList<IActor> allActors = new();
    private readonly Dictionary<IActor, Ownership> actorsOwnership = [];
    private readonly HashSet<IActor> equipped = [];
    private readonly HashSet<IActivity> watched = [];

    /// <summary>Somebody asked for their owner before they were handed to the base activity, which doesn't know of them yet.</summary>
    private readonly HashSet<IActor> neverHandedOver = [];
    private IBaseLayerActivity baseActivity = null!;

    public ReadOnlyObservableList<IActor> AllActors => allActors;

    public void Install(Container container) => container.Bind<ICastingService>(this);

    public CastingResponse TryCast(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours)
    {
        if (!actorsOwnership.TryGetValue(actor, out Ownership? ownership))
        {
            Record(actor, activity);
            return new CastingResponse(true, actor);
        }

        if (ownership.IsPromised)
        {
            return new CastingResponse(false, actor);
        }

        CastingResponse response = ownership.Owner.Value.RequestActor(actor, activity, urgencyLevel, allowPersistentBehaviours);
        if (response.Result)
        {
            neverHandedOver.Remove(actor);
            Watch(activity);
            ownership.PassOn(activity);
        }

        return response;
    }

    public Stay BeginStay(IActor actor, IActivity activity)
    {
        var stay = new Stay(this, actor, activity);
        if (actorsOwnership.TryGetValue(actor, out Ownership? ownership) && ownership.Owner.Value == activity && !ownership.IsPromised)
        {
            ownership.Add(stay);
        }
        else
        {
            stay.Dispose();
        }

        return stay;
    }

    public bool SuggestBehaviour(IActor actor, IBehaviourSuggestion behaviourSuggestion) =>
        actorsOwnership.TryGetValue(actor, out Ownership? ownership) && ownership.Owner.Value.SuggestBehaviour(actor, behaviourSuggestion);

    public bool SuggestBehaviour(IActor actor, INonEphemeralBehaviourSuggestion behaviourSuggestion, bool activate) =>
        actorsOwnership.TryGetValue(actor, out Ownership? ownership) && ownership.Owner.Value.SuggestBehaviour(actor, behaviourSuggestion, activate);

    public bool IsOwner(IActor requestActor, IActivity activity) =>
        actorsOwnership.TryGetValue(requestActor, out Ownership? ownership) && ownership.Owner.Value == activity;

    public void Free(IActor actor, IActivity activity)
    {
        if (!actorsOwnership.TryGetValue(actor, out Ownership? ownership) || ownership.Owner.Value != activity || ownership.IsPromised)
        {
            return;
        }

        // Whoever waits for the end of this work may take the actor right away.
        ownership.EndStays();
        if (IsOwner(actor, activity))
        {
            HandToBase(actor);
        }
    }

    public void RegisterActor(IActor actor, IActivity? activity = null)
    {
        Equip(actor);
        if (activity == null)
        {
            HandToBase(actor);
        }
        else
        {
            neverHandedOver.Remove(actor);
            Record(actor, activity);
        }

        Join(actor);
    }

    public ReadOnlyObservableValue<IActivity> GetActorOwnerStream(IActor actor)
    {
        if (actorsOwnership.TryGetValue(actor, out Ownership? ownership))
        {
            return ownership.Owner;
        }

        // Whoever asks early gets the property that will be kept; the base activity is told when the actor is handed over.
        neverHandedOver.Add(actor);
        return Record(actor, baseActivity);
    }

    public ITraitQueryable GetActivityTraits(IActivity activity) => activity as ITraitQueryable ?? new NullTraitQueryable();

    protected override void OnWake() => baseActivity = baseActivityObject!.Get<IBaseLayerActivity>()!;

    protected override void OnStart()
    {
        foreach (MonoActor actor in startingCast)
        {
            Equip(actor);
            if (actor.SceneObject.ActiveInHierarchy)
            {
                Join(actor);
            }
        }

        foreach (IActor actor in allActors)
        {
            if (neverHandedOver.Contains(actor) || !actorsOwnership.ContainsKey(actor))
            {
                HandToBase(actor);
            }
        }
    }

    private void HandToBase(IActor actor)
    {
        neverHandedOver.Remove(actor);
        Record(actor, baseActivity);
        baseActivity.HandleOrphanedActor(actor);
    }

    private ReadOnlyObservableValue<IActivity> Record(IActor actor, IActivity activity)
    {
        Watch(activity);
        if (actorsOwnership.TryGetValue(actor, out Ownership? ownership))
        {
            ownership.PassOn(activity);
            return ownership.Owner;
        }

        ownership = new Ownership(activity);
        actorsOwnership.Add(actor, ownership);

        // Also when the service has ended before it, with the scene: what is tied to its stay must end too.
        actor.Destroyed.Subscribe(_ => Forget(actor));
        actor.OnDestroyed.Subscribe(Forget);
        return ownership.Owner;
    }

    /// <summary>An activity that ends leaves nobody behind.</summary>
    private void Watch(IActivity activity)
    {
        if (activity != baseActivity && activity is Component component && watched.Add(activity))
        {
            Disposable.Create(() => TakeOverFrom(activity)).AddTo(component);
        }
    }

    /// <summary>In the next frame: if the whole scene ends, there is none, and nobody is to act any more.</summary>
    private void TakeOverFrom(IActivity ended)
    {
        watched.Remove(ended);
        After.Frames().Subscribe(_ =>
        {
            IActor[] left = [.. actorsOwnership.Where(entry => entry.Value.Owner.Value == ended).Select(entry => entry.Key)];
            Array.ForEach(left, actor => Free(actor, ended));
        }).AddTo(this);
    }

    private void Join(IActor actor)
    {
        if (!allActors.Contains(actor))
        {
            allActors.Add(actor);
        }
    }

    private void Equip(IActor actor)
    {
        if (actor is MonoActor { IsAwake: false } hidden)
        {
            // It has no traits yet, and so would get no behaviours.
            hidden.Started += () => Equip(hidden);
        }
        else if (equipped.Add(actor) && behaviourDashboard.Exists())
        {
            behaviourDashboard.InitializeActorBehaviours(actor);
        }
    }

    private void Forget(IActor actor)
    {
        Ownership? ownership = actorsOwnership.GetValueOrDefault(actor);
        ownership?.Close();
        actorsOwnership.Remove(actor);
        equipped.Remove(actor);
        neverHandedOver.Remove(actor);
        allActors.Remove(actor);
        ownership?.Announce();
    }

    /// <summary>For activities that show no traits.</summary>
    private sealed class NullTraitQueryable : ITraitQueryable
    {
        private readonly ObservableValue<bool> no = new(false);

        public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => no;
    }
}

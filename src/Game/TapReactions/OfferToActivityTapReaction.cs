using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Sends the tapped actor to do something else.</summary>
public sealed class OfferToActivityTapReaction : TapReactionStrategy
{
    /// <summary>Carries the <see cref="IOfferableActivity"/>.</summary>
    public SceneObject? offerableActivityObject;

    /// <summary>Not at every tap: other reactions come between.</summary>
    public bool preventRepeating;
    public List<Trait> mustHaveTraits = [];
    public List<Trait> cannotHaveTraits = [];

    private readonly Subject<IActor> ended = new();
    private readonly Dictionary<IActor, StoredActor> storedActors = [];

    private IOfferableActivity? offerable;

    public override Observable<IActor> Ended => ended;

    public override bool RequirementsMet(IActor actor) =>
        offerable != null && !actor.HasAny(cannotHaveTraits) && actor.HasAll(mustHaveTraits) && (!preventRepeating || IsItsTurn(actor));

    public override void Activate(IActor actor)
    {
        offerable?.Offer(actor);
        ended.OnNext(actor);
        storedActors.GetValueOrDefault(actor)?.Activate();
    }

    /// <summary>An offer is over at once.</summary>
    public override void Stop(IActor actor) { }

    protected override void OnWake()
    {
        offerable = offerableActivityObject.OrNull()?.Get<IOfferableActivity>();
        if (offerable == null)
        {
            Log.Error($"No offerable activity for {this}");
        }
    }

    private bool IsItsTurn(IActor actor)
    {
        if (!storedActors.TryGetValue(actor, out StoredActor? stored))
        {
            storedActors.Add(actor, stored = new StoredActor());
            actor.OnDestroyed.Subscribe(gone => storedActors.Remove(gone)).AddTo(this);
            return stored.CanPerform;
        }

        stored.Check();
        return stored.CanPerform;
    }

    /// <summary>Says no at the first question, then no and yes in turns; after an offer, no again.</summary>
    private sealed class StoredActor
    {
        private bool wasYes = true;

        public bool CanPerform { get; private set; }

        public void Check()
        {
            wasYes = !wasYes;
            CanPerform = wasYes;
        }

        public void Activate() => wasYes = true;
    }
}

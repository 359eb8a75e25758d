using Bravonauts.Casting;
using quillory.bulkavalorix.castingSystem;
using R3;

namespace Bravonauts.Quests;

/// <summary>Gives one quest to each actor that is offered to it.</summary>
public sealed class OfferableQuestDriverActivity : Component, IOfferableActivity
{
    /// <summary>Carries the quest, which may consist of others.</summary>
    [Required] public SceneObject? rootQuestObject;

    /// <summary>Carries the filter for offered actors.</summary>
    [Required] public SceneObject? actorFilterObject;
    public PersistentBehavioursHelper persistentBehavioursHelper = new();

    /// <summary>On for actors that it has fetched back itself.</summary>
    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>Whether others may take its actors.</summary>
    public bool allowCasting = true;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IPersistentBehavioursService persistentBehavioursService = null!;

    private IActorFilter ActorFilter => field ??= actorFilterObject!.Get<IActorFilter>()!;

    private IActorQuest RootQuest => field ??= rootQuestObject!.Get<IActorQuest>()!;

    private QuestRounds Rounds => field ??= new QuestRounds(castingService, this, this, _ => RootQuest, TryFetchBack);

    public bool Offer(IActor actor)
    {
        if (castingService.IsOwner(actor, this) || !ActorFilter.IsAllowed(actor) || TryTake(actor) == null)
        {
            return false;
        }

        Rounds.Begin(actor);
        return true;
    }

    public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        allowCasting ? persistentBehavioursService.LetGo(actor, this, allowPersistentBehaviours) : new CastingResponse(false, actor);

    private Stay? TryTake(IActor actor) =>
        Stay.TryBegin(castingService, actor, this, UrgencyLevel.Normal, persistentBehavioursService, persistentBehavioursHelper);

    private bool TryFetchBack(IActor actor)
    {
        Stay? stay = TryTake(actor);
        stay?.Activate(simpleBehaviours);
        return stay != null;
    }
}

/// <summary>Gives one quest to each actor of a source.</summary>
public sealed class SimpleQuestDriverActivity : Component, IActivity, ITraitQueryable
{
    /// <summary>Any component of the object that carries the quest.</summary>
    [Required] public Component? rootQuestComponent;

    /// <summary>Any component of the object that carries the <see cref="IActorSource"/>.</summary>
    [Required] public Component? actorSourceComponent;
    public PersistentBehavioursHelper persistentBehavioursHelper = new();

    /// <summary>On for as long as an actor is here.</summary>
    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>Whether others may take its actors, as far as their traits fit.</summary>
    public bool allowCasting = true;
    public List<Trait> nextActivityMustHaveTraits = [];
    public List<Trait> nextActivityCannotNotHaveTraits = [];
    public ActivityTraits activityTraits = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IPersistentBehavioursService persistentBehavioursService = null!;

    public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        allowCasting && MayHave(castingService.GetActivityTraits(scenlet))
            ? persistentBehavioursService.LetGo(actor, this, allowPersistentBehaviours)
            : new CastingResponse(false, actor);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override void OnStart()
    {
        IActorQuest rootQuest = rootQuestComponent!.Get<IActorQuest>()!;
        var rounds = new QuestRounds(castingService, this, this, _ => rootQuest, TryTake);
        actorSourceComponent!.Get<IActorSource>()!.Actors.Subscribe(rounds.Give).AddTo(this);
    }

    private bool MayHave(ITraitQueryable next) => next.HasAll(nextActivityMustHaveTraits) && !next.HasAny(nextActivityCannotNotHaveTraits);

    private bool TryTake(IActor actor)
    {
        var stay = Stay.TryBegin(castingService, actor, this, UrgencyLevel.Normal, persistentBehavioursService, persistentBehavioursHelper);
        stay?.Activate(simpleBehaviours);
        return stay != null;
    }
}

using Bravonauts.Casting;
using R3;

namespace Bravonauts.Quests;

/// <summary>Gives one quest to each actor that is offered to it.</summary>
public sealed class OfferableQuestDriverActivity : Activity, IOfferableActivity
{
    /// <summary>Carries the quest, which may consist of others.</summary>
    [Required] public SceneObject? rootQuestObject;

    /// <summary>Carries the filter for offered actors.</summary>
    [Required] public SceneObject? actorFilterObject;

    /// <summary>On for actors that it has fetched back itself.</summary>
    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>Whether others may take its actors.</summary>
    public bool allowCasting = true;

    private IActorFilter ActorFilter => field ??= actorFilterObject!.Get<IActorFilter>()!;

    private IActorQuest RootQuest => field ??= rootQuestObject!.Get<IActorQuest>()!;

    private QuestRounds Rounds => field ??= new QuestRounds(CastingService, this, this, _ => RootQuest, TryFetchBack);

    public bool Offer(IActor actor)
    {
        if (Has(actor) || !ActorFilter.IsAllowed(actor) || Borrow(actor) == null)
        {
            return false;
        }

        Rounds.Begin(actor);
        return true;
    }

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => allowCasting;

    private bool TryFetchBack(IActor actor)
    {
        Stay? stay = Borrow(actor);
        stay?.Activate(simpleBehaviours);
        return stay != null;
    }
}

/// <summary>Gives one quest to each actor of a source.</summary>
public sealed class SimpleQuestDriverActivity : Activity, ITraitQueryable
{
    /// <summary>Any component of the object that carries the quest.</summary>
    [Required] public Component? rootQuestComponent;

    /// <summary>Any component of the object that carries the <see cref="IActorSource"/>.</summary>
    [Required] public Component? actorSourceComponent;

    /// <summary>On for as long as an actor is here.</summary>
    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>Whether others may take its actors, as far as their traits fit.</summary>
    public bool allowCasting = true;
    public List<Trait> nextActivityMustHaveTraits = [];
    public List<Trait> nextActivityCannotNotHaveTraits = [];
    public ActivityTraits activityTraits = new();

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        allowCasting && MayHave(CastingService.GetActivityTraits(asker));

    protected override void OnStart()
    {
        IActorQuest rootQuest = rootQuestComponent!.Get<IActorQuest>()!;
        var rounds = new QuestRounds(CastingService, this, this, _ => rootQuest, TryTake);
        actorSourceComponent!.Get<IActorSource>()!.Actors.Subscribe(rounds.Give).AddTo(this);
    }

    private bool MayHave(ITraitQueryable next) => next.HasAll(nextActivityMustHaveTraits) && !next.HasAny(nextActivityCannotNotHaveTraits);

    private bool TryTake(IActor actor)
    {
        Stay? stay = Borrow(actor);
        stay?.Activate(simpleBehaviours);
        return stay != null;
    }
}

using Bravonauts.Casting;
using quillory.bulkavalorix.castingSystem;
using R3;

namespace Bravonauts.Tests.Casting;

/// <summary>An activity that takes actors and gives them to whoever asks.</summary>
public sealed class Taker : IOfferableActivity, ITraitQueryable
{
    public ActivityTraits Traits { get; } = new();

    public List<string> Offered { get; } = [];

    public bool Offer(IActor actor)
    {
        Offered.Add(actor.Name);
        return false;
    }

    public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        new(true, actor);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => Traits.GetTrait(trait);
}

/// <summary>An activity that keeps its actors, but lets them do what others suggest.</summary>
public sealed class Ride : IActivity
{
    public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        new(false, actor);

    public bool SuggestBehaviour(IActor actor, IBehaviourSuggestion behaviour)
    {
        behaviour.Accept();
        return true;
    }
}

/// <summary>A behaviour that is only on or off.</summary>
public sealed class Glow : Component, ISimpleBehaviour
{
    private readonly ObservableValue<bool> isActive = new(false);

    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { new BehaviourTag(nameof(Glow)) };

    public ReadOnlyObservableValue<bool> IsActive => isActive;

    public bool Activate() => isActive.Value = true;

    public void Stop() => isActive.Value = false;
}

/// <summary>A quest that answers at once what the test has planned; when the plan is over, it goes on for ever.</summary>
public sealed class PlannedQuest : Component, IActorQuest
{
    public Queue<IActorQuest.QuestReturn> Plan { get; private set; } = new();

    public IActorQuest.QuestReturn[] Answers { set => Plan = new(value); }

    public bool IsPossible { get; set; } = true;

    public int Starts { get; private set; }

    /// <summary>Who does it, in order of their starts.</summary>
    public List<string> Doers { get; } = [];

    /// <summary>Ends all that go on.</summary>
    public Subject<IActorQuest.QuestReturn> Later { get; private set; } = new();

    public bool CanPerform(IActor actor, IActivity hostActivity) => IsPossible;

    public Observable<IActorQuest.QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => Cold.Defer(() =>
    {
        Starts++;
        Doers.Add(actor.Name);
        return Plan.TryDequeue(out IActorQuest.QuestReturn answer) ? Observable.Return(answer) : Later.Take(1);
    });
}

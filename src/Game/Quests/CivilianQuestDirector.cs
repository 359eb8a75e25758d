using Bravonauts.Casting;
using quillory.bulkavalorix.castingSystem;
using quillory.utils;
using R3;

namespace Bravonauts.Quests;

/// <summary>
/// Keeps the passers-by of a scene busy: each gets one quest after another, picked at random from those it can do.
/// Whoever asks for one of them gets it.
/// </summary>
public sealed class CivilianQuestDirector : Component, IActivity, ITraitQueryable
{
    /// <summary>There should be one that everybody can always do, such as standing around.</summary>
    public List<WeightedQuest> Quests = [];

    /// <summary>The <see cref="IActorSource"/> of those to take.</summary>
    public Component? actorSourceComponent;

    /// <summary>Optional: carries the filter for those who get quests.</summary>
    public SceneObject? optionalActorFilterObject;
    public PersistentBehavioursHelper persistentBehavioursHelper = new();
    public ActivityTraits traits = new();
    public bool allowHoldingActors;

    /// <summary>Who is here from the start.</summary>
    public List<MonoActor> initialCivilians = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IPersistentBehavioursService persistentBehavioursService = null!;

    public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        persistentBehavioursService.LetGo(actor, this, allowPersistentBehaviours);

    public bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour? holdBehaviour) =>
        allowHoldingActors && persistentBehavioursService.Hold(actor, this, holdBehaviour, holdableActor, anchor);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => traits.GetTrait(trait);

    protected override void OnStart()
    {
        List<MonoActor> present = initialCivilians.FindAll(civilian => civilian.SceneObject.ActiveInHierarchy);
        present.ForEach(civilian => castingService.RegisterActor(civilian, this));

        IActorFilter? filter = optionalActorFilterObject.OrNull()?.Get<IActorFilter>();
        var rounds = new QuestRounds(castingService, this, this, Choose, TryTake, filter);
        (actorSourceComponent as IActorSource)?.Actors.DelayFrame(1, GameTime.Frames).Subscribe(rounds.Give).AddTo(this);
        present.ForEach(rounds.Give);
    }

    private bool TryTake(IActor actor) =>
        Stay.TryBegin(castingService, actor, this, UrgencyLevel.Normal, persistentBehavioursService, persistentBehavioursHelper) != null;

    private IActorQuest? Choose(IActor actor)
    {
        List<(IActorQuest, float)> possible = [.. Quests.Select(entry => (entry.Quest, entry.Weight)).Where(entry => entry.Quest.CanPerform(actor, this))];
        return possible.Count == 0 ? null : possible.GetWeightedRandomValue();
    }
}

using Bravonauts.Casting;
using quillory.utils;
using R3;

namespace Bravonauts.Quests;

/// <summary>
/// Keeps the passers-by of a scene busy: each gets one quest after another, picked at random from those it can do.
/// Whoever asks for one of them gets it.
/// </summary>
public sealed class CivilianQuestDirector : Activity, ITraitQueryable
{
    /// <summary>There should be one that everybody can always do, such as standing around.</summary>
    public List<WeightedQuest> Quests = [];

    /// <summary>The <see cref="IActorSource"/> of those to take.</summary>
    public Component? actorSourceComponent;

    /// <summary>Optional: carries the filter for those who get quests.</summary>
    public SceneObject? optionalActorFilterObject;
    public ActivityTraits traits = new();
    public bool allowHoldingActors;

    /// <summary>Who is here from the start.</summary>
    public List<MonoActor> initialCivilians = [];

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => traits.GetTrait(trait);

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => allowHoldingActors;

    protected override void OnStart()
    {
        List<MonoActor> present = initialCivilians.FindAll(civilian => civilian.SceneObject.ActiveInHierarchy);
        present.ForEach(civilian => TakeIn(civilian));

        IActorFilter? filter = optionalActorFilterObject.OrNull()?.Get<IActorFilter>();
        var rounds = new QuestRounds(CastingService, this, this, Choose, actor => Borrow(actor) != null, filter);
        (actorSourceComponent as IActorSource)?.Actors.DelayFrame(1, GameTime.Frames).Subscribe(rounds.Give).AddTo(this);
        present.ForEach(rounds.Give);
    }

    private IActorQuest? Choose(IActor actor)
    {
        List<(IActorQuest, float)> possible =
            [.. Quests.Select(entry => (entry.Quest, entry.Weight)).Where(entry => entry.Quest.CanPerform(actor, this))];
        return possible.Count == 0 ? null : possible.GetWeightedRandomValue();
    }
}

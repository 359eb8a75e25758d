namespace Bravonauts.Casting;

/// <summary>Gives an actor what it stands for: one behaviour, or several.</summary>
public abstract class BehaviourAdder : DataAsset
{
    public abstract void AddActorBehaviour(IActor actor, Container diContainer);
}

/// <summary>Makes one behaviour, which carries these tags.</summary>
public abstract class BehaviourSo : BehaviourAdder
{
    public List<ScriptableBehaviourTag> Tags = [];
}

/// <summary>What every actor with a trait can do.</summary>
[Authored]
public sealed class ActorTraitBehavioursGroupVo
{
    public Trait? actorTrait;
    public List<BehaviourAdder> behaviours = [];

    public Trait? ActorTrait => actorTrait;

    public List<BehaviourAdder> Behaviours => behaviours;

    /// <summary>What it is called in lists.</summary>
    public string GroupName => $"{TraitName} {CollectionName}";

    private string TraitName => actorTrait == null ? "Unassigned" : $"{actorTrait.Name}Behaviour Group";

    private string CollectionName => behaviours == null ? "" : $"({behaviours.Count} behaviours)";
}

/// <summary>
/// Says which behaviours the actors of a scene get by their traits. The order of groups and behaviours decides
/// which of two equally good ones an activity finds.
/// </summary>
public sealed class Dashboard : Component
{
    public List<ActorTraitBehavioursGroupVo> actorBehaviourGroups = [];

    [Inject]
    private readonly Container diContainer = null!;

    public List<ActorTraitBehavioursGroupVo> ActorBehaviourGroups => actorBehaviourGroups;

    public void InitializeActorBehaviours(IActor actor)
    {
        foreach (ActorTraitBehavioursGroupVo group in actorBehaviourGroups)
        {
            if (!actor.Has(group.actorTrait))
            {
                continue;
            }

            foreach (BehaviourAdder adder in group.behaviours)
            {
                Guard.Run(() => adder.AddActorBehaviour(actor, diContainer), adder);
            }
        }
    }
}

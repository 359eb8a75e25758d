using Bravonauts.Casting;

namespace Bravonauts.Behaviours;

[Authored]
public sealed class TraitBehaviourMapping
{
    public Trait? trait;
    public List<ScriptableBehaviourTag> behaviourTags = [];
}

/// <summary>Lets activities put the actor into a state without knowing its trait: they find a switch for it by tags.</summary>
public sealed class TraitBehaviours : Component
{
    public List<TraitBehaviourMapping> mappings = [];

    protected override void OnWake()
    {
        IActor actor = Get<IActor>()!;
        foreach (TraitBehaviourMapping mapping in mappings)
        {
            actor.AddBehaviour<ISimpleBehaviour>(new CallbackBasedBehaviour(
                mapping.behaviourTags.ToHashSet<IBehaviourTag>(),
                () => actor.Set(mapping.trait, true),
                () => actor.Set(mapping.trait, false),
                this));
        }
    }
}

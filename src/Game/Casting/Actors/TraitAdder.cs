namespace Bravonauts.Casting;

/// <summary>Gives an actor the traits it begins with.</summary>
public sealed class TraitAdder : Component
{
    public List<Trait> traits = [];

    protected override void OnWake()
    {
        IActor actor = Get<IActor>()!;
        foreach (Trait trait in traits)
        {
            actor.AddTrait(trait);
        }
    }
}

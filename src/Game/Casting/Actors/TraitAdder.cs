namespace Bravonauts.Casting;

/// <summary>Gives an actor the traits it begins with.</summary>
public sealed class TraitAdder : Component
{
    public List<Trait> traits = [];

    protected override void OnWake() => Get<IActor>()!.AddTraits(traits);
}

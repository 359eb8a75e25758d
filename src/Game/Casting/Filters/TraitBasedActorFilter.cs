namespace Bravonauts.Casting;

public sealed class TraitBasedActorFilter : Component, IActorFilter
{
    public List<Trait> mustHaveAll = [];
    public List<Trait> cannotHaveAny = [];

    public bool IsAllowed(IActor actor) =>
        mustHaveAll.TrueForAll(trait => actor.GetTrait(trait).Value) && !cannotHaveAny.Exists(trait => actor.GetTrait(trait).Value);
}

namespace Bravonauts.Casting;

/// <summary>Only actors with the trait may take the prop.</summary>
[Authored]
public sealed class RequiresTraitPropParent : IPropParent
{
    [Required] public Trait? requiredTrait;

    public bool CanActorHoldProp(IProp prop, IActor actor) => actor.Has(requiredTrait);
}

namespace Bravonauts.Casting;

/// <summary>Lets everyone in while the peg is free.</summary>
public sealed class SnapPegMustBeEmptyActorFilter : Component, IActorFilter
{
    [Required] public MonoSnapPeg? snapPeg;

    public bool IsAllowed(IActor actor) => snapPeg!.IsEmpty();
}

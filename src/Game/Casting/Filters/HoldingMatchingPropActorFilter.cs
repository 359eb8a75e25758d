namespace Bravonauts.Casting;

/// <summary>Lets in who holds the right kind of thing.</summary>
public sealed class HoldingMatchingPropActorFilter : Component, IActorFilter
{
    /// <summary>Carries the filter for what is held.</summary>
    [Required] public SceneObject? heldPropActorFilterObject;

    private IActorFilter heldPropActorFilter = null!;

    public bool IsAllowed(IActor actor) => actor.GetActorComponent<INewInventoryComponent>()?.IsHoldingAny(heldPropActorFilter) == true;

    protected override void OnWake() => heldPropActorFilter = heldPropActorFilterObject!.Get<IActorFilter>()!;
}

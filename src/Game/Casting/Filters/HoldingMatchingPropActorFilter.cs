namespace Bravonauts.Casting;

/// <summary>Lets in who holds the right kind of thing.</summary>
public sealed class HoldingMatchingPropActorFilter : Component, IActorFilter
{
    /// <summary>Carries the filter for what is held.</summary>
    public SceneObject? heldPropActorFilterObject;

    private IActorFilter heldPropActorFilter = null!;

    public bool IsAllowed(IActor actor) => actor.GetActorComponent<INewInventoryComponent>()?.IsHoldingAny(heldPropActorFilter) == true;

    protected override void OnWake() => heldPropActorFilter = heldPropActorFilterObject!.Get<IActorFilter>()!;
}

public static class HeldActors
{
    public static bool IsHoldingAny(this INewInventoryComponent hands, IActorFilter filter) =>
        hands.HeldActorCollection.Values.Any(slot => slot.Value is { } held && held.Exists() && filter.IsAllowed(held));
}

using R3;

namespace Bravonauts.Casting;

/// <summary>What somebody has in its hands at this moment.</summary>
public static class NewInventoryComponentExtensions
{
    /// <summary>Nothing for those who have no hands.</summary>
    public static IEnumerable<IActor> Held(this INewInventoryComponent? inventory) =>
        inventory?.HeldActorCollection.Values.Select(static slot => slot.Value).OfType<IActor>().Where(static held => held.Exists()) ?? [];

    public static bool IsHolding(this INewInventoryComponent inventory, IActor actor) => inventory.HeldActorCollection.Values.Any(slot => slot.Value == actor);

    public static bool IsHoldingAny(this INewInventoryComponent inventory, IActorFilter filter) => inventory.Held().Any(filter.IsAllowed);

    /// <summary>Asked of everybody who is bored, again and again, so it makes no list.</summary>
    public static bool IsHoldingAny(this INewInventoryComponent? inventory, ITrait trait)
    {
        if (inventory != null)
        {
            foreach (ReadOnlyObservableValue<IActor?> slot in inventory.HeldActorCollection.Values)
            {
                if (slot.Value is { } held && held.Exists() && held.Has(trait))
                {
                    return true;
                }
            }
        }

        return false;
    }

    /// <summary>Whenever it takes something or lets it go.</summary>
    public static Observable<Unit> Changes(this INewInventoryComponent inventory) => inventory.HeldStream.Merge(inventory.ReleasedStream).AsUnitObservable();
}

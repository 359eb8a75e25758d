using R3;

namespace Bravonauts.Casting;

/// <summary>What somebody has in its hands at this moment.</summary>
public static class NewInventoryComponentExtensions
{
    /// <summary>Nothing for those who have no hands.</summary>
    public static IEnumerable<IActor> Held(this IActor actor) => actor.GetActorComponent<INewInventoryComponent>().Held();

    public static bool Holds(this IActor actor, IActor thing) => actor.Held().Contains(thing);

    /// <inheritdoc cref="Held(IActor)"/>
    public static IEnumerable<IActor> Held(this INewInventoryComponent? inventory) =>
        inventory?.Hands.Select(static hand => hand.Value).OfType<IActor>().Where(static held => held.Exists()) ?? [];

    public static bool IsHolding(this INewInventoryComponent inventory, IActor actor) => inventory.Hands.Any(hand => hand.Value == actor);

    public static bool IsHoldingAny(this INewInventoryComponent inventory, IActorFilter filter) => inventory.Held().Any(filter.IsAllowed);

    /// <summary>Asked of everybody who is bored, again and again, so it makes no list.</summary>
    public static bool IsHoldingAny(this INewInventoryComponent? inventory, ITrait trait)
    {
        for (int i = 0; i < inventory?.Hands.Count; i++)
        {
            if (inventory.Hands[i].Value is { } held && held.Exists() && held.Has(trait))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Taps on what it has in its hands, as far as that counts.</summary>
    public static Observable<PointerData> ClicksOnHeld(this IActor actor, Func<IActor, bool> counts) =>
        Observable.Merge(actor.GetActorComponent<INewInventoryComponent>()?.Hands
            .Select(hand => hand.Select(held => held != null && counts(held) ? held.Clicks() : Observable.Empty<PointerData>()).Switch()) ?? []);

    /// <summary>Whenever it takes something or lets it go.</summary>
    public static Observable<Unit> Changes(this INewInventoryComponent inventory) =>
        inventory.HeldStream.Merge(inventory.ReleasedStream).AsUnitObservable();
}

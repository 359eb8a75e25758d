/*
 * Lets an actor hold things in one slot by passing questions and holds on to the inventory
 * component of the same object. Activate asks for the hold and keeps what it gets, and Stop
 * releases it.
 */
using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Tests.Handling;

/// <summary>Holds things in one slot of the hands.</summary>
public sealed class Grasp : Component, IHoldActorBehaviour
{
    public Trait? slot;

    private readonly ObservableValue<bool> isActive = new();
    private IPersistable? hold;

    [Inject]
    private readonly ICastingService castingService = null!;

    public ReadOnlyObservableValue<bool> IsActive => isActive;

    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag>([.. Can.HoldRight.mustHaves, .. Can.Do("Hold").mustHaves]);

    private INewInventoryComponent Hands => Get<INewInventoryComponent>()!;

    public bool CanSnap(Vector3 finalPos, Vector3 moveDirection) => Hands.CanSnap(slot!, finalPos, moveDirection);

    public bool IsPegOpen() => Hands.IsHoldSlotOpen(slot!);

    public PegActorResponse Activate((IActor, string) target)
    {
        HoldActorResponse response =
            Hands.HoldActor(new HoldActorData(target.Item1, slot!, target.Item2, true), castingService.GetActorOwner(Get<IActor>()!));
        // A response without a hold leaves the earlier one in place, so Stop can still release it.
        // For the same reason a refused try does not turn IsActive off.
        hold = response.PersistableHold ?? hold;
        isActive.Value |= response.Result;
        return new PegActorResponse(response.Result, []);
    }

    public void Stop()
    {
        hold?.Deactivate();
        hold = null;
        isActive.Value = false;
    }
}

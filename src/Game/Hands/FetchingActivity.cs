using Bravonauts.Casting;
using R3;

namespace Bravonauts.Hands;

/// <summary>The ground of those who send somebody to pick something up.</summary>
public abstract class FetchingActivity : Activity
{
    /// <summary>The thing is held by this one of its anchors.</summary>
    public string anchor = "hold";
    public float stoppingDistance = 2;
    public BehaviourDescriptor holdBehaviourDescriptor = Can.HoldRight;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;

    /// <summary>Switched on while somebody is on his way.</summary>
    protected abstract SimpleBehavioursActivactor WhileFetching { get; }

    /// <summary>Sends this one for this thing. Answers whether it has time.</summary>
    public bool Offer(IActor actor, IActor thing)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        stay.Activate(WhileFetching);
        CalledOff(actor, thing).Merge(thing.OnDestroyed.AsUnitObservable()).Select(static _ => false)
            .Merge(goToBehaviourDescriptor.Arrive(actor, thing.Place(), stoppingDistance))
            .Take(1)
            .Subscribe(hasArrived =>
            {
                if (hasArrived)
                {
                    PickUp(actor, thing);
                }

                stay.Free();
            }).AddTo(stay);
        return true;
    }

    /// <summary>Emits when the actor needn't go on.</summary>
    protected abstract Observable<Unit> CalledOff(IActor actor, IActor thing);

    protected bool HasFreeHand(IActor actor) => HoldBehaviourOf(actor)?.IsPegOpen() == true;

    protected IHoldActorBehaviour? HoldBehaviourOf(IActor actor) => holdBehaviourDescriptor.Run<IHoldActorBehaviour>(actor).Behaviour;

    private void PickUp(IActor actor, IActor thing)
    {
        if (HoldBehaviourOf(actor) is not { } behaviour)
        {
            return;
        }

        if (actor.GetActorComponent<INewInventoryComponent>() is { } inventory)
        {
            LetHold(actor, thing, anchor, behaviour);
            inventory.ReleaseToInventoryActivity(thing);
        }
        else
        {
            actor.GetActorComponent<IInventoryComponent>()?.OfferActorPegging(thing, anchor, behaviour);
        }
    }
}

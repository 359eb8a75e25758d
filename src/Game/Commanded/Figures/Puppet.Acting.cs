using System.Collections;
using System.Numerics;

namespace Bravonauts.Commanded;

/// <content>Its hands, and what it shows others.</content>
public partial class Puppet
{
    private const float SecondsToPutDown = 0.4f;
    private const float ArmsLength = 0.5f;

    /// <summary>An item farther than this from where it was has to be walked to again.</summary>
    private const float FarthestMove = 2;

    /// <summary>Degrees by which it may look past the camera and still wave to the child.</summary>
    private const float WavesWithin = 30;

    private static readonly AnimatorName IsHoldingItem = "isHoldingItem";
    private static readonly AnimatorName HandAngle = "handAngle_Right";

    private Transform? initHoldAttachParentParent;
    private Vector3 initHoldAttachParentLocPos;
    private Quaternion initHoldAttachParentLocRot;

    /// <summary>Whether it goes on to an item that rolled off before it came.</summary>
    protected virtual bool RunsAfterItems => true;

    /// <summary>Lets go of what it holds, walks to the item and takes it, also off a peg.</summary>
    public virtual void GoAndGrabItem(SceneObject item, Action? callback = null, float minRunningDistance = 0.5f)
    {
        ReleseHeldItem();
        Vector3 place = item.Transform.Position;
        lookingController!.SetTemporaryObjectOfInterest(item.Transform, 5);
        GoToDestination(place + (Transform.Position - place).Normalized() * ArmsLength, Grab, minRunningDistance);

        void Grab()
        {
            // Meanwhile a finger may have taken it, or put it where nobody can.
            IPeggable? agent = item.OrNull()?.Get<IPeggable>();
            if (!item.Exists() || agent is { IsDragged: true } or { Enabled: false })
            {
                return;
            }

            bool isOnPeg = agent?.AttachedPeg.OrNull() != null;
            if (Vector3.Distance(item.Transform.Position, place) > FarthestMove)
            {
                // It rolled off, and is followed; or somebody gave it a new place, where it stays.
                if (!isOnPeg && RunsAfterItems)
                {
                    GoAndGrabItem(item, callback, minRunningDistance);
                }

                return;
            }

            if (isOnPeg)
            {
                agent!.RemoveFromPeg();
            }

            HoldItem(item);
            callback?.Invoke();
        }
    }

    /// <summary>Has the item in its hands at once.</summary>
    public virtual void HoldItem(SceneObject item)
    {
        SnapPeg peg = ItemHoldPeg;
        if (!peg.IsFreeFor(item))
        {
            ReleseHeldItem();
        }

        if (item.Get<IPeggable>() is { } agent)
        {
            agent.AttachToPeg(peg);
        }
        else
        {
            item.Transform.SetParent(peg.AttachParent);
            (item.Transform.LocalPosition, item.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
            peg.AttachedObject = item;
        }

        ResetIdleTimeOut();
    }

    /// <summary>Lets go at once. The item stays where the hand was.</summary>
    public void ReleseHeldItem()
    {
        SnapPeg peg = ItemHoldPeg;
        if (peg.AttachedObject.OrNull() is { } item)
        {
            if (item.Get<IPeggable>() is { } agent)
            {
                agent.RemoveFromPeg();
            }
            else
            {
                item.Transform.SetParent(null);
                peg.AttachedObject = null;
                ItemRemovedFromHoldPeg(null, peg);
            }
        }

        ResetIdleTimeOut();
    }

    /// <summary>Bends down and lets go. If it is told something else before, it keeps the item.</summary>
    public void PutDownHeldItem() => StartRoutine(PutDown());

    public virtual void WaveAt(Transform target)
    {
        BeginOrderInPassing();
        lookingController!.SetTemporaryObjectOfInterest(target, 3);
        Trigger("Wave", 1);
        ResetIdleTimeOut();
    }

    /// <summary>Turns to the child if it looks elsewhere, and waves.</summary>
    public void WaveAtCamera()
    {
        Transform camera = mainCam.Transform;
        Vector3 toCamera = (camera.Position - Transform.Position) with { Y = 0 };
        if (Vectors.Angle(Transform.Forward, toCamera) > WavesWithin)
        {
            TurnTo(camera.Position, () => WaveAt(camera));
        }
        else
        {
            WaveAt(camera);
        }
    }

    public virtual void Celebrate() => animator.SetTrigger("Happy");

    public virtual void NegativeReaction() => animator.SetTrigger("NegativeReaction");

    /// <summary>Brings the arms into place for the item. The template lets the hold peg call it.</summary>
    public virtual void ItemAttachedToHoldPeg(SceneObject? item, SnapPeg peg)
    {
        if (item?.Get<ISingleHandHeldItem>() is not { } light)
        {
            animator.SetBool(IsHoldingItem, true);
            return;
        }

        Transform hold = ItemHoldPeg.AttachParent;
        hold.SetParent(handAttachParent_Right);
        (hold.LocalPosition, hold.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        animator.SetFloat(HandAngle, light.HandAngle);
    }

    /// <inheritdoc cref="ItemAttachedToHoldPeg"/>
    public virtual void ItemRemovedFromHoldPeg(SceneObject? item, SnapPeg peg)
    {
        animator.SetBool(IsHoldingItem, false);
        animator.SetFloat(HandAngle, 0);
        Transform hold = ItemHoldPeg.AttachParent;
        hold.SetParent(initHoldAttachParentParent);
        (hold.LocalPosition, hold.LocalRotation) = (initHoldAttachParentLocPos, initHoldAttachParentLocRot);
    }

    private IEnumerator PutDown()
    {
        Order order = BeginOrder();
        animator.SetTrigger("PutDownItem");
        yield return Wait.Seconds(SecondsToPutDown);
        if (order.IsCurrent)
        {
            ReleseHeldItem();
        }
    }

    private void RememberHands()
    {
        Transform hold = ItemHoldPeg.AttachParent;
        initHoldAttachParentParent = hold.Parent;
        (initHoldAttachParentLocPos, initHoldAttachParentLocRot) = (hold.LocalPosition, hold.LocalRotation);
    }
}

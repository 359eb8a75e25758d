/*
 * Lets a figure marvel at a point, or run up to another for a high five. The two look at each
 * other and the other turns while the walker heads for a spot just before it. On arrival Offer
 * checks the other, turns it once more and triggers both animations. Snapshots of both figures'
 * orders decide whether that still happens; if not, the callback is dropped.
 */
using System.Numerics;

namespace Bravonauts.Commanded;

/// <content>What it does with others.</content>
public partial class Puppet
{
    private const float HighFiveDistance = 1;
    private const float SecondsOfHighFive = 0.67f;

    private AnimatorName HighFive => isChild ? "HiFive_Child" : "HiFive_Adult";

    /// <summary>Marvels at something.</summary>
    public virtual void ValorixAt(Vector3 point)
    {
        animator.SetTrigger("ValorixFace");
        lookingController!.SetTemporaryPointOfInterest(point, 4);
    }

    /// <summary>Runs up to somebody and slaps hands with them, unless they have found something else to do by then.</summary>
    public void GoAndHiFiveOtherBrickling(Puppet other, Action? callback = null)
    {
        lookingController!.SetTemporaryObjectOfInterest(other.HeadTransform, 5);
        other.LookingController.SetTemporaryObjectOfInterest(HeadTransform, 5);
        other.TurnTo(Transform.Position);
        // Taken after TurnTo, so that this turn does not count as other business.
        Order waiting = other.CurrentOrder;
        GoToDestination(FindPlaceBefore(other), Offer, minRunningDistance: 0);

        void Offer()
        {
            bool isThere = other.Exists() && !other.IsDragged && !other.connectivityAgent.AttachedPeg.Exists();
            // A newer order is no hindrance if the other is idle again.
            if (!isThere || !(waiting.IsCurrent || other.IsIdle()))
            {
                return;
            }

            Order order = CurrentOrder;
            other.TurnTo(Transform.Position, () =>
            {
                if (order.IsCurrent)
                {
                    // Each goes by the partner's size: an adult before a child triggers
                    // HiFive_Child, the child HiFive_Adult.
                    animator.SetTrigger(other.HighFive);
                    other.animator.SetTrigger(HighFive);
                    DoAfter(SecondsOfHighFive, callback);
                }
            });
        }
    }

    /// <summary>At arm's length from somebody, on the side from which the way leads there.</summary>
    private Vector3 FindPlaceBefore(Puppet other)
    {
        var way = new NavPath();
        Stage.Get<NavigationWorld>().FindPath(Transform.Position, other.Transform.Position, way);
        Vector3 end = way.Exists ? way.Corners[^1] : other.Transform.Position with { Y = floorLevel };
        // The last bend gives the side: coming from (0, 0, 0) to (4, 0, 0), it stops at (3, 0, 0).
        Vector3 before = way.Corners.Count > 1 ? way.Corners[^2] : Transform.Position;
        return end + ((before - end) with { Y = 0 }).Normalized() * HighFiveDistance;
    }
}

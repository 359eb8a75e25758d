using System.Collections;
using System.Numerics;
using quillory;

namespace Bravonauts.Commanded;

public static class PegHops
{
    /// <summary>
    /// A thing hops onto a peg by itself: <c>cup.StartRoutine(cup.HopOnPeg(table))</c>. The peg waits for it;
    /// a finger, a hand, another peg or a newer hop ends this one, and the peg is free again.
    /// </summary>
    public static IEnumerator HopOnPeg(this IPeggable thing, SnapPeg peg, float heightMultiplier = 1, float gravity = 50)
    {
        if (thing.IsDragged || !peg.IsFreeFor(thing.SceneObject))
        {
            yield break;
        }

        if (thing.HasClicked)
        {
            thing.RemoveFromPeg();
        }

        int hop = thing.Link.Reserve(peg);
        try
        {
            Transform place = thing.Transform;
            Quaternion from = place.Rotation;
            thing.EvaluateAttachedPositionAndRotation(peg, out Vector3 seat, out Quaternion to);
            var arc = new JumpCurve(place.Position, seat, heightMultiplier);
            float duration = arc.CalculateTotalJumpDuration(gravity);
            for (float elapsed = Time.Delta; elapsed < duration && thing.Link.IsReserved(hop) && peg.Exists(); elapsed += Time.Delta)
            {
                float share = elapsed / duration;
                place.SetPositionAndRotation(arc.Evaluate(share), Quaternion.Slerp(from, to, Easing.Quadratic.Out(share)));
                yield return null;
            }

            if (thing.Link.IsReserved(hop) && peg.Exists())
            {
                thing.AttachToPeg(peg);
            }
        }
        finally
        {
            if (thing.Link.IsReserved(hop))
            {
                thing.Link.GiveBack();
            }
        }
    }
}

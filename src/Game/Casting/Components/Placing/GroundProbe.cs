using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Tells whether an anchor stands on the ground: at once, whenever it has moved, and now and then while it rests,
/// since the ground may be taken away from under it.
/// </summary>
internal sealed class GroundProbe(AnchoringComponent anchoring, string anchor, Transform place, float rayDistance)
{
    private const int FramesBetweenLooksAtRest = 15;

    private Vector3 lastPlace;
    private int framesAtRest;

    public Observable<(bool IsGrounded, Hit Ground)> Reports =>
        field ??= Cold.Defer(() => Later.StartWith(anchoring.ProbeGround(anchor, rayDistance)));

    private Observable<(bool IsGrounded, Hit Ground)> Later => field ??= Every.LateFrame
        .Where(_ => IsDue())
        .Select(_ => anchoring.ProbeGround(anchor, rayDistance))
        .Until(anchoring.SceneObject.WhenDestroyed)
        .Share();

    private bool IsDue()
    {
        Vector3 now = place.Position;
        if (now.IsNear(lastPlace) && ++framesAtRest < FramesBetweenLooksAtRest)
        {
            return false;
        }

        lastPlace = now;
        framesAtRest = 0;
        return true;
    }
}

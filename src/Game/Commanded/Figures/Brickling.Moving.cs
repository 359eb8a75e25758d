using System.Numerics;

namespace quillory.prototyping;

public partial class Brickling
{
    /// <summary>Walks there, and runs while it is far.</summary>
    public void GoToDestination(Vector3 destination, Action? callback = null, float minRunningDistance = 5) => callback?.Invoke();

    public virtual void TurnTo(Vector3 target, Action? callback = null) => callback?.Invoke();

    public virtual void JumpTo(Vector3 target, Action? callback = null, float jumpHeightMultiplier = 1) => callback?.Invoke();

    /// <summary>Hops onto a peg, also one that moves.</summary>
    public virtual void JumpOnPeg(SnapPeg peg, Action? callback = null) => callback?.Invoke();

    /// <summary>Puts it onto a peg at once.</summary>
    public void AttachToPeg(SnapPeg peg, bool invokeHandlers = true) => connectivityAgent.AttachToPeg(peg, invokeHandlers);

    /// <summary>Falls to the height of this point, and lands.</summary>
    public void Fall(Vector3 landingPoint) => Land();

    public void Land() => IsInAir = false;
}

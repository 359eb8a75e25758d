using Bravonauts.Older;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Where a hero's throw goes. It is asked when the boulder leaves the hand.</summary>
public interface IThrowTarget
{
    Vector3 GetTargetPoint();
}

/// <summary>The villain, wherever he is by then.</summary>
public sealed class DunegritTarget(IAnchoringComponent anchoring) : IThrowTarget
{
    public Vector3 GetTargetPoint() => anchoring.GetPosition(SandCorner.Middle);
}

/// <summary>Something else that was tapped. If it is gone by then, the place where it was.</summary>
public sealed class ThrowTarget(ITarget target) : IThrowTarget
{
    private readonly Vector3 cachedTarget = target.ReferencePoint;

    public Vector3 GetTargetPoint() => target.IsDestroyed() ? cachedTarget : target.ReferencePoint;
}

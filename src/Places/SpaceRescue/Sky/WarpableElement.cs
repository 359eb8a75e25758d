namespace Bravonauts.Places.SpaceRescue;

/// <summary>Lets its object go along when space is moved back to its middle.</summary>
internal sealed class WarpableElement : Component, ICanWarp
{
    public void Warp(Vector3 shift) => Transform.ShiftBy(shift);

    protected override void OnWake() => EndlessSpaceGenerator.Instance?.RegisterWarpable(this);

    protected override void OnDestroy() => EndlessSpaceGenerator.Instance?.UnregisterWarpable(this);
}

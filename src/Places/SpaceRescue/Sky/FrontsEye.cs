namespace Bravonauts.Places.SpaceRescue;

/// <summary>Turns its front to where the camera is, also from the picture's corners.</summary>
[RunOrder(LateUpdate = LateOrder.Followers + 5)]
internal sealed class FrontsEye : Component
{
    [Inject("main")]
    private readonly Camera mainCam = null!;

    protected override void OnLateUpdate() => Transform.Rotation = Rotations.Look(Transform.Position - mainCam.Transform.Position);
}

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Shows the camera its front wherever its owner turns, and stays on the camera's side of it, or behind it.</summary>
[RunOrder(LateUpdate = LateOrder.Followers + 5)]
internal sealed class FacesCamera : Component
{
    [Inject("main")]
    private readonly Camera mainCam = null!;

    private Vector3 place;

    protected override void OnWake() => place = Transform.LocalPosition;

    protected override void OnLateUpdate()
    {
        Transform owner = Transform.Parent!;
        Quaternion facing = mainCam.Transform.Rotation;
        Vector3 middle = owner.ToWorldPoint(place with { X = 0, Z = 0 });
        Transform.SetPositionAndRotation(middle + Vector3.Transform(place with { Y = 0 } * owner.WorldScale, facing), facing);
    }
}

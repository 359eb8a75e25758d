using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Wherever he flies it hangs in the middle of the picture, between the camera and him. What is below it goes along.</summary>
[RunOrder(LateUpdate = LateOrder.Camera + 10)]
internal sealed class BroomMicrophoneInSpace : Component, ICanWarp
{
    public float zPos = -5;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Plane microphonePlane;

    /// <summary>The camera has been moved already, or will be before the picture is drawn.</summary>
    public void Warp(Vector3 shift) => Follow();

    protected override void OnStart()
    {
        microphonePlane = Planes.Through(new Vector3(0, 0, zPos), -Vector3.UnitZ);
        Transform.SetParent(null);
        EndlessSpaceGenerator.Instance?.RegisterWarpable(this);
    }

    protected override void OnLateUpdate() => Follow();

    private void Follow()
    {
        Transform view = mainCamera.Transform;
        Transform.Position = Utils.GetPlaneAndRayIntersectionPoint(microphonePlane, new Ray(view.Position, view.Forward),
            includeReversedRayDirection: true);
    }
}

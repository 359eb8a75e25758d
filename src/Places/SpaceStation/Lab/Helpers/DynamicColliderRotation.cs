namespace Bravonauts.Places.SpaceStation;

/// <summary>Turns a flat collider to the camera, wherever that is, so that a finger always hits its full width.</summary>
public sealed class DynamicColliderRotation : Component
{
    private Collider colliderToRotate = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnWake() => colliderToRotate = Get<Collider>()!;

    protected override void OnUpdate() => colliderToRotate.Transform.Rotation = Rotations.Look(Transform.Position - mainCamera.Transform.Position);
}

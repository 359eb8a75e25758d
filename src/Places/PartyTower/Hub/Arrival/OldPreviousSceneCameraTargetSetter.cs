/*
 * Shows the door of the room from which the child has come, for a few seconds after the scene
 * starts. OnStart looks up the origin of the latest loading request in the mappings, moves
 * cameraParent to that door and adds the door's view as a camera target. When the mapping's time
 * is up, the view is taken away again.
 */
using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.PartyTower;

[Authored]
public sealed class SceneCameraMapping
{
    public string originScene = "";

    /// <summary>Carries the view.</summary>
    [Required] public SceneObject? cameraTarget;
    public float freeCameraAfterSeconds = 2;

    public string OriginScene => originScene;

    public SceneObject CameraTarget => cameraTarget!;

    public float FreeCameraAfterSeconds => freeCameraAfterSeconds;
}

/// <summary>Whoever comes out of a room sees its door first, and not the place where the party began.</summary>
public sealed class OldPreviousSceneCameraTargetSetter : Component
{
    [Required] public Transform? cameraParent;

    /// <summary>The first one for a scene counts.</summary>
    public List<SceneCameraMapping> sceneCameraMappings = [];

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    protected override void OnStart()
    {
        // Without a request, an origin or a mapping for it, the camera is left as it is.
        if (sceneLoadingService.LatestSceneLoadingRequest?.OriginScene is not { } origin
            || sceneCameraMappings.Find(mapping => mapping.OriginScene == origin) is not { } door)
        {
            return;
        }

        cameraParent!.Position = door.CameraTarget.Transform.Position;
        ICameraTarget view = door.CameraTarget.Get<ICameraTarget>()!;
        cameraTargetDirector.AddNewCameraTarget(view);
        // Has to name the same view that was added above, which is why it is kept in a local.
        After.Seconds(door.FreeCameraAfterSeconds).Subscribe(_ => cameraTargetDirector.RemoveCameraTarget(view)).AddTo(this);
    }
}

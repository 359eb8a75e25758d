/*
 * Keeps one target at the director for the status last set: it hands over the mapped one, takes
 * back the one before, and remembers it for the next call.
 */
using Bravonauts.Cameras;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Gives the camera the view for what the trip is at.</summary>
public sealed class POABCameraController : Component
{
    public List<CameraEnumMapping> cameraTargets = [];

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    private ICameraTarget? latestCameraTarget;

    public void SetCamera(GameStatus status)
    {
        // A status without a mapping leaves the view as it is, and so does one that shares the
        // target already in use.
        if (cameraTargets.Find(mapping => mapping.status == status) is not { } mapping || mapping.CameraTarget == latestCameraTarget)
        {
            return;
        }

        // New before old, so that the director is not left without a target from here in between.
        director.AddNewCameraTarget(mapping.CameraTarget);
        if (latestCameraTarget != null)
        {
            director.RemoveCameraTarget(latestCameraTarget);
        }

        latestCameraTarget = mapping.CameraTarget;
    }
}

[Authored]
public sealed class CameraEnumMapping
{
    /// <summary>Carries the <see cref="ICameraTarget"/>.</summary>
    [Required] public SceneObject? cameraTargetObject;
    public GameStatus status;

    public ICameraTarget CameraTarget => field ??= cameraTargetObject!.Get<ICameraTarget>()!;
}

using System.Numerics;
using R3;

namespace Bravonauts.Cameras;

/// <summary>A view that the camera can take: still, or moving with something. The director asks for its streams when its turn comes.</summary>
public interface ICameraTarget
{
    Observable<Quaternion> TargetRotationStream { get; }

    /// <summary>Where the camera's rig is to be.</summary>
    Observable<Vector3> TargetPositionStream { get; }

    int Priority { get; }
}

/// <summary>
/// Decides which of many views the camera takes. Whoever wants the camera for a while adds a target of a higher priority,
/// and removes it again to give the camera back.
/// </summary>
public interface ICameraTargetDirector
{
    ReadOnlyObservableList<ICameraTarget> CameraTargetCollection { get; }

    ReadOnlyObservableValue<ICameraTarget?> ActiveCameraTarget { get; }

    void AddNewCameraTarget(ICameraTarget cameraTarget);

    /// <summary>False if it was not there.</summary>
    bool RemoveCameraTarget(ICameraTarget cameraTarget);

    void SetUsePositionClamp(bool usePositionClamp);

    /// <summary>Where the camera may be, from its next move on.</summary>
    void SetPositionClamp(float minY, float maxY, float minX, float maxX);
}

public static class CameraTargetDirectorExtensions
{
    /// <summary>Whether somebody has another view than usual: a game, or a look at something.</summary>
    public static bool HasSpecialView(this ICameraTargetDirector director) =>
        director.CameraTargetCollection.Count > 1 && director.ActiveCameraTarget.Value != director.CameraTargetCollection[0];
}

/// <summary>Moves the camera's rig to where the director wants it.</summary>
public interface ICameraDriver
{
    void SetTargetPosition(Vector3 targetPosition);

    void SetTargetRotation(Quaternion targetRotation);

    /// <summary>For worlds that jump as a whole: the camera goes on from there at the speed it had.</summary>
    void TeleportBy(Vector3 offset);

    void TeleportTo(Vector3 position);

    void PauseCameraMovement();

    void ResumeCameraMovement();
}

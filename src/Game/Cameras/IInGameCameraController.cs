namespace Bravonauts.Cameras;

/// <summary>The camera of the older play-sets, which follows the child's hero along a row of anchors.</summary>
public interface IInGameCameraController
{
    /// <summary>The anchor nearest to what the camera follows: the part of the scene that is in the picture.</summary>
    ReadOnlyObservableValue<CameraTarget?> CurrentCameraTarget { get; }

    void PauseCameraMovement();

    void ResumeCameraMovement();

    void SetNewCameraSettingsGroup(int newIndex);

    void TeleportToTarget(int index);
}

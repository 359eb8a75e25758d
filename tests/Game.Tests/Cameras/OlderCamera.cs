using Bravonauts.Cameras;

namespace Bravonauts.Tests.Cameras;

/// <summary>Stands in for the older camera: a test says what it shows, and sees whether it rests.</summary>
public sealed class OlderCamera : Component, IInGameCameraController
{
    public ObservableValue<CameraTarget?> Seen { get; } = new();

    public bool IsPaused { get; private set; }

    public ReadOnlyObservableValue<CameraTarget?> CurrentCameraTarget => Seen;

    public void PauseCameraMovement() => IsPaused = true;

    public void ResumeCameraMovement() => IsPaused = false;

    public void SetNewCameraSettingsGroup(int newIndex) => throw new NotSupportedException();

    public void TeleportToTarget(int index) => throw new NotSupportedException();
}

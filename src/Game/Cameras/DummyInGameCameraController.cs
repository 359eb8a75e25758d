namespace Bravonauts.Cameras;

/// <summary>Answers for the older camera in scenes that have none, so that whoever asks for it finds one. It moves nothing.</summary>
public sealed class DummyInGameCameraController : Component, IInGameCameraController, IInstaller
{
    public CameraTarget? cameraTarget;

    private readonly ObservableValue<CameraTarget?> currentCameraTarget = new();

    public ReadOnlyObservableValue<CameraTarget?> CurrentCameraTarget => currentCameraTarget;

    public void Install(Container container) => container.Bind<IInGameCameraController>(this);

    public void PauseCameraMovement()
    {
    }

    public void ResumeCameraMovement()
    {
    }

    public void SetNewCameraSettingsGroup(int newIndex)
    {
    }

    public void TeleportToTarget(int index)
    {
    }

    protected override void OnStart() => currentCameraTarget.Value = cameraTarget;
}

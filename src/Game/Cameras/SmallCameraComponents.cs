using System.Numerics;

namespace Bravonauts.Cameras;

/// <summary>Makes a camera the scene's main one, which everybody finds under the name "main".</summary>
public sealed class MainCameraInstaller : Component, IInstaller
{
    [Required] public Camera? toInstall;

    public void Install(Container container) => container.Bind(toInstall!, "main");
}

/// <summary>Brings the camera to a place when the scene says so.</summary>
public sealed class CameraZoomOnLoad : Component
{
    private const float Seconds = 1.5f;

    [Required] public Transform? zoomPoint;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public void Zoom() => mainCamera.Transform.MoveTo(zoomPoint!.Position, Seconds);
}

/// <summary>Lets the picture sway a little, as if somebody held the camera. It stands on an object between the rig and the camera.</summary>
public sealed class HandheldCamera : Component
{
    /// <summary>How far it sways.</summary>
    public float amplitude = 0.1f;
    public float frequency = 1;

    private Vector3 originalPosition;

    protected override void OnStart() => originalPosition = Transform.LocalPosition;

    protected override void OnUpdate()
    {
        float t = Time.Now * frequency;
        Transform.LocalPosition = originalPosition + amplitude * new Vector3(Sway(t, 0), Sway(0, t), Sway(t, t));
    }

    private static float Sway(float x, float y) => Scalars.Noise(x, y) * 2 - 1;
}

/// <summary>A button that takes the camera to a view and back.</summary>
public sealed class CameraToggle : Component
{
    /// <summary>Carries the <see cref="ICameraTarget"/>.</summary>
    [Required] public SceneObject? cameraTargetObject;
    [Required] public Button? button;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    private ICameraTarget cameraTarget = null!;
    private bool isAdded;

    protected override void OnStart()
    {
        cameraTarget = cameraTargetObject!.Get<ICameraTarget>()!;
        Own(button!.onClick.Listen(Toggle));
    }

    private void Toggle()
    {
        if (isAdded)
        {
            cameraTargetDirector.RemoveCameraTarget(cameraTarget);
        }
        else
        {
            cameraTargetDirector.AddNewCameraTarget(cameraTarget);
        }

        isAdded = !isAdded;
    }
}

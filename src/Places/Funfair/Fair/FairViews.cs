using Bravonauts.Cameras;

namespace Bravonauts.Places.Funfair;

/// <summary>
/// Tells those who ask for the older camera which part of the fair is in the picture. The camera itself belongs to the play-set's views.
/// </summary>
public sealed class FairViews : Component, IInGameCameraController, IInstaller
{
    /// <summary>So far to both sides one sees the whole wheel. Then it is what the child looks at.</summary>
    private const float AllOfWheel = 7.1f;

    /// <summary>Striker, wheel, target practice.</summary>
    [Required] public List<CameraTarget> cameraTargets = [];

    private readonly ObservableValue<CameraTarget?> currentCameraTarget = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ICameraDriver cameraDriver = null!;

    public ReadOnlyObservableValue<CameraTarget?> CurrentCameraTarget => currentCameraTarget;

    /// <returns>Striker, wheel, target practice.</returns>
    public static List<CameraTarget> AddTo(Scene scene)
    {
        const float aside = 13.1f;
        List<CameraTarget> views = [.. new[] { -aside, 0, aside }.Select(x => scene.Point(new Vector3(x, 0, 0)).SceneObject.Add<CameraTarget>())];
        scene.Create("Parts of the fair").Add<FairViews>(it => it.cameraTargets = views);
        return views;
    }

    public void Install(Container container) => container.Bind<IInGameCameraController>(this);

    public void PauseCameraMovement() => cameraDriver.PauseCameraMovement();

    public void ResumeCameraMovement() => cameraDriver.ResumeCameraMovement();

    public void SetNewCameraSettingsGroup(int newIndex)
    {
    }

    public void TeleportToTarget(int index) =>
        cameraDriver.TeleportTo(mainCamera.Transform.Position with { X = cameraTargets[index].ReferencePoint.X });

    protected override void OnLateUpdate()
    {
        float x = mainCamera.Transform.Position.X;
        currentCameraTarget.Value = cameraTargets[x < -AllOfWheel ? 0 : x > AllOfWheel ? 2 : 1];
    }
}

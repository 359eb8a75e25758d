using System.Numerics;
using R3;

namespace Bravonauts.Cameras;

/// <summary>
/// Lets the older camera share its rig with the director's views: it is the usual view, stands aside as soon as somebody asks for another
/// one, and afterwards goes on from wherever the picture is.
/// </summary>
public sealed class InGameCameraView : Component, ICameraTarget
{
    [Required] public InGameCameraController? olderCamera;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject]
    private readonly ICameraDriver driver = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>The older camera moves the rig by itself.</summary>
    public Observable<Vector3> TargetPositionStream => Observable.Empty<Vector3>();

    public Observable<Quaternion> TargetRotationStream => Observable.Empty<Quaternion>();

    public int Priority => 0;

    protected override void OnStart() => director.ActiveCameraTarget.Subscribe(shown => Share(isUsualView: shown == this)).AddTo(this);

    private void Share(bool isUsualView)
    {
        olderCamera!.StandsAside = !isUsualView;
        if (isUsualView)
        {
            driver.PauseCameraMovement();
            return;
        }

        // The older camera turns only the camera, the others its rig.
        Transform eye = mainCamera.Transform;
        Quaternion look = eye.Rotation;
        (olderCamera.Transform.Rotation, eye.LocalRotation) = (look, Quaternion.Identity);
        driver.ResumeCameraMovement();
    }
}

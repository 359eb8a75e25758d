/*
 * Hands a view to the director when the subclass's condition turns true, and takes it back when
 * the condition turns false or the component is destroyed.
 */
using R3;

namespace Bravonauts.Cameras;

/// <summary>Gives the camera a view for as long as something is so.</summary>
public abstract class CameraTargetSetter : Component
{
    /// <summary>Carries the <see cref="ICameraTarget"/>.</summary>
    [Required] public SceneObject? cameraTargetObject;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    /// <summary>
    /// The view handed over at present, or null. Set compares each new value with it, so a repeated
    /// value adds or removes nothing twice.
    /// </summary>
    private ICameraTarget? added;

    protected override void OnStart() => Condition().Subscribe(Set).AddTo(this);

    protected override void OnDestroy() => Set(false);

    protected abstract Observable<bool> Condition();

    private void Set(bool holds)
    {
        if (holds == (added != null))
        {
            return;
        }

        if (added != null)
        {
            cameraTargetDirector.RemoveCameraTarget(added);
            added = null;
        }
        else
        {
            added = cameraTargetObject!.Get<ICameraTarget>()!;
            cameraTargetDirector.AddNewCameraTarget(added);
        }
    }
}

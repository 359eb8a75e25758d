using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>Goes along beside somebody on the slope, and sees more of it in front of him than behind.</summary>
public sealed class SkiView : Component, ICameraTarget
{
    private const float UsualAspect = 16 / 9f;

    /// <summary>The camera comes after what it follows: so many seconds.</summary>
    private const float SecondsBehind = 40 / 60f;

    public int priority = 20;
    [Required] public Transform? subject;
    public Skis? skis;

    /// <summary>From the subject's feet.</summary>
    public Vector3 offset = new(1.7f, 2.7f, -9.8f);

    /// <summary>How far it looks down, in degrees.</summary>
    public float pitch = 5.5f;

    public Observable<Quaternion> TargetRotationStream => Observable.Return(Rotations.FromEuler(pitch, 0, 0));

    public Observable<Vector3> TargetPositionStream => field ??= Every.LateFrame.StartWith(Unit.Default).Select(_ => Place());

    public int Priority => priority;

    private Vector3 Place()
    {
        // A narrow window steps back, and has less room in front of him.
        float narrower = Math.Clamp(UsualAspect - Stage.Current.Get<Screen>().Aspect, 0, 1.2f);
        Vector3 eye = (offset * (1 + 0.5f * narrower)) with { X = offset.X * (1 - narrower * 0.8f) };
        return (skis?.Focus ?? subject!.Position) + eye + (skis?.Drive ?? default) * SecondsBehind;
    }
}

/// <summary>Between the valley and the mountain the camera doesn't travel: it is there.</summary>
[RunOrder(LateUpdate = LateOrder.Camera + 1)]
public sealed class CutsToFarViews : Component
{
    private const float Far = 30;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject]
    private readonly ICameraDriver driver = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private bool isNewView;

    protected override void OnStart() => director.ActiveCameraTarget.Subscribe(_ => isNewView = true).AddTo(this);

    /// <summary>Only now: between two views of the mountain there may have been that of the valley, which nobody sees.</summary>
    protected override void OnLateUpdate()
    {
        if (isNewView)
        {
            isNewView = false;
            director.ActiveCameraTarget.Value?.TargetPositionStream.Take(1)
                .Where(place => Vector3.Distance(place, mainCamera.Transform.Position) > Far)
                .Subscribe(driver.TeleportTo).AddTo(this);
        }
    }
}

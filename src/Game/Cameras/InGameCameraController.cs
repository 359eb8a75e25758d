using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Cameras;

/// <summary>Decides where the older camera stands between two anchors.</summary>
public interface ICameraControllerStrategy
{
    /// <returns>The rig's place and the camera's turn in degrees.</returns>
    (Vector3 Position, Vector3 Rotation) CurrentCameraValues(CameraTarget closest, CameraTarget secondClosest, int index, Vector3 subjectPos);
}

/// <summary>
/// The older camera: it goes along a row of anchors with the child's hero, or with whatever a scene lets it follow.
/// It stands on the camera's rig and turns the camera itself.
/// </summary>
[RunOrder(LateUpdate = LateOrder.Camera)]
public sealed class InGameCameraController : Component, IInGameCameraController, IInstaller
{
    /// <summary>Smaller changes are not worth a move.</summary>
    private const float SmallestSquare = 0.001f;

    /// <summary>In a row along x.</summary>
    public List<CameraTarget> cameraTargets = [];

    /// <summary>Where the child begins; the middle one if there is no such anchor.</summary>
    public int firstCameraTarget = -1;
    public float cameraSmoothSpeed = 4;

    /// <summary>The share of the way to the next anchor for which the view rests.</summary>
    public float cameraTargetDeadzone = 0.25f;
    public bool useSlerpForRotation;

    /// <summary>An <see cref="ICameraControllerStrategy"/> in place of the usual blend.</summary>
    public Component? cameraControllerStrategy;

    private readonly ObservableValue<CameraTarget?> currentCameraTarget = new();

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject(CameraTargetStream.Default, Optional = true)]
    private readonly Observable<Vector3>? injectedCameraTargetsStream;

    private CameraTarget closest = null!;
    private CameraTarget secondClosest = null!;
    private Vector3 subject;
    private int settingsGroupIndex;
    private bool isPaused;
    private Vector3 velocity;
    private Vector3 turning;
    private RigMotion others;

    /// <summary>Under which name a scene binds the places to follow.</summary>
    public enum CameraTargetStream
    {
        Default,
    }

    public ReadOnlyObservableValue<CameraTarget?> CurrentCameraTarget => currentCameraTarget;

    /// <summary>Another view has the rig.</summary>
    internal bool StandsAside { get; set; }

    public void Install(Container container)
    {
        container.Bind(Transform, "cameraGroup");
        container.Bind<IInGameCameraController>(this);
    }

    public void PauseCameraMovement() => isPaused = true;

    public void ResumeCameraMovement() => isPaused = false;

    public void SetNewCameraSettingsGroup(int newIndex)
    {
        if (newIndex < currentCameraTarget.Value!.SettingsGroups.Count)
        {
            settingsGroupIndex = newIndex;
        }
    }

    public void TeleportToTarget(int index)
    {
        CameraTarget.CameraSettings view = ViewOf(cameraTargets[index]);
        Transform.Position = view.position;
        mainCamera.Transform.EulerAngles = view.rotation;

        // It goes on from there: how fast it was doesn't count.
        (velocity, turning) = (Vector3.Zero, Vector3.Zero);
        others.Forget();
    }

    protected override void OnWake()
    {
        bool isThere = firstCameraTarget >= 0 && firstCameraTarget < cameraTargets.Count;
        currentCameraTarget.Value = cameraTargets[isThere ? firstCameraTarget : cameraTargets.Count / 2];
    }

    protected override void OnStart()
    {
        Follow(currentCameraTarget.Value!.ReferencePoint);
        (injectedCameraTargetsStream ?? activityTracker.LastHeroPositions()).Subscribe(Follow).AddTo(this);
    }

    /// <summary>In every frame and not in the beat of physics, or the picture would judder.</summary>
    protected override void OnLateUpdate()
    {
        if (Time.Delta <= 0)
        {
            return;
        }

        (Vector3 place, Vector3 turn) = (cameraControllerStrategy as ICameraControllerStrategy)
            ?.CurrentCameraValues(closest, secondClosest, settingsGroupIndex, subject) ?? Blend();
        if (isPaused || StandsAside)
        {
            turning = Vector3.Zero;
            velocity = others.Watch(Transform.Position);
        }
        else
        {
            others.Forget();
            Move(place, turn);
        }
    }

    private void Follow(Vector3 place)
    {
        subject = place;
        (closest, secondClosest) = (cameraTargets[0], cameraTargets[0]);
        float least = float.PositiveInfinity, second = float.PositiveInfinity;
        foreach (CameraTarget anchor in cameraTargets)
        {
            float distance = MathF.Abs(anchor.ReferencePoint.X - place.X);
            if (distance < least)
            {
                second = least;
                secondClosest = closest;
                least = distance;
                closest = anchor;
            }
            else if (distance < second)
            {
                (second, secondClosest) = (distance, anchor);
            }
        }

        currentCameraTarget.Value = closest;
    }

    private CameraTarget.CameraSettings ViewOf(CameraTarget anchor) => anchor.SettingsGroups[settingsGroupIndex].CameraSettings;

    /// <summary>The nearest anchor's view; beyond the dead zone a share of the next one's.</summary>
    private (Vector3 Position, Vector3 Rotation) Blend()
    {
        CameraTarget.CameraSettings view = ViewOf(closest);
        float here = MathF.Abs(closest.ReferencePoint.X - subject.X);
        float there = MathF.Abs(secondClosest.ReferencePoint.X - subject.X);
        bool isBetween = there < MathF.Abs(secondClosest.ReferencePoint.X - closest.ReferencePoint.X);
        float share = isBetween ? here / (here + there) : 0;
        if (!isBetween || share < cameraTargetDeadzone)
        {
            return (view.position, view.rotation);
        }

        CameraTarget.CameraSettings next = ViewOf(secondClosest);
        return (Vector3.Lerp(view.position, next.position, share), Vector3.Lerp(view.rotation, next.rotation, share));
    }

    private void Move(Vector3 place, Vector3 turn)
    {
        // It sets out gently, and never swings past its goal.
        float seconds = 2 / cameraSmoothSpeed;
        Transform camera = mainCamera.Transform;
        Vector3 now = camera.EulerAngles;
        Vector3 way = ShortWay(now, turn);
        if (way.LengthSquared() <= SmallestSquare)
        {
            turning = Vector3.Zero;
        }
        else if (useSlerpForRotation)
        {
            camera.Rotation = Quaternion.Slerp(camera.Rotation, Rotations.FromEuler(turn), Math.Min(1, Time.Delta * cameraSmoothSpeed));
        }
        else
        {
            camera.EulerAngles = SmoothDamp.Vector(now, now + way, ref turning, seconds);
        }

        if (Vector3.DistanceSquared(place, Transform.Position) < SmallestSquare && velocity.LengthSquared() < SmallestSquare)
        {
            velocity = Vector3.Zero;
        }
        else
        {
            Transform.Position = SmoothDamp.Vector(Transform.Position, place, ref velocity, seconds);
        }
    }

    /// <summary>The camera reports 359 degrees where an anchor says −1.</summary>
    private static Vector3 ShortWay(Vector3 from, Vector3 to) =>
        new(Rotations.DeltaAngle(from.X, to.X), Rotations.DeltaAngle(from.Y, to.Y), Rotations.DeltaAngle(from.Z, to.Z));
}

/// <summary>Moves the view only while the hero is near an edge of the screen.</summary>
public sealed class ScreenEdgeDeadzoneCameraControllerStrategy : Component, ICameraControllerStrategy
{
    /// <summary>A share of the screen, on each side.</summary>
    public float screenEdgeAsPercentagefScreen = 0.1f;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Vector3? lastPos;

    public (Vector3 Position, Vector3 Rotation) CurrentCameraValues(CameraTarget closest, CameraTarget secondClosest, int index, Vector3 subjectPos)
    {
        CameraTarget.CameraSettings view = closest.SettingsGroups[index].CameraSettings;
        float other = secondClosest.SettingsGroups[index].CameraSettings.position.X;
        float x = mainCamera.WorldToViewport(subjectPos).X;
        Vector3 place = lastPos ?? view.position;
        if (x < screenEdgeAsPercentagefScreen || x > 1 - screenEdgeAsPercentagefScreen)
        {
            place = view.position with { X = Math.Clamp(subjectPos.X, MathF.Min(view.position.X, other), MathF.Max(view.position.X, other)) };
        }

        lastPos = place;
        return (place, view.rotation);
    }
}

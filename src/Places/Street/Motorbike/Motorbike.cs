using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>
/// Follows a finger along the lane, rears up the higher the finger pulls, and lets go of its rider when it pulls too hard.
/// Whatever drives it shows it a point of the screen: a real finger, or a pretended one.
/// </summary>
[RunOrder(LateUpdate = LateOrder.Camera - 5)]
internal sealed partial class Motorbike : Component
{
    private const float focusPointYOffset = 2.87f;
    private const float ReachOfHop = 1.7f;

    private static readonly AnimatorName motorbikeSnapOffProgressHash = "motorbikeSnapOffProgress";
    private static readonly AnimatorName wheelUpProgressHash = "wheelUpProgress";
    private static readonly AnimatorName IsDrivingMotorbike = "isDrivingMotorbike";

    /// <summary>The seat.</summary>
    [Required] public SnapPeg? snapPeg;

    /// <summary>1 to keep to the right, −1 to the left.</summary>
    public float drivingSide = 1;

    /// <summary>The picture of the ride: it comes along.</summary>
    [Required] public CameraFocusPoint? bikeCameraFocusPoint;
    public float dirChangeSmoothTime = 0.2f;
    public float turnDuration = 0.3f;

    /// <summary>Hears whoever touches it while it has no rider.</summary>
    [Required] public InputHandler? pointerDownEventTrigger;

    /// <summary>Of drives without a finger on it.</summary>
    public float topSpeed = 6;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private DragAgent dragAgent = null!;
    private Animator animator = null!;
    private CameraDemo cameraController = null!;
    private Order? riderOnHisWay;

    public SnapPeg SnapPeg => snapPeg!;

    public bool IsDragged => dragAgent.IsDragged;

    /// <summary>The hero sits on it. Who only hops towards it doesn't ride yet.</summary>
    public bool IsRidden => Hero.DragAndConnectAgent is { HasClicked: true } rider && rider.AttachedPeg == snapPeg;

    /// <summary>How high its front wheel is, up to 1.</summary>
    public float WheelUp
    {
        get => animator.GetFloat(wheelUpProgressHash);
        private set => animator.SetFloat(wheelUpProgressHash, value);
    }

    private static Starbrave Hero => Starbrave.Instance!;

    private static Road Road => MotorbikeDrivingActivity.Instance!.Road;

    private SoundSystem Sounds => Stage.Get<SoundSystem>();

    /// <summary>Puts it somewhere at once.</summary>
    public void Warp(Vector3 warPos, Quaternion warpRotation)
    {
        Transform.SetPositionAndRotation(warPos, warpRotation);
        (prevBikePos, Velocity) = (warPos, Vector3.Zero);
        BeginSteering();
        PlaceFocusPoint();
    }

    /// <summary>Calls the hero, who comes and hops on. If the motorbike goes elsewhere meanwhile, he runs after it.</summary>
    public void PointerDownHandler() => CallRider();

    public void OnPointerClick(PointerData data)
    {
        if (IsRidden)
        {
            Hero.HandlePointerClick(data);
            DriveStepForward();
        }
    }

    public void OnAttachToPeg(SceneObject? item, SnapPeg peg)
    {
        if (item != Hero.SceneObject)
        {
            return;
        }

        // It must not go on parking under its new rider.
        driveToCoroutineID++;
        Hero.HandleActivityChange(MotorbikeDrivingActivity.Instance!);
        Hero.Animator.SetBool(IsDrivingMotorbike, true);
        Sit();
        pointerDownEventTrigger!.Enabled = false;
        cameraController.SetOverrideFocusPoint(bikeCameraFocusPoint!);
        Log.Info("Rev up your engines!!!!!!!!");
        Transform.PlaySound("sfx_Zbv_motorbike_engine_rev");
    }

    /// <summary>From now on who drags the rider drags the motorbike.</summary>
    public void OnRelesedOnPeg(SceneObject? item, SnapPeg peg)
    {
        if (item != Hero.SceneObject)
        {
            return;
        }

        StartRoutine(Utils.DoNextFrame(() => HearRider(!IsRidden)));
        Sounds.Fire("stop_starbrave_music", Transform);
        Sounds.Fire("PlayMotorBikeMusic", Transform);
    }

    public void OnRemovedFromPeg(SceneObject? item, SnapPeg peg)
    {
        if (item != Hero.SceneObject)
        {
            return;
        }

        Hero.Animator.SetBool(IsDrivingMotorbike, false);
        Sit();
        HearRider(true);
        pointerDownEventTrigger!.Enabled = true;
        cameraController.DisableFocusPointOverriding();
        ParkAutomatically();
        Sounds.Fire("StopMotorBikeMusic", Transform);
        Sounds.Fire("play_starbrave_music", Transform);
    }

    protected override void OnWake()
    {
        (dragAgent, animator) = (Get<DragAgent>()!, Get<Animator>()!);
        cameraController = mainCamera.Get<CameraDemo>()!;
        engine = new SpeedLoop(Get<AudioSource>()!, SecondsOfEngine);
        (prevBikePos, seatPlace) = (Transform.Position, Transform.ToLocalPoint(SnapPeg.Transform.Position));
        bikeCameraFocusPoint!.Transform.SetParent(null);
    }

    protected override void OnLateUpdate()
    {
        LetRiderHopOn();
        Measure();
        SingEngine();
        PlaceFocusPoint();
        bool isSteered = lastSteered == Time.Now;
        if (wasSteered && !isSteered && IsRidden)
        {
            ComeIntoSight();
        }

        if (!isSteered && !onTapWheelieInProgress)
        {
            RaiseWheel(0);
        }

        wasSteered = isSteered;
    }

    private static void Sit() => Hero.Animator.SetFloat(motorbikeSnapOffProgressHash, 0);

    private static void HearRider(bool isHeard)
    {
        Hero.DragAndConnectAgent.Enabled = isHeard;
        Hero.Get<HeardWhenTouched>()!.Enabled = isHeard;
    }

    private void PlaceFocusPoint() => bikeCameraFocusPoint!.Transform.Position = Transform.Position + Vector3.UnitY * focusPointYOffset;

    private void CallRider()
    {
        const float leastWayToRun = 5;
        Hero.GoToDestination(SnapPeg.Transform.Position with { Y = 0 } + Vector3.UnitZ * 0.5f, CallRider, leastWayToRun);
        riderOnHisWay = Hero.CurrentOrder;
    }

    /// <summary>Who runs towards it hops on as soon as it is near, also while it moves.</summary>
    private void LetRiderHopOn()
    {
        if (riderOnHisWay is { IsCurrent: true } && Vector3.Distance(Hero.Transform.Position, SnapPeg.Transform.Position with { Y = 0 }) < ReachOfHop)
        {
            riderOnHisWay = null;
            Hero.JumpOnPeg(SnapPeg, () => SnapPeg.HandleAttachedItemDragEnd(Hero.SceneObject));
        }
    }
}

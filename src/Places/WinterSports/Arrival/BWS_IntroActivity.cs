/*
 * Plays the arrival of the heroes by bus as one routine, while this activity is the camera's
 * target. OnStart takes in driver and riders, seats them and starts Arrive, which moves the camera
 * and the bus, opens the roof, and runs LetOut for each rider in the order of actorMappings. Each
 * rider is then freed by Greet, which the bus doesn't wait for. Leave closes the roof, drives off,
 * and only then gives up the camera.
 */
using System.Collections;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>A bus brings the heroes: it stops, opens its roof, lets them out one after the other, and drives away. The camera waits for it.</summary>
public sealed class BWS_IntroActivity : BusyActivity, ICameraTarget
{
    private const float SecondsBeforeHorn = 1.2f;
    private const float SecondsBeforeRoof = 0.5f;
    private const float SecondsBeforeLidClicks = 0.22f;
    private const float SecondsBeforeLeaving = 0.25f;
    private const float LongestHesitation = 0.1f;
    private const float LookAhead = 0.1f;

    [Required] public Transform? busOffscreenPoint;
    [Required] public SceneObject? bus;
    [Required] public Transform? busRoofPivot;

    /// <summary>In degrees, in the world.</summary>
    public Vector3 openAngle;
    public float openDuration = 0.7f;
    /// <summary>
    /// Swings a little past the open angle and settles back.
    /// </summary>
    public Ease openEase = Ease.OutBack;
    public float closeDuration = 0.45f;
    public Ease closeEase = Ease.InQuad;
    public Ease approachEase = Ease.OutSine;
    public float approachDuration = 2.4f;
    [Required] public Transform[] approachPath = [];
    public Ease leaveEase = Ease.InSine;
    public float leaveDuration = 3;
    [Required] public Transform[] leavePath = [];
    public Trait? thuddTrait = Traits.Thudd;
    [Required] public MonoActor? busDriver;
    [Required] public MonoSnapPeg? driverSeat;

    /// <summary>In the order in which they get out.</summary>
    public List<ActorSeatMapping> actorMappings = [];
    public BehaviourDescriptor jumpToDescriptor = Can.JumpTo;
    public BehaviourDescriptor turnToDescriptor = Can.TurnTo;
    public BehaviourDescriptor waveDescriptor = Can.Wave;

    /// <summary>How the driver sits.</summary>
    public SimpleBehavioursActivactor sitBehaviour = new();

    /// <summary>The camera is where this is.</summary>
    [Required] public Transform? cameraPosition;
    public float cameraPathDuration = 1;
    public Ease cameraPathEase = Ease.InOutSine;
    [Required] public Transform[] cameraPath = [];

    /// <summary>Told once when the strong hero gets out.</summary>
    public SceneEvent? onThuddExitBus;

    // What the bus does.
    public DesignerEvent onArrive = new();
    public DesignerEvent onBeginLeave = new();
    public DesignerEvent onLeaveComplete = new();

    /// <summary>
    /// Keeps nothing for latecomers: whoever subscribes after the last rider is out hears nothing.
    /// </summary>
    private readonly Subject<Unit> busExitSubject = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    /// <summary>Emits when the last of them is out.</summary>
    public Observable<Unit> BusExit => busExitSubject;

    public int Priority => 200;

    /// <summary>
    /// Built on first use and kept. It gives the current position at once, then reads it late in
    /// each frame, after things have moved, and passes on only changes. The camera thus follows
    /// while Arrive moves cameraPosition.
    /// </summary>
    public Observable<Vector3> TargetPositionStream =>
        field ??= Every.LateFrame.StartWith(Unit.Default).Select(_ => cameraPosition!.Position).DistinctUntilChanged();

    public Observable<Quaternion> TargetRotationStream { get; } = Observable.Return(Quaternion.Identity);

    protected override void OnStart()
    {
        cameraTargetDirector.AddNewCameraTarget(this);
        // The driver is taken in but not put among the riders, so LetOut doesn't reach him and he
        // leaves with the bus. A new tap replaces a wave that is still running.
        WaveWhenTapped(TakeIn(busDriver!));
        driverSeat!.PegActor(busDriver!, "base", matchRotation: true);
        sitBehaviour.ActivateBehaviours(busDriver!, true);
        List<(Stay Stay, ActorSeatMapping Place)> riders = [];
        foreach (ActorSeatMapping mapping in actorMappings)
        {
            riders.Add((TakeIn(mapping.Actor), mapping));
            WaveWhenTapped(riders[^1].Stay);
            mapping.SeatPeg.PegActor(mapping.Actor, "base", matchRotation: true);
        }

        // Runs beside Arrive. With the durations set here, the camera takes 1 second and the
        // approach 2.4, so the horn sounds 0.2 seconds into the drive. Camera and approach
        // together must last longer than this delay, or the engine loop would start after Arrive
        // has silenced it.
        After.Seconds(SecondsBeforeHorn).Subscribe(_ =>
        {
            Play("beeps");
            Play("engine_loop");
        }).AddTo(this);
        StartRoutine(Arrive(riders));
    }

    /// <summary>From the seat. Whoever is out waves anyway.</summary>
    private void WaveWhenTapped(Stay rider) => rider.Actor.Clicks().Where(_ => rider.Actor.Has(Traits.Sitting))
        .Select(_ => waveDescriptor.Play(rider.Actor)).Switch().Subscribe().AddTo(rider);

    private IEnumerator Arrive(List<(Stay Stay, ActorSeatMapping Place)> riders)
    {
        // Each yield waits for its step to end, so the bus sets off only when the camera has
        // arrived.
        yield return cameraPosition!.MoveAlong(Places(cameraPath), cameraPathDuration).Ease(cameraPathEase);
        yield return MoveBusAlongPath(approachPath, approachDuration, approachEase);
        Play("tire_skid");
        Silence("engine_loop");
        Play("idle_loop");
        onArrive.Raise();

        yield return Wait.Seconds(SecondsBeforeRoof);
        Play("lid_open");
        yield return BusPivot(openAngle, openDuration, openEase);
        foreach ((Stay rider, ActorSeatMapping place) in riders)
        {
            yield return LetOut(rider, place);
        }

        // By now the riders have landed, though the last may still be turning or waving.
        busExitSubject.OnNext(Unit.Default);
        yield return Leave();
    }

    private IEnumerator LetOut(Stay rider, ActorSeatMapping mapping)
    {
        // A rider whose stay has already ended is passed over, and the next one gets out.
        if (rider.IsOver)
        {
            yield break;
        }

        if (rider.Actor.Has(thuddTrait))
        {
            Play("suspension_squeak");
            if (onThuddExitBus != null)
            {
                sceneEventsController.OneShot(onThuddExitBus);
            }
        }

        // Up from the seat first: one doesn't jump sitting.
        mapping.SeatPeg.UnpegActor();
        // Waits for the landing or for the end of the stay, so a rider who drops out in mid-jump
        // doesn't hold up the others.
        yield return Wait.ForFirst(jumpToDescriptor.MoveTo(rider.Actor, mapping.ExitPoint).Until(rider.Ended));
        Greet(rider);
    }

    /// <summary>
    /// Turn, pause and wave each start when the one before is done, and the rider is freed after
    /// the wave. The random pause of up to a tenth of a second keeps neighbours from waving in
    /// step.
    /// </summary>
    private void Greet(Stay rider) => rider.FreeAfter(turnToDescriptor.Turn(rider.Actor, mainCamera.Transform.Position)
        .SelectMany(static _ => After.Seconds(Rng.Value * LongestHesitation))
        .SelectMany(_ => waveDescriptor.Play(rider.Actor)));

    private IEnumerator Leave()
    {
        // Not waited for yet: the click comes 0.22 seconds into the 0.45 of the closing, and the
        // yield after it waits for the rest. The target of zero means the closed roof must have no
        // rotation.
        Tween closing = BusPivot(Vector3.Zero, closeDuration, closeEase);
        yield return Wait.Seconds(SecondsBeforeLidClicks);
        Play("lid_close");
        yield return closing;
        Silence("idle_loop");
        yield return Wait.Seconds(SecondsBeforeLeaving);
        onBeginLeave.Raise();
        Play("engine_rev");
        yield return MoveBusAlongPath(leavePath, leaveDuration, leaveEase);
        Silence("engine_loop");
        onLeaveComplete.Raise();
        // Moved only after onLeaveComplete, so its listeners still find the bus at the end of
        // leavePath.
        bus!.Transform.Position = busOffscreenPoint!.Position;
        cameraTargetDirector.RemoveCameraTarget(this);
        // Prefers the second hero. With a single mapping it takes the first, and with none, or if
        // the hero no longer exists, nobody is signalled.
        if ((actorMappings.ElementAtOrDefault(1) ?? actorMappings.FirstOrDefault())?.Actor is { } next && next.Exists())
        {
            actorActivityTracker.SignalAsActive(next);
        }
    }

    /// <summary>
    /// The curve passes through each of the points, and the bus faces a little ahead of itself
    /// along it.
    /// </summary>
    private Tween MoveBusAlongPath(Transform[] path, float seconds, Ease ease) =>
        bus!.Transform.MoveAlong(Places(path), seconds, PathType.CatmullRom).FaceAlong(LookAhead).Ease(ease);

    private Tween BusPivot(Vector3 angle, float seconds, Ease ease) => busRoofPivot!.RotateTo(angle, seconds).Ease(ease);

    private void Play(string sound) => audioService.PlaySoundGroup($"sfx_Zbv_bws_bus_{sound}", bus!.Transform, follow: true);

    /// <summary>
    /// Stops by name alone, so it needs the same ending that Play was given.
    /// </summary>
    private void Silence(string sound) => audioService.StopSoundGroup($"sfx_Zbv_bws_bus_{sound}");

    private static Vector3[] Places(Transform[] path) => [.. path.Select(static point => point.Position)];

    /// <summary>Who sits where, and where he lands.</summary>
    [Authored]
    public sealed class ActorSeatMapping
    {
        [Required] public MonoActor? actor;
        [Required] public MonoSnapPeg? seatPeg;
        [Required] public Transform? exitPoint;

        public IActor Actor => actor!;

        public ISnapPeg SeatPeg => seatPeg!;

        /// <summary>
        /// Read at the moment of the jump, not at the start, so a point that travels with the bus
        /// is already where the bus has stopped.
        /// </summary>
        public Vector3 ExitPoint => exitPoint!.Position;
    }
}

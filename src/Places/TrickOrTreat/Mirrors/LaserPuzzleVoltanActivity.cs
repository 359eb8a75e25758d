/*
 * Leads the hero from waving to the beam and on to his cheer. OnStart takes him and the lamp in,
 * and the first tap on him or on the sensor over the first piece ends the waving and runs Aim,
 * then FireInitialLaser. That sets PuzzleStarted, on which LaserPuzzle unlocks the pieces.
 * PumpkinDestroyed finally leads to Celebrate, which takes back what aiming and firing set up. His
 * gaze follows voltanLookTarget throughout, until the pumpkin bursts.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// The hero with the lamp. He waves until the child taps him or the first mirror; then he lights the beam and keeps it up
/// until the pumpkin has burst. He is busy with that all the time: nobody else gets him or his lamp.
/// </summary>
public sealed class LaserPuzzleVoltanActivity : BusyActivity
{
    private const float SecondsBetweenWaves = 8;
    private const float SecondsToAim = 0.25f;

    /// <summary>The lamp's anchor from which the beam comes.</summary>
    internal const string Lens = "lens";
    private const string Beaming = "sfx_Zbv_tot_laser_loop";

    /// <summary>So that his head follows the beam into every corner.</summary>
    internal static readonly Vector2 WideLook = new(90, 90);

    [Required] public LaserPuzzleController? controller;
    [Required] public MonoActor? voltan;

    /// <summary>Where the beam begins. Carries its first part.</summary>
    [Required] public MonoActor? laserOrigin;

    /// <summary>Lies on the first piece until the beam is lit.</summary>
    [Required] public SceneObject? firstPieceTapSensor;
    public BehaviourDescriptor turnToDescriptor = Can.TurnTo;
    public BehaviourDescriptor holdLeftDescriptor = Can.PointLeft;
    public BehaviourDescriptor holdRightDescriptor = Can.PointRight;
    public BehaviourDescriptor waveDescriptor = Can.Wave;
    public BehaviourDescriptor celebrateDescriptor = Can.Cheer;
    public Trait? aimRightTrait = Traits.AimingRight;
    public Trait? aimLeftTrait = Traits.AimingLeft;

    /// <summary>
    /// Written by the waving, by reports of pieces and by the firing; LookAlong passes each value
    /// on to the head.
    /// </summary>
    private readonly ObservableValue<Vector3> voltanLookTarget = new(Vector3.Zero);
    private readonly Subject<Unit> heroTapSubject = new();
    private Puzzles.ILaser firstLaser = null!;
    private IUltimateLookingController? head;
    private Vector3 lampPlace;
    private Vector3 lampTurn;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Vector3 Child => mainCamera.Transform.Position;

    private Vector3 FirstPiece => controller!.FirstPiece!.InteractionPos;

    protected override void OnWake()
    {
        // Place and turn are noted on waking, before he takes the lamp in his hand, because
        // PutDownLamp needs them to return it.
        firstLaser = laserOrigin!.SceneObject.Get<Puzzles.ILaser>()!;
        (lampPlace, lampTurn) = (laserOrigin.Transform.Position, laserOrigin.Transform.EulerAngles);
    }

    protected override void OnStart()
    {
        TakeIn(laserOrigin!).Mark(Traits.Resident);
        Stay stay = TakeIn(voltan!);
        stay.Mark(Traits.Resident);
        // The villain reads this when he turns to tease the hero.
        controller!.VoltanPosition.Value = voltan!.Place();
        controller.PieceOrientedCorrectly.Where(static piece => piece != null)
            .Subscribe(piece => voltanLookTarget.Value = piece!.InteractionPos).AddTo(this);
        LookAlong();
        // Pieces report wrong turns too, and may report before the beam is lit; he is only amazed
        // by a right one in a lit beam.
        controller.PieceOrientedCorrectly.Where(piece => piece is { OrientedCorrectly.Value: true } && controller.PuzzleStarted.Value)
            .Subscribe(_ => voltan!.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(SoundIds.Woah))
            .AddTo(stay);
        // Switch drops a wave that is still running when the next is due. This listens to the tap
        // before Aim does, so the waving has ended when he starts to turn.
        Every.Seconds(SecondsBetweenWaves).Select(_ => Invite()).Switch().Until(heroTapSubject).Subscribe().AddTo(stay);
        AwaitTap();
        heroTapSubject.SelectMany(_ => Aim()).Subscribe(_ => FireInitialLaser()).AddTo(stay);
        controller.PumpkinDestroyed.SelectMany(_ => Celebrate()).Subscribe().AddTo(stay);
    }

    private void LookAlong()
    {
        head = voltan!.GetActorComponent<IUltimateLookingController>();
        head?.OverrideConstraints(WideLook);
        voltanLookTarget.Until(controller!.PumpkinDestroyed).Subscribe(target => head?.SetPointOfInterestIndefinitely(target)).AddTo(this);
    }

    private Observable<Unit> Invite()
    {
        voltanLookTarget.Value = Child;
        return waveDescriptor.Play(voltan!).Do(_ => voltanLookTarget.Value = FirstPiece);
    }

    private void AwaitTap()
    {
        // The puzzle may be set up before or after this runs, so the sensor waits for the first
        // one that isn't null; FirstPiece can't be read earlier.
        controller!.ActivePuzzle.Where(static puzzle => puzzle != null).Take(1)
            .Subscribe(_ => firstPieceTapSensor!.Transform.Position = FirstPiece).AddTo(this);
        // Take(1) stands after the merge, so both targets together count for one tap and the beam
        // is lit once.
        Observable.Merge(voltan!.GetActorComponent<ITouchInputComponent>()!.OnPointerClick,
            firstPieceTapSensor!.Get<ITouchInputComponent>()!.OnPointerClick)
            .Take(1)
            .Subscribe(_ =>
            {
                firstPieceTapSensor.SetActive(false);
                heroTapSubject.OnNext(Unit.Default);
            })
            .AddTo(this);
    }

    /// <summary>
    /// He turns first, then gets the trait and the lamp in his hand; the 0.25 seconds let the arm
    /// come up before FireInitialLaser reads where the lens is.
    /// </summary>
    private Observable<Unit> Aim() => turnToDescriptor.Turn(voltan!, FirstPiece).SelectMany(_ =>
    {
        voltan!.AddTrait(IsLeft ? aimLeftTrait! : aimRightTrait!);
        Hand?.Activate((laserOrigin!, "hold"));
        return After.Seconds(SecondsToAim);
    }).AsUnitObservable();

    /// <summary>The hand on the far side, so that the arm doesn't hide his face.</summary>
    private bool IsLeft => FirstPiece.X >= voltan!.Place().X;

    /// <summary>
    /// Each read runs the hold behaviour for the current side. With him at x -5 and the first piece
    /// at x -2.7, IsLeft is true and the left one is used.
    /// </summary>
    private IHoldActorBehaviour? Hand => (IsLeft ? holdLeftDescriptor : holdRightDescriptor).Run<IHoldActorBehaviour>(voltan!).Behaviour;

    private void FireInitialLaser()
    {
        // Must come before SetPoints, which takes the beam's end from this target; after a wave it
        // could still be the child.
        voltanLookTarget.Value = FirstPiece;
        controller!.PuzzleStarted.Value = true;
        Vector3 origin = laserOrigin!.Place(Lens);
        firstLaser.Enable();
        firstLaser.SetPoints(origin, voltanLookTarget.Value);
        // LaserPuzzle fills this in before it publishes ActivePuzzle, so it is there once a first
        // piece can be aimed at.
        controller.FirstReflection.Value!.Enable();
        audioService.PlaySoundGroup("sfx_Zbv_tot_laser_blast", origin);
        audioService.PlaySoundGroup(Beaming, origin);
    }

    private Observable<Unit> Celebrate()
    {
        // Aiming gave him one of the two traits; taking off both saves asking which.
        voltan!.RemoveTrait(aimLeftTrait!);
        voltan.RemoveTrait(aimRightTrait!);
        Hand?.Stop();
        PutDownLamp();
        firstLaser.Disable();
        audioService.StopSoundGroup(Beaming);
        head?.Stop();
        return turnToDescriptor.Turn(voltan, Child).SelectMany(_ => celebrateDescriptor.Play(voltan));
    }

    /// <summary>
    /// Both moves are started and not waited for, so the lamp travels back while he already turns
    /// to the child.
    /// </summary>
    private void PutDownLamp()
    {
        Transform lamp = laserOrigin!.Transform;
        lamp.RotateTo(lampTurn, 0.4f);
        lamp.JumpTo(lampPlace, 0.5f, 0.5f);
    }
}

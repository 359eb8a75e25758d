/*
 * Turns the events of the laser puzzle into reactions of the villain. OnStart ties a tap, the
 * lighting of the beam, a turned piece and the hit on the pumpkin to React, which borrows him for
 * one reaction and frees him after it. News comes in through LaserPuzzleController; what goes back
 * is PromptPuzzle, on which LaserPuzzle wiggles a piece that is still wrong.
 */
using Bravonauts.Puzzles;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// The villain beside his pumpkin: he teases, loses his head at every mirror that is right, and makes off when the beam arrives.
/// Between that he is anybody's. What he does he does to its end.
/// </summary>
public sealed class LaserPuzzleCacklorActivity : BusyActivity
{
    /// <summary>So that he turns half to the child with whomever he looks at.</summary>
    private const float TowardsChild = 3;
    private const float SecondsOfGlance = 0.5f;

    [Required] public LaserPuzzleController? controller;
    [Required] public MonoActor? cacklor;

    /// <summary>Beyond the picture's edge.</summary>
    [Required] public Transform? offScreenPoint;
    public BehaviourDescriptor turnToDescriptor = Can.TurnTo;
    public BehaviourDescriptor provokeDescriptor = Can.Taunt;
    public BehaviourDescriptor threatenDescriptor = Can.Threaten;
    public BehaviourDescriptor jumpToDescriptor = Can.JumpTo;
    public BehaviourDescriptor freakoutDescriptor = Can.FreakOut;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart()
    {
        cacklor!.GetActorComponent<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => React(Provoke)).AddTo(this);
        controller!.PuzzleStarted.Where(static isStarted => isStarted).Subscribe(_ => React(Tease)).AddTo(this);
        controller.PieceOrientedCorrectly.Where(piece => piece != null && controller.PuzzleStarted.Value)
            .Subscribe(piece => React(() => FreakOut(piece!))).AddTo(this);
        // For the last mirror LaserPuzzle announces completion before it passes on the piece, so
        // this request to make off comes before the one to freak out.
        controller.PumpkinHit.Subscribe(place => React(() => MakeOff(place))).AddTo(this);
    }

    /// <summary>
    /// The reaction is passed as a function so that it is built only once he has been borrowed. If
    /// he can't be had, it is dropped and not made up for later.
    /// </summary>
    private void React(Func<Observable<Unit>> reaction)
    {
        if (BorrowEmptyHanded(cacklor!) is { } stay)
        {
            stay.FreeAfter(reaction());
        }
    }

    private Observable<Unit> Provoke() => provokeDescriptor.Play(cacklor!).Do(_ => controller!.PromptPuzzle.OnNext(Unit.Default));

    /// <summary>
    /// Aims at a point 3 nearer to the child than the hero: with the hero at z 2 he turns towards z
    /// -1.
    /// </summary>
    private Observable<Unit> Tease() => TurnTo(controller!.VoltanPosition.Value - Vector3.UnitZ * TowardsChild)
        .SelectMany(_ => provokeDescriptor.Play(cacklor!))
        .SelectMany(_ => TurnTo(mainCamera.Transform.Position));

    private Observable<Unit> FreakOut(IPuzzlePiece piece) => TimedLookAt(piece.InteractionPos).SelectMany(_ => freakoutDescriptor.Play(cacklor!));

    private Observable<Unit> MakeOff(Vector3 pumpkin) => TurnTo(pumpkin - Vector3.UnitZ * TowardsChild)
        .SelectMany(_ => threatenDescriptor.Play(cacklor!))
        .SelectMany(_ => jumpToDescriptor.MoveTo(cacklor!, offScreenPoint!.Position))
        .AsUnitObservable();

    private Observable<Unit> TurnTo(Vector3 place) => turnToDescriptor.Turn(cacklor!, place);

    private Observable<Unit> TimedLookAt(Vector3 place) => Cold.Defer(() =>
    {
        IUltimateLookingController? head = cacklor!.GetActorComponent<IUltimateLookingController>();
        head?.OverrideConstraints(LaserPuzzleVoltanActivity.WideLook);
        head?.SetTemporaryPointOfInterest(place, SecondsOfGlance);
        // The reset hangs on disposal, so his normal limits of looking also return when the glance
        // is cut short.
        return After.Seconds(SecondsOfGlance).AsUnitObservable().Do(onDispose: () => head?.ResetConstraints());
    });
}

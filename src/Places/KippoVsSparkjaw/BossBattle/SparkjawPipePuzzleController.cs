/*
 * Holds the state of the power plant and passes on the moments of the battle as streams.
 * OpenBattles leads each round in with a laugh and Kippo's sense, then fires the initial stream,
 * upon which the entrance starts. SparkjawEntered shuts the water off, PuzzleCompleted turns it on
 * again, and ActorsLeftBoat begins the next round. The public methods are called by whoever made
 * the thing happen, and OnStart ties the effects, the heroes' reactions and the turbines to the
 * same subjects.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// The power plant that Sparkjaw is after: its water, its turbines, and the moments of the battle. Each of the others tells it
/// what has happened, and hears from it when its own turn comes.
/// </summary>
public sealed class SparkjawPipePuzzleController : Component
{
    /// <summary>From a puzzle that is solved to the end of the battle's music.</summary>
    public const float SecondsToCalm = 0.2f;

    /// <summary>
    /// The first battle opens by itself after this time; later ones count SecondsToNextOpening from
    /// ActorsLeftBoat.
    /// </summary>
    private const float SecondsToFirstOpening = 1;
    private const float SecondsToNextOpening = 2;
    private const float SecondsToTurbines = 0.5f;
    private const float SecondsToTurn = 0.3f;

    /// <summary>Degrees a second, as Euler angles.</summary>
    private static readonly Vector3 TurbineSpeed = new(0, 0, 130);

    [Required] public KippoSenseController? kippoSenseController;

    /// <summary>Runs out of the last pipe.</summary>
    [Required] public ParticleSystem? waterStreamParticle;

    /// <summary>Seen at the end of the pipes while water runs.</summary>
    [Required] public SceneObject? endPipeDecal;

    /// <summary>Where the water lands.</summary>
    [Required] public ParticleSystem? waterFrothParticle;

    /// <summary>Once for each puzzle that is solved.</summary>
    [Required] public SceneEvent? celebrateSceneEvent;
    public List<Transform> turbines = [];

    /// <summary>Who is shaken by Sparkjaw's arrival.</summary>
    [Required] public TraitBasedActorFilter? reactingActorFilter;

    /// <summary>Who looks out for him before.</summary>
    [Required] public TraitBasedActorFilter? turningActorFilter;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    [Required] public Transform? turnToTarget;
    public BehaviourDescriptor loseBalanceBehaviourDescriptor = Can.LoseBalance;
    public BehaviourDescriptor threatenBehaviourDescriptor = Can.Threaten;
    public string sparkjawLaughSoundGroup = "";
    public string startBattleMusicCustomEvent = "";
    public string stopBattleMusicCustomEvent = "";
    public string waterStreamSoundGroup = "";
    public string turbineSoundGroup = "";
    /// <summary>
    /// Seconds between the start of Sparkjaw's laugh and Kippo's sense.
    /// </summary>
    public float delayBeforeKippoSense = 0.3f;

    private readonly Subject<Unit> initialSequenceFinished = new();
    private readonly Subject<Unit> sparkjawEntered = new();
    private readonly Subject<Unit> sparkjawEntranceFinished = new();
    private readonly Subject<Unit> puzzleCompleted = new();
    private readonly Subject<Unit> sparkjawExited = new();
    private readonly Subject<Unit> actorsLeftBoat = new();
    private readonly Subject<Unit> puzzleOffScreen = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public Observable<Unit> InitialSequenceFinishedStream => initialSequenceFinished;

    public Observable<Unit> SparkjawEnteredStream => sparkjawEntered;

    public Observable<Unit> SparkjawEntranceFinishedStream => sparkjawEntranceFinished;

    public Observable<Unit> PuzzleCompletedStream => puzzleCompleted;

    public Observable<Unit> SparkjawExitedStream => sparkjawExited;

    public Observable<Unit> PuzzleOffScreenStream => puzzleOffScreen;

    /// <summary>He is there, and the pipes are broken.</summary>
    public void SparkjawEntered()
    {
        audioService.StopSoundGroup(waterStreamSoundGroup);
        waterStreamParticle!.Stop();
        endPipeDecal!.SetActive(false);
        waterFrothParticle!.Stop();
        // Comes last, so listeners find the water already off. The turbines are not touched above
        // because DriveTurbines stops them on this signal.
        sparkjawEntered.OnNext(Unit.Default);
    }

    public void FinishedSparkjawEntrance() => sparkjawEntranceFinished.OnNext(Unit.Default);

    public void SparkjawExited() => sparkjawExited.OnNext(Unit.Default);

    /// <summary>The water runs again.</summary>
    public void PuzzleCompleted()
    {
        PlayWater();
        // The froth is left out here: AfterPuzzle starts it 0.8 seconds later, when the first
        // water has had time to fall.
        waterStreamParticle!.Play();
        endPipeDecal!.SetActive(true);
        puzzleCompleted.OnNext(Unit.Default);
    }

    public void PuzzleOffScreen() => puzzleOffScreen.OnNext(Unit.Default);

    public void ActorsLeftBoat() => actorsLeftBoat.OnNext(Unit.Default);

    protected override void OnStart()
    {
        // Just the sound; the particles start on their own when they are enabled.
        PlayWater();
        OpenBattles();
        // Switch drops heroes still turning from an earlier round when a new one begins.
        initialSequenceFinished.Select(_ => After.Seconds(SecondsToTurn).SelectMany(_ => InTurn(turningActorFilter!, LookOut)))
            .Switch().Subscribe().AddTo(this);
        sparkjawEntered.Select(_ => InTurn(reactingActorFilter!, React)).Switch().Subscribe().AddTo(this);
        // Counted from the solved puzzle, the music stops at 0.2 seconds, the celebration comes at
        // 0.6 and the froth at 0.8.
        AfterPuzzle(SecondsToCalm, () => audioService.TriggerCustomEvent(stopBattleMusicCustomEvent, Transform));
        AfterPuzzle(0.6f, () => sceneEventsController.OneShot(celebrateSceneEvent!));
        AfterPuzzle(0.8f, () => waterFrothParticle!.Play());
        DriveTurbines();
    }

    private void PlayWater() => audioService.PlaySoundGroup(waterStreamSoundGroup, waterStreamParticle!.Transform.Position);

    /// <summary>
    /// Two sources open a battle: the timer at the start and ActorsLeftBoat, where a repeated call
    /// restarts the 2 seconds. The outer Switch lets a new opening replace one still waiting for
    /// the sense. Defer holds the laugh back until its opening is due, so the first laugh comes at
    /// 1 second and the sense at 1.3.
    /// </summary>
    private void OpenBattles() => After.Seconds(SecondsToFirstOpening)
        .Merge(actorsLeftBoat.Select(static _ => After.Seconds(SecondsToNextOpening)).Switch())
        .Select(_ => Cold.Defer(() =>
        {
            audioService.PlaySoundGroup(sparkjawLaughSoundGroup, Transform.Position);
            return After.Seconds(delayBeforeKippoSense).SelectMany(_ => kippoSenseController!.KippoSenseStream());
        }))
        .Switch()
        .Subscribe(_ =>
        {
            audioService.TriggerCustomEvent(startBattleMusicCustomEvent, Transform);
            // Fired only after the sense has reported, so Sparkjaw does not set off before the
            // child has been warned.
            initialSequenceFinished.OnNext(Unit.Default);
        })
        .AddTo(this);

    /// <summary>One after the other, as people do who notice something.</summary>
    private Observable<Unit> InTurn(IActorFilter who, Func<IActor, Observable<Unit>> whatThen) => Cold.Defer(() =>
    {
        float delay = 0;
        // The array fixes who takes part, even if the cast changes while the delays run.
        return Observable.Merge(castingService.AllActors.Where(who.IsAllowed).ToArray().Select(actor =>
        {
            // The delays add up: the first actor starts after 0.1 to 0.2 seconds, the second after
            // 0.2 to 0.4, the third after 0.3 to 0.6.
            delay += Rng.Range(0.1f, 0.2f);
            // Once under way, a reaction ends when the actor changes owner, so it does not hold on
            // to somebody another activity has taken.
            return After.Seconds(delay).SelectMany(_ => whatThen(actor).Until(castingService.WhenOwnershipChanged(actor).AsUnitObservable()));
        }));
    });

    private Observable<Unit> LookOut(IActor actor) => TurnTo(actor, turnToTarget!);

    /// <summary>
    /// Each step starts when the one before emits: stumble, turn to where he shows up, threaten,
    /// turn to the camera. If a step gives no value, the rest is left out.
    /// </summary>
    private Observable<Unit> React(IActor actor) => loseBalanceBehaviourDescriptor.Suggest(castingService, actor)
        .SelectMany(_ => TurnTo(actor, turnToTarget!))
        .SelectMany(_ => threatenBehaviourDescriptor.Suggest(castingService, actor))
        .SelectMany(_ => TurnTo(actor, mainCamera.Transform));

    /// <summary>
    /// The target's position is read when the turn is suggested, so the actor does not follow a
    /// camera that moves later.
    /// </summary>
    private Observable<Unit> TurnTo(IActor actor, Transform target) =>
        turnToBehaviourDescriptor.SuggestMoveTo(castingService, actor, target.Position).AsUnitObservable();

    /// <summary>Counted anew from each puzzle that is solved.</summary>
    private void AfterPuzzle(float seconds, Action whatThen) =>
        puzzleCompleted.Select(_ => After.Seconds(seconds)).Switch().Subscribe(_ => whatThen()).AddTo(this);

    /// <summary>
    /// The turbines run from the start, stand still from Sparkjaw's entry, and run again from the
    /// solved puzzle. DistinctUntilChanged keeps a repeated signal from starting the loop sound
    /// twice. Once on, they wait half a second, then turn 130 degrees a second, about 2.2 in a
    /// frame at 60 frames a second, added to any push by a finger.
    /// </summary>
    private void DriveTurbines() => Observable.Merge(sparkjawEntered.Select(static _ => false), puzzleCompleted.Select(static _ => true))
        .StartWith(true)
        .DistinctUntilChanged()
        .Do(isActive =>
        {
            // The sound loops on its own once started, so ending the turning would not silence it.
            if (!isActive)
            {
                audioService.StopSoundGroup(turbineSoundGroup);
            }
        })
        .While(() => After.Seconds(SecondsToTurbines).Do(_ => audioService.PlaySoundGroup(turbineSoundGroup, Transform.Position))
            .SelectMany(static _ => Every.Frame))
        .Subscribe(_ => turbines.ForEach(static turbine => turbine.EulerAngles += TurbineSpeed * Time.Delta))
        .AddTo(this);
}

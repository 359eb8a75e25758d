/*
 * Plays Sparkjaw's attack on the truck as two chains. The truck's arrival starts Appear, and when
 * that is through, Attack puts him on his peg and fires. The second chain waits for the event of
 * the hit, then lets him turn, taunt and vanish. This class doesn't raise that event itself, so he
 * stays in view until it comes. Beside this, Attack signals StartleEverybody, which borrows the
 * others for a reaction of their own.
 */
using Bravonauts.Cameras;
using Bravonauts.InView;
using Bravonauts.Projectiles;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// Whenever the truck has come, Sparkjaw appears and throws at it. Whoever is near is frightened or threatens him. Once he has hit, he
/// taunts the child and is gone.
/// </summary>
public sealed class SparkjawRecyclingAttackActivity : BusyActivity
{
    /// <summary>
    /// Counted from the truck's arrival. The flash comes after 1 second and he himself after 1.15,
    /// while the flash is still fresh.
    /// </summary>
    private const float SecondsBeforeFlash = 1;
    private const float SecondsOfFlash = 0.15f;
    /// <summary>
    /// Each actor waits a random time up to this, so that they don't all move at once.
    /// </summary>
    private const float LatestReaction = 2;

    [Required] public MonoActor? sparkjaw;
    [Required] public MonoSnapPeg? onScreenPeg;
    [Required] public MonoSnapPeg? offScreenPeg;

    /// <summary>The template of the flash in which he comes and goes.</summary>
    [Required] public SceneObject? teleportEffect;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who react to him.</summary>
    [Required] public SceneObject? reactingActorFilterObject;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public BehaviourDescriptor tauntBehaviour = Can.Taunt;
    public BehaviourDescriptor threatenBehaviour = Can.Threaten;
    public BehaviourDescriptor freakoutBehaviour = Can.FreakOut;
    public BehaviourDescriptor uhOhBehaviour = Can.NegativeReaction;
    [Required] public SceneEvent? truckArriveSceneEvent;

    /// <summary>He has hit.</summary>
    [Required] public SceneEvent? truckShockedArriveSceneEvent;

    /// <summary>Carries the <see cref="IProjectileTarget"/>.</summary>
    [Required] public SceneObject? truckTargetObject;
    public string stingSoundGroup = "mus_Zbv_kvs_sparkjaw_appears_sting";
    public string appearSoundGroup = "sfx_Zbv_kvs_sparkjaw_appears";
    public string disappearSoundGroup = "sfx_Zbv_kvs_sparkjaw_disappears";

    private readonly Subject<Unit> sparkjawArriveSubject = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IProjectileController projectileController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly MakesRoom room = null!;

    private IProjectileTarget truckTarget = null!;
    private IActorFilter reactingActorFilter = null!;

    /// <summary>
    /// Taken from the peg and not from him, so it also holds while he is away: sounds, flashes and
    /// glances can go there before he comes.
    /// </summary>
    private Vector3 Stand => onScreenPeg!.ApproachPosition();

    private Vector3 Child => mainCamera.Transform.Position;

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>The throw is suggested to him.</summary>
    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnWake()
    {
        // Fetched once here, as Attack and StartleEverybody use them again and again. Both objects
        // must carry their interface.
        truckTarget = truckTargetObject!.Get<IProjectileTarget>()!;
        reactingActorFilter = reactingActorFilterObject!.Get<IActorFilter>()!;
    }

    protected override void OnStart()
    {
        TakeIn(sparkjaw!);
        // He has to begin on this peg, because the first Attack takes him off it.
        offScreenPeg!.PegActor(sparkjaw!, "base", true);
        sceneEventsController.When(truckArriveSceneEvent)
            .SelectMany(_ => Appear()).Subscribe(_ => Attack()).AddTo(this);
        // Each step starts only when the one before has emitted: he faces the child, then taunts,
        // then goes.
        sceneEventsController.When(truckShockedArriveSceneEvent)
            .SelectMany(_ => turnToBehaviour.Turn(sparkjaw!, Child))
            .SelectMany(_ => tauntBehaviour.Play(sparkjaw!))
            .Subscribe(_ => Vanish())
            .AddTo(this);
        // A Subject keeps nothing for latecomers, so this has to listen before the first attack.
        sparkjawArriveSubject.Subscribe(_ => StartleEverybody()).AddTo(this);
    }

    /// <summary>
    /// Sting and clear view come at once, the flash later. It emits a single time, at the end, and
    /// that sets off Attack.
    /// </summary>
    private Observable<Unit> Appear()
    {
        audioService.PlaySoundGroup(stingSoundGroup, Stand);
        room.ClearViewOf(Stand);
        return After.Seconds(SecondsBeforeFlash).Do(_ => Flash()).SelectMany(_ => After.Seconds(SecondsOfFlash));
    }

    private void Attack()
    {
        // Runs StartleEverybody to its end before he is moved. That does no harm, as the others
        // turn to Stand, not to him.
        sparkjawArriveSubject.OnNext(Unit.Default);
        Move(offScreenPeg!, onScreenPeg!);
        audioService.PlaySoundGroup(appearSoundGroup, Stand);
        // Nothing waits for the throw here. Its outcome comes back as
        // truckShockedArriveSceneEvent.
        projectileController.FireAtTarget(truckTarget, sparkjaw!);
    }

    private void Vanish()
    {
        // Here he goes in the same moment as the flash, without the short wait of his coming.
        Flash();
        Move(onScreenPeg!, offScreenPeg!);
        audioService.PlaySoundGroup(disappearSoundGroup, Stand);
    }

    private void Flash() => teleportEffect!.Spawn(Stand, Quaternion.Identity);

    /// <summary>
    /// He must be on the first peg. Attack and Vanish move him in opposite directions, so they have
    /// to take turns: a hit has to come between two arrivals of the truck.
    /// </summary>
    private void Move(MonoSnapPeg from, MonoSnapPeg to)
    {
        from.UnpegActor();
        to.PegActor(sparkjaw!, "base", true);
    }

    private void StartleEverybody()
    {
        // The list is made before the loop, so that borrowing actors can't disturb the search that
        // is still running.
        foreach (IActor actor in CastingService.AllActors.Where(reactingActorFilter.IsAllowed).ToList())
        {
            // Whoever can't be borrowed gives null and is passed over.
            if (Borrow(actor) is { } stay)
            {
                // The actor is held for the whole reaction and given back when it ends, each at
                // their own time.
                stay.FreeAfter(React(actor));
            }
        }
    }

    /// <summary>Everybody threatens him. Some are frightened first, and some complain to the child afterwards.</summary>
    private Observable<Unit> React(IActor actor) => After.Seconds(Rng.Range(0, LatestReaction))
        .SelectMany(_ => turnToBehaviour.Turn(actor, Stand))
        .SelectMany(_ => Rng.Value > 0.5f ? Observable.Return(Unit.Default) : freakoutBehaviour.Play(actor))
        .SelectMany(_ => threatenBehaviour.Play(actor))
        .SelectMany(_ => Rng.Value > 0.5f
            ? Observable.Return(Unit.Default) : turnToBehaviour.Turn(actor, Child).SelectMany(_ => uhOhBehaviour.Play(actor)));
}

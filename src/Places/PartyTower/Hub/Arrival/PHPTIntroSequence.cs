/*
 * Plays the arrival of the heroes for a child from the main menu, and otherwise just hides the
 * giants and starts the music. The show is one chain: Approach, JumpIn, ShrinkDown and Celebrate,
 * each begun when the one before has signalled. Approach borrows the bystanders into crowd, which
 * the later steps use again. Doors and camera are held from OnStart until Begin gives them back,
 * and isOver sees to it that this happens once.
 */
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// Who comes from the main menu sees how the heroes arrive: as giants who knock everybody over, and who make themselves small because of it.
/// Who comes from another room finds the party as it is.
/// </summary>
public sealed class PHPTIntroSequence : BusyActivity
{
    private const float ShakeSeconds = 0.6f;
    /// <summary>
    /// The crowd is borrowed only after this, so until then it goes about its own business.
    /// </summary>
    private const float SecondsOfQuiet = 1.5f;

    /// <summary>What remains of a giant.</summary>
    private const float ShrunkenShare = 0.4f;

    /// <summary>How strongly the roof shakes under each step, and how long it is quiet before.</summary>
    private static readonly (float Strength, float Wait)[] Footsteps = [(0.1f, 0), (0.5f, 0.5f), (1, 0.5f)];

    /// <summary>
    /// Only an arrival from this scene starts the show.
    /// </summary>
    public string mainMenu = "";

    /// <summary>Carries the <see cref="IActorFilter"/> of those who stand about.</summary>
    [Required] public SceneObject? actorFilterObj;

    /// <summary>Nobody celebrates later than so many seconds after the first.</summary>
    public float reactionDelay = 0.5f;
    /// <summary>
    /// Goes into the jumps of the little ones; the giants jump without it.
    /// </summary>
    public float jumpPower = 3;

    /// <summary>Nobody leaves before it has begun.</summary>
    public List<Collider> activityDoorColliders = [];
    /// <summary>
    /// In seconds. The little ones jump up only after it has passed.
    /// </summary>
    public float shrinkDuration = 7;
    public List<ParticleSystem> shrinkParticles = [];
    [Required] public MonoActor? littlePintor;
    [Required] public MonoActor? littleHummera;
    [Required] public MonoActor? bigPintor;
    [Required] public MonoActor? bigHummera;

    /// <summary>Where the little ones wait, unseen, until they are needed.</summary>
    [Required] public Transform? littlePintorHide;
    [Required] public Transform? littleHummeraHide;
    [Required] public Transform? littlePintorJumpTo;
    [Required] public Transform? littleHummeraJumpTo;
    [Required] public Transform? bigPintorJumpTo;
    [Required] public Transform? bigHummeraJumpTo;

    /// <summary>Carries the view, which goes along with it.</summary>
    [Required] public SceneObject? cameraTargetObj;
    [Required] public Transform? cameraEndPosition;
    /// <summary>
    /// Units in a second. The distance is divided by it, so it must be above zero: 12 units at
    /// speed 3 take 4 seconds.
    /// </summary>
    public float cameraSpeed = 1;
    /// <summary>
    /// Counted, like the delay of the music, from the start of Approach; no step of the chain waits
    /// for either sound.
    /// </summary>
    public float introSfxDelay;
    public float introMusicDelay;
    public string introSfxSG = "sfx_Zbv_phpt_main_intro_sfx";
    public string introMusicSG = "mus_Zbv_phpt_main_intro_sting";
    public string mainMusic = "play_main_music";
    public BehaviourDescriptor freakOutBehaviourDescriptor = Can.FreakOut;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor celebrationBehaviourDescriptor = Can.Cheer;
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public BehaviourDescriptor fallOverBehaviourDescriptor = Can.FallOver;

    /// <summary>
    /// Holds the bystanders first. The little heroes join only in Celebrate, so they neither freak
    /// out nor fall over with the rest.
    /// </summary>
    private readonly List<Stay> crowd = [];

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject(Optional = true)]
    private readonly ICameraDriver? cameraDriver;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private ICameraTarget cameraTarget = null!;
    private bool isOver;

    protected override void OnStart()
    {
        // The doors are still open on this way and no view was added, so Begin isn't needed.
        if (!sceneLoadingService.ComesFrom(mainMenu))
        {
            bigPintor!.SceneObject.SetActive(false);
            bigHummera!.SceneObject.SetActive(false);
            audioService.TriggerCustomEvent(mainMusic, Transform);
            return;
        }

        activityDoorColliders.ForEach(static door => door.Enabled = false);
        cameraTarget = cameraTargetObj!.Get<ICameraTarget>()!;
        // The driver is put where the view is before the view becomes a target, so that the
        // picture begins there.
        cameraDriver?.TeleportTo(cameraTargetObj.Transform.Position);
        cameraTargetDirector.AddNewCameraTarget(cameraTarget);
        // A hero who can't be borrowed leaves a null here, which Celebrate drops.
        Stay?[] heroes = [Hide(littlePintor!, littlePintorHide!), Hide(littleHummera!, littleHummeraHide!)];
        Stay[] giants = [TakeIn(bigPintor!), TakeIn(bigHummera!)];
        foreach (Stay giant in giants)
        {
            giant.Actor.SwitchWalkingOff();
        }

        Approach()
            .SelectMany(_ => JumpIn())
            .SelectMany(_ => ShrinkDown())
            .Subscribe(_ => Celebrate(heroes))
            .AddTo(this);
    }

    private Stay? Hide(MonoActor hero, Transform place)
    {
        Stay? stay = Borrow(hero);
        if (stay != null)
        {
            // Keeps the hero from walking out of the hiding place; JumpUp switches walking on
            // again.
            hero.SwitchWalkingOff();
            hero.GetActorComponent<IAnchoringComponent>()!.SetPosition(place.Position, AnchoringComponent.OwnAnchor);
        }

        return stay;
    }

    private Observable<Unit> Approach()
    {
        After.Seconds(introSfxDelay).Subscribe(_ => audioService.PlaySoundGroup(introSfxSG, Transform.Position)).AddTo(this);
        After.Seconds(introMusicDelay).Subscribe(_ => audioService.PlaySoundGroup(introMusicSG, Transform.Position)).AddTo(this);
        Transform eye = cameraTargetObj!.Transform;
        // The camera travels by itself: the steps of the crowd go on whether it has arrived or
        // not.
        eye.MoveTo(cameraEndPosition!.Position, Vector3.Distance(eye.Position, cameraEndPosition.Position) / cameraSpeed).Ease(Ease.InOutSine);
        return After.Seconds(SecondsOfQuiet).SelectMany(_ =>
        {
            IActorFilter filter = actorFilterObj!.Get<IActorFilter>()!;
            // ToArray takes a snapshot, so that borrowing can't disturb the list while it is read.
            // Whoever can't be borrowed is left out.
            crowd.AddRange(CastingService.AllActors.Where(filter.IsAllowed).ToArray().Select(actor => Borrow(actor)).OfType<Stay>());
            // Each member goes through the three footsteps one after another, and TakeLast makes a
            // single signal of them. The chain moves on when all members are through.
            return AllOf(crowd, member => Observable.Concat(Footsteps.Select(step => Feel(member, step.Strength, step.Wait))).TakeLast(1));
        });
    }

    /// <summary>
    /// The wait counts from the end of the step before, with its freaking out and turning, not from
    /// the last shake. Each member calls Shake for itself.
    /// </summary>
    private Observable<Unit> Feel(IActor actor, float strength, float wait) => After.Seconds(wait)
        .SelectMany(_ =>
        {
            Shake(strength);
            return freakOutBehaviourDescriptor.Play(actor);
        })
        .SelectMany(_ => turnToBehaviourDescriptor.Turn(actor, mainCamera.Transform.Position));

    /// <summary>
    /// Both giants must have landed before the roof shakes and the crowd falls. They turn to the
    /// camera before they wave, so that the wave goes to the child.
    /// </summary>
    private Observable<Unit> JumpIn() =>
        Join.AllEnded([jumpToBehaviourDescriptor.MoveTo(bigPintor!, bigPintorJumpTo!.Position),
            jumpToBehaviourDescriptor.MoveTo(bigHummera!, bigHummeraJumpTo!.Position)])
            .SelectMany(_ =>
            {
                Shake(1);
                return AllOf(crowd, fallOverBehaviourDescriptor.Play);
            })
            .SelectMany(_ => AllGiants(giant => turnToBehaviourDescriptor.Turn(giant, mainCamera.Transform.Position)))
            .SelectMany(_ => AllGiants(waveBehaviourDescriptor.Play));

    private Observable<Unit> ShrinkDown()
    {
        shrinkParticles.ForEach(static cloud => cloud.Play());
        // A giant of scale 1 ends at 0.4. With emitOnKill a scaling that is broken off signals
        // too, so the chain doesn't get stuck there.
        return AllGiants(giant =>
            giant.Transform.ScaleTo(giant.Transform.LocalScale * ShrunkenShare, shrinkDuration)
                .ToObservable(emitOnKill: true).AsUnitObservable())
            .SelectMany(_ => Join.AllEnded([JumpUp(littlePintor!, littlePintorJumpTo!), JumpUp(littleHummera!, littleHummeraJumpTo!)]));
    }

    private Observable<Unit> JumpUp(MonoActor hero, Transform place)
    {
        hero.SwitchWalkingOn();
        // If the hero can't run the jump, a plain signal takes its place, or the join in
        // ShrinkDown would wait in vain.
        return jumpToBehaviourDescriptor.Run<ITargetedEphemeralBehaviour<(Vector3, bool, float), bool>>(hero).Behaviour is { } jump
            ? jump.Activate((place.Position, true, jumpPower)).Take(1).WhenEnded()
            : Observable.Return(Unit.Default);
    }

    private void Celebrate(Stay?[] heroes)
    {
        crowd.AddRange(heroes.OfType<Stay>());
        foreach (Stay member in crowd)
        {
            // A random delay for each keeps them from cheering in step.
            After.Seconds(Rng.Range(0, reactionDelay))
                .SelectMany(_ => celebrationBehaviourDescriptor.Play(member.Actor))
                .Subscribe(_ =>
                {
                    // Each member is freed after its own cheer. The first to finish also calls
                    // Begin, so the doors don't wait for the slowest.
                    member.Free();
                    Begin();
                })
                .AddTo(member);
        }

        // Whoever was there may have been called away.
        if (crowd.TrueForAll(static member => member.IsOver))
        {
            // TrueForAll holds for an empty crowd as well, so the party also begins when nobody
            // could be borrowed.
            Begin();
        }
    }

    private void Begin()
    {
        // Called once for each member that has cheered; without this, the music would be triggered
        // again each time.
        if (isOver)
        {
            return;
        }

        isOver = true;
        activityDoorColliders.ForEach(static door => door.Enabled = true);
        cameraTargetDirector.RemoveCameraTarget(cameraTarget);
        audioService.TriggerCustomEvent(mainMusic, Transform);
    }

    private void Shake(float strength) => cameraShaker.ShakeCamera(ShakeSeconds, strength, fadeOut: true, Ease.OutQuad);

    /// <summary>
    /// Signals when both giants are done, so neither gets ahead of the other in the chain.
    /// </summary>
    private Observable<Unit> AllGiants(Func<MonoActor, Observable<Unit>> act) => Join.AllEnded([act(bigPintor!), act(bigHummera!)]);

    private static Observable<Unit> AllOf(List<Stay> members, Func<IActor, Observable<Unit>> act) =>
        Join.AllEnded([.. members.Select(member => act(member.Actor))]);
}

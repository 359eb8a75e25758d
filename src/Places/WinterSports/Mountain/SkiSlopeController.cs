/*
 * Takes riders from the cable car down the slope, with a double on skis in their place during the
 * run. Offer sees a run from both ends: first the rider, whom RouteActorsToSkiing pairs with a
 * double, then the double, when its descent hands it back. A hero passes through WaitAtTop,
 * JumpOntoSlope and StartRun before Descend; others start at once halfway down. ComeDown swaps
 * double and rider again and raises finishedSkiing, on which the trip begun in FollowTheGondola
 * ends. The pairs in skierActorMappings hold who skis for whom.
 */
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using quillory;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>
/// The top of the mountain. Who comes up by the cable car waits here and waves until the child taps him; then he jumps onto the slope,
/// and a double on skis goes down for him. At its foot he is himself again.
/// </summary>
public sealed partial class SkiSlopeController : Activity, IActorSource, IOfferableActivity, ITraitQueryable, IStory
{
    private const float SecondsOfJump = 0.75f;
    private const float SecondsBeforeWave = 1.3f;
    private const float SecondsBetweenWaves = 6;

    private const float SecondsBeforeSplatter = 0.3f;

    public Trait? heroTrait = Traits.Hero;
    /// <summary>
    /// Heroes who have it are not called to watch, see ManageOtherHeroes.
    /// </summary>
    public Trait? skierTrait;

    /// <summary>Climbers stay away from who has it.</summary>
    public Trait? thuddTrait = Traits.Thudd;

    /// <summary>Carries the <see cref="IGondola"/>.</summary>
    [Required] public SceneObject? gondolaObject;

    /// <summary>Carries the <see cref="IActivity"/> of the child's finger.</summary>
    [Required] public SceneObject? dragActivityObject;

    /// <summary>All that can be knocked over is below it.</summary>
    [Required] public SceneObject? mountainParent;
    [Required] public SceneObject? mountainClimberActivityObject;
    public SceneObject? endSnowMound;
    [Required] public SplatterCanvas? splatterCanvas;

    /// <summary>Keeps fingers from the valley while somebody goes up.</summary>
    [Required] public SceneObject? screenBlocker;
    [Required] public SceneObject? cloudParticles;

    /// <summary>Carry the <see cref="Triggers.IAction"/>s that hide the picture and show it again.</summary>
    [Required] public SceneObject? overlayFadeInObject;
    [Required] public SceneObject? overlayFadeOutObject;
    public string playAmbientSfxCustomEvent = "play_bws_main_ambient_loop";
    public string stopAmbientSfxCustomEvent = "stop_bws_main_ambient_loop";
    public string skiingMusicCustomEvent = "Play_BWS_Mountain_Music";
    public string standardMusicCustomEvent = "Play_BWS_Main_Music";
    public List<SkierSoundTriggersMapping> soundTriggerMappings = [];
    public SoundId? cheerSoundId = SoundIds.Whee;

    /// <summary>Carries the <see cref="ICameraTarget"/> of the top.</summary>
    [Required] public SceneObject? topOfSlopeCameraTargetObject;
    [Required] public SceneObject? fallbackCameraTargetObject;

    /// <summary>Lasts while somebody is on the way up or down.</summary>
    [Required] public SceneEvent? skiSlopeActiveSceneEvent;
    [Required] public SceneEvent? skiierFinishedOneShotSceneEvent;
    /// <summary>
    /// The order counts: the first match decides. If its double can't be assigned, later matches
    /// are not tried and the rider is refused.
    /// </summary>
    [Required] public List<SkierTraitMapping> skierTraitMappings = [];
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor happyBehaviourDescriptor = Can.Happy;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor walkBehaviourDescriptor = new();

    /// <summary>Carries the <see cref="IActorQuest"/> of who has come down.</summary>
    [Required] public SceneObject? finishedSkiingQuestObject;
    [Required] public Transform? topOfSlopePoint;

    /// <summary>From the top onto the slope.</summary>
    [Required] public PathArray jumpPath = new();

    /// <summary>Where those begin who are no heroes.</summary>
    [Required] public Transform? midSlopePoint;

    /// <summary>Out of sight.</summary>
    [Required] public Transform? hiddenPoint;

    /// <summary>Where one stands after the run.</summary>
    [Required] public Transform? endPoint;

    /// <summary>From here the others watch.</summary>
    [Required] public List<Transform> otherHeroSpots = [];
    /// <summary>
    /// The first match gives a hero his descent and camera. IsDescent also reads this list, so a
    /// descent that is neither here nor the fallback would have its double taken for a new rider.
    /// </summary>
    [Required] public List<TraitToNextActivityMapping> nextActivities = [];

    /// <summary>Carries the <see cref="IOfferableActivity"/> for all others.</summary>
    [Required] public SceneObject? fallbackNextActivityObject;
    public ActivityTraits activityTraits = new();

    private readonly Subject<IActor> finishedSkiing = new();
    /// <summary>
    /// Raised when a rider can't be taken. FadeTransitionOverlay listens, so that the picture
    /// doesn't stay hidden after a ride that led nowhere.
    /// </summary>
    private readonly Subject<IActor> refused = new();
    /// <summary>
    /// Runs parallel to skierTraitMappings: the same index means the same double.
    /// </summary>
    private readonly List<SkierActorMapping> skierActorMappings = [];

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private KnockOverObject[] knockOverObjects = [];
    /// <summary>
    /// Set while the picture follows a hero's run, otherwise null. Runs of others don't set it.
    /// </summary>
    private ICameraTarget? activeSlidingCameraTarget;
    private bool isAnybodyAtTop;

    private IOfferableActivity FallbackNextActivity => field ??= fallbackNextActivityObject!.Get<IOfferableActivity>()!;

    private MountainClimberActivity Climbers => field ??= mountainClimberActivityObject!.Get<MountainClimberActivity>()!;

    /// <summary>Takes who has come up, and the double who has come down.</summary>
    public bool Offer(IActor actor)
    {
        // The owner tells the two cases apart: a double that comes back still belongs to its
        // descent. An actor without an owner counts as a rider.
        if (IsDescent(CastingService.GetActorOwner(actor)))
        {
            return FreeActorsAfterSlide(actor);
        }

        if (RouteActorsToSkiing(actor))
        {
            return true;
        }

        refused.OnNext(actor);
        return false;
    }

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override PersistentBehavioursHelper? Keeps => null;

    object? IStory.Progress => isAnybodyAtTop ? "Somebody waits above" : null;

    IEnumerable<object?>? IStory.Toys => skierActorMappings.Select(static mapping => mapping.Skier);

    protected override void OnWake()
    {
        // Built here because OnStart goes through this list to hide the doubles.
        skierActorMappings.AddRange(skierTraitMappings.Select(static mapping => new SkierActorMapping(mapping.SkierActor)));
        // Gathered once; what is put below mountainParent later would not be stood up again.
        knockOverObjects = [.. mountainParent!.GetAllInChildren<KnockOverObject>()];
    }

    protected override void OnStart()
    {
        foreach (SkierActorMapping mapping in skierActorMappings)
        {
            TakeIn(mapping.Skier);
            mapping.Skier.SwitchWalkingOff();
            Hide(mapping.Skier);
        }

        FollowTheGondola();
    }

    /// <summary>Only who skis with them.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => IsDescent(asker);

    private bool IsDescent(IActivity? activity) =>
        activity != null && (activity == FallbackNextActivity || nextActivities.Exists(next => next.NextActivity == activity));

    private bool RouteActorsToSkiing(IActor actor)
    {
        int number = skierTraitMappings.FindIndex(mapping => mapping.IsMatch(actor));
        // FindIndex gives -1 when nobody matches, which must be caught before it is used as an
        // index.
        if (number < 0 || !skierActorMappings[number].AssignActor(actor))
        {
            return false;
        }

        SkierActorMapping mapping = skierActorMappings[number];
        if (Borrow(actor) is not { } stay)
        {
            // The double was assigned before the rider was borrowed. Without this it would stay
            // taken by somebody who never came.
            mapping.RemoveActor();
            return false;
        }

        // However the stay ends, the double becomes free again, also when the rider leaves before
        // the run.
        stay.Undo(() => Release(mapping, actor));
        actor.SwitchWalkingOff(isInWay: true);
        if (actor.Has(heroTrait))
        {
            WaitAtTop(stay, mapping);
        }
        else
        {
            // No waiting, no jump and no camera for these: the double sets out from the middle of
            // the slope straight away.
            Hide(actor);
            Place(mapping.Skier, midSlopePoint!.Position, Quaternion.Identity);
            Descend(mapping, FallbackNextActivity);
        }

        // Done when the next rider is taken, not at the end of a run, so that what was knocked
        // over stays down until then.
        Array.ForEach(knockOverObjects, static thing => thing.ResetTree());
        // Has to come before StartClimbing, which moves only those who come: the others would
        // still stand on their ledges from the last run.
        Climbers.ResetClimbers();
        if (!actor.Has(thuddTrait))
        {
            Climbers.StartClimbing();
        }

        return true;
    }

    private void WaitAtTop(Stay stay, SkierActorMapping mapping)
    {
        IActor hero = stay.Actor;
        ICameraTarget view = topOfSlopeCameraTargetObject!.Get<ICameraTarget>()!;
        Place(hero, topOfSlopePoint!.Position, topOfSlopePoint.Rotation);
        cameraTargetDirector.AddNewCameraTarget(view);
        activityTracker.SignalAsActive(hero);

        // A second stay, only for the time at the top. Disposing of it ends the waving, the mark
        // and the camera together, while the first stay goes on through the run.
        Stay waiting = CastingService.BeginStay(hero, this);
        waiting.Undo(() => cameraTargetDirector.RemoveCameraTarget(view));
        waiting.Mark(Traits.Waiting);
        isAnybodyAtTop = true;
        waiting.Undo(() => isAnybodyAtTop = false);
        // The first wave comes after 1.3 seconds, each further one 6 seconds after the last has
        // reported back. Defer makes Repeat play a new wave each time.
        After.Seconds(SecondsBeforeWave)
            .SelectMany(_ => Cold.Defer(() => waveBehaviourDescriptor.Play(hero)).SelectMany(static _ => After.Seconds(SecondsBetweenWaves)).Repeat())
            .Subscribe().AddTo(waiting);
        ITouchInputComponent touch = hero.GetActorComponent<ITouchInputComponent>()!;
        // Click or drag, whichever is first. Take(1) keeps a second touch during the jump from
        // starting another run.
        touch.OnPointerClick.Merge(touch.OnDragBegin).Take(1).Subscribe(_ => JumpOntoSlope(stay, waiting, mapping)).AddTo(stay);
    }

    private void JumpOntoSlope(Stay stay, Stay waiting, SkierActorMapping mapping)
    {
        IActor hero = stay.Actor;
        hero.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(cheerSoundId!);
        // With speedBased off, the 0.75 is the time for the whole path, however long it is. The
        // path needs at least one point, since the hero turns towards the first.
        Observable<Unit> jump = hero.GetActorComponent<IAnchoringComponent>()!
            .MoveAnchorOnPath(jumpPath.Path, SecondsOfJump, Ease.Linear, speedBased: false, AnchoringComponent.OwnAnchor,
                PathType.Linear, lookAhead: false);
        // The run waits for both jump and turn. It hangs on the stay, so a hero who is taken away
        // in mid-jump doesn't start it.
        Join.AllEnded([jump, turnToBehaviourDescriptor.Turn(hero, jumpPath.Path[0])]).Subscribe(_ => StartRun(waiting, mapping)).AddTo(stay);
    }

    private void StartRun(Stay waiting, SkierActorMapping mapping)
    {
        IActor hero = waiting.Actor;
        // Takes the camera of the top away before that of the run is added below.
        waiting.Dispose();
        endSnowMound?.SetActive(true);
        audioService.TriggerCustomEvent(skiingMusicCustomEvent, Transform);
        Log.Info($"{mapping.Skier}");
        // All off first, so that only the sounds for this double can be set off; a double without
        // a mapping skis without them.
        soundTriggerMappings.ForEach(static sounds => sounds.DeactivateSoundTriggers());
        soundTriggerMappings.Find(sounds => sounds.Skier == mapping.Skier)?.ActivateSoundTriggers();
        // Reads where the jump has ended, so it must come before the hero is hidden, which moves
        // him away.
        Place(mapping.Skier, hero.Place(AnchoringComponent.OwnAnchor), Quaternion.Identity);
        Hide(hero);
        activityTracker.SignalAsActive(mapping.Skier);

        TraitToNextActivityMapping? own = nextActivities.Find(next => next.IsMatchingActor(hero));
        // Kept for EndRun, which has to remove this very target. The fallback serves heroes
        // without a mapping and mappings without a camera.
        activeSlidingCameraTarget = own?.CameraTarget ?? fallbackCameraTargetObject!.Get<ICameraTarget>()!;
        cameraTargetDirector.AddNewCameraTarget(activeSlidingCameraTarget);
        Descend(mapping, own?.NextActivity ?? FallbackNextActivity);
    }

    /// <summary>Whose double can't ski is at the foot at once: nobody may stay hidden for good.</summary>
    private void Descend(SkierActorMapping mapping, IOfferableActivity descent)
    {
        if (!descent.Offer(mapping.Skier))
        {
            ComeDown(mapping);
        }
    }

    private bool FreeActorsAfterSlide(IActor skier)
    {
        // The double is looked up first, so an actor who is none of ours is never borrowed. On
        // false, Offer refuses and the pair stays as it is.
        if (skierActorMappings.Find(mapping => mapping.Skier == skier) is not { } mapping || Borrow(skier) == null)
        {
            return false;
        }

        ComeDown(mapping);
        return true;
    }

    private void ComeDown(SkierActorMapping mapping)
    {
        // Must be read before Hide, which sets the rotation back. The hero then faces the way his
        // double came in.
        Quaternion rotation = mapping.Skier.GetActorComponent<IAnchoringComponent>()!.GetRotation(AnchoringComponent.OwnAnchor);
        Hide(mapping.Skier);
        // The rider left during the run and Release has cleared the pair. Camera and music still
        // have to go back, but nobody is there to celebrate.
        if (mapping.Actor is not { } hero)
        {
            EndRun();
            return;
        }

        // First: the picture goes to where he is.
        Place(hero, endPoint!.Position, rotation);
        EndRun();
        activityTracker.SignalAsActive(hero);
        // Before the news goes out, so that whoever hears of it finds the double free.
        mapping.RemoveActor();
        // BeginTrip waits for this: it ends the trip as finished, and those who watch are happy
        // instead of just leaving.
        finishedSkiing.OnNext(hero);
        SkiingEndSequence(hero);
    }

    private void EndRun()
    {
        // Null after a run that had no camera of its own. Cleared below, so that the same target
        // isn't removed twice.
        if (activeSlidingCameraTarget != null)
        {
            cameraTargetDirector.RemoveCameraTarget(activeSlidingCameraTarget);
            activeSlidingCameraTarget = null;
        }

        audioService.TriggerCustomEvent(standardMusicCustomEvent, Transform);
    }

    private void SkiingEndSequence(IActor hero)
    {
        // A stay of its own, which lasts until both the quest and the splatter have ended; the
        // splatter starts 0.3 seconds after the quest.
        Stay joy = CastingService.BeginStay(hero, this);
        joy.FreeAfter(Join.AllEnded(
        [
            finishedSkiingQuestObject!.Get<IActorQuest>()!.StartQuest(hero, this).AsUnitObservable(),
            After.Seconds(SecondsBeforeSplatter).SelectMany(_ => splatterCanvas!.ShowSplatter()),
        ]));
    }

    /// <summary>Who is gone before the run needs no double any more.</summary>
    private static void Release(SkierActorMapping mapping, IActor actor)
    {
        // After ComeDown the pair is already empty, and somebody else may have it by the time this
        // stay ends. He must keep his double.
        if (mapping.Actor == actor)
        {
            mapping.RemoveActor();
        }
    }

    /// <summary>
    /// Moves the actor away instead of switching him off, and resets his rotation; read place and
    /// rotation before if they are still needed.
    /// </summary>
    private void Hide(IActor actor) => Place(actor, hiddenPoint!.Position, Quaternion.Identity);

    private static void Place(IActor actor, Vector3 place, Quaternion rotation)
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        anchoring.SetRotation(rotation);
        anchoring.SetPosition(place, AnchoringComponent.OwnAnchor);
    }
}

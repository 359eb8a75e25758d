/*
 * Runs the gym as an endless round of levels in one routine, `PlayLevels`. `TryResetLevel` puts
 * the heroes back, swaps the level, places its cats and sets `wanted`; then the ground is baked,
 * the heroes come in, and the routine waits frame by frame until `wanted` is zero. After the
 * cheers the picture is covered, and the cats are removed behind it before the next round. Cats
 * leave `levelCats` through the undo of their stay, whichever way they go. The round ends for good
 * if no new level can be spawned.
 */
using System.Collections;
using Bravonauts.Areas;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>
/// Leads through the levels. The heroes swing in, cats are carried off in bubbles, and as soon as all the cats of the level are
/// fetched the next level comes. What happens at the beginning of a level and with each cat is in the other two files of this class.
/// </summary>
public sealed partial class KippoCatRescueLevelManager : BusyActivity, ITraitQueryable, IActorSource, IStory
{
    private const float SecondsOfCheering = 2;
    private const float SecondsBetweenCalls = 6;

    /// <summary>Where the camera stops before a level's edge.</summary>
    private static readonly Vector2 CameraMargin = new(5, 2);

    /// <summary>From the feet of a cat to the middle of its bubble.</summary>
    private static readonly Vector3 Heart = new(0, 0.5f, 0);

    [Required] public RandomCompletableLevelSpawner? levelSpawner;

    /// <summary>Baked anew for each level.</summary>
    [Required] public NavSurface? ground;
    [Required] public List<PersistentActorPositionMapping> persistentActorMappings = [];
    [Required] public AnimalsToRescueCounter? rescueCounterController;

    /// <summary>Hides the picture between two levels.</summary>
    [Required] public CanvasGroup? screenBlocker;
    [Required] public Transform? leftDragBoundary;
    [Required] public Transform? rightDragBoundary;
    public float hiddenDuration = 1;
    public float fadeDuration = 0.5f;
    public ActivityTraits activityTraits = new();

    /// <summary>At least as many as a level can ask for.</summary>
    [Required] public List<CutsceneCatPositionMapping> custsceneCatPositionMappings = [];
    [Required] public SceneObject? forceFieldPrefab;

    /// <summary>Carries the <see cref="IActorQuest"/> of a cat that floats away.</summary>
    [Required] public SceneObject? catReactionQuestObject;
    public BehaviourDescriptor heroReactionBehaviourDescriptor = Can.Do(Emotions.Amazed);
    public BehaviourDescriptor heroDisappointedBehaviourDescriptor = Can.Sad;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    [Required] public MonoActor? actorPrefab;
    [Required] public MonoArea? areaPrefab;
    [Required] public Transform? offscreenSpawnPoint;
    public int minToRescue = 1;
    public int maxToRescue = 5;
    public BehaviourDescriptor rescuableActorSignalBehaviourDescriptor = Can.Wave;
    [Required] public SceneEvent? rescuedOneShotSceneEvent;
    [Required] public SceneEvent? confettiOneShotSceneEvent;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor holdBehaviourDescriptor = Can.HoldRight;
    public BehaviourDescriptor happyBehaviourDescriptor = Can.Happy;
    public int groundLayerMask = 1 << Layers.Default;
    public int obstacleLayerMask = 1 << Layers.Default;
    [Required] public SceneObject? hoverboardPrefab;
    public string cutsceneCatMusicStingSoundGroup = "sfx_Zbv_va_kipposwing_begin_cats_disappear_sting";
    public string cutsceneCatDisappearedSoundGroup = "sfx_Zbv_va_kipposwing_begin_cats_disappear_sfx";
    public string catRescueSoundGroup = "sfx_Zbv_va_kipposwing_cat_collect";
    public string celebrationSoundGroup = "sfx_Zbv_confetti_celebration";
    public string crowdCheersSoundGroup = "vo_Zbv_crowd_cheer_mix";

    /// <summary>
    /// Holds a cat until its stay ends, so one that has landed and is flying home is still in it.
    /// For what is left to do, look at `wanted`.
    /// </summary>
    private readonly List<Rescuable> levelCats = [];
    private readonly Subject<IActor> actors = new();
    private readonly Subject<IActor> lostActors = new();

    /// <summary>How many cats the level still asks for.</summary>
    private int wanted;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly IAreaService areaService = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    /// <summary>The cats of each level.</summary>
    public Observable<IActor> Actors => actors;

    /// <summary>
    /// Tells of a level's cat when its stay ends, whether it flew home or was removed with the
    /// level. The cats of the opening are announced neither here nor in `Actors`.
    /// </summary>
    public Observable<IActor> LostActor => lostActors;

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>
    /// The first number falls when a cat lands, the second when one is gone.
    /// </summary>
    object? IStory.Progress => (wanted, levelCats.Count);

    IEnumerable<object?>? IStory.Toys => levelCats.Select(static cat => cat.ForceField);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override void OnStart() => StartRoutine(PlayLevels());

    private IEnumerator PlayLevels()
    {
        yield return null;
        while (TryResetLevel(out List<CutsceneCat> kidnapped))
        {
            // The last level is gone by then, and so are its ledges.
            yield return null;
            ground!.Bake();
            // True after `Block(true)` at the end of a level, so the waits and the fade belong to
            // a covered picture. If the scene begins uncovered, the first level starts without
            // them.
            if (screenBlocker!.blocksRays)
            {
                yield return Wait.Seconds(hiddenDuration * 0.75f);
            }

            BringInHeroes(kidnapped);
            if (screenBlocker.blocksRays)
            {
                // The hidden time is split so that the heroes set out before the picture opens:
                // with 1 second, they start after 0.75 and the fade after another 0.25. Clicks are
                // let through again when the fade is done.
                yield return Wait.Seconds(hiddenDuration * 0.25f);
                screenBlocker.FadeTo(0, fadeDuration).ToObservable().Subscribe(_ => Block(false)).AddTo(this);
            }

            while (wanted > 0)
            {
                yield return null;
            }

            audioService.PlaySoundGroup(celebrationSoundGroup, Transform.Position);
            sceneEventsController.OneShot(confettiOneShotSceneEvent!);
            audioService.PlaySoundGroup(crowdCheersSoundGroup, Transform.Position);
            yield return Wait.Seconds(SecondsOfCheering);
            screenBlocker.FadeTo(1, fadeDuration);
            // Nobody listens to the fade, so this wait must be as long as the fade itself.
            // Shorter, and the cats would vanish in plain sight.
            yield return Wait.Seconds(fadeDuration);
            Block(true);
            RemoveCats();
        }
    }

    /// <summary>
    /// `blocksRays` also serves `PlayLevels` as the sign that the picture is covered, so change it
    /// here and not by itself.
    /// </summary>
    private void Block(bool isHidden) => (screenBlocker!.blocksRays, screenBlocker.interactable) = (isHidden, isHidden);

    private void RemoveCats()
    {
        // Goes over a copy, because the undo of a cat's stay takes it out of `levelCats`, and
        // changing a list while going over it throws.
        foreach (Rescuable cat in levelCats.ToList())
        {
            cat.Actor.DestroyIt();
        }

        levelCats.Clear();
    }

    /// <summary>
    /// The old level must be despawned before a new one is asked for: the spawner refuses while one
    /// is there, and false ends `PlayLevels`. The cats of the old level must be gone as well, since
    /// `levelCats.Count` limits what is asked for.
    /// </summary>
    private bool TryResetLevel(out List<CutsceneCat> kidnapped)
    {
        kidnapped = [];
        persistentActorMappings.ForEach(PutAtStart);
        levelSpawner!.DespawnActiveLevel();
        if (!levelSpawner.TrySpawnLevel(out SceneObject? level))
        {
            return false;
        }

        SetLevelBoundaries(level!.Get<LevelBoundarySettings>()!);
        // Drawn between the two limits, but every place gets a cat. With 3 places and a draw of 5,
        // `wanted` is 3; with 5 places and a draw of 2, any 2 cats win the level and the others
        // are removed at its end.
        int amount = Rng.Range(minToRescue, maxToRescue + 1);
        foreach (Vector3 place in level.Get<CatRescueSpawnPosManager>()!.GetSpawnPositions())
        {
            AddLevelCat(place);
        }

        Log.Info($"Spawned {levelCats.Count} cats in the level");
        wanted = Math.Min(amount, levelCats.Count);
        rescueCounterController!.NewGroup(wanted);
        // As many float away as must be fetched, but these are actors of their own and don't
        // become the cats of the level. If there are too few mappings, `Take` gives fewer without
        // complaint.
        kidnapped = [.. custsceneCatPositionMappings.Take(wanted)
            .Select(mapping => new CutsceneCat(SpawnActor(mapping.SpawnPoint).Actor, mapping.EndPoint))];
        return true;
    }

    /// <summary>Whoever is held elsewhere is asked once more when the heroes come in: by then its ride is gone.</summary>
    private void PutAtStart(PersistentActorPositionMapping hero)
    {
        // It may still be cheering about its last cat.
        Free(hero.Actor);
        // Null means somebody else holds the hero. It then stays where it is, and `BringInHeroes`
        // tries again.
        if (Borrow(hero.Actor, UrgencyLevel.High) != null)
        {
            hero.MovementComponent?.Disable(enableObstacle: false);
            hero.AnchoringComponent.SetPosition(hero.StartingPosition, "default");
        }
    }

    private void SetLevelBoundaries(LevelBoundarySettings level)
    {
        // The clamp gets the Y limits first, then X. A level from 0 to 40 in X and 0 to 20 in Y
        // keeps the camera within 5 to 35 and 2 to 18. A level narrower than 10 or lower than 4
        // would turn the limits round. The drag boundaries below stand on the edge itself, without
        // the margin.
        cameraTargetDirector.SetPositionClamp(level.MinY + CameraMargin.Y, level.MaxY - CameraMargin.Y,
            level.MinX + CameraMargin.X, level.MaxX - CameraMargin.X);
        cameraTargetDirector.SetUsePositionClamp(true);
        leftDragBoundary!.Position = new Vector3(level.MinX, 0, 0);
        rightDragBoundary!.Position = new Vector3(level.MaxX, 0, 0);
    }

    /// <summary>
    /// Used for the cats of the opening and of the level alike. The returned stay is what the
    /// caller hangs its undos and subscriptions on.
    /// </summary>
    private Stay SpawnActor(Vector3 place)
    {
        MonoActor cat = actorPrefab!.Spawn(place, Rotations.FromEuler(0, 180, 0));
        Stay stay = TakeIn(cat);
        cat.SwitchWalkingOff();
        return stay;
    }

    private void AddLevelCat(Vector3 place)
    {
        Stay stay = SpawnActor(offscreenSpawnPoint!.Position);
        IAnchoringComponent anchoring = stay.Actor.GetActorComponent<IAnchoringComponent>()!;
        anchoring.SetPosition(place, "default");
        MonoArea area = areaPrefab!.Spawn(place + Heart, Quaternion.Identity);
        // The area hangs on the cat like the bubble does, so the place where a hero is noticed
        // moves with it.
        anchoring.SetChild(area.Transform, "default");
        Rescuable cat = new(stay, PutBubbleOn(stay.Actor), area, anchoring);
        cat.Actor.AddTrait(Traits.Objective);
        levelCats.Add(cat);
        actors.OnNext(cat.Actor);
        // Registered right after the cat is announced in `actors`, so that each announced cat is
        // also reported lost and leaves the list.
        stay.Undo(() =>
        {
            levelCats.Remove(cat);
            lostActors.OnNext(cat.Actor);
        });
        // A cat out of the picture skips its turn. `Switch` drops a call that is still going on
        // when the next begins, so two never overlap.
        cat.Help.Disposable = Every.Seconds(SecondsBetweenCalls)
            .Where(_ => mainCamera.Sees(cat.GetPosition()))
            .Select(_ => rescuableActorSignalBehaviourDescriptor.Play(cat.Actor))
            .Switch()
            .Subscribe();
        // Ends the calling also for a cat that nobody reaches.
        stay.Own(cat.Help);
        // Just the first hero gets the cat. Without `Take(1)`, a second hero passing through would
        // run `Reach` again and count the cat twice.
        ActorFound(cat).Take(1).Subscribe(hero => Reach(cat, hero)).AddTo(cat.Stay);
    }

    /// <summary>
    /// Puts the middle of the bubble half a unit above the cat's anchor and hangs it there, so it
    /// follows when the cat floats. `Reach` destroys the one returned for a level's cat.
    /// </summary>
    private SceneObject PutBubbleOn(IActor cat)
    {
        IAnchoringComponent anchoring = cat.GetActorComponent<IAnchoringComponent>()!;
        SceneObject bubble = forceFieldPrefab!.Spawn(anchoring.GetPosition("default") + Heart, Quaternion.Identity);
        anchoring.SetChild(bubble.Transform, "default");
        return bubble;
    }

    /// <summary>A hero of the scene: where it is put before each level, and how it comes in.</summary>
    [Authored]
    public sealed class PersistentActorPositionMapping
    {
        [Required] public MonoActor? actor;
        [Required] public Transform? startingLocation;

        /// <summary>Carries the <see cref="IActorQuest"/>.</summary>
        [Required] public SceneObject? questObject;

        private IMovementComponent? movement;
        private IAnchoringComponent? anchoring;
        private IActorQuest? quest;

        public IActor Actor => actor!;

        public Vector3 StartingPosition => startingLocation!.Position;

        /// <summary>
        /// Looked up on first use and kept. A hero without one is asked again each time, as null
        /// isn't remembered, and `PutAtStart` then just skips the disabling.
        /// </summary>
        public IMovementComponent? MovementComponent => movement ??= Actor.GetActorComponent<IMovementComponent>();

        public IAnchoringComponent AnchoringComponent => anchoring ??= Actor.GetActorComponent<IAnchoringComponent>()!;

        /// <summary>
        /// The quest object must carry an `IActorQuest`; without one, the entrance has nothing to
        /// start.
        /// </summary>
        public IActorQuest Quest => quest ??= questObject!.Get<IActorQuest>()!;
    }

    /// <summary>Where a cat is caught in a bubble, and where it floats to.</summary>
    [Authored]
    public sealed class CutsceneCatPositionMapping
    {
        [Required] public Transform? spawnPoint;
        [Required] public Transform? endPoint;

        public Vector3 SpawnPoint => spawnPoint!.Position;

        public Vector3 EndPoint => endPoint!.Position;
    }

    /// <summary>
    /// Lives outside `levelCats`, so it counts neither for `wanted` nor for the story's progress.
    /// </summary>
    private sealed record CutsceneCat(IActor Actor, Vector3 EndPoint);

    /// <summary>A cat of the level in its bubble.</summary>
    private sealed record Rescuable(Stay Stay, SceneObject ForceField, IArea Area, IAnchoringComponent Anchoring)
    {
        public IActor Actor => Stay.Actor;

        /// <summary>It calls until somebody comes.</summary>
        public SerialDisposable Help { get; } = new();

        /// <summary>
        /// Asked anew each time, because the cat is carried, jumps and flies. This is the anchor at
        /// its feet; add `Heart` for the middle of the bubble.
        /// </summary>
        public Vector3 GetPosition() => Anchoring.GetPosition("default");
    }
}

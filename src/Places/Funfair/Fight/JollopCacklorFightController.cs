using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>
/// Decides when pumpkins fall and the villain comes, breaks the ferris wheel for him, and mends it when he has gone. Villain and heroes
/// know nothing of each other: he tells it here what happens to him, and they hear it from here.
/// </summary>
public sealed partial class JollopCacklorFightController : Component, IStory
{
    /// <summary>Each of them means that a hero has struck.</summary>
    public List<SceneEvent> heroAttackSceneEvents = [];

    /// <summary>Lasts from the first bang until the fight is over.</summary>
    [Required] public SceneEvent? fightActiveSceneEvent;

    /// <summary>Begins before, when a hero senses danger.</summary>
    [Required] public SceneEvent? fightPreActiveToFinishedActiveSceneEvent;

    /// <summary>Happens when the heroes have won.</summary>
    [Required] public SceneEvent? fightEndedOneShotSceneEvent;

    [Inject]
    private readonly IFightCameraController fightCameraController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IInGameCameraController cameraController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    private readonly Subject<(Vector3 BombPos, Vector3 VillainSpawnPos)> spawnTrigger = new();
    private readonly Subject<Unit> spawnCacklor = new();
    private readonly Subject<Unit> cacklorActivated = new();
    private readonly Subject<Vector3> cacklorJumped = new();
    private readonly Subject<Unit> cacklorLanded = new();
    private readonly Subject<Unit> heroAttacked = new();
    private readonly Subject<Unit> cacklorHit = new();
    private readonly Subject<Unit> cacklorDefeated = new();
    private readonly Subject<Unit> cacklorDespawned = new();
    private readonly Subject<Vector3> bombLanded = new();

    /// <summary>Where the pumpkin burst that broke the wheel, and where the villain will come.</summary>
    public Observable<(Vector3 BombPos, Vector3 VillainSpawnPos)> EntranceBombLanded => spawnTrigger;

    /// <summary>The villain has to come now.</summary>
    public Observable<Unit> SpawnCacklorStream => spawnCacklor;

    public Observable<Unit> CacklorActivatedStream => cacklorActivated;

    /// <summary>To there.</summary>
    public Observable<Vector3> CacklorJumpedStream => cacklorJumped;

    public Observable<Unit> CacklorLandedStream => cacklorLanded;

    /// <summary>A hero has struck, whether that hit anybody or not.</summary>
    public Observable<Unit> HeroAttackStream => heroAttacked;

    public Observable<Unit> CacklorHitStream => cacklorHit;

    public Observable<Unit> CacklorDefeatedStream => cacklorDefeated;

    /// <summary>One that the villain threw.</summary>
    public Observable<Vector3> BombLandedStream => bombLanded;

    object? IStory.Progress => isFightActive ? hits : null;

    IEnumerable<object?>? IStory.Toys => null;

    public void CacklorActivated()
    {
        fightCameraController.Enable();
        cacklorActivated.OnNext(Unit.Default);
    }

    public void CacklorJumped(Vector3 targetPos) => cacklorJumped.OnNext(targetPos);

    public void CacklorLanded() => cacklorLanded.OnNext(Unit.Default);

    public void CacklorHit()
    {
        hits++;
        cacklorHit.OnNext(Unit.Default);
    }

    public void CacklorDefeated()
    {
        fightCameraController.Disable();
        cacklorDefeated.OnNext(Unit.Default);
    }

    public void CacklorDespawned() => cacklorDespawned.OnNext(Unit.Default);

    public void BombLanded(Vector3 pos) => bombLanded.OnNext(pos);

    protected override void OnStart()
    {
        sceneEventsController.OneShotEvents.Where(heroAttackSceneEvents.Contains).Subscribe(_ => heroAttacked.OnNext(Unit.Default)).AddTo(this);
        cacklorDefeated.SelectMany(static _ => After.Seconds(SecondsUntilCheers)).Subscribe(_ => End()).AddTo(this);
        cacklorDespawned.Subscribe(_ => MendWheel()).AddTo(this);
        ferrisWheelSpinner!.InteractedWith.Subscribe(_ => PlayedWithWheel()).AddTo(this);
        cameraController.CurrentCameraTarget.Where(view => view != ferrisWheelCameraTarget).Subscribe(_ => dueAt = null).AddTo(this);
        StartRoutine(Cycle());
    }

    private void End()
    {
        Trigger("FunfairHeroSuccess");
        Trigger("StopCacklorBattleMusic");
        sceneEventsController.EndEvent(fightActiveSceneEvent!);
        sceneEventsController.EndEvent(fightPreActiveToFinishedActiveSceneEvent!);
        sceneEventsController.OneShot(fightEndedOneShotSceneEvent!);
    }

    private void Trigger(string soundEvent) => audioService.TriggerCustomEvent(soundEvent, Transform);
}

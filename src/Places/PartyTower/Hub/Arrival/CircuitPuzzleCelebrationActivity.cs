using Bravonauts.Celebrations;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// The lamp over the door to the wires. As long as the circuit is broken it is dark and throws sparks. Who comes back from a repaired one
/// finds it shining, and everybody around celebrates for a while.
/// </summary>
public sealed class CircuitPuzzleCelebrationActivity : ArrivalActivity
{
    /// <summary>Seconds until the picture has come to rest.</summary>
    public float waitForCamera = 1;
    [Required] public ConfettiOnSceneEventSpawner? confettiSpawner;

    /// <summary>Of the celebration, in seconds.</summary>
    public float flashDuration = 30;

    /// <summary>Lasts as long as the celebration.</summary>
    public SceneEvent? celebrationEvent = TowerEvents.CircuitCelebration;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who celebrate.</summary>
    [Required] public SceneObject? actorFilterObj;

    /// <summary>Nobody begins later than so many seconds after the first.</summary>
    public float reactionDelay = 0.5f;
    public BehaviourDescriptor celebrationBehaviourDescriptor = Can.Cheer;

    /// <summary>Seconds until the broken lamp calls the child.</summary>
    public float delayToStart = 10;
    public SceneEvent? invToPlaySceneEvent = TowerEvents.CircuitInvitation;
    [Required] public SpriteRenderer? doorLight;
    public Color doorLightColor = TowerLook.Lemon;
    public List<ParticleSystem> sparks = [];
    public string sparkSoundGroup = "sfx_Zbv_phpt_rooftop_door_sparks";

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage keyValueStorage = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        if (CameFromPreviousScene)
        {
            After.Frames().Subscribe(_ => PutHeroesToStart()).AddTo(this);
        }

        if (keyValueStorage.Read(TowerMemory.CircuitPuzzleWins, out int wins) && wins >= 1)
        {
            After.Seconds(waitForCamera).Subscribe(_ => Celebrate()).AddTo(this);
            return;
        }

        After.Seconds(delayToStart).Subscribe(_ => sceneEventsController.OneShot(invToPlaySceneEvent!)).AddTo(this);
        Break();
    }

    private void Celebrate()
    {
        // Only once for each visit to the wires.
        keyValueStorage.Write(TowerMemory.CircuitPuzzleWins, 0);
        confettiSpawner!.TriggerConfetti();
        sceneEventsController.StartEvent(celebrationEvent!);
        doorLight!.color = doorLightColor;
        LetCrowdCelebrate(actorFilterObj!.Get<IActorFilter>()!);
        After.Seconds(flashDuration).Subscribe(_ =>
        {
            sceneEventsController.EndEvent(celebrationEvent!);
            Break();
            sceneEventsController.OneShot(invToPlaySceneEvent!);
        }).AddTo(this);
    }

    private void LetCrowdCelebrate(IActorFilter crowd)
    {
        foreach (IActor actor in CastingService.AllActors.Where(crowd.IsAllowed).ToArray())
        {
            Borrow(actor)?.FreeAfter(After.Seconds(Rng.Range(0, reactionDelay)).SelectMany(_ => celebrationBehaviourDescriptor.Play(actor)));
        }
    }

    private void Break()
    {
        doorLight!.color = Color.Black;
        sparks.ForEach(static spray => spray.Play());
        audioService.PlaySoundGroup(sparkSoundGroup, Transform.Position);
    }
}

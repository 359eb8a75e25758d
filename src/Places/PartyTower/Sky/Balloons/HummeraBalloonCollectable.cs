/*
 * Waits for an allowed actor to enter one of its colliders and then plays out the catch. OnStart
 * registers with the collection system and listens to the colliders; Collect announces the catch
 * through a scene event, a sound, confetti and OnCollected. The balloon then hides and lives on
 * for a few seconds, since the confetti and the end of the scene event still depend on it.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>A balloon that is caught by whoever flies into it.</summary>
public sealed class HummeraBalloonCollectable : Component, ICollectable
{
    private const float SecondsOfConfetti = 5;

    /// <summary>Carries the filter for those who can catch it.</summary>
    [Required] public SceneObject? filterObject;

    /// <summary>What one sees of it.</summary>
    public List<Renderer> balloonView = [];
    public MonoActorColliderTrigger[] colliders = [];

    /// <summary>Lasts for one frame.</summary>
    [Required] public SceneEvent? balloonCaughtSceneEvent;

    /// <summary>A template.</summary>
    [Required] public ParticleSystem? confettiPrefab;
    public Vector3 confettiRotation;
    public float confettiScale = 1;
    public string collectionSound = "sfx_Zbv_phpt_balloonhunt_balloon_collect";

    private readonly Subject<ICollectable> onCollected = new();

    [Inject(TowerMemory.Balloons)]
    private readonly ICollectionSystem collectionSystem = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IInfinityBackgroundObjectsController objectsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    public string Key { get; set; } = "balloon";

    public Observable<ICollectable> OnCollected => onCollected;

    public void Collect()
    {
        sceneEventsController.StartEvent(balloonCaughtSceneEvent!);
        audioService.PlaySoundGroup(collectionSound, Transform.Position);
        ParticleSystem confetti = confettiPrefab!.Spawn(Transform.Position, Quaternion.Identity, Transform);
        // Angle and size are set before Play, so the first pieces already have them.
        confetti.Transform.EulerAngles = confettiRotation;
        confetti.Transform.LocalScale = new Vector3(confettiScale);
        confetti.Play();
        // Subscribers run at once, so the collection system has counted this balloon, and cleared
        // a full batch, before the next line.
        onCollected.OnNext(this);
        foreach (MonoActorColliderTrigger trigger in colliders)
        {
            trigger.Stop();
        }

        balloonView.ForEach(static part => part.Enabled = false);
        // Tied to this component, so the event can end only while the balloon still exists; the
        // late destruction below leaves time for it.
        After.Frames().Subscribe(_ => sceneEventsController.EndEvent(balloonCaughtSceneEvent!)).AddTo(this);
        objectsController.Remove(Transform);
        SceneObject.DestroyAfter(SecondsOfConfetti);
    }

    protected override void OnStart()
    {
        IActorFilter filter = filterObject!.Get<IActorFilter>()!;
        // Comes before the colliders are listened to, because OnCollected doesn't repeat a catch
        // for those who subscribe later.
        collectionSystem.Register(this);
        foreach (MonoActorColliderTrigger trigger in colliders)
        {
            // Take(1) ends the listening to this one collider; the others are stopped by Collect.
            trigger.OnEnterSelf.Where(filter.IsAllowed).Take(1).Subscribe(_ => Collect()).AddTo(this);
        }
    }

    protected override void OnDestroy() => onCollected.OnCompleted();
}

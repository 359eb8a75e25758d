using Bravonauts.Cameras;
using Bravonauts.Projectiles;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// The truck as a target. Hit, it is shocked; then its bags fly off over the ground and burst there, and when the last one has
/// burst the attack is over.
/// </summary>
public sealed class TruckProjectileTarget : Component, IProjectileTarget
{
    private const float BagJump = 1.2f;

    private const float LongestFlight = 1.1f;
    private const float SecondsBetweenLooks = 0.1f;

    /// <summary>Projectiles fly there, and the picture shakes as long as it is seen.</summary>
    [Required] public Transform? targetTransform;

    /// <summary>Seconds from the shock until the bags fly.</summary>
    public float shockDuration = 0.8f;
    [Required] public ParticleSystem? shockEffect;
    [Required] public List<TrashBag> trashBags = [];

    /// <summary>The template of what flies about when a bag bursts.</summary>
    [Required] public SceneObject? trashBreakEffect;
    [Required] public Collider? trashArea;
    [Required] public SceneEvent? sparkjawAttackComplete;
    [Required] public SceneEvent? truckShocked;

    /// <summary>Puts all bags back onto the truck.</summary>
    [Required] public SceneEvent? startIntroSceneEvent;
    public string scatterSoundGroup = "sfx_Zbv_kvs_blast_scatters_rubbish";

    private readonly Subject<Unit> onShockedSubject = new();
    private readonly Subject<Unit> releaseJunkStream = new();

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public Vector3 Position => targetTransform!.Position;

    public void Hit()
    {
        sceneEventsController.OneShot(truckShocked!);
        shockEffect!.Play();
        onShockedSubject.OnNext(Unit.Default);
    }

    public void CouldNotFireAt() => Log.Info($"Could not fire at {this}");

    /// <summary>A truck doesn't ask for trouble.</summary>
    public void FireAtTarget() => Log.Info($"Not Implemented {this}");

    public bool TargetOnScreen(Vector3 position) => mainCamera.Sees(position);

    /// <summary>Emits when the bag has landed and burst.</summary>
    public Observable<Unit> JumpTrashBag(TrashBag bag, Vector3 position, float duration) => Cold.Defer(() =>
        bag.GameObject.Transform.JumpTo(position, BagJump, duration).Ease(Ease.Linear).ToObservable().Do(_ =>
        {
            trashBreakEffect!.Spawn(bag.GameObject.Transform.Position, Quaternion.Identity);
            bag.GameObject.SetActive(false);
            sceneEventsController.OneShot(bag.BreakEvent);
        }).AsUnitObservable());

    protected override void OnStart()
    {
        onShockedSubject.SelectMany(_ => Shock()).Subscribe(_ =>
        {
            audioService.PlaySoundGroup(scatterSoundGroup, Position);
            releaseJunkStream.OnNext(Unit.Default);
        }).AddTo(this);
        releaseJunkStream.SelectMany(_ => Rumble()).Subscribe().AddTo(this);
        releaseJunkStream.SelectMany(_ => Scatter()).Subscribe(_ =>
        {
            sceneEventsController.OneShot(sparkjawAttackComplete!);
            shockEffect!.Stop();
        }).AddTo(this);
        sceneEventsController.When(startIntroSceneEvent).Subscribe(_ => trashBags.ForEach(bag => bag.Reset())).AddTo(this);
    }

    private Observable<Unit> Shock()
    {
        Observable<Unit> shake = TargetOnScreen(Position)
            ? cameraShaker.ShakeCameraStream(0.5f, 0.33f, true, Ease.Linear) : Observable.Return(Unit.Default);
        return shake.Take(1).SelectMany(_ => After.Seconds(shockDuration));
    }

    /// <summary>Ends as soon as the truck has left the picture.</summary>
    private Observable<Unit> Rumble() => Cold.Defer(() => cameraShaker.ShakeCameraStream(3, 0.33f, true, Ease.Linear))
        .Take(1)
        .SelectMany(_ => cameraShaker.ShakeCameraStream(2, 0.75f, true, Ease.Linear))
        .Until(Every.Seconds(SecondsBetweenLooks, first: 0).Where(_ => !TargetOnScreen(Position)));

    private Observable<Unit> Scatter() => Join.AllEnded(trashBags.Select(bag =>
        JumpTrashBag(bag, trashArea!.RandomPointInTrashArea(), Rng.Range(0, LongestFlight))).ToList());
}

using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Shoots a splash of line at the child: it sticks to the screen, the picture trembles, and the hero laughs.</summary>
public sealed class FwishWebBehaviour : Component, IPlayOnceBehaviour
{
    private const float SecondsToShot = 0.06f;
    private const float SecondsToLaugh = 0.65f;
    private const float SecondsToScreen = 1.15f;
    private const float SecondsToFall = 2.9f;

    /// <summary>So that it is at the screen in time, from wherever it comes.</summary>
    private const float SpeedPerUnit = 1.45f;

    private static readonly AnimatorName ShootWebRightHand = "Fwish";
    private static readonly AnimatorName Laugh = "Laugh";

    /// <summary>Carries particles that fly along their z axis.</summary>
    [Required] public SceneObject? webPrefab;
    public Color webColor = Color.White;

    [Inject("main")]
    private readonly Camera camera = null!;

    [Inject("cameraGroup", Optional = true)]
    private readonly Transform? cameraGroup;

    [Inject]
    private readonly IAudioService audioService = null!;

    private ParticleSystem webParticle = null!;
    private Animator animator = null!;

    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.FwishWeb };

    public Observable<Unit> Activate() => Cold.Defer(() =>
    {
        animator.SetTrigger(ShootWebRightHand);
        audioService.TriggerCustomEvent("WebShootSplat", Transform);
        webParticle.Transform.SetParent(null);
        webParticle.Stop();

        // Once it is off, it gets to the screen, whoever still waits for it.
        At(SecondsToShot, Shoot);
        At(SecondsToScreen, Stick);
        At(SecondsToFall, () => webParticle.Play());
        return After.Seconds(SecondsToLaugh).Do(_ => animator.SetTrigger(Laugh));
    });

    public void Stop() { }

    protected override void OnStart()
    {
        animator = GetInChildren<Animator>()!;
        webParticle = webPrefab!.Spawn(Transform.Position, Quaternion.Identity).Get<ParticleSystem>()!;
        webParticle.startColors = new Gradient((0, webColor));
        SceneObject.WhenDestroyed.Subscribe(_ => webParticle.OrNull()?.SceneObject.Destroy());
    }

    private void At(float seconds, Action act) => After.Seconds(seconds).Where(_ => webParticle.Exists()).Subscribe(_ => act()).AddTo(this);

    private void Shoot()
    {
        Vector3 hand = Get<IAnchoringComponent>()!.GetPosition("rightHand");
        Vector3 way = camera.Transform.Position - hand;
        webParticle.speed = way.Length() * SpeedPerUnit;
        webParticle.Transform.SetPositionAndRotation(hand, Rotations.Look(way));
        webParticle.Transform.SetParent(cameraGroup ?? camera.Transform);
        webParticle.Play();
    }

    private void Stick()
    {
        webParticle.Pause();
        camera.Transform.ShakePosition(new Vector3(0.035f), 0.65f, 10, 90, fadeOut: true).Blended();
    }
}

using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Projectiles;
using Bravonauts.Rides;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Weather;

/// <summary>
/// A windmill whose rotor turns with the wind, and faster when the child taps or cranks it. A hit knocks the rotor off; it has to be
/// put back, and the mill repaired three times.
/// </summary>
public sealed class Windmill : BusyActivity, IReferenceFloat, IOfferableActivity, IProjectileTarget
{
    public const int FullHealth = 3;
    private const float PushOfTap = 240;
    private const float KickOfRepair = 180;
    private const float RampOfTarget = 1;
    private const float RampOfSpeed = 2;

    /// <summary>Degrees a second. Right beside the hub the smallest movement is half a turn.</summary>
    private const float FastestCranked = 900;
    private const float SlowestHeard = 0.1f;

    /// <summary>Degrees a second: no more than three of its four sails pass a point, or the picture would flash.</summary>
    private const float FastestSeen = 270;

    public AudioSource? mechanicalLoop;
    public Curve mechanicalLoopVolumeCurve = Curve.Linear(0.2f, 0.2f, 1, 1);

    /// <summary>Carries the wind's <see cref="IReferenceFloat"/>.</summary>
    [Required] public SceneObject? windObject;

    /// <summary>What spins, about its own z axis.</summary>
    [Required] public Transform? windmillTransform;

    /// <summary>Degrees a second in a fresh breeze.</summary>
    public float baseSpeed = 45;

    /// <summary>The template of what the wind turns.</summary>
    [Required] public MonoActor? rotorActorPrefab;
    public Trait? rotorTrait = Traits.Rotor;
    [Required] public MonoSnapPeg? rotorSnapPeg;

    /// <summary>Where the rotor lands that was knocked off.</summary>
    [Required] public Transform? breakUnpegPoint;

    /// <summary>Keeps others away from the broken mill.</summary>
    public NavObstacle? breakObstacle;
    public ParticleSystem? smokeEffect;
    public SceneEvent? onWindmillBreakSceneEvent;
    public SceneEvent? onWindmillFixedSceneEvent;

    /// <summary>As long as it lasts the machinery is not heard.</summary>
    public SceneEvent? soundMuteSceneEvent;

    private readonly ObservableValue<float> currentSpeed = new();
    private readonly ObservableValue<int> health = new(FullHealth);
    private readonly ObservableValue<bool> canMakeSound = new(true);

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IReferenceFloat wind = null!;
    private float targetSpeed;

    /// <summary>How fast it turns, in degrees a second.</summary>
    public ReadOnlyObservableValue<float> Value => currentSpeed;

    /// <summary><see cref="FullHealth"/> when it is whole.</summary>
    public ReadOnlyObservableValue<int> Health => health;

    public ReadOnlyObservableValue<bool> CanMakeSound => canMakeSound;

    public MonoActor RotorActor => field ??= rotorActorPrefab!.Spawn(Vector3.Zero, Rotations.FromEuler(0, 180, 0));

    public bool IsBroken => health.Value < FullHealth || rotorSnapPeg!.IsEmpty();

    /// <summary>Where it can be hit.</summary>
    public Vector3 Position => rotorSnapPeg!.ApproachPosition();

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>Takes its rotor back. Whoever brings it puts it on the peg.</summary>
    public bool Offer(IActor actor) => actor.Has(rotorTrait) && Borrow(actor) != null;

    public void Hit()
    {
        audioService.PlaySoundGroup("sfx_Zbv_kvs_windmill_breaking", Position);
        if (Has(RotorActor) || Borrow(RotorActor) != null)
        {
            Break();
        }
    }

    /// <summary>One of the three steps.</summary>
    public void Repair()
    {
        health.Value = Math.Min(health.Value + 1, FullHealth);
        currentSpeed.Value += KickOfRepair;
        if (health.Value < FullHealth)
        {
            Smoke(0.5f / health.Value);
            audioService.PlaySoundGroup("sfx_Zbv_kvs_windmill_start_fail", Position);
            return;
        }

        smokeEffect?.Stop();
        Block(false);
        Tell(onWindmillFixedSceneEvent);
        audioService.StopSoundGroup("sfx_Zbv_kvs_windmill_broken_smoke_loop");
        audioService.PlaySoundGroup("sfx_Zbv_kvs_windmill_start_success", Position);
    }

    public void CouldNotFireAt() => Log.Info($"Could not fire at {this}");

    public void FireAtTarget() => Log.Info($"Fire at target not implemented in {this}");

    protected override void OnStart()
    {
        wind = windObject!.Get<IReferenceFloat>()!;
        Block(false);
        TakeIn(RotorActor);
        rotorSnapPeg!.PegActor(RotorActor, "hold", true);
        ITouchInputComponent touch = RotorActor.GetActorComponent<ITouchInputComponent>()!;

        // Whoever has just brought it back does not crank it.
        touch.OnDragBegin.Select(_ => IsBroken ? Observable.Empty<PointerData>() : touch.OnDragUpdate.Do(touch.KeepFor)).Switch()
            .Subscribe(Crank).AddTo(this);
        touch.OnPointerClick.Where(_ => !IsBroken).Subscribe(_ => targetSpeed += PushOfTap).AddTo(this);
        rotorSnapPeg.PeggedActors.Where(rotor => rotor == null).Subscribe(_ => currentSpeed.Value = 0).AddTo(this);
        sceneEventsController.WhenStarted(soundMuteSceneEvent).Subscribe(_ => canMakeSound.Value = false).AddTo(this);
        sceneEventsController.WhenEnded(soundMuteSceneEvent).Subscribe(_ => canMakeSound.Value = true).AddTo(this);
        mechanicalLoop?.Play();
    }

    protected override void OnUpdate()
    {
        float strength = wind.Value.Value;
        targetSpeed += (baseSpeed * strength * strength - targetSpeed) * RampOfTarget * Time.Delta;
        float goal = IsBroken ? 0 : targetSpeed;
        currentSpeed.Value = float.Lerp(currentSpeed.Value, goal, Math.Clamp(RampOfSpeed * Time.Delta, 0, 1));
        windmillTransform!.LocalRotation *= Rotations.FromEuler(0, 0, Math.Clamp(currentSpeed.Value, -FastestSeen, FastestSeen) * Time.Delta);
        if (mechanicalLoop != null)
        {
            float speed = MathF.Abs(currentSpeed.Value);
            mechanicalLoop.Run(MathF.Min(speed / (3 * baseSpeed), 0.8f) + 0.2f, mechanicalLoopVolumeCurve);
            mechanicalLoop.IsMuted = IsBroken || speed <= SlowestHeard || !canMakeSound.Value;
        }
    }

    private void Crank(PointerData finger) =>
        targetSpeed = Math.Clamp(baseSpeed * finger.DegreesAround(windmillTransform!.Position, mainCamera), -FastestCranked, FastestCranked);

    private void Break()
    {
        cameraShaker.ShakeCamera(0.33f, 0.55f, fadeOut: true, Ease.OutQuad);
        Tell(onWindmillBreakSceneEvent);
        Smoke(1);
        RotorActor.SwitchWalkingOff();
        rotorSnapPeg!.UnpegActor();
        IAnchoringComponent rotor = RotorActor.GetActorComponent<IAnchoringComponent>()!;

        // It falls there as everything does that is left in the air, upright however far it had turned.
        rotor.SetRotation(Rotations.FromEuler(0, 180, 0));
        rotor.SetPosition(breakUnpegPoint!.Position with { Y = rotorSnapPeg.Transform.Position.Y }, "hold");
        health.Value = 0;
        Block(true);
        Free(RotorActor);
        audioService.PlaySoundGroup("sfx_Zbv_kvs_windmill_broken_smoke_loop", Position);
    }

    private void Smoke(float lifetime)
    {
        if (smokeEffect != null)
        {
            smokeEffect.lifetime = lifetime;
            smokeEffect.Play();
        }
    }

    private void Block(bool isBlocked)
    {
        if (breakObstacle != null)
        {
            breakObstacle.Enabled = isBlocked;
        }
    }

    private void Tell(SceneEvent? sceneEvent)
    {
        if (sceneEvent != null)
        {
            sceneEventsController.OneShot(sceneEvent);
        }
    }
}

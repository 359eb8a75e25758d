using System.Collections;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;
using Utils = quillory.Utils;

namespace Bravonauts.Places.Park;

/// <summary>
/// Carries the villain: to a stall, through a loop that ends with something in his hand, and round the heroes, out of reach of whatever
/// touches it. Each flight takes over from the one before; a flight that is taken over never calls back.
/// </summary>
public sealed partial class HoverBoard : Component
{
    private const float SecondsWithoutJets = 1;
    private const int PuffsOfHit = 4;

    /// <summary>What is seen of it. Fingers and lines meet more.</summary>
    private static readonly Vector3 HalfSize = new(0.45f, 0.1f, 0.95f);

    /// <summary>The villain stands here.</summary>
    [Required] public MonoSnapPeg? snapPeg;

    /// <summary>Seconds in which it follows, when nothing has pushed it.</summary>
    public float rotationSmoothing = 0.25f;
    public float movementSmoothing = 0.25f;
    public float maxSpeed = 5;

    /// <summary>Outside of this radius round the middle of the fight it doesn't dodge, or it would be lost.</summary>
    public float maxDistToCenter = 5;
    [Required] public ParticleSystem[] jetParticleSystems = [];
    [Required] public ParticleSystem? smokeParticleSystem;
    [Required] public CacklorActivity? cacklorActivity;
    public float zPosModifier = 1;
    public float flightHeight = 2.75f;

    /// <summary>From the hero towards the middle of the fight.</summary>
    public float targetDistanceFromKippolad = 4;
    public float dodgeEnergyReplenishRate = 0.05f;
    public float dodgeEnergyCost = 0.25f;

    /// <summary>Up and down: radians a second, and units.</summary>
    public float bobSpeed = 2;
    public float bobAmount = 0.25f;
    [Required] public List<Transform> crashPositions = [];

    [Inject]
    private readonly IInGameCameraController cameraController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private Routine? flight;
    private IPlaySoundResult? engine;
    private Vector3 battleCenter;
    private Vector3 moveVelocity;
    private float rotationVelocity;
    private float dynamicMovementSmoothing;
    private float dynamicRotationSmoothing;
    private float movementSmoothingVelocity;
    private float rotationSmoothingVelocity;
    private float dodgeEnergy = 1;
    private int prevSmokeParticleCount;

    /// <summary>For each new puff of smoke.</summary>
    public event Action? OnSmokeParticleSpawn;

    public MonoSnapPeg SnapPeg => snapPeg!;

    public Vector3 Velocity => moveVelocity;

    private Vector3 Position
    {
        get => Transform.Position;
        set => Transform.Position = value;
    }

    /// <summary>Along a curve that ends there, the way that the goal looks.</summary>
    public void FlyPath(Transform posRefTransform, Action callback) => Begin(Path(posRefTransform, callback));

    /// <summary>A looping, in whose middle something is snatched.</summary>
    public void StealPropManeuver(Action snatchEventCallback)
    {
        Transform.PlaySound("sfx_park_board_steals");
        Begin(Steal(snatchEventCallback));
    }

    /// <summary>Round the heroes, for as long as the fight lasts.</summary>
    public void Fly()
    {
        Transform.SetParent(null);
        Begin(Hover());
    }

    /// <summary>Answers when it is within a unit of the goal.</summary>
    public void FlyTo(Vector3 targetPos, Action callback) => Begin(Approach(targetPos, callback));

    public void OnPointerDown(PointerData pointerEventData)
    {
        if (!snapPeg!.IsEmpty())
        {
            Dodge(EvaluateDodgeDir(pointerEventData.Position));
        }
    }

    public void Dodge(Vector3 direction)
    {
        if (Vector3.DistanceSquared(Position, battleCenter with { Y = 0 }) >= maxDistToCenter * maxDistToCenter)
        {
            return;
        }

        moveVelocity += direction.Normalized() * maxSpeed * dodgeEnergy;
        dynamicMovementSmoothing = float.Lerp(dynamicMovementSmoothing, 5, Math.Clamp(dodgeEnergy, 0, 1));
        dodgeEnergy = Math.Clamp(dodgeEnergy - dodgeEnergyCost, 0, 1);
        Transform.PlaySound("sfx_park_board_dodges");
    }

    /// <summary>Away from the finger, but neither down onto the ground nor up out of the picture.</summary>
    public Vector3 EvaluateDodgeDir(Vector2 screenPos)
    {
        Vector3 away = Position + Vector3.UnitY - OnPlane(screenPos);
        if ((away.Y < 0 && Position.Y < 2) || (away.Y > 0 && Position.Y > 3))
        {
            away.Y = 0;
        }

        return away.Normalized();
    }

    /// <summary>Where a point of the screen lies at the board's depth.</summary>
    public Vector3 OnPlane(Vector2 screenPos)
    {
        Vector3 normal = -mainCam.Transform.Forward;
        return Utils.GetPlaneAndRayIntersectionPoint(new Plane(normal, -Vector3.Dot(normal, Position)), mainCam.ScreenRay(screenPos),
            includeReversedRayDirection: true);
    }

    /// <summary>Where a line that has met something here is seen to hold, as the board sees that itself.</summary>
    public static Vector3 OnBoard(Vector3 place) => place / MathF.Max(1, (place / HalfSize).Length());

    public void WebProjectileHit(Vector3 hitPos, Vector3 hitVelocity)
    {
        moveVelocity += (hitVelocity with { Y = 0 }).Normalized() * 1.5f;
        dynamicMovementSmoothing = 5;
        Vector3 torque = Vector3.Cross(hitVelocity, hitPos - Position);
        Transform.Rotation *= Rotations.FromEuler(torque);
        float strength = MathF.Min(torque.Length(), 10);
        (rotationVelocity, dynamicRotationSmoothing) = (strength * 20, strength * 0.2f);
        dodgeEnergy = 1;
        smokeParticleSystem!.Emit(PuffsOfHit);
        StartRoutine(Stutter());
    }

    /// <summary>Without its rider it tumbles to the nearest place where it does no harm.</summary>
    public void Crash()
    {
        SetEngine(false);
        Begin(Tumble(crashPositions.MinBy(place => Vector3.Distance(place.Position, battleCenter with { Y = 0 }))!.Position));
    }

    protected override void OnStart() => cameraController.CurrentCameraTarget.Subscribe(target =>
    {
        if (cacklorActivity!.IsCacklorFightable.Value && target != null)
        {
            Begin(Hover());
        }
    }).AddTo(this);

    protected override void OnUpdate()
    {
        int count = smokeParticleSystem!.Count;
        for (int i = prevSmokeParticleCount; i < count; i++)
        {
            OnSmokeParticleSpawn?.Invoke();
        }

        prevSmokeParticleCount = count;
    }

    protected override void OnDisable()
    {
        flight = null;
        SetEngine(false);
    }

    private void Begin(IEnumerator next)
    {
        flight?.Stop();
        flight = StartRoutine(next);
    }

    private IEnumerator Stutter()
    {
        SetJets(false);
        yield return Wait.Seconds(SecondsWithoutJets);
        if (!snapPeg!.IsEmpty())
        {
            SetJets(true);
        }
    }

    /// <summary>A board without flames smokes.</summary>
    private void SetJets(bool isOn)
    {
        Array.ForEach(jetParticleSystems, jet => jet.emits = isOn);
        smokeParticleSystem!.ratePerUnit = isOn ? 0 : 2;
    }

    private void SetEngine(bool isOn)
    {
        if (isOn && engine == null)
        {
            engine = audioService.AdjustableLoopingSoundGroupStream("sfx_park_board_loop", Transform, follow: true);
        }
        else if (!isOn && engine != null)
        {
            engine = null;
            audioService.StopSoundGroup("sfx_park_board_loop");
        }
    }

    /// <summary>The faster, the higher.</summary>
    private void Hum(float speed) => engine?.UpdateVolumeAndPitch(1, 0.8f + 0.4f * MathF.Min(1, speed / maxSpeed));
}

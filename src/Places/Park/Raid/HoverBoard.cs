using System.Collections;
using Bravonauts.Cameras;
using Bravonauts.Looking;
using Bravonauts.Sounds;
using quillory;
using R3;
using Utils = quillory.Utils;

namespace Bravonauts.Places.Park;

/// <summary>
/// Carries the villain: to a stall, through a loop that ends with something in his hand, and round the heroes, out of reach of whatever
/// touches it. Each flight takes over from the one before; a flight that is taken over never calls back.
/// </summary>
public sealed class HoverBoard : Component
{
    private const float SecondsOfLoop = 0.5f;
    private const float LengthOfLoop = 3;
    private const float SecondsWithoutJets = 1;
    private const int PuffsOfHit = 4;

    /// <summary>From there on it turns to the hero again.</summary>
    private const float NearCenter = 3;
    private const float LeastHeight = 1;

    /// <summary>Higher up his head would be out of the picture.</summary>
    private const float MostHeight = 3.7f;
    private const float GravityOfCrash = 10;
    private const float SpinOfCrash = 360;
    private const float RadiusOfCrash = 2;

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

    private Vector3 Bob => new(0, MathF.Sin(Time.Now * bobSpeed) * bobAmount, 0);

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
        return Utils.GetPlaneAndRayIntersectionPoint(new Plane(normal, -Vector3.Dot(normal, Position)), mainCam.ScreenRay(screenPos), includeReversedRayDirection: true);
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

    private IEnumerator Path(Transform goal, Action callback)
    {
        SetEngine(true);
        SetJets(true);
        var way = new Bezier(Position, Position + Transform.Forward * 5, goal.Position - goal.Forward * 2, goal.Position);
        (float travelled, float speed, float change) = (0, moveVelocity.Length(), 0);
        while (travelled < way.length)
        {
            speed = SmoothDamp.Float(speed, maxSpeed, ref change, 0.2f);
            travelled += speed * Time.Delta;
            Ray now = way.GetRay(travelled);
            Transform.SetPositionAndRotation(now.Origin, Rotations.Look(now.Direction));
            Hum(speed);
            yield return null;
        }

        callback();
    }

    private IEnumerator Steal(Action callback)
    {
        Vector3 ahead = Transform.Forward;
        Vector3 axis = Transform.Right;
        Vector3 target = Position + (ahead with { Y = 0 }).Normalized() * LengthOfLoop;
        bool hasSnatched = false;
        for (float time = Time.Delta; time < SecondsOfLoop || !hasSnatched; time += Time.Delta)
        {
            float share = MathF.Min(1, time / SecondsOfLoop);
            Quaternion turn = Rotations.About(axis, share * 360);
            Vector3 forward = Vector3.Transform(ahead, turn);
            FlyUpdate(target, forward);
            Transform.Rotation = Rotations.Look(forward, Vector3.Transform(Vector3.UnitY, turn));
            if (!hasSnatched && share > 0.5f)
            {
                hasSnatched = true;
                callback();
            }

            yield return null;
        }

        while (true)
        {
            FlyUpdate(target + Bob, -ahead);
            yield return null;
        }
    }

    /// <summary>Back to the middle of what the child sees, and from there before whoever fights.</summary>
    private IEnumerator Hover()
    {
        SetEngine(true);
        SetJets(true);
        battleCenter = cameraController.CurrentCameraTarget.Value!.ReferencePoint;
        while (Vector3.Distance(Position, battleCenter with { Y = 0 }) > NearCenter)
        {
            Vector3 home = AboveGround((battleCenter with { Y = 0 }) + Bob);
            FlyUpdate(home, home - Position);
            yield return null;
        }

        while (true)
        {
            Vector3 hero = cacklorActivity!.TryGetTargetHero(out IActor? target) ? target!.Place("default") : battleCenter - new Vector3(0, 0, targetDistanceFromKippolad);
            Vector3 place = AboveGround(EvaluateTargetPosition(hero, battleCenter) + Bob);
            FlyUpdate(place, TowardChild.Turn(hero - place, Transform.Rotation));
            yield return null;
        }
    }

    private IEnumerator Approach(Vector3 goal, Action callback)
    {
        SetEngine(true);
        do
        {
            FlyUpdate(goal + Bob, moveVelocity with { Y = 0 });
            yield return null;
        }
        while (Vector3.DistanceSquared(Position, goal) > 1);
        callback();
    }

    /// <summary>Slowly at first, as if it still hoped, and then faster and faster.</summary>
    private IEnumerator Tumble(Vector3 goal)
    {
        Vector3 start = Position;
        float height = Vector3.Distance(start, goal) / 2;
        float duration = 2 * MathF.Sqrt(2 * GravityOfCrash * height) / GravityOfCrash;
        Vector3 axis = (goal - start).Normalized();
        Vector3 aside = Vector3.Cross(axis, Vector3.UnitZ).Normalized();
        SetJets(false);
        float timeScale = 0, change = 0, realTime = 0;
        for (float time = 0; time < duration; time += Time.Delta * timeScale)
        {
            realTime += Time.Delta;
            timeScale = SmoothDamp.Float(timeScale, 1, ref change, 2);
            float share = time / duration;
            float arc = Math.Clamp(Arc(share), 0, 1);
            smokeParticleSystem!.ratePerUnit = arc * 10;
            Vector3 corkscrew = Vector3.Transform(aside, Rotations.About(axis, time * 4 * SpinOfCrash)) * Math.Clamp(Arc(realTime / duration), 0, 1) * RadiusOfCrash;
            Position = Vector3.Lerp(start, goal, share) + Vector3.UnitY * height * arc + corkscrew;
            Transform.Rotation = Rotations.About(axis, Time.Delta * SpinOfCrash) * Transform.Rotation;
            yield return null;
        }

        Position = goal;
        Transform.PlaySound("sfx_park_board_crashes");
        Particles.DustPuff.Spawn(goal, Quaternion.Identity);
    }

    private static float Arc(float share) => share < 0.5f ? Easing.Quadratic.Out(2 * share) : 1 - Easing.Quadratic.In(2 * share - 1);

    private static Vector3 AboveGround(Vector3 place) => place with { Y = MathF.Max(place.Y, LeastHeight) };

    private Vector3 EvaluateTargetPosition(Vector3 heroPosition, Vector3 pivotPosition) => heroPosition
        + ((pivotPosition - heroPosition) with { Y = 0 }).Normalized() * targetDistanceFromKippolad
        + new Vector3(0, flightHeight, zPosModifier);

    private void FlyUpdate(Vector3 targetPos, Vector3 targetFwdDir)
    {
        dynamicMovementSmoothing = SmoothDamp.Float(dynamicMovementSmoothing, movementSmoothing, ref movementSmoothingVelocity, 0.5f);
        dynamicRotationSmoothing = SmoothDamp.Float(dynamicRotationSmoothing, rotationSmoothing, ref rotationSmoothingVelocity, 0.5f);
        if (!targetFwdDir.IsNear(Vector3.Zero))
        {
            Transform.Rotation = Utils.SmoothDampRotationUnclamped(Transform.Rotation, Rotations.Look(targetFwdDir), ref rotationVelocity, dynamicRotationSmoothing);
        }

        if (Position.Y > MostHeight)
        {
            moveVelocity.Y = MathF.Min(moveVelocity.Y, 0);
        }

        Position = SmoothDamp.Vector(Position, targetPos, ref moveVelocity, dynamicMovementSmoothing, maxSpeed);
        Hum(moveVelocity.Length());
        dodgeEnergy = Math.Clamp(dodgeEnergy + Time.Delta * dodgeEnergyReplenishRate, 0, 1);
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

using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// Speeds up toward its goal, brakes in time, and looks at the child when it is there. Whoever swerves leans over; whoever hovers bobs.
/// </summary>
public sealed class InfiniteFlyingComponent : Component, IInfiniteFlyingComponent
{
    private const float SlowestFlight = 0.1f;
    private const float FacingViewer = 0.999999f;

    /// <summary>The share of its top speed at which it lies flat on the air.</summary>
    private const float ShareOfFullTilt = 0.9f;
    private const float DegreesPerUnitOfSwerve = 30;

    private static readonly Quaternion ToViewer = Rotations.FromEuler(0, 180, 0);

    /// <summary>Seconds in which it turns to its goal.</summary>
    public float flightDirMomentum = 0.2f;

    /// <summary>Speed gained or lost in a second.</summary>
    public float acceleration = 10;

    /// <summary>Units a second.</summary>
    public float maxSpeed = 10;
    public float stoppingDistance = 0.5f;

    /// <summary>How stiffly it is drawn upright again after a swerve, and how soon that calms down.</summary>
    public float tiltSpringForce = 20;
    public float tiltDamp = 1.5f;

    /// <summary>By how many degrees it bends forward at full speed. 0 for birds, whose bodies are level by nature.</summary>
    public float tiltAtFullSpeed = 90;
    public bool allowBobbing = true;
    public float bobFrequency = 2;
    public float bobAmplitude = 0.1f;

    private readonly ObservableValue<bool> isEnabled = new();
    private readonly Subject<Vector3> velocityStream = new();
    private readonly ReplaySubject<(float, float)> animationFloatValueStream = new(1);
    private readonly ReplaySubject<Quaternion> rotationStream = new(1);

    private IAnchoringComponent anchoringComponent = null!;
    private ReadOnlyObservableValue<(Vector3 Point, bool IsHeld)>? target;
    private Vector3 springTailPosition;
    private Vector3 tailVelocity;
    private Flight flight;
    private bool isBobbing;
    private Vector3 stationaryPosition;

    public Observable<Vector3> VelocityStream => velocityStream;

    public Observable<(float Mode, float Brake)> AnimationFloatValueStream => animationFloatValueStream;

    public Observable<Quaternion> RotationStream => rotationStream;

    public float MaxSpeed => maxSpeed;

    private Vector3 Place => anchoringComponent.GetPosition("default");

    void IInfiniteFlyingComponent.Enable() => isEnabled.Value = true;

    void IInfiniteFlyingComponent.Disable() => isEnabled.Value = false;

    public void SetDestinationStream(ReadOnlyObservableValue<(Vector3 Point, bool IsHeld)> target) => this.target = target;

    public void TeleportBy(Vector3 offset)
    {
        springTailPosition += offset;
        stationaryPosition += offset;
    }

    public void SetMaxSpeed(float newMaxSpeed) => maxSpeed = newMaxSpeed;

    protected override void OnWake()
    {
        anchoringComponent = Get<IAnchoringComponent>()!;
        springTailPosition = Place;
    }

    protected override void OnStart() => isEnabled.Subscribe(isOn =>
    {
        // Somebody else may have carried it elsewhere meanwhile.
        (flight, tailVelocity, isBobbing, springTailPosition) = (Flight.AtRest, Vector3.Zero, false, Place);
        rotationStream.OnNext(isOn ? ToViewer : Quaternion.Identity);
        if (!isOn)
        {
            animationFloatValueStream.OnNext((0, 0));
        }
    }).AddTo(this);

    protected override void OnUpdate()
    {
        if (!isEnabled.Value || target == null || Time.Delta <= 0)
        {
            return;
        }

        (Vector3 goal, bool isHeld) = target.Value;
        Steer(goal - Place);
        Vector3 velocity = flight.Direction * flight.Speed;
        if (allowBobbing)
        {
            Bob(velocity.Length());
        }

        velocityStream.OnNext(velocity);
        Pose(isHeld);
    }

    /// <summary>The tail follows like a stone on a rubber band. Where it is tells how the body leans.</summary>
    protected override void OnLateUpdate()
    {
        if (isEnabled.Value && Time.Delta > 0)
        {
            tailVelocity = (tailVelocity + (Place - springTailPosition) * tiltSpringForce * Time.PhysicsDelta) * (1 - 0.05f * tiltDamp);
            springTailPosition += tailVelocity * Time.Delta;
        }
    }

    private void Steer(Vector3 way)
    {
        float distance = way.Length();
        if (distance > stoppingDistance)
        {
            flight.Turn = SmoothDamp.Rotation(flight.Turn, Rotations.Look(way), ref flight.TurnVelocity, flightDirMomentum);
        }
        else if (flight.Speed == 0 && Quaternion.Dot(flight.Turn, ToViewer) <= FacingViewer)
        {
            flight.Turn = SmoothDamp.Rotation(flight.Turn, ToViewer, ref flight.TurnVelocity, 0.5f);
        }

        flight.Direction = Vector3.Transform(Vector3.UnitZ, flight.Turn);
        float brakingDistance = flight.Speed * flight.Speed / (2 * acceleration);
        flight.IsBraking = Vector3.Dot(way, flight.Direction) < 0 || distance < brakingDistance - 0.1f || distance < stoppingDistance;
        float change = !flight.IsBraking ? 1 : distance < stoppingDistance ? distance / stoppingDistance - 2 : -1;
        flight.Speed = Math.Clamp(flight.Speed + change * acceleration * Time.Delta, 0, maxSpeed);
    }

    private void Bob(float speed)
    {
        bool isHovering = speed < SlowestFlight;
        if (isHovering && !isBobbing)
        {
            stationaryPosition = Transform.Position;
        }

        if (isHovering || isBobbing)
        {
            Transform.Position = stationaryPosition + new Vector3(0, isHovering ? bobAmplitude * MathF.Sin(Time.Now * bobFrequency) : 0, 0);
        }

        isBobbing = isHovering;
    }

    private void Pose(bool isHeld)
    {
        float share = maxSpeed > 0 ? flight.Speed / maxSpeed : 0;
        flight.Mode = SmoothDamp.Float(flight.Mode, isHeld ? 1 : 0, ref flight.ModeVelocity, 0.2f);
        flight.Brake = SmoothDamp.Float(flight.Brake, flight.IsBraking ? share * 2 : 0, ref flight.BrakeVelocity, 0.3f);
        flight.Tilt = SmoothDamp.Float(flight.Tilt, MathF.Min(1, share / ShareOfFullTilt) * tiltAtFullSpeed, ref flight.TiltVelocity, 0.05f);
        animationFloatValueStream.OnNext((flight.Mode, flight.Brake));
        Quaternion headFirst = Rotations.Look(flight.Direction) * Rotations.About(Vector3.UnitX, flight.Tilt);
        rotationStream.OnNext(Quaternion.Slerp(Balanced(), headFirst, Math.Clamp(flight.Mode, 0, 1)));
    }

    /// <summary>Upright but for its swerves.</summary>
    private Quaternion Balanced()
    {
        Quaternion level = Rotations.Look(flight.Direction with { Y = 0 });
        Vector3 lag = springTailPosition - Place;
        Vector3 axis = Vector3.Transform(new Vector3(-lag.Z, 0, lag.X), Quaternion.Inverse(level));
        float degrees = MathF.Min(axis.Length() * DegreesPerUnitOfSwerve, 90);
        return degrees < 0.001f ? level : level * Rotations.About(axis.Normalized(), degrees);
    }

    private struct Flight
    {
        public static readonly Flight AtRest = new() { Turn = ToViewer, IsBraking = true };

        public float Speed;
        public Quaternion Turn;
        public float TurnVelocity;
        public Vector3 Direction;
        public bool IsBraking;
        public float Mode;
        public float ModeVelocity;
        public float Brake;
        public float BrakeVelocity;
        public float Tilt;
        public float TiltVelocity;
    }
}

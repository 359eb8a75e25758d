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
    private FreeFlight flight;
    private bool isBobbing;
    private Vector3 stationaryPosition;

    public Observable<Vector3> VelocityStream => velocityStream;

    public Observable<(float Mode, float Brake)> AnimationFloatValueStream => animationFloatValueStream;

    public Observable<Quaternion> RotationStream => rotationStream;

    public float MaxSpeed => maxSpeed;

    private Vector3 Place => anchoringComponent.GetPosition("default");

    private FlightManner Manner => new(flightDirMomentum, acceleration, maxSpeed, stoppingDistance, tiltAtFullSpeed);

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
        flight = FreeFlight.AtRest;
        tailVelocity = Vector3.Zero;
        isBobbing = false;
        springTailPosition = Place;
        rotationStream.OnNext(isOn ? FreeFlight.ToViewer : Quaternion.Identity);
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
        FlightManner manner = Manner;
        flight.Steer(goal - Place, FreeFlight.ToViewer, manner);
        flight.ChangeSpeed(goal - Place, manner);
        Vector3 velocity = flight.Direction * flight.Speed;
        if (allowBobbing)
        {
            Bob(velocity.Length());
        }

        velocityStream.OnNext(velocity);
        Quaternion turn = flight.Pose(isHeld, springTailPosition - Place, manner);
        animationFloatValueStream.OnNext((flight.Mode, flight.Brake));
        rotationStream.OnNext(turn);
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
}

using System.Collections;
using quillory.prototyping;
using Bezier = quillory.Bezier;

namespace Bravonauts.Places.SpaceRescue;

/// <content>Wherever he flies: after a finger, to a point, or along a curve. The newest of them wins.</content>
internal sealed partial class Voltan
{
    private const int CurveQuality = 20;
    private const float CurveAcceleration = 10;

    /// <summary>Over his head's own place.</summary>
    private const float HeightOfCrown = 0.3f;

    private const float BeforeCurveEnd = 0.5f;

    /// <summary>Braking for a sharp bend he doesn't come to a stop.</summary>
    private const float SlowestInCurve = 1.5f;

    /// <summary>From his feet to his middle, where the boots' thrust carries him.</summary>
    public const float BootsHeight = 0.65f;

    /// <summary>How deep he flies when a finger leads him.</summary>
    public float flyingZPos;

    /// <summary>The space all around him.</summary>
    [Required] public InputHandler? flightModeInputHandler;

    /// <summary>His own body, while he flies: whoever drags it leads him, too.</summary>
    [Required] public InputHandler? bodyInputHandler;

    [Required] public GuidingStar? guidingStar;

    private Vector3 flyToDestination;
    private Bezier followCurveBezier = new();
    private Vector3 randomDirection = Vector3.UnitY;
    private PointerData? spaceDragInputEventData;

    public bool IsInFlightMode { get; private set; }

    private Plane FlightPlane => Planes.Through(new Vector3(0, 0, flyingZPos), -Vector3.UnitZ);

    /// <summary>His boots hold him, so he never falls.</summary>
    protected override bool IsHeld => IsInFlightMode || base.IsHeld;

    /// <summary>Who has jet boots doesn't fall.</summary>
    public override void Fall(Vector3 landingPoint) => ActivateFlightMode();

    public override void ComeDown()
    {
        if (!IsDragged && !IsHeld && !DragAndConnectAgent.AttachedPeg.Exists())
        {
            ActivateFlightMode();
        }
    }

    public void ActivateFlightMode()
    {
        if (IsInFlightMode)
        {
            return;
        }

        DragAndConnectAgent.RemoveFromPeg();
        JetBootsFlyingAgent boots = JetBootsFlyingAgent;
        boots.Transform.SetParent(null);
        boots.Transform.SetPositionAndRotation(Transform.Position + Transform.Up * BootsHeight, Transform.Rotation);
        IsInFlightMode = true;
        IsInAir = true;
        DragAndConnectAgent.AttachToPeg(boots.SnapPeg);
        boots.TurnOn();
        FeelFingersInFlight(true);
    }

    /// <summary>His boots are off. Where he is then is up to the caller.</summary>
    public void DeactivateFlightMode()
    {
        if (!IsInFlightMode)
        {
            return;
        }

        DragAndConnectAgent.RemoveFromPeg();
        JetBootsFlyingAgent.TurnOff();
        IsInFlightMode = false;
        FeelFingersInFlight(false);
        JetBootsFlyingAgent.Transform.SetParent(Transform);
    }

    /// <summary>He follows the finger at once.</summary>
    public void SpacePointerDown(PointerData data)
    {
        spaceDragInputEventData = data;
        StartRoutine(FollowFinger(data));
    }

    public void SpacePointerUp(PointerData data)
    {
        if (spaceDragInputEventData == data)
        {
            spaceDragInputEventData = null;
            IsDragged = false;
        }
    }

    /// <summary>He lands, or something else has him, though the finger still lies there.</summary>
    public void LoseFinger() => IsDragged = false;

    /// <summary>Calls back when he is there, unless something newer comes between.</summary>
    /// <param name="forwardTiltMode">Flat on the air, as after a finger; else upright.</param>
    public Routine FlyToDestination(Vector3 destination, Action? callback = null, bool forwardTiltMode = false) =>
        StartRoutine(FlyTo(destination, callback, forwardTiltMode));

    /// <summary>Somewhere else, never quite the other way.</summary>
    public void FlyRandomDirection(float distance, Action? callback = null)
    {
        Vector3 turned = Vector3.Transform(randomDirection, Rotations.About(Vector3.UnitZ, Rng.Range(-90f, 90f)));
        randomDirection = (turned with { Y = Math.Clamp(turned.Y, -0.2f, 1) }).Normalized();
        FlyToDestination((Transform.Position with { Z = 0 }) + randomDirection * distance, callback, forwardTiltMode: true);
    }

    public void FollowCurve(Bezier bezier, Action? callback = null, bool forwardTiltMode = false) =>
        StartRoutine(FlyAlong(bezier, callback, forwardTiltMode));

    /// <summary>On foot a finger takes him by the body, and the sky doesn't call him.</summary>
    private void FeelFingersInFlight(bool isFlying)
    {
        DragAndConnectAgent.Enabled = !isFlying;
        bodyInputHandler!.Enabled = isFlying;
        flightModeInputHandler!.Enabled = isFlying;
    }

    /// <summary>Whoever else was touched tells him when the finger lifts.</summary>
    private bool IsDown(PointerData finger) => flightModeInputHandler!.TouchEventData == finger || bodyInputHandler!.TouchEventData == finger
        || finger.PressHit.Object.OrNull()?.Get<SkyToy>() != null;

    private Vector3 PlaceAt(Vector2 spot) => Utils.GetPlaneAndRayIntersectionPoint(FlightPlane, mainCamera.ScreenRay(spot));

    /// <summary>A finger near the upper edge calls his head there, not his feet. The picture comes after him.</summary>
    private Vector3 StayBelowEdge(Vector3 goal)
    {
        float height = HeadTransform.Position.Y - JetBootsFlyingAgent.Transform.Position.Y + HeightOfCrown;
        return goal with { Y = MathF.Min(goal.Y, PlaceAt(new Vector2(0, Screen.Height)).Y - MathF.Max(height, HeightOfCrown)) };
    }

    private IEnumerator FollowFinger(PointerData finger)
    {
        ActivateFlightMode();
        BeginOrder();
        IsDragged = true;
        VisualEffects.Instance?.DoSparkles(PlaceAt(finger.Position), 6, 0.6f);
        while (IsDragged && spaceDragInputEventData == finger && IsDown(finger))
        {
            ResetIdleTimeOut();
            Vector3 goal = StayAbovePlanet(StayBelowEdge(PlaceAt(finger.Position)));
            JetBootsFlyingAgent.SetDestination(goal, forwardTiltMode: true);
            guidingStar!.LeadTo(goal);
            LookAhead(goal);
            yield return null;
        }

        // Another finger may have taken over.
        if (!IsDragged || spaceDragInputEventData == finger)
        {
            IsDragged = false;
            JetBootsFlyingAgent.SetDestination(JetBootsFlyingAgent.DestinationPos, forwardTiltMode: false);
            LookAroundAgain();
        }
    }

    private IEnumerator FlyTo(Vector3 destination, Action? callback, bool forwardTiltMode)
    {
        Order order = BeginOrder();
        if (IsDragged)
        {
            // The child leads him.
            yield break;
        }

        ActivateFlightMode();
        JetBootsFlyingAgent boots = JetBootsFlyingAgent;
        flyToDestination = destination;
        bool isThere = false;
        while (order.IsCurrent && !isThere)
        {
            ResetIdleTimeOut();
            boots.SetDestination(flyToDestination, forwardTiltMode);
            LookAhead(flyToDestination);

            isThere = Vector3.Distance(boots.Transform.Position, flyToDestination) < boots.StoppingDistance;
            yield return null;
        }

        // Whoever ended it may have sent him elsewhere already.
        if (boots.DestinationPos == flyToDestination)
        {
            boots.SetDestination(boots.Transform.Position, forwardTiltMode: false);
        }

        LookAroundAgain();
        if (order.IsCurrent)
        {
            callback?.Invoke();
        }
    }

    private IEnumerator FlyAlong(Bezier bezier, Action? callback, bool forwardTiltMode)
    {
        Order order = BeginOrder();
        ActivateFlightMode();
        JetBootsFlyingAgent boots = JetBootsFlyingAgent;
        followCurveBezier = bezier;
        float speed = boots.CurrentSpeed;
        float travelled = 0;
        boots.IsKinematic = true;
        try
        {
            while (order.IsCurrent && travelled < bezier.length - BeforeCurveEnd)
            {
                ResetIdleTimeOut();
                float braking = Utils.CalculateUpwardDistanceTravelled(speed, CurveAcceleration);
                bool isFree = braking + 2 * bezier.GetGFactor(travelled + braking) < bezier.length - travelled;
                speed = Math.Clamp(speed + (isFree ? 1 : -1) * CurveAcceleration * Time.Delta, SlowestInCurve, boots.MaxSpeed);
                travelled += speed * Time.Delta;
                boots.SetCurrentSpeed(speed);
                Ray way = bezier.GetRay(travelled);
                boots.Transform.Position = way.Origin;
                boots.SetDestination(way.At(5), forwardTiltMode);
                yield return null;
            }
        }
        finally
        {
            boots.IsKinematic = false;
        }

        if (order.IsCurrent)
        {
            boots.SetDestination(boots.Transform.Position, forwardTiltMode: false);
            callback?.Invoke();
        }
    }

    /// <summary>To be called for as long as it holds. Whatever interests him more keeps his eyes.</summary>
    public void LookAhead(Vector3 goal)
    {
        if (LooksAtNothing)
        {
            LookingController.SetPointOfInterestIndefinitely(goal);
        }
    }

    /// <summary>He is where he was going.</summary>
    public void LookAroundAgain()
    {
        if (LooksAtNothing)
        {
            LookingController.LookAround();
        }
    }
}

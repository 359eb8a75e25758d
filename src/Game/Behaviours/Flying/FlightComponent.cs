/*
 * Flies an actor by a chase in two stages: targetPosition closes in on Destination, and the actor
 * closes in on targetPosition, which smooths its way. Flights returned as observables begin with
 * BeginFlight, which ends the one before through cancelPrevious. SetDestination only stores an
 * order; a deriving class has to call MoveToDestination once a frame to carry it out, and the
 * callback tells of the arrival. Both ways share the target, the last place and the smoothed
 * speed, and the speed in turn decides how far the body leans into its flight.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>What all who fly by <see cref="FlySettingsSo"/> have in common. Depth doesn't count for arriving.</summary>
public abstract class FlightComponent : Component, IFlyComponent
{
    private const string Body = "default";

    /// <summary>Above it gravity pulls.</summary>
    private const float MaxHeight = 55;
    /// <summary>
    /// Units a second: in a frame of 0.02 seconds the point aimed at is pushed away by 4 units.
    /// </summary>
    private const float RepelForce = 200;

    /// <summary>In direct flight: nearer than this it stays where it is.</summary>
    private const float NearEnough = 0.05f;

    /// <summary>In degrees, for who comes to rest.</summary>
    private const float Upright = 1;
    /// <summary>
    /// Degrees between two sets of Euler angles taken as vectors, not between two rotations.
    /// </summary>
    private const float NearlyAtRest = 0.1f;

    /// <summary>Its own colliders, from which it doesn't shy away.</summary>
    public List<Collider> myColliders = [];
    [Required] public FlySettingsSo? flySettings;

    private readonly UpdateUntilStream moveStream = new();
    /// <summary>
    /// Follow passes the pushed false on as its answer; the other streams take it only as a signal
    /// and work out their own.
    /// </summary>
    private readonly Subject<bool> cancelPrevious = new();
    /// <summary>
    /// Reused for each query. With more than three colliders near, the rest have no say in the
    /// push.
    /// </summary>
    private readonly Collider[] repelColliders = new Collider[3];
    private Action<bool>? arrivedCallback;
    private bool updatingToDestination;
    private Quaternion targetRotation = Quaternion.Identity;
    /// <summary>
    /// Where its own last step left it. Serves to measure speed and to notice that something else
    /// has moved the actor.
    /// </summary>
    private Vector3 previousActorPos;
    /// <summary>
    /// Runs ahead of the actor, which follows it in MoveActorToTarget.
    /// </summary>
    private Vector3 targetPosition;
    private float stoppingDistance;

    /// <summary>
    /// From 0 to 1, as a share of MaxVelocity, and smoothed, so it lags behind the real speed.
    /// </summary>
    public float NormalizedVelocity { get; private set; }

    /// <summary>The latest one, after it has given way to obstacles.</summary>
    public Vector3 Destination { get; private set; }

    protected FlySettingsVo Settings => flySettings!.FlySettings;

    protected Observable<bool> Cancelled => cancelPrevious;

    /// <summary>Whether a flight to a destination goes straight there.</summary>
    protected abstract bool FliesStraight { get; }

    /// <summary>
    /// A rate for Share, not degrees: 5 in a frame of 0.02 seconds closes a tenth of the turn that
    /// is left.
    /// </summary>
    protected virtual float TurnRate => Settings.TurnSmoothing;

    private IAnchoringComponent Anchor => field ??= Get<IAnchoringComponent>()!;

    private Vector3 Place => Anchor.GetPosition(Body);

    public static float Distance2D(Vector3 start, Vector3 end) => Vector2.Distance(start.XY(), end.XY());

    /// <summary>100 for equal turns, 0 for half a turn apart.</summary>
    public static float FacingAmount(Quaternion rotationA, Quaternion rotationB) => 100 * MathF.Abs(Quaternion.Dot(rotationA, rotationB));

    public static bool FacingPosition(Quaternion rotationA, Quaternion rotationB, float dotThreshold) =>
        FacingAmount(rotationA, rotationB) < dotThreshold;

    public abstract void StartFollowing(ReadOnlyObservableValue<Vector3> point, float speed, float stoppingRadius);

    public abstract void StopFollowing();

    public bool Arrived(Vector3 destination, float stoppingRadius) => Distance2D(Place, destination) <= stoppingRadius;

    public void SetDestination(Vector3 destination, Action<bool>? callback) => SetDestination(destination, 0.1f, callback);

    /// <summary>
    /// Nothing moves yet. A callback still waiting from an earlier order is replaced without being
    /// called.
    /// </summary>
    public void SetDestination(Vector3 destination, float stopDistance, Action<bool>? callback)
    {
        SetOutFromHere();
        Destination = destination;
        stoppingDistance = stopDistance;
        arrivedCallback = callback;
        updatingToDestination = true;
    }

    /// <summary>
    /// Puts the target onto the actor, so that the chase begins here and the jump isn't measured as
    /// speed.
    /// </summary>
    public void ResetStartingPosition()
    {
        targetRotation = Anchor.GetRotation(Body);
        previousActorPos = targetPosition = Place;
    }

    /// <summary>
    /// Ends only a flight begun by SetDestination. Its callback stays stored until Callback or a
    /// new order takes its place.
    /// </summary>
    public void Cancel() => updatingToDestination = false;

    /// <summary>
    /// Answers at most once for each order. The field is emptied before the call, because the
    /// callback may itself set a new destination with a new callback.
    /// </summary>
    public void Callback(bool arrived)
    {
        Action<bool>? callback = arrivedCallback;
        arrivedCallback = null;
        callback?.Invoke(arrived);
    }

    /// <summary>
    /// Ends the flights returned as observables; an order given by SetDestination goes on until
    /// Cancel.
    /// </summary>
    public void Stop() => cancelPrevious.OnNext(false);

    /// <summary>
    /// Arrival is measured to the Destination property, not to the parameter, since SteerTo may
    /// have moved it in front of an obstacle.
    /// </summary>
    public Observable<bool> FlyToWhileFacingDestination(Vector3 destination, float speed, float stoppingRadius) => Cold.Defer(() => moveStream
        .Reset(BeginFlight)
        .Update(() => SteerTo(destination, speed))
        .Until(() => Arrived(Destination, stoppingRadius))
        .Cancel(CancelAndEmitArrivedResult(stoppingRadius))
        .Stream());

    /// <summary>Along a path that begins at the actor and is turned as it flies.</summary>
    public Observable<bool> PathTweenTo(PathTweenToSettingsVo path, float speed) => Cold.Defer(() =>
    {
        BeginFlight();
        Vector3 start = Place;
        Destination = start + Anchor.GetDirectionUp(Body) * 10;
        // Turns the waypoints, which are given relative to the actor, to where its head points.
        // Depth is levelled out first, then speed adds a turn: half speed with a leanAmount of 1
        // makes 45 degrees about Y.
        Quaternion heading = PositionDirectionRotation(start, Destination with { Z = start.Z })
            * Rotations.About(Vector3.UnitY, NormalizedVelocity * 90 * Settings.leanAmount);
        Vector3[] way = [.. path.waypoints.Select(point => start + Vector3.Transform(point, heading))];
        return Follow(path, way, speed, carrier =>
        {
            Anchor.SetRotation(Quaternion.Slerp(Anchor.GetRotation(Body), carrier.Rotation, Share(path.RotateSmoothing)));
        }, tween => tween.FaceAlong(path.LookAhead, -Vector3.UnitY));
    });

    public Observable<bool> PathTweenToInWorldSpace(PathTweenToSettingsVo settings, float rotationSpeed, float speed) => Cold.Defer(() =>
    {
        BeginFlight();
        Destination = Place + Anchor.GetDirectionUp(Body) * 10;
        // Here the waypoints are places in the world and are taken as they are, neither moved to
        // the actor nor turned.
        return Follow(settings, [.. settings.waypoints], speed, _ =>
        {
            // MoveActorToTarget has just set previousActorPos to the present place, so this points
            // from the actor to its target.
            Vector3 ahead = (targetPosition - previousActorPos).Normalized();
            Anchor.SetActorForwardDirection(Vector3.Lerp(Transform.Forward, ahead, Share(rotationSpeed)));
        }, static tween => tween);
    });

    /// <summary>After the path it drifts on for a bit, and is done when it has come to rest.</summary>
    public Observable<bool> PathTweenToWithSmoothEnd(PathTweenToSettingsVo settings, float pathEndDrift, float speed) =>
        PathTweenTo(settings, speed).Where(static isThere => isThere).SelectMany(_ => Drift(settings, pathEndDrift));

    /// <summary>
    /// Without this a first flight would measure its way from the world's origin.
    /// </summary>
    protected override void OnStart() => previousActorPos = Destination = targetPosition = Place;

    /// <summary>Ends the one before.</summary>
    protected void BeginFlight()
    {
        // Comes first, so that the old flight has had its signal before the shared target is set
        // anew.
        cancelPrevious.OnNext(false);
        SetOutFromHere();
    }

    /// <summary>Whoever has been moved since his last flight would go back there first.</summary>
    private void SetOutFromHere()
    {
        // An exact comparison works because UpdateNormalizedSpeed stores the very place it reads
        // back. If nothing else has moved the actor, the target keeps its lead and one flight
        // flows into the next.
        if (Place != previousActorPos)
        {
            ResetStartingPosition();
        }
    }

    /// <summary>One step toward a point: slowly as long as it looks elsewhere.</summary>
    protected void SteerTo(Vector3 point, float speed)
    {
        // Taken before the turn of this frame. CollisionAvoidance must then come before the move,
        // because it writes the Destination that the move reads.
        float facing = FacingShare(point);
        FaceDestination(point, NormalizedVelocity);
        CollisionAvoidance(point);
        MoveTargetToDestination(Destination, facing * (speed < 0 ? Settings.MaxVelocity : speed));
        MoveActorToTarget();
    }

    /// <summary>One step of a flight to a destination. Calls back when it has come to rest there.</summary>
    protected void MoveToDestination()
    {
        if (!updatingToDestination)
        {
            return;
        }

        // Destination is read and written again here, so what gravity or an obstacle shifts
        // carries over into the next frame.
        Destination = ApplyGravity(Destination, 1);
        float facing = FacingShare(Destination);
        FaceDestination(Destination, NormalizedVelocity);
        CollisionAvoidance(Destination);
        if (FliesStraight)
        {
            MoveActorToDestination(Destination);
        }
        else
        {
            MoveTargetToDestination(Destination, facing * Settings.MaxVelocity);
            MoveActorToTarget();
        }

        if (Arrived(Destination, stoppingDistance) && IsAtRest())
        {
            // Lowered before the callback, which may give a new order; lowering it afterwards
            // would switch that one off.
            updatingToDestination = false;
            Callback(true);
        }
    }

    /// <summary>Whoever leans aside at rest has turned further, but about the same axis: that counts.</summary>
    private bool IsAtRest()
    {
        Vector3 angles = Rotations.ToEuler(Anchor.GetRotation(Body));
        var turned = new Vector3(AroundZero(angles.X), AroundZero(angles.Y), AroundZero(angles.Z));
        // Without a stationary rotation no turn is waited for. Otherwise only the direction
        // counts: angles of (0, 0, 14) are at rest for a setting of (0, 0, 10).
        return turned == Vector3.Zero || Settings.stationaryRotation == Vector3.Zero
            || Vectors.Angle(turned, Settings.stationaryRotation) <= NearlyAtRest;

        // Just short of a whole turn is as good as none.
        static float AroundZero(float degrees) => degrees > 360 - Upright ? degrees - 360 : degrees;
    }

    /// <summary>
    /// The part of what is left that one frame covers: a rate of 8 in 0.02 seconds gives 0.16. The
    /// limit of 1 keeps a long frame from overshooting.
    /// </summary>
    private static float Share(float rate) => Math.Clamp(Time.Delta * rate, 0, 1);

    /// <summary>
    /// TurnThreshold is the least share of speed: at 0.2, an actor that looks the other way (-1)
    /// still flies at a fifth.
    /// </summary>
    private float FacingShare(Vector3 point) => Math.Clamp(FacingDestinationDot(point), Settings.TurnThreshold, 1);

    /// <summary>1 if its head points there, -1 if its feet do.</summary>
    private float FacingDestinationDot(Vector3 point) =>
        Vector3.Dot(Anchor.GetDirectionUp(Body), ((point - Place) with { Z = 0 }).Normalized());

    private Quaternion PositionDirectionRotation(Vector3 origin, Vector3 point)
    {
        Vector3 way = (point - origin).Normalized();
        // Two equal places give no direction to look in, hence no turn at all.
        return way == Vector3.Zero ? Quaternion.Identity : Rotations.Look(way) * Rotations.FromEuler(Settings.rotationOffset);
    }

    private void FaceDestination(Vector3 point, float normalized)
    {
        // 0 is the resting pose, 1 points fully along the flight. A leanAmount of 2, an
        // IdleRotateBack of 0.1 and a speed of 0.2 give 0.6, so an actor that slows down swings
        // back to rest.
        float lean = Math.Clamp(Settings.leanAmount * (Settings.IdleRotateBack + normalized), 0, 1);
        targetRotation = Quaternion.Slerp(Rotations.FromEuler(Settings.stationaryRotation), PositionDirectionRotation(Place, point), lean);
        Anchor.SetRotation(Quaternion.Slerp(Anchor.GetRotation(Body), targetRotation, Share(TurnRate)));
    }

    private void CollisionAvoidance(Vector3 point) => Destination = Settings.avoidCollisions ? GetValidDestination(point) : point;

    private Vector3 GetValidDestination(Vector3 point)
    {
        Vector3 way = point - Place;
        Vector3 ahead = way.Normalized();
        float radius = Settings.spherecastRadius;
        // On a hit it aims short of the obstacle. Head-on against a wall at X 10 with radius 0.5,
        // normal and way add up to 2 radii, so it aims at X 9; along a surface it goes one radius
        // back and one aside.
        return Stage.Get<PhysicsWorld>().Cast(Solid.Sphere(Place, radius), ahead, out Hit hit, way.Length(), Settings.obstacleMask)
            ? hit.Point + (hit.Normal - ahead) * radius
            : point;
    }

    /// <summary>
    /// The speed is a rate for Share, so steps shrink as the gap closes. The push from others bends
    /// only this step and leaves Destination alone.
    /// </summary>
    private void MoveTargetToDestination(Vector3 point, float speed) =>
        targetPosition = Between(targetPosition, Settings.repelActors ? RepelOtherActors(point) : point, Share(speed));

    private Vector3 RepelOtherActors(Vector3 point)
    {
        int count = Stage.Get<PhysicsWorld>()
            .Overlapping(Solid.Sphere(Transform.Position, Settings.spherecastRadius), repelColliders, Settings.repelMask);
        (Vector3 sum, int others) = (Vector3.Zero, 0);
        for (int i = 0; i < Math.Min(count, repelColliders.Length); i++)
        {
            if (!myColliders.Contains(repelColliders[i]))
            {
                (sum, others) = (sum + repelColliders[i].Transform.Position, others + 1);
            }
        }

        // Away from the average place of the others, starting from the given point each time, so
        // the push doesn't add up over frames.
        return others == 0 ? point : point + (point - sum / others).Normalized() * RepelForce * Time.Delta;
    }

    private void MoveActorToTarget()
    {
        Anchor.SetPosition(Between(Place, targetPosition, Share(Settings.MoveSmoothing)), Body);
        UpdateNormalizedSpeed(Place);
    }

    private void MoveActorToDestination(Vector3 point)
    {
        Vector3 way = point - Place;
        float distance = way.Length();
        if (distance >= NearEnough)
        {
            // Slows down near the end: with a DecelerationDistance of 0.3, a distance of 0.175
            // gives (0.175 - 0.05) / 0.25 = half of followSpeed.
            float slower = distance > Settings.DecelerationDistance
                ? 1 : Scalars.InverseLerp(NearEnough, Settings.DecelerationDistance, Math.Clamp(distance, NearEnough, 0.3f));
            // Never further than the distance left, or a long frame would carry it past the point.
            Anchor.SetPosition(Place + way.Normalized() * MathF.Min(distance, Settings.followSpeed * slower * Time.Delta), Body);
        }

        // Also when it stood still, so that the measured speed sinks back to 0.
        UpdateNormalizedSpeed(Place);
    }

    private void UpdateNormalizedSpeed(Vector3 current)
    {
        if (Time.Delta > 0 && Settings.MaxVelocity > 0)
        {
            // 0.4 units in 0.02 seconds are 20 a second, with a MaxVelocity of 40 a share of 0.5.
            // More than full speed counts as 1.
            float speed = Vector3.Distance(current, previousActorPos) / Time.Delta / Settings.MaxVelocity;
            NormalizedVelocity = float.Lerp(NormalizedVelocity, MathF.Min(1, speed), Share(Settings.VelocitySmoothing));
        }

        // Also in a frame without time, or SetOutFromHere would take its own step for a move from
        // outside.
        previousActorPos = current;
    }

    /// <summary>
    /// Lowers the point aimed at, not the actor, and more the slower it flies: at rest, a Gravity
    /// of 10 takes 0.2 units in 0.02 seconds, at full speed nothing.
    /// </summary>
    private Vector3 ApplyGravity(Vector3 point, float multiplier) => Settings.Gravity > 0 && Place.Y > MaxHeight
        ? new Vector3(point.X, point.Y - Time.Delta * (1 - NormalizedVelocity) * Settings.Gravity * multiplier, Destination.Z)
        : point;

    /// <summary>About the world's origin, if the settings say so.</summary>
    private Vector3 Between(Vector3 from, Vector3 to, float share)
    {
        // A place at the origin has no direction to turn from, so it falls back to a straight
        // line.
        float length = from.Length() * to.Length();
        if (Settings.movementLerpMode != MoveMode.Slerp || length < 1e-5f)
        {
            return Vector3.Lerp(from, to, share);
        }

        // Between opposite places it stays at its depth.
        Vector3 axis = Vector3.Cross(from, to).Normalized();
        // Angle and length are blended apart: halfway from (2, 0, 0) to (0, 4, 0) is 45 degrees
        // round at a length of 3.
        float degrees = Vectors.Angle(from, to) * share;
        return Vector3.Transform(from.Normalized(), Rotations.About(axis == Vector3.Zero ? Vector3.UnitZ : axis, degrees))
            * float.Lerp(from.Length(), to.Length(), share);
    }

    /// <summary>
    /// Whoever is stopped within the radius has still arrived and answers true.
    /// </summary>
    private Observable<bool> CancelAndEmitArrivedResult(float radius) => cancelPrevious.Select(_ => Arrived(Destination, radius));

    /// <summary>The actor chases a carrier that goes the way ahead of it.</summary>
    private Observable<bool> Follow(PathTweenToSettingsVo path, Vector3[] way, float speed, Action<Transform> turn, Func<PathTween, PathTween> author)
    {
        Transform carrier = new SceneObject($"{SceneObject.Name}_pathParent").Transform;
        SceneObject.Scene!.Add(carrier.SceneObject);
        carrier.Position = Place;
        Tween tween = author(carrier.MoveAlong(way, speed < 0 ? path.Speed : speed, path.pathType).SpeedBased()).Ease(path.easing).OnStep(() =>
        {
            // The carrier's place passes through the same avoidance and chase as other flights.
            // The turn comes last, since it may need the places of this step.
            CollisionAvoidance(carrier.Position);
            MoveTargetToDestination(Destination, path.MoveSmoothing);
            MoveActorToTarget();
            turn(carrier);
        });
        // The first of the two answers wins: true when the carrier is at its end, though the actor
        // may still lag behind, or false when cancelled. The carrier is destroyed either way.
        return tween.ToObservable().Select(static _ => true).Merge(cancelPrevious).Take(1).Do(onDispose: carrier.SceneObject.Destroy);
    }

    private Observable<bool> Drift(PathTweenToSettingsVo path, float distance)
    {
        Vector3 end = Place + Anchor.GetDirectionUp(Body) * distance;
        return moveStream.Reset().Update(() =>
        {
            // Kept in its own variable, so that giving way to an obstacle doesn't shift the end
            // itself. Gravity pulls three times as hard as on a flight to a destination.
            end = ApplyGravity(end, 3);
            CollisionAvoidance(end);
            MoveTargetToDestination(Destination, path.DriftSpeed);
            MoveActorToTarget();
            FaceDestination(Destination, NormalizedVelocity);
        }).Until(() => Arrived(Destination, 0.01f) && Rotations.Angle(Anchor.GetRotation(Body), targetRotation) < Upright)
            .Cancel(CancelAndEmitArrivedResult(0.01f)).Stream();
    }
}

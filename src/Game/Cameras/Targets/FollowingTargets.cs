using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Cameras;

/// <summary>Keeps one distance to something that moves.</summary>
public sealed class BasicFollowTransformCameraTarget : Component, ICameraTarget
{
    public int priority;
    [Required] public Transform? target;

    /// <summary>In degrees.</summary>
    public Vector3 rotation;
    public Vector3 positionOffset;

    public Observable<Quaternion> TargetRotationStream => Observable.Return(Rotations.FromEuler(rotation));

    public Observable<Vector3> TargetPositionStream =>
        field ??= Every.LateFrame.Select(_ => target!.Position + positionOffset).DistinctUntilChanged();

    public int Priority => priority;
}

/// <summary>Keeps one distance to something that moves, and turns as it does.</summary>
public sealed class BasicRotationAndFollowTransformCameraTarget : Component, ICameraTarget
{
    public int priority;
    [Required] public Transform? target;
    public Vector3 positionOffset;

    public Observable<Quaternion> TargetRotationStream => field ??= Every.LateFrame.Select(_ => target!.Rotation).DistinctUntilChanged();

    public Observable<Vector3> TargetPositionStream =>
        field ??= Every.LateFrame.Select(_ => target!.Position + positionOffset).DistinctUntilChanged();

    public int Priority => priority;
}

/// <summary>Follows something ahead of where it faces, and steps back as it gets faster.</summary>
public sealed class FollowTransformCameraTarget : Component, ICameraTarget
{
    /// <summary>From 0 to 1: less takes the speed more as a share of <see cref="maxVelocity"/>.</summary>
    public float velocitySmoothing = 1;
    public float lookAheadDistance = 5;
    public float lookAheadSmoothing = 1;
    public float lookAheadWeight = 1;
    public float maxVelocity = 5;
    public float zoomWeight = 1;
    public Curve transition = Curve.Linear(0, 0, 1, 1);

    /// <summary>In degrees.</summary>
    public Vector3 cameraRotation;
    public Transform? followTarget;
    public float camZPos;
    public int priority;

    private readonly ObservableValue<Vector3> position = ObservableValue<Vector3>.Unset();
    private LookAhead lookAhead;
    private Vector3 lastPlace;

    public Observable<Quaternion> TargetRotationStream => field ??= Observable.Return(Rotations.FromEuler(cameraRotation));

    public Observable<Vector3> TargetPositionStream => position;

    public int Priority => priority;

    public float ZoomWeight => zoomWeight;

    public float LookAheadWeight => lookAheadWeight;

    public float LookAheadSmoothing => lookAheadSmoothing;

    public float VelocitySmoothing => 10 * Math.Clamp(1 - velocitySmoothing, 0, 1);

    public void SetWeights(float newZoomWeight, float newLookAheadWeight, float newLookAheadSmoothing) =>
        (zoomWeight, lookAheadWeight, lookAheadSmoothing) = (newZoomWeight, newLookAheadWeight, newLookAheadSmoothing);

    protected override void OnLateUpdate()
    {
        if (Time.Delta == 0 || !followTarget.Exists())
        {
            return;
        }

        float speed = NormalizedSpeed(followTarget.Position);
        Vector3 ahead = followTarget.Position + followTarget.Forward * lookAheadDistance * Math.Clamp(lookAhead.Weight, 0, 1);
        lookAhead.Step(speed, lookAheadWeight, lookAheadSmoothing, transition);
        position.Value = ahead with { Z = camZPos * (speed * zoomWeight + 1) };
    }

    private float NormalizedSpeed(Vector3 place)
    {
        float speed = Vector3.Distance(place, lastPlace) / Time.Delta;
        lastPlace = place;
        return Scalars.Lerp(speed, Math.Clamp(speed / maxVelocity, 0, 1), Time.Delta * VelocitySmoothing);
    }
}

/// <summary>Looks from a flying actor toward where it is going, and steps back as it gets faster.</summary>
public sealed class FollowFlyingActorCameraTarget : Component, ICameraTarget
{
    public float lookAheadSmoothing = 1;
    public float lookAheadWeight = 1;
    public float zoomWeight = 1;
    public Curve transition = Curve.Linear(0, 0, 1, 1);

    /// <summary>In degrees.</summary>
    public Vector3 cameraRotation;
    [Required] public MonoActor? actor;
    public float camZPos;
    public int priority;

    private LookAhead lookAhead;

    public Observable<Quaternion> TargetRotationStream => field ??= Observable.Return(Rotations.FromEuler(cameraRotation));

    public Observable<Vector3> TargetPositionStream => field ??= Follow();

    public int Priority => priority;

    public float ZoomWeight => zoomWeight;

    public float LookAheadWeight => lookAheadWeight;

    public float LookAheadSmoothing => lookAheadSmoothing;

    public void SetWeights(float newZoomWeight, float newLookAheadWeight, float newLookAheadSmoothing) =>
        (zoomWeight, lookAheadWeight, lookAheadSmoothing) = (newZoomWeight, newLookAheadWeight, newLookAheadSmoothing);

    private Observable<Vector3> Follow()
    {
        IFlyComponent flight = actor!.GetActorComponent<IFlyComponent>()!;
        return actor.GetActorComponent<IAnchoringComponent>()!.GetPostionStream("base").DistinctUntilChanged().Select(place =>
        {
            float speed = flight.NormalizedVelocity;
            float share = lookAhead.Step(speed, lookAheadWeight, lookAheadSmoothing, transition);
            return Vector3.Lerp(place, flight.Destination, Math.Clamp(share, 0, 1)) with { Z = camZPos * (speed * zoomWeight + 1) };
        });
    }
}

/// <summary>
/// Follows the hero whom the child used last, a little ahead of it and from further away while it moves.
/// When the hero stops, the view stays as it is.
/// </summary>
public sealed class FollowLastActiveHeroCameraTarget : Component, ICameraTarget
{
    public int priority;
    public float lookAheadSmoothing = 1;
    public float lookAheadWeight = 1;
    public float zoomWeight = 1;

    /// <summary>In degrees.</summary>
    public Vector3 cameraRotation;
    public Vector3 posOffset;
    public float camZPos = -18;

    /// <summary>Also follows into the depth.</summary>
    public bool useActorZ;
    public Curve transition = Curve.Linear(0, 0, 1, 1);
    public bool clampHorizontal;
    public List<AspectRatioClamps> horizontalClamps = [];

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private LookAhead lookAhead;

    /// <summary>Which way the hero moves; zero while nobody has moved yet.</summary>
    private Vector3 motion;
    private Vector3? lastPlace;

    public Observable<Quaternion> TargetRotationStream => field ??= Observable.Return(Rotations.FromEuler(cameraRotation));

    // It begins with the camera's own place, so that there is a view before any hero.
    public Observable<Vector3> TargetPositionStream => field ??= Cold.Defer(() =>
    {
        lastPlace = null;
        return activityTracker.LastHeroPositions().StartWith(mainCamera.Transform.Position).AgainWhenResized().Select(Frame);
    });

    public int Priority => priority;

    private Vector3 Frame(Vector3 place)
    {
        // An unchanged place comes only with a new shape of the window.
        if (place != lastPlace)
        {
            motion = lastPlace == null ? Vector3.Zero : (place - lastPlace.Value).Normalized();
            lastPlace = place;
            lookAhead.Step(motion.Length(), lookAheadWeight, lookAheadSmoothing, transition);
        }

        Vector3 ahead = place + posOffset + motion * lookAhead.Weight;
        if (clampHorizontal)
        {
            Vector2 clamps = horizontalClamps.NearestToScreen().HorizontalClamps;
            ahead.X = MathF.Max(clamps.X, MathF.Min(ahead.X, clamps.Y));
        }

        return ahead with { Z = (useActorZ ? ahead.Z : 0) + camZPos * (motion.Length() * zoomWeight + 1) };
    }

    /// <summary>How far to the sides the camera may go on a screen of about this shape.</summary>
    [Authored]
    public sealed class AspectRatioClamps : IForAspectRatio
    {
        public Vector2 aspectRatio;

        /// <summary>The least and the greatest x.</summary>
        public Vector2 horizontalClamps;

        public Vector2 AspectRatio => aspectRatio;

        public Vector2 HorizontalClamps => horizontalClamps;
    }
}

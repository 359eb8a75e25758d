/*
 * Turns orders to look at a point, an object, a stream of points or nothing in particular into two
 * head angles on the animator. An order either sets lookAtPosition itself or starts a routine,
 * held in lookCoroutine, that keeps setting it. OnLateUpdate makes a clamped aim of that position,
 * smooths toward it and passes the result to Show. Timed looks and streams that end fall back to
 * LookAround.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Looking;

/// <summary>
/// Turns a character's head to what it looks at, by two numbers of its animator. Left alone it glances here and there,
/// and now and then at the child.
/// </summary>
public sealed class UltimateLookingController : Component, IUltimateLookingController, ILookAtComponent
{
    private const float LookingAroundSmoothing = 0.55f;
    private const float LookingAtTargetSmoothing = 0.15f;
    private const float ShortestGlance = 2.5f;
    private const float LongestGlance = 4.5f;
    /// <summary>
    /// A chance of one in five, drawn only when the last glance wasn't at the camera; over time
    /// that makes about one glance in six.
    /// </summary>
    private const int GlancesForOneAtCamera = 5;
    private const float ReachOfGlances = 10;

    /// <summary>Degrees that nobody sees. Telling the animator only of more spares it work.</summary>
    private const float SmallestTurn = 0.1f;

    /// <summary>The head follows smoothly, so nobody sees that it is not aimed anew in every frame.</summary>
    private const int FramesBetweenAims = 3;

    private static readonly AnimatorName HorizontalRotation = "headRotation_horizontal";
    private static readonly AnimatorName VerticalRotation = "headRotation_vertical";

    public PrefabReferences? prefabReferences;

    /// <summary>Degrees up and down, and to the sides.</summary>
    public Vector2 maxLookAngles = new(10, 45);
    public Transform? objectOfInterest;

    private readonly Subject<Unit> stopStream = new();

    [Inject("main", Optional = true)]
    private readonly Camera? mainCam;

    private Vector2 lookAngleConstraints;
    private Transform? helperTransform;
    private Vector3 lookAtPosition;
    private Vector2 aim;
    private int framesToAim;
    private Vector2 smoothedLookAngles;
    private Vector2 shownLookAngles;
    private Vector2 velocity;
    private Routine? lookCoroutine;
    /// <summary>
    /// Set when the object is hidden while still enabled or gets an order while inactive; the next
    /// OnEnable then starts glancing.
    /// </summary>
    private bool wasHidden;
    private int othersGlancing;
    private float smoothing = LookingAroundSmoothing;

    private Transform Neck => prefabReferences!.NeckJointTransform!;

    public void LookAround()
    {
        if (this.Exists() && SceneObject.ActiveSelf)
        {
            Begin(LookHereAndThere());
        }
    }

    /// <summary>Until the answer is disposed, somebody else lets the head wander.</summary>
    public IDisposable LeaveGlances()
    {
        othersGlancing++;
        return Disposable.Create(() => othersGlancing--);
    }

    public void SetObjectOfInterestIndefinitely(Transform target) => SetTemporaryObjectOfInterest(target, float.PositiveInfinity);

    public void SetPointOfInterestIndefinitely(Vector3 point) => SetPointOfInterestIndefinitely(point, shouldStopStream: false);

    void ILookAtComponent.SetTarget(Vector3 point) => SetPointOfInterestIndefinitely(point, shouldStopStream: true);

    /// <summary>
    /// A stream passes false for its own points, as true would let its first point end it. No
    /// routine is left running, so nothing here leads back to glancing.
    /// </summary>
    public void SetPointOfInterestIndefinitely(Vector3 point, bool shouldStopStream)
    {
        if (shouldStopStream)
        {
            stopStream.OnNext(Unit.Default);
        }

        Enabled = true;
        EndRoutine();
        lookAtPosition = point;
    }

    public void SetPointOfInterestStream(Observable<Vector3> points)
    {
        // Ends the earlier stream before the new one listens to stopStream; afterwards it would
        // end both.
        stopStream.OnNext(Unit.Default);
        points.Until(stopStream).Until(SceneObject.WhenDestroyed).Do(onDispose: LookAround)
            .Subscribe(point => SetPointOfInterestIndefinitely(point, shouldStopStream: false));
    }

    public void SetTemporaryObjectOfInterest(Transform target, float duration) => Begin(LookAt(target, duration));

    public void SetTemporaryPointOfInterest(Vector3 point, float duration) => Begin(LookAt(point, duration));

    public void Stop()
    {
        // Has to come before the disabling: ending a stream runs LookAround, whose Begin sets
        // Enabled to true again.
        stopStream.OnNext(Unit.Default);
        Enabled = false;
    }

    /// <summary>
    /// Both limits must be 0 or more, since their negatives serve as the lower bounds.
    /// </summary>
    public void OverrideConstraints(Vector2 newConstraints) => lookAngleConstraints = newConstraints;

    public void ResetConstraints() => lookAngleConstraints = maxLookAngles;

    protected override void OnWake() => lookAngleConstraints = maxLookAngles;

    protected override void OnEnable()
    {
        prefabReferences ??= Get<PrefabReferences>();
        if (prefabReferences?.Animator == null || prefabReferences.NeckJointTransform == null)
        {
            Enabled = false;
            return;
        }

        // The neck as it stands at rest: the joint itself may turn.
        helperTransform ??= new SceneObject("NeckHelper", Neck.Parent!).Transform;
        helperTransform.LocalPosition = Neck.LocalPosition;
        helperTransform.LocalRotation = Neck.LocalRotation;
        if (wasHidden)
        {
            wasHidden = false;
            LookAround();
        }
    }

    protected override void OnStart()
    {
        bool hasOrders = lookCoroutine != null || lookAtPosition != default;
        if (hasOrders)
        {
            return;
        }

        if (objectOfInterest.Exists())
        {
            SetObjectOfInterestIndefinitely(objectOfInterest);
        }
        else
        {
            LookAround();
        }
    }

    /// <summary>
    /// Enabled is still true when the object was merely hidden, and false after Stop, so glancing
    /// resumes by itself only in the first case.
    /// </summary>
    protected override void OnDisable()
    {
        EndRoutine();

        // Whoever comes back into the scene is not to stare at what was there before.
        wasHidden = Enabled;
        (smoothedLookAngles, velocity) = (default, default);
        if (prefabReferences?.Animator.Exists() == true)
        {
            Show(default);
        }
    }

    protected override void OnLateUpdate()
    {
        // Aims anew every third frame; a counter set to 0 elsewhere makes the very next update
        // aim.
        if (--framesToAim <= 0)
        {
            framesToAim = FramesBetweenAims;
            // With limits of 10 and 45, a point 30 degrees up and 80 to the right gives an aim of
            // 10 and 45.
            aim = Vector2.Clamp(AnglesTo(lookAtPosition), -lookAngleConstraints, lookAngleConstraints);
        }

        smoothedLookAngles = SmoothDamp.Vector(smoothedLookAngles, aim, ref velocity, smoothing);
        // Measured from what was last shown, not from the last frame, so slow steps add up until
        // they count.
        if (Vector2.Distance(smoothedLookAngles, shownLookAngles) > SmallestTurn)
        {
            Show(smoothedLookAngles);
        }
    }

    private void Show(Vector2 lookAngles)
    {
        shownLookAngles = lookAngles;
        Animator animator = prefabReferences!.Animator!;
        // The animator takes shares of 90 degrees: 45 to the right becomes 0.5.
        animator.SetFloat(HorizontalRotation, lookAngles.Y / 90);
        animator.SetFloat(VerticalRotation, lookAngles.X / 90);
    }

    /// <summary>Degrees up, and to the character's right.</summary>
    private Vector2 AnglesTo(Vector3 point)
    {
        // Measured in the frame of the resting neck, so the head's present turn doesn't feed back
        // into its own aim.
        Vector3 way = helperTransform!.ToLocalDirection(point - Neck.Position);
        // Height against level distance keeps the upward angle within -90 to 90 whatever the side:
        // a way of (1, 1, 0) gives 45 up and 90 right.
        float level = MathF.Sqrt(way.X * way.X + way.Z * way.Z);
        return new Vector2(MathF.Atan2(way.Y, level), MathF.Atan2(way.X, way.Z)) * (180 / MathF.PI);
    }

    private void Begin(IEnumerator looking)
    {
        // First, because a stream that ends starts glancing through LookAround; EndRoutine below
        // then stops that routine before the new one starts.
        stopStream.OnNext(Unit.Default);
        Enabled = true;
        EndRoutine();
        if (SceneObject.ActiveInHierarchy)
        {
            lookCoroutine = StartRoutine(looking);
        }
        else
        {
            // By the time that he is back, it is long over.
            wasHidden = true;
        }
    }

    private void EndRoutine()
    {
        framesToAim = 0;
        lookCoroutine?.Stop();
        lookCoroutine = null;
    }

    private IEnumerator LookHereAndThere()
    {
        smoothing = LookingAroundSmoothing;
        objectOfInterest = null;
        bool wasAtCamera = false;
        while (true)
        {
            wasAtCamera = !wasAtCamera && mainCam.Exists() && Rng.Range(0, GlancesForOneAtCamera) == 0;
            lookAtPosition = wasAtCamera ? mainCam!.Transform.Position : RandomPoint();
            framesToAim = 0;
            yield return Wait.Seconds(Rng.Range(ShortestGlance, LongestGlance));
        }
    }

    private IEnumerator LookAt(Transform target, float duration)
    {
        smoothing = LookingAtTargetSmoothing;
        objectOfInterest = target;
        // With an infinite duration the loop ends only when the target is gone.
        for (float end = Time.Now + duration; Time.Now < end && target.Exists();)
        {
            lookAtPosition = target.Position;
            yield return null;
        }

        // Nothing may follow this: Begin stops the very routine that is running here.
        LookAround();
    }

    private IEnumerator LookAt(Vector3 point, float duration)
    {
        smoothing = LookingAtTargetSmoothing;
        lookAtPosition = point;
        yield return Wait.Seconds(duration);
        LookAround();
    }

    private Vector3 RandomPoint()
    {
        if (othersGlancing > 0)
        {
            return Neck.Position + Transform.Forward * ReachOfGlances;
        }

        // Drawn within the current limits, so overridden constraints narrow the glances
        // themselves, not just the clamped aim.
        Quaternion sideways = Rotations.About(Transform.Up, Rng.Range(-lookAngleConstraints.Y, lookAngleConstraints.Y));
        Quaternion upward = Rotations.About(Transform.Right, Rng.Range(-lookAngleConstraints.X, lookAngleConstraints.X));
        return Neck.Position + Vector3.Transform(Vector3.Transform(Transform.Forward * ReachOfGlances, sideways), upward);
    }
}

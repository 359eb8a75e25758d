/*
 * Keeps one point in the world, lookAtPosition, and turns the angles from the neck to it into two
 * animator parameters in each late update. Routines choose the point: one wanders, one follows a
 * target and one holds a place for a time. They are started through Look, which stops the one
 * before, so that two never fight over the point. The timed ones end by looking around again.
 * Enabling begins with objectOfInterest if it is set, and disabling forgets it and straightens the
 * head.
 */
using System.Collections;
using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>Turns a figure's head to what interests it, or lets it look here and there, and now and then at the child.</summary>
public class Gaze : Component, IRemembersPlaces
{
    private const float lookAroundIntervalMin = 2.5f;
    private const float lookAroundIntervalMax = 4.5f;
    private const float LookAroundDistance = 10;

    /// <summary>One look in so many goes to the child.</summary>
    private const int LooksAtChild = 5;

    private static readonly AnimatorName Horizontal = "headRotation_horizontal";
    private static readonly AnimatorName Vertical = "headRotation_vertical";

    [Required] public Transform? neckJointTransform;
    [Required] public Animator? animator;

    /// <summary>Up and down, and to the sides, in degrees.</summary>
    public Vector2 maxLookAngles = new(10, 45);

    /// <summary>Above 1 for somebody sluggish, below for somebody restless.</summary>
    public float twitchMultiplier = 1;
    public Transform? objectOfInterest;
    public float lookingAroundSmoothing = 0.55f;
    public float lookingAtTargetSmoothing = 0.15f;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private Quaternion neckAtRest;
    private Vector3 lookAtPosition;
    private Vector2 smoothedLookAngles;
    private Vector2 velocity;
    private float smoothing;
    private Routine? lookCoroutine;

    public Transform? ObjectOfInterest => objectOfInterest;

    /// <summary>Here and there, until told otherwise.</summary>
    public void LookAround() => Look(LookHereAndThere());

    /// <summary>Follows the target for a while, as long as it exists, and then looks around.</summary>
    public void SetTemporaryObjectOfInterest(Transform target, float duration = 2.5f) => Look(Follow(target, duration));

    /// <summary>
    /// Now plus infinity is infinity, so Follow ends only when the target no longer exists or
    /// another look replaces it.
    /// </summary>
    public void SetObjectOfInterestIndefinitely(Transform target) => SetTemporaryObjectOfInterest(target, float.PositiveInfinity);

    public void SetTemporaryPointOfInterest(Vector3 point, float duration) => Look(LookAt(point, duration));

    public void SetPointOfInterestIndefinitely(Vector3 point)
    {
        // The running routine has to stop first, or it would soon overwrite the point. The
        // smoothing stays as the last routine left it.
        Look(null);
        lookAtPosition = point;
    }

    /// <summary>
    /// This matters for a point that is held; a followed target has its position read anew each
    /// frame.
    /// </summary>
    public void ShiftBy(Vector3 way) => lookAtPosition += way;

    /// <summary>The head goes back to where it belongs.</summary>
    public void Stop() => Enabled = false;

    public void ResetNeckRotation() => Show(Vector2.Zero);

    /// <summary>
    /// Taken before the head is turned, as the zero from which OnLateUpdate measures.
    /// </summary>
    protected override void OnWake() => neckAtRest = neckJointTransform!.LocalRotation;

    protected override void OnEnable()
    {
        if (objectOfInterest.Exists())
        {
            // The target travels as an argument, so Look can clear the field before Follow sets it
            // again.
            SetObjectOfInterestIndefinitely(objectOfInterest);
        }
        else
        {
            LookAround();
        }
    }

    protected override void OnDisable()
    {
        lookCoroutine?.Stop();
        objectOfInterest = null;
        (smoothedLookAngles, velocity) = (Vector2.Zero, Vector2.Zero);
        ResetNeckRotation();
    }

    protected override void OnLateUpdate()
    {
        // As the neck would see it if the head did not move.
        Transform neck = neckJointTransform!;
        var frame = Quaternion.Inverse((neck.Parent?.Rotation ?? Quaternion.Identity) * neckAtRest);
        Vector3 way = Vector3.Transform(lookAtPosition - neck.Position, frame);
        // The length on the ground is never negative, so this stays within 90 degrees up or down
        // even for a point behind. A way of (0, 1, 1) gives 45 degrees, which the default limit
        // cuts to 10.
        float up = float.RadiansToDegrees(MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()));
        // Zero is straight ahead and a point behind comes near 180 degrees, so the head then rests
        // at its limit to one side.
        float aside = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
        Vector2 target = Vector2.Clamp(new Vector2(up, aside), -maxLookAngles, maxLookAngles);
        smoothedLookAngles = SmoothDamp.Vector(smoothedLookAngles, target, ref velocity, smoothing * twitchMultiplier);
        Show(smoothedLookAngles);
    }

    private void Look(IEnumerator? look)
    {
        // Must come before the rest: should enabling run OnEnable at once, the look begun there is
        // stopped and replaced by the lines below.
        Enabled = true;
        lookCoroutine?.Stop();
        objectOfInterest = null;
        // An inactive object starts no routine; OnEnable chooses a look once it is active.
        lookCoroutine = look != null && SceneObject.ActiveInHierarchy ? StartRoutine(look) : null;
    }

    private void Show(Vector2 degrees)
    {
        // The animator takes 90 degrees as 1, so 45 degrees to the side become 0.5.
        animator!.SetFloat(Vertical, degrees.X / 90);
        animator.SetFloat(Horizontal, degrees.Y / 90);
    }

    private IEnumerator LookHereAndThere()
    {
        smoothing = lookingAroundSmoothing;
        bool hasLookedAtChild = false;
        while (true)
        {
            // After a look at the child the draw is skipped, so two such looks never follow each
            // other.
            hasLookedAtChild = !hasLookedAtChild && Rng.Range(0, LooksAtChild) == 0;
            lookAtPosition = hasLookedAtChild ? mainCam.Transform.Position : SomewhereAhead();
            // The multiplier stretches waits as well as smoothing: at 2, a look lasts 5 to 9
            // seconds.
            yield return Wait.Seconds(Rng.Range(lookAroundIntervalMin, lookAroundIntervalMax) * twitchMultiplier);
        }
    }

    private Vector3 SomewhereAhead()
    {
        float up = Rng.Range(-maxLookAngles.X, maxLookAngles.X);
        float aside = Rng.Range(-maxLookAngles.Y, maxLookAngles.Y);
        // The direction starts from the figure's own forward, not the head's, so glances don't add
        // up and stay within the limits.
        return neckJointTransform!.Position
            + Transform.ToWorldDirection(Vector3.Transform(Vector3.UnitZ * LookAroundDistance, Rotations.FromEuler(up, aside, 0)));
    }

    private IEnumerator Follow(Transform target, float duration)
    {
        smoothing = lookingAtTargetSmoothing;
        float end = Time.Now + duration;
        // Look has cleared the field before this runs, so it is set here, and again on each pass
        // while the target is followed.
        for (objectOfInterest = target; Time.Now < end && target.Exists(); objectOfInterest = target)
        {
            lookAtPosition = target.Position;
            yield return null;
        }

        // Has to be the last step, since Look stops this very routine.
        LookAround();
    }

    private IEnumerator LookAt(Vector3 point, float duration)
    {
        (lookAtPosition, smoothing) = (point, lookingAtTargetSmoothing);
        yield return Wait.Seconds(duration);
        LookAround();
    }
}

/*
 * Keeps the vector from pivot to moon and turns it about a normal each frame, so the place is
 * always worked out anew from the pivot. While a finger holds the moon, OnUpdate stands aside and
 * Drag writes place, vector, distance, normal and speed. Once it is let go, OrbitToy's settling
 * eases the speed, and SettleStep eases the distance by the same share.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Circles its planet. A finger may pull it out and fling it round.</summary>
internal sealed class Moon : OrbitToy
{
    private const float FastDrag = 50;

    [Required] public Transform? pivotRef;

    /// <summary>Otherwise it always shows the same side.</summary>
    public bool transformCanSpin = true;

    private Vector3 orbitVector;
    private Vector3 orbitNormal = Vector3.UnitY;
    private Quaternion startRotation;
    private float defaultOrbitDistance;
    private float orbitDistance;
    private float distanceWhenLetGo;

    protected override float LongestSettling => 6;

    /// <summary>
    /// Makes HandleDragEnd replace a slower speed with TappedSpeed, in the direction the moon had
    /// before it was touched.
    /// </summary>
    protected override bool IsTooSlow => MathF.Abs(orbitSpeed) < DefaultOrbitSpeed;

    public override void HandleTap()
    {
        base.HandleTap();
        Transform.Fire("moons_on_tap");
    }

    protected override void OnWake()
    {
        base.OnWake();
        orbitVector = Transform.Position - pivotRef!.Position;
        startRotation = Transform.Rotation;
        // The part of straight up that is square to the start vector, so the start lies on the
        // orbit. From (3, -0.8, 0) the normal leans about 15 degrees. A start right above or below
        // the pivot leaves nothing, hence the fallback.
        Vector3 across = Vectors.ProjectOnPlane(Vector3.UnitY, orbitVector).Normalized();
        orbitNormal = across == Vector3.Zero ? Vector3.UnitY : across;
        defaultOrbitDistance = orbitVector.Length();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Direction and normal are not reset: the moon goes on from where it was.
        orbitDistance = defaultOrbitDistance;
    }

    protected override void OnUpdate()
    {
        if (IsHeldByFinger)
        {
            return;
        }

        orbitVector = Vector3.Transform(orbitVector, Rotations.About(orbitNormal, WholeSpeed * Time.Delta));
        // The vector gives only the direction here; its length is ignored, so that settling can
        // change the distance by itself.
        Transform.Position = pivotRef!.Position + orbitVector.Normalized() * orbitDistance;
        if (!transformCanSpin)
        {
            Transform.Rotation = startRotation;
        }
    }

    protected override void BeginSettling()
    {
        distanceWhenLetGo = orbitVector.Length();
        // Turning round both normal and speed leaves the motion as it is: -60 about a downward
        // normal is 60 about the upward one. It must happen before Settle reads orbitSpeed, whose
        // sign decides which way round the moon settles.
        if (orbitNormal.Y < 0)
        {
            (orbitNormal, orbitSpeed) = (-orbitNormal, -orbitSpeed);
        }
    }

    protected override void SettleStep(float share) => orbitDistance = float.Lerp(distanceWhenLetGo, defaultOrbitDistance, share);

    protected override IEnumerator Drag(PointerData finger)
    {
        Vector3 previous = default;
        // Starting at infinity forces a sample in the first frame, which has no previous vector to
        // compare with and so only sets the speed to 0.
        for (float elapsed = float.PositiveInfinity; ; elapsed += Time.Delta)
        {
            Vector3 before = Transform.Position;
            // One orbit's distance before the pivot, so a point on this plane is never nearer to
            // the pivot than the usual orbit.
            var plane = Planes.Through(pivotRef!.Position - Vector3.UnitZ * defaultOrbitDistance, -Vector3.UnitZ);
            Transform.Position = Utils.GetPlaneAndRayIntersectionPoint(plane, MainCam.ScreenRay(finger.Position));
            orbitVector = Transform.Position - pivotRef.Position;
            orbitDistance = orbitVector.Length();
            // In a fast drag the cross product below becomes before × now, the axis of the
            // finger's own stroke, so the orbit tilts with it. Otherwise a level tangent keeps the
            // normal leaning upwards. If the moon hasn't moved, the product is zero and the last
            // normal stays.
            Vector3 motion = MathF.Abs(orbitSpeed) > FastDrag ? before - Transform.Position : new Vector3(-orbitVector.Z, 0, orbitVector.X);
            Vector3 normal = Vector3.Cross(motion, orbitVector).Normalized();
            orbitNormal = normal == Vector3.Zero ? orbitNormal : normal;
            if (elapsed > SecondsBetweenSamples)
            {
                orbitSpeed = float.IsInfinity(elapsed) ? 0 : Vectors.SignedAngle(previous, orbitVector, orbitNormal) / SecondsBetweenSamples;
                (previous, elapsed) = (orbitVector, 0);
            }

            yield return null;
        }
    }
}

/*
 * Turns a ring about a slightly tilted axis and plays a note whenever the turn passes its mark.
 * The place in the tune is kept in turned, in degrees within one cycle. Drag and settling both set
 * it to 0 first and then move it on through PlayNotes, so each grip and each release starts the
 * tune anew. Once settled, the ring turns silently in OnUpdate.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Turns about its planet, not quite straight, and plays a little tune as it turns.</summary>
internal sealed class Ring : OrbitToy
{
    /// <summary>By how much it wobbles, in degrees.</summary>
    public float offCentreAngle = 2.5f;

    public List<AudioClip> audioNotes = [];

    /// <summary>Where each note sits, in half turns under a finger and in whole turns else. As many as there are notes.</summary>
    public List<float> noteTimes = [];
    [Required] public AudioSource? aSource;

    private Vector3 orbitNormal;
    private float turned;

    protected override float LongestSettling => 5;

    /// <summary>
    /// A ring keeps whatever speed it is let go with, even 0, and settling brings it to its own
    /// pace.
    /// </summary>
    protected override bool IsTooSlow => false;

    protected override void OnWake()
    {
        base.OnWake();
        // Leans away from the ring's own up, so turning about it makes the ring wobble. Taken
        // once, on waking.
        orbitNormal = Vector3.Transform(Transform.Up, Rotations.About(-Vector3.UnitZ, offCentreAngle));
    }

    protected override void OnUpdate()
    {
        if (!IsHeldByFinger)
        {
            Transform.Rotation = Rotations.About(orbitNormal, WholeSpeed * Time.Delta) * Transform.Rotation;
        }
    }

    protected override void BeginSettling() => turned = 0;

    protected override void SettleStep(float share) => PlayNotes(orbitSpeed * Time.Delta, 360);

    protected override IEnumerator Drag(PointerData finger)
    {
        turned = 0;
        var plane = Planes.Through(Transform.Position, orbitNormal);
        Vector3 grip = Under(finger, plane);
        Quaternion start = Transform.Rotation;
        float previous = 0;
        float sample = 0;
        for (float elapsed = 0; ; elapsed += Time.Delta)
        {
            float angle = Vectors.SignedAngle(grip, Under(finger, plane), orbitNormal);
            Transform.Rotation = Rotations.About(orbitNormal, angle) * start;
            // DeltaAngle goes the short way, so passing from 179 to -179 counts as a step of 2,
            // not -358.
            PlayNotes(Rotations.DeltaAngle(previous, angle), 180);
            previous = angle;
            if (elapsed > SecondsBetweenSamples)
            {
                (orbitSpeed, sample, elapsed) = (Rotations.DeltaAngle(sample, angle) / SecondsBetweenSamples, angle, 0);
            }

            yield return null;
        }
    }

    private Vector3 Under(PointerData finger, Plane plane) =>
        Utils.GetPlaneAndRayIntersectionPoint(plane, MainCam.ScreenRay(finger.Position)) - Transform.Position;

    /// <summary>One note at most in a frame.</summary>
    private void PlayNotes(float step, float degreesOfTurn)
    {
        // Adding the first time to the last leaves a rest before the tune repeats: times from 1/8
        // to 6/8 make 7/8, or 315 degrees of a whole turn. Lists that are empty or differ in
        // length give 0, and no tune.
        float cycle = noteTimes.Count == 0 || noteTimes.Count != audioNotes.Count ? 0 : (noteTimes[^1] + noteTimes[0]) * degreesOfTurn;
        if (cycle <= 0)
        {
            return;
        }

        for (int i = 0; i < noteTimes.Count; i++)
        {
            float place = noteTimes[i] * degreesOfTurn;
            // How far the note still lies ahead in the direction of the turn. At 40 with a step of
            // 8, a note at 45 is 5 ahead and sounds; so it does from 50 with a step of -8.
            float ahead = step >= 0 ? Scalars.Repeat(place - turned, cycle) : Scalars.Repeat(turned - place, cycle);
            if (ahead < MathF.Abs(step) && step != 0)
            {
                aSource!.PlayOnce(audioNotes[i]);
                break;
            }
        }

        turned = Scalars.Repeat(turned + step, cycle);
    }
}

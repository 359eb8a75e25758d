/*
 * Holds a sun at a fixed distance from the camera along x and animates it when tapped.
 * OnPointerDown counts the tap, picks a normal or a stronger set of values and restarts four
 * routines: Spin, Swell, WaveRays and ForgetTaps. The first three go on while their finger is the
 * one in pointerEventData, which OnPointerUp clears. Scales are set from those saved in OnWake, so
 * a routine can be cut off at any moment without lasting change.
 */
using System.Collections;
using System.Numerics;

namespace Bravonauts.Menus;

/// <summary>
/// Keeps its place in the picture wherever the camera goes. Tapped, it spins, swells and waves its rays; quick taps wind it up,
/// and a finger that rests on it keeps it going.
/// </summary>
public sealed class Sky_Sun : Component, IPointerDownHandler, IPointerUpHandler
{
    private const float baseRotationAmount = -140;
    private const float spamRotationAmount = -210;
    private const float normalDuration = 2.5f;
    private const float spamDuration = 4.5f;
    private const float loopingDuration = 2;
    private const int spamTapTriggerAmount = 3;
    private const float tapResetDelay = 1.5f;

    [Required] public Transform? cameraTransform;
    public Curve wobbleCurve = Curve.Constant(0);
    public Curve rayWobbleCurve = Curve.Constant(0);
    public List<Transform> rays = [];

    /// <summary>
    /// Matches rays by index and is filled once in OnWake, so rays must not grow after that.
    /// </summary>
    private readonly List<Vector3> raysBaseScale = [];
    /// <summary>
    /// The finger now resting on the sun, or null. The routines compare their own finger with it to
    /// see whether they should go on.
    /// </summary>
    private PointerData? pointerEventData;
    private Routine? spin;
    private Routine? swell;
    private Routine? rayWave;
    private Routine? tapReset;
    private Vector3 cameraOffset;
    /// <summary>
    /// Added on top of the camera's place; zero means no shift.
    /// </summary>
    private Vector3 offsetOverride;
    private Vector3 worldPosition;
    private Vector3 baseScale;
    private int tapCount;

    public bool IsSpamTapping => tapCount >= spamTapTriggerAmount;

    public void SetOffsetOverride(Vector3 offset) => offsetOverride = offset;

    public void ResetOffsetOverride() => offsetOverride = default;

    public void OnPointerDown(PointerData data)
    {
        // A second finger is ignored until the first is lifted.
        if (pointerEventData != null)
        {
            return;
        }

        pointerEventData = data;
        // Counted before IsSpamTapping is read, so the third quick tap is itself already a strong
        // one.
        tapCount++;
        (float duration, float rate, float strength) = IsSpamTapping
            ? (spamDuration, spamRotationAmount, 1.5f) : (normalDuration, baseRotationAmount, 1);
        Restart(ref spin, Spin(data, duration, rate));
        Transform.PlaySound("sfx_Zbv_sun");
        Restart(ref swell, Swell(data, duration, strength));
        Restart(ref rayWave, WaveRays(data, duration));
        // The wait starts over with each tap, so only the pause between two taps matters: three
        // taps 1.4 seconds apart still count together.
        Restart(ref tapReset, ForgetTaps());
    }

    public void OnPointerUp(PointerData data)
    {
        if (data == pointerEventData)
        {
            pointerEventData = null;
        }
    }

    protected override void OnWake()
    {
        worldPosition = Transform.Position;
        // Only X is used later. With the sun at 10 and the camera at 4 it is 6, so a camera at 9
        // puts the sun at 15.
        cameraOffset = worldPosition - cameraTransform!.Position with { Y = 0 };
        baseScale = Transform.LocalScale;
        raysBaseScale.AddRange(rays.Select(ray => ray.LocalScale));
    }

    protected override void OnLateUpdate() => Transform.Position =
        new Vector3(cameraTransform!.Position.X + cameraOffset.X, worldPosition.Y, worldPosition.Z) + offsetOverride;

    private void Restart(ref Routine? running, IEnumerator next)
    {
        // Two routines of one kind would both write the same scale or rotation, or an old timer
        // would clear the taps too early.
        running?.Stop();
        running = StartRoutine(next);
    }

    private IEnumerator ForgetTaps()
    {
        yield return Wait.Seconds(tapResetDelay);
        tapCount = 0;
    }

    private IEnumerator Spin(PointerData finger, float duration, float fullRate)
    {
        float time = 0;
        float rate = fullRate;
        while (time <= duration || finger == pointerEventData)
        {
            float share = time / duration;
            Transform.Rotate(new Vector3(0, 0, rate * Time.Delta));
            rate = (1 - share) * fullRate;
            // A resting finger sends the clock back to 0.5 seconds whenever it reaches half the
            // duration, so the spin doesn't die out. In a normal spin of 2.5 seconds the rate then
            // swings between about -112 and -70 degrees a second; once let go, it slows down to
            // nothing.
            time = finger == pointerEventData && share >= 0.5f ? 0.5f : time + Time.Delta;
            yield return null;
        }
    }

    private IEnumerator Swell(PointerData finger, float duration, float strength)
    {
        for (float time = 0; time < duration; time += Time.Delta)
        {
            SwellTo(wobbleCurve.Evaluate(time / duration) * strength);
            yield return null;
        }

        SwellTo(0);
        // The finger is checked only between waves, so a wave that has begun runs its full 2
        // seconds after the finger is lifted. These waves have normal strength even after quick
        // taps.
        while (finger == pointerEventData)
        {
            for (float time = 0; time < loopingDuration; time += Time.Delta)
            {
                SwellTo(wobbleCurve.Evaluate(time / loopingDuration));
                yield return null;
            }

            yield return null;
        }

        SwellTo(0);
    }

    private void SwellTo(float more) => Transform.LocalScale = baseScale + new Vector3(more);

    /// <summary>One ray grows while the next shrinks; under a resting finger they go in pairs.</summary>
    private IEnumerator WaveRays(PointerData finger, float duration)
    {
        for (float time = 0; time < duration; time += Time.Delta)
        {
            StretchRays(rayWobbleCurve.Evaluate(time / duration), together: 1);
            yield return null;
        }

        StretchRays(0, together: 1);
        while (finger == pointerEventData)
        {
            for (float time = 0; time < loopingDuration; time += Time.Delta)
            {
                StretchRays(rayWobbleCurve.Evaluate(time / loopingDuration), together: 2);
                yield return null;
            }
        }

        StretchRays(0, together: 1);
    }

    private void StretchRays(float more, int together)
    {
        for (int i = 0; i < rays.Count; i++)
        {
            // Divides first, then takes the remainder. With together at 1, rays 0 and 2 shrink
            // while 1 and 3 grow; at 2, rays 0 and 1 shrink while 2 and 3 grow. A negative curve
            // value turns this round.
            rays[i].LocalScale = raysBaseScale[i] + new Vector3(0, i / together % 2 == 0 ? -more : more, 0);
        }
    }
}

/*
 * Moves a cloud along x and puts it back at the far edge once it has left the near one. A tap
 * toggles the rain and starts a short wobble of the scale. Rain also ends by itself: StopRainLater
 * goes through the same ToggleRain as a tap, so flag, rate and timer change together.
 */
using System.Collections;
using System.Numerics;

namespace Bravonauts.Menus;

/// <summary>Drifts round and round, and rains for a while when it is tapped.</summary>
public sealed class Sky_Clouds : Component, IPointerDownHandler
{
    private const float baseRateOverTime = 7.5f;
    private const float toggleOffDelay = 8;
    private const float SecondsOfWobble = 0.65f;

    public Curve wobbleCurve = Curve.Constant(0);
    [Required] public ParticleSystem? rainParticleSystem;

    /// <summary>Along x, in a second.</summary>
    public float cloudSpeed = -0.3f;
    public Vector2 xMinMax = new(-75, 75);

    private Routine? wobble;
    private Routine? autoOff;
    private Vector3 baseScale;

    public bool IsRainActive { get; private set; }

    public void OnPointerDown(PointerData data)
    {
        ToggleRain();
        wobble?.Stop();
        // A wobble cut short leaves no trace, since the next one builds on baseScale and not on
        // the present scale.
        wobble = StartRoutine(Wobble());
        Transform.PlaySound("sfx_Zbv_cloud_puff");
    }

    protected override void OnWake()
    {
        baseScale = Transform.LocalScale;
        rainParticleSystem!.ratePerSecond = 0;
    }

    protected override void OnUpdate()
    {
        Vector3 place = Transform.Position;
        place.X += cloudSpeed * Time.Delta;
        // Only the edge it is heading for counts, so a cloud that starts beyond the other one
        // simply drifts in.
        if (cloudSpeed < 0 && place.X < xMinMax.X)
        {
            place.X = xMinMax.Y;
        }
        else if (cloudSpeed > 0 && place.X > xMinMax.Y)
        {
            place.X = xMinMax.X;
        }

        Transform.Position = place;
    }

    private void ToggleRain()
    {
        IsRainActive = !IsRainActive;
        rainParticleSystem!.ratePerSecond = IsRainActive ? baseRateOverTime : 0;
        // An old timer would toggle at the wrong time. Switched on at 0, off at 3 and on again at
        // 5 seconds, the rain would stop at 8 instead of 13.
        autoOff?.Stop();
        autoOff = IsRainActive ? StartRoutine(StopRainLater()) : null;
    }

    private IEnumerator StopRainLater()
    {
        yield return Wait.Seconds(toggleOffDelay);
        ToggleRain();
    }

    private IEnumerator Wobble()
    {
        for (float time = 0; time < SecondsOfWobble; time += Time.Delta)
        {
            Transform.LocalScale = baseScale + new Vector3(wobbleCurve.Evaluate(time / SecondsOfWobble));
            yield return null;
        }

        // The last step of the loop falls short of the curve's end, so the exact scale is set
        // here.
        Transform.LocalScale = baseScale;
    }
}

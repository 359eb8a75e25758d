/*
 * Moves a garment by adding a steady wind to a wave that lasts 1.6 seconds. A touch and a
 * countdown both call Wave, which sets the clock back to zero and picks a limb; OnUpdate turns
 * that clock into angles. The garment needs an ITouchInputComponent and both limbs before it
 * starts.
 */
using R3;

namespace Bravonauts.Places.Street;

/// <summary>Swings in the wind, and waves with one limb: when a finger touches it, and now and then by itself.</summary>
internal sealed class WavingGarment : Component
{
    private const float Seconds = 1.6f;

    [Required] public Transform? left;
    [Required] public Transform? right;

    private float phase;
    private float untilNext;
    /// <summary>
    /// Starts at the end of a wave, so that the garment hangs still until the first one.
    /// </summary>
    private float waved = Seconds;
    private int side;

    private void Wave() => (waved, side) = (0, Rng.Range(0, 2));

    protected override void OnStart()
    {
        (phase, untilNext) = (Transform.Position.X * 0.6f, Rng.Range(1f, 25f));
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
        {
            Transform.PlaySound("sfx_street_washing");
            Wave();
        }).AddTo(this);
    }

    protected override void OnUpdate()
    {
        // The phase comes from the place along the street, so neighbours swing slightly out of
        // step. The sum stays within 1.5 either way.
        float wind = MathF.Sin(Time.Now * 1.7f + phase) + 0.5f * MathF.Sin(Time.Now * 2.9f + phase * 2);
        untilNext -= Time.Delta;
        if (untilNext < 0)
        {
            untilNext = Rng.Range(12f, 30f);
            Wave();
        }

        waved = MathF.Min(Seconds, waved + Time.Delta);
        float lifted = MathF.Sin(waved / Seconds * MathF.PI);
        float waving = lifted * (115 + 28 * MathF.Sin(waved * 15));
        Transform.LocalEulerAngles = new Vector3(4 * wind, 0, 3 * wind + 6 * lifted * (side * 2 - 1));
        // Taking the wind off again keeps the limbs hanging straight down while the body rolls.
        left!.LocalEulerAngles = new Vector3(0, 0, -3 * wind - (side == 0 ? waving : 0));
        right!.LocalEulerAngles = new Vector3(0, 0, -3 * wind + (side == 1 ? waving : 0));
    }
}

/*
 * Turns a progress k into an eased one, without state and without clamping k. Out is generally In
 * turned about the middle, 1 - In(1 - k), and InOut is a half-sized In up to 0.5 followed by its
 * turned counterpart. Bounce goes the other way and derives In from Out, while Sinusoidal writes
 * out all three.
 */
namespace quillory;

/// <summary>
/// The published easing equations, as functions that go on beyond 0 and 1.
/// For tweens there is <see cref="Ease"/>, whose elastic swings a little faster.
/// </summary>
public static class Easing
{
    public static float Linear(float k) => k;

    /// <summary>
    /// Multiplies power - 1 times, so power has to be at least 1; 0 would still give k.
    /// </summary>
    private static float Power(float k, int power)
    {
        float result = k;
        for (int i = 1; i < power; i++)
        {
            result *= k;
        }

        return result;
    }

    private static float PowerOut(float k, int power) => 1 - Power(1 - k, power);

    /// <summary>
    /// For power 3, 0.25 gives 0.5³ / 2 = 0.0625 and 0.75 gives 1 - 0.0625 = 0.9375. Both branches
    /// meet at 0.5.
    /// </summary>
    private static float PowerInOut(float k, int power) => k < 0.5f ? Power(k * 2, power) / 2 : 1 - Power(2 - k * 2, power) / 2;

    public static class Quadratic
    {
        public static float In(float k) => Power(k, 2);

        public static float Out(float k) => PowerOut(k, 2);

        public static float InOut(float k) => PowerInOut(k, 2);
    }

    public static class Cubic
    {
        public static float In(float k) => Power(k, 3);

        public static float Out(float k) => PowerOut(k, 3);

        public static float InOut(float k) => PowerInOut(k, 3);
    }

    public static class Quartic
    {
        public static float In(float k) => Power(k, 4);

        public static float Out(float k) => PowerOut(k, 4);

        public static float InOut(float k) => PowerInOut(k, 4);
    }

    public static class Quintic
    {
        public static float In(float k) => Power(k, 5);

        public static float Out(float k) => PowerOut(k, 5);

        public static float InOut(float k) => PowerInOut(k, 5);
    }

    public static class Sinusoidal
    {
        public static float In(float k) => 1 - MathF.Cos(k * MathF.PI / 2);

        public static float Out(float k) => MathF.Sin(k * MathF.PI / 2);

        public static float InOut(float k) => 0.5f * (1 - MathF.Cos(MathF.PI * k));
    }

    public static class Exponential
    {
        /// <summary>
        /// The formula alone would give 2^-10 at 0, about 0.001, so the start is set to 0. Out and
        /// InOut reach their exact ends through this.
        /// </summary>
        public static float In(float k) => k == 0 ? 0 : MathF.Pow(2, 10 * (k - 1));

        public static float Out(float k) => 1 - In(1 - k);

        public static float InOut(float k) => k < 0.5f ? In(k * 2) / 2 : 1 - In(2 - k * 2) / 2;
    }

    public static class Circular
    {
        /// <summary>
        /// A quarter circle: 0.6 gives 1 - √0.64 = 0.2.
        /// </summary>
        public static float In(float k) => 1 - MathF.Sqrt(1 - k * k);

        public static float Out(float k) => 1 - In(1 - k);

        public static float InOut(float k) => k < 0.5f ? In(k * 2) / 2 : 1 - In(2 - k * 2) / 2;
    }

    public static class Elastic
    {
        private const float Period = 0.4f;

        /// <summary>
        /// At 0 the cosine stands at two and a half turns back, so Swing would give about -0.001
        /// instead of 0.
        /// </summary>
        public static float In(float k) => k is 0 or 1 ? k : Swing(k);

        public static float Out(float k) => 1 - In(1 - k);

        public static float InOut(float k) => k < 0.5f ? Swing(k * 2) / 2 : 1 - Swing(2 - k * 2) / 2;

        /// <summary>
        /// The swing doubles in size with every 0.1 of k and repeats every 0.4, reaching exactly 1
        /// at k = 1.
        /// </summary>
        private static float Swing(float k) => MathF.Pow(2, 10 * (k - 1)) * MathF.Cos((k - 1) * MathF.Tau / Period);
    }

    public static class Back
    {
        /// <summary>How far it swings out.</summary>
        public static readonly float s = 1.70158f;

        /// <summary>The same for <see cref="InOut"/>, which has half the room.</summary>
        public static readonly float s2 = s * 1.525f;

        public static float In(float k) => In(k, s);

        /// <summary>
        /// Negative between 0 and overShoot / (overShoot + 1), about 0.63 for s, which is the swing
        /// backwards. At 1 the overShoot cancels out and leaves 1.
        /// </summary>
        public static float In(float k, float overShoot) => k * k * ((overShoot + 1) * k - overShoot);

        public static float Out(float k) => 1 - In(1 - k);

        public static float InOut(float k) => k < 0.5f ? In(k * 2, s2) / 2 : 1 - In(2 - k * 2, s2) / 2;
    }

    public static class Bounce
    {
        public static float In(float k) => 1 - Out(1 - k);

        /// <summary>
        /// Four parabolas of equal steepness, tested in order. Neighbours meet at 1: at 2 / 2.75
        /// the second gives 0.25 + 0.75 and the third 0.0625 + 0.9375.
        /// </summary>
        public static float Out(float k) => k switch
        {
            < 1 / 2.75f => 7.5625f * k * k,
            < 2 / 2.75f => 7.5625f * Power(k - 1.5f / 2.75f, 2) + 0.75f,
            < 2.5f / 2.75f => 7.5625f * Power(k - 2.25f / 2.75f, 2) + 0.9375f,
            _ => 7.5625f * Power(k - 2.625f / 2.75f, 2) + 0.984375f,
        };

        /// <summary>
        /// In fills the lower half and Out the upper one; both give 0.5 in the middle.
        /// </summary>
        public static float InOut(float k) => k < 0.5f ? In(k * 2) / 2 : 0.5f + Out(k * 2 - 1) / 2;
    }
}

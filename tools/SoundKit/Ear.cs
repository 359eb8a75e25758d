namespace SoundKit;

/// <summary>Weighs one channel at 48 kHz as an ear does, after the recommendation BS.1770.</summary>
public sealed class Ear
{
    private readonly Weight shelf = new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
    private readonly Weight bass = new(1, -2, 1, -1.99004745483398, 0.99007225036621);

    /// <summary>How loud a mean power is, below full scale.</summary>
    public static double Decibels(double power) => -0.691 + 10 * Math.Log10(power);

    public double Hear(double sample) => bass.Pass(shelf.Pass(sample));

    private sealed class Weight(double b0, double b1, double b2, double a1, double a2)
    {
        private double first;
        private double second;

        public double Pass(double sample)
        {
            double passed = b0 * sample + first;
            first = b1 * sample - a1 * passed + second;
            second = b2 * sample - a2 * passed;
            return passed;
        }
    }
}

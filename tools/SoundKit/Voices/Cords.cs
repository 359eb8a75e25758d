namespace SoundKit;

/// <summary>The vocal cords of a figure: they open and close, and no two swings are quite alike.</summary>
public sealed class Cords(Figure figure, Random dice)
{
    private const double OpenShare = 0.62;

    /// <summary>Cords close ever more softly the faster they swing; otherwise a squeal would cut like a knife.</summary>
    private const double Softness = 650_000;

    private double turn;
    private double soft;
    private double flow;
    private double strength = 1;
    private double pace = 1;
    private bool isWeak;

    public bool AreOpen => turn < OpenShare;

    /// <summary>
    /// The next sample. What sounds is the change of the flow of air; taken from one sample to the next, it has no tones
    /// that a recording can't hold, which would ring like metal.
    /// </summary>
    public double Swing(double hertz)
    {
        turn += hertz * pace / Wave.Rate;
        if (turn >= 1)
        {
            turn -= 1;
            pace = dice.About(1, 0.008 + 0.05 * figure.Rasp);
            strength = dice.About(1, 0.05 + 0.3 * figure.Rasp) * (isWeak ? 1 - 0.55 * figure.Rasp : 1);
            isWeak = !isWeak;
        }

        double open = Math.Min(1, turn / OpenShare);
        double before = flow;
        flow = open * open * (1 - open) * strength;
        double sharp = (flow - before) * Wave.Rate * OpenShare / hertz;
        soft += (sharp - soft) * (1 - Math.Exp(-2 * Math.PI * Softness / hertz / Wave.Rate));
        return soft;
    }
}

namespace SoundKit;

public enum Filter
{
    Low,
    Band,
    High,
}

/// <summary>A filter whose tone may move from sample to sample without a click.</summary>
public sealed class StateFilter
{
    private double first;
    private double second;

    /// <param name="width">Share of the tone that passes around it: small values ring.</param>
    public double Pass(double sample, double hertz, double width, Filter kind)
    {
        double g = Math.Tan(Math.PI * Math.Clamp(hertz, 10, Wave.Rate * 0.45) / Wave.Rate);
        double high = (sample - (width + g) * first - second) / (1 + g * (g + width));
        double band = g * high + first;
        double low = g * band + second;
        first = g * high + band;
        second = g * band + low;
        return kind switch
        {
            Filter.Low => low,
            Filter.High => high,
            _ => band * width,
        };
    }
}

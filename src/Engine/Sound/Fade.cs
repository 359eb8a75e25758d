namespace Engine;

/// <summary>A loudness on its way to another. It follows the clock by itself, so nobody has to step it.</summary>
internal readonly record struct Fade(float From, float To, TimeSpan Start, float Seconds)
{
    public static Fade Steady(float volume) => new(volume, volume, default, 0);

    public float At(TimeSpan now) => Seconds <= 0 ? To : float.Lerp(From, To, Math.Clamp((float)(now - Start).TotalSeconds / Seconds, 0, 1));
}

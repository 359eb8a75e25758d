namespace Bravonauts.Places.WinterSports;

/// <summary>How somebody skis.</summary>
/// <param name="Speed">Units a second, once he has got going.</param>
/// <param name="Swing">How far he swings aside.</param>
/// <param name="Turn">The way from one curve to the next one to the same side.</param>
/// <param name="Reach">How far aside a finger can draw him.</param>
/// <param name="Twist">Degrees that he turns in a jump.</param>
public sealed record SkiStyle(float Speed, float Swing, float Turn, float Reach, float Twist)
{
    /// <summary>Where he would like to be.</summary>
    public float AsideAt(float way) => Swing * MathF.Sin(way * MathF.Tau / Turn) * Math.Clamp(way / 8, 0, 1);
}

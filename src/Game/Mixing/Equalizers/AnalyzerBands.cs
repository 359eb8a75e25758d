using System.Numerics;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Mixing;

/// <summary>A bar that grows with one band of the music.</summary>
public sealed class AudioAnalyzerEqualizerBand : Component
{
    private const float Highest = 10;

    [Required] public AudioAnalyzer? spectrum;
    public int band;
    public float heightFactor = 10;

    protected override void OnUpdate()
    {
        float height = Math.Clamp(spectrum!.FreqBand[band] * heightFactor, 0, Highest);
        Vector3 scale = Transform.LocalScale;
        Transform.LocalScale = scale with { Y = Scalars.Lerp(scale.Y, height, EqualizerPace.Share) };
    }
}

/// <summary>A picture that shows more or less of itself with one band of the music.</summary>
public sealed class AnalyzerMaskBasedEqualizerBand : Component
{
    [Required] public AudioAnalyzer? spectrum;
    [Required] public SpriteMask? mask;
    public int band;
    public float heightFactor = 10;

    protected override void OnUpdate() => mask!.alphaCutoff =
        Scalars.Lerp(mask.alphaCutoff, Math.Clamp(spectrum!.FreqBand[band] * heightFactor, 0, 1), EqualizerPace.Share);
}

/// <summary>Shows its bars while a boom box plays.</summary>
public sealed class AudioEqualizerBoombox : Component
{
    [Required] public BoomBox? boombox;
    [Required] public SceneObject? equalizer;

    protected override void OnStart() => boombox!.IsActive.Subscribe(equalizer!.SetActive).AddTo(this);
}

internal static class EqualizerPace
{
    private const float PerSecond = 10;

    /// <summary>How much of the way to its new height a bar goes in this frame.</summary>
    public static float Share => PerSecond * Time.Delta;
}

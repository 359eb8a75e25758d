using System.Numerics;

namespace Bravonauts.Looking;

[Authored]
public sealed class LookAtSettingsVo
{
    /// <summary>Added to what it looks at.</summary>
    public Vector3 targetOffset;

    /// <summary>Seconds between two glances, from and to.</summary>
    public Vector2 lookAroundInterval = new(1, 4);

    /// <summary>From 0, quick, to 1, not at all.</summary>
    public float smoothing = 0.3f;

    /// <summary>The most degrees of one turn, up and down and to the sides.</summary>
    public float xLimit = 45;
    public float yLimit = 45;

    public Vector3 TargetOffset => targetOffset;

    public Vector2 LookAroundInterval => lookAroundInterval;

    public Vector2 LookLimit => new(xLimit, yLimit);

    /// <summary>The share of the remaining way that the head turns in a second.</summary>
    public float Smoothing => Math.Clamp(1 - smoothing, 0, 1) * 10;
}

public sealed class LookAtSettingsSo : DataAsset
{
    public LookAtSettingsVo settings = new();

    public LookAtSettingsVo Vo => settings;
}

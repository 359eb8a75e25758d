namespace Bravonauts.SceneServices;

public enum DayNightCycle
{
    Dawn,
    Morning,
    Afternoon,
    Dusk,
    Night,
}

/// <summary>How a scene looks at one time of day.</summary>
public sealed class SceneLightingSettings : DataAsset
{
    public DayNightCycle dayNightCycle;
    public Color spriteTintColor;
    public Color litAmbientColor;

    /// <summary>Of the sky.</summary>
    public Color topColor;

    /// <inheritdoc cref="topColor"/>
    public Color bottomColor;
    public bool hasSun;
    public bool hasMoon;
}

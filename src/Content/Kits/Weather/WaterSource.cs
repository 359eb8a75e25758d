namespace Bravonauts.Content.Kits;

/// <summary>Something from which water comes, for a <see cref="WaterCanvas"/>.</summary>
public abstract class WaterSource : Renderer
{
    protected WaterSource() => castsShadow = false;

    /// <summary>How much water there is to be seen.</summary>
    public int ActiveParticleCount { get; protected set; }
}

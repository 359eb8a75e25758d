namespace Bravonauts.Content.Kits;

/// <summary>Something from which water comes. Its particles are made once and used again and again.</summary>
public abstract class WaterSource : Renderer
{
    public int particlePoolSize = 80;

    protected WaterSource() => castsShadow = false;

    /// <summary>How much water there is to be seen.</summary>
    public int ActiveParticleCount { get; protected set; }
}

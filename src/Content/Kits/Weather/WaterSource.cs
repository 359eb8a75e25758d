namespace Bravonauts.Content.Kits;

/// <summary>Something from which water comes, for a <see cref="WaterCanvas"/>.</summary>
public abstract class WaterSource : Renderer
{
    /// <summary>Particles are made once and used again and again.</summary>
    public int particlePoolSize = 80;

    protected WaterSource() => castsShadow = false;

    /// <summary>How much water there is to be seen.</summary>
    public int ActiveParticleCount { get; protected set; }
}

namespace Engine;

/// <summary>Steps all particle systems once a frame, after all else has moved.</summary>
internal sealed class ParticleSteps : StageSystem
{
    private readonly List<ParticleSystem> systems = [];

    /// <summary>Where systems note what lies below them.</summary>
    public Hit[] Below { get; } = new Hit[16];

    public void Add(ParticleSystem system) => systems.Add(system);

    public void Remove(ParticleSystem system) => systems.Remove(system);

    protected override void OnOpen() => Stage.On(FramePhase.Particles, Step);

    private void Step()
    {
        // Nothing in a step switches a system on or off: one that ends itself goes with the frame.
        foreach (ParticleSystem system in systems)
        {
            system.Step();
        }
    }
}

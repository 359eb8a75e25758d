namespace Bravonauts.Places.Funfair;

/// <summary>All the water that is in the air, for the canvas that shows it.</summary>
internal sealed class Squirts : WaterSource
{
    /// <summary>How far a jet gets before the canvas looks again, and how wide its drops are.</summary>
    private static readonly Vector3 Margin = new(1.2f);

    private readonly List<ParticleSystem> jets = [];
    private Bounds bounds;

    public override Bounds Bounds => bounds;

    public void Add(ParticleSystem jet) => jets.Add(jet);

    protected override void OnUpdate()
    {
        ActiveParticleCount = 0;
        for (int i = jets.Count - 1; i >= 0; i--)
        {
            ParticleSystem jet = jets[i];
            if (jet.IsDestroyed)
            {
                jets.RemoveAt(i);
            }
            else if (jet.Count > 0)
            {
                var wet = Bounds.FromCenter(jet.Bounds.Center, jet.Bounds.Size + Margin);
                bounds = ActiveParticleCount == 0 ? wet : bounds.Including(wet);
                ActiveParticleCount += jet.Count;
            }
        }
    }
}

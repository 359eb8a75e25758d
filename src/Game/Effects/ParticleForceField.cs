using System.Numerics;

namespace Bravonauts.Effects;

/// <summary>Draws particles to itself, and swallows them, for as long as it is on.</summary>
public sealed class ParticleForceField : Component
{
    [Required]
    public ParticleSystem? particles;

    /// <summary>Units a second, gained each second.</summary>
    public float strength = 12;

    /// <summary>What comes so near is gone.</summary>
    public float endRange = 0.2f;

    protected override void OnLateUpdate()
    {
        Vector3 place = Transform.Position;
        foreach (ref Particle particle in particles!.Particles)
        {
            Vector3 way = place - particles.PlaceOf(particle);
            particle.Velocity += way.Normalized() * strength * Time.Delta;
            if (way.Length() < endRange)
            {
                particle.End();
            }
        }
    }
}

using System.Numerics;

namespace Engine;

/// <summary>One of the many small pictures of a <see cref="ParticleSystem"/>.</summary>
public struct Particle
{
    /// <summary>In the world, or in the system's own space if that is local.</summary>
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>Seconds since it came.</summary>
    public float Age;

    /// <summary>Seconds it stays.</summary>
    public float Lifetime;

    /// <summary>Width and height before <see cref="ParticleSystem.sizeOverLife"/>.</summary>
    public float Size;

    /// <summary>Degrees.</summary>
    public float Rotation;

    /// <summary>Degrees a second.</summary>
    public float Spin;

    /// <summary>Before <see cref="ParticleSystem.colorOverLife"/>.</summary>
    public Color Color;

    /// <summary>A number from 0 to 1 that stays the same all its life: which picture of the sheet it wears.</summary>
    public float Lot;

    /// <summary>From 0 to 1.</summary>
    public readonly float LifeShare => Lifetime > 0 ? Math.Clamp(Age / Lifetime, 0, 1) : 1;

    public readonly bool IsOver => Age >= Lifetime;

    /// <summary>Lets it vanish in the next step.</summary>
    public void End() => Lifetime = 0;
}

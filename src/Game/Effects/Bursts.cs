/*
 * Spawns a copy of a template, marks it to destroy itself before it starts playing, and returns it
 * for further changes.
 */
using System.Numerics;

namespace Bravonauts.Effects;

/// <summary>Effects that play once and leave nothing behind.</summary>
public static class Bursts
{
    public static ParticleSystem Burst(this ParticleSystem template, Vector3 place, Quaternion rotation, Transform? parent = null)
    {
        ParticleSystem burst = template.Spawn(place, rotation, parent, static copy => copy.destroysItself = true);
        burst.Play();
        return burst;
    }
}

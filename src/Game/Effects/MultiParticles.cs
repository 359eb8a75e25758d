using System.Numerics;

namespace BulkaValorix.VFX;

/// <summary>Several particle systems that are played as one.</summary>
public interface IMultiParticles
{
    /// <param name="onlyMain">Just the first of them.</param>
    void Play(bool onlyMain);

    /// <summary>Moves there and plays all.</summary>
    void Play(Vector3 origin);

    void Stop();

    /// <summary>Ends the object after so many seconds; 0 for its own delay.</summary>
    void SetSelfDestroy(float delay);

    /// <summary>One colour for each system, in order. Those without one keep theirs.</summary>
    void SetColors(Color[] colors);
}

public sealed class MultiParticles : Component, IMultiParticles
{
    /// <summary>The first one is the main one.</summary>
    public List<ParticleSystem> particles = [];
    public float selfDestroyDelay = 3;

    public void Play(bool onlyMain)
    {
        for (int i = 0; i < (onlyMain ? Math.Min(1, particles.Count) : particles.Count); i++)
        {
            particles[i].Play();
        }
    }

    public void Play(Vector3 origin)
    {
        Transform.Position = origin;
        Play(onlyMain: false);
    }

    public void Stop() => particles.ForEach(static system => system.Stop());

    public void SetSelfDestroy(float delay) => SceneObject.DestroyAfter(delay == 0 ? selfDestroyDelay : delay);

    public void SetColors(Color[] colors)
    {
        for (int i = 0; i < Math.Min(colors.Length, particles.Count); i++)
        {
            particles[i].startColors = new Gradient((0, colors[i]));
        }
    }
}

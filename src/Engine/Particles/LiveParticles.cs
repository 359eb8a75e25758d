/*
 * Keeps particles packed at the front of an array that grows as needed, with Count marking where
 * the live ones end. Move ages and shifts them and closes the gaps, Bounce lifts them out of the
 * ground, and Bounds is measured only when read, then kept.
 */
using System.Numerics;

namespace Engine;

/// <summary>The particles that a system has out, the oldest first.</summary>
internal sealed class LiveParticles
{
    private Particle[] particles = [];
    private Bounds bounds;
    private bool hasBounds;

    public int Count { get; private set; }

    public Span<Particle> All
    {
        get
        {
            // The caller can move particles through this span, so the measured box no longer
            // counts. Don't hold the span across Add, which may change to a larger array.
            hasBounds = false;
            return particles.AsSpan(0, Count);
        }
    }

    public Bounds Bounds
    {
        get
        {
            if (!hasBounds)
            {
                hasBounds = true;
                bounds = Measure();
            }

            return bounds;
        }
    }

    public void Clear() => Count = 0;

    public void Add(in Particle particle)
    {
        if (Count == particles.Length)
        {
            Array.Resize(ref particles, Math.Max(16, Count * 2));
        }

        particles[Count++] = particle;
        hasBounds = false;
    }

    /// <summary>Moves all a step on and drops those whose time is over.</summary>
    public void Move(float seconds, Vector3 pull, float drag)
    {
        // Exponential, so the slowing doesn't depend on step length: with drag 1, two steps of 0.5
        // s keep 0.607 each, together 0.368, as one step of 1 s does.
        float kept = MathF.Exp(-drag * seconds);
        int staying = 0;
        for (int i = 0; i < Count; i++)
        {
            ref Particle particle = ref particles[i];
            particle.Age += seconds;
            if (particle.IsOver)
            {
                continue;
            }

            particle.Velocity = (particle.Velocity + pull * seconds) * kept;
            particle.Position += particle.Velocity * seconds;
            particle.Rotation += particle.Spin * seconds;
            // Slot staying is never ahead of i, so nothing unread is overwritten and the order
            // holds: if the second of three is over, the third moves to slot 1.
            particles[staying++] = particle;
        }

        Count = staying;
        hasBounds = false;
    }

    /// <summary>Throws back what has sunk into the ground.</summary>
    public void Bounce(float ground, float share)
    {
        foreach (ref Particle particle in particles.AsSpan(0, Count))
        {
            float lowest = ground + particle.Size * 0.4f;
            if (particle.Position.Y >= lowest)
            {
                continue;
            }

            particle.Position.Y = lowest;
            if (particle.Velocity.Y < 0)
            {
                // What hardly jumps any more lies still.
                float up = -particle.Velocity.Y * share;
                // With share 0.5, a fall at 4 returns as 2, but one at 0.8 gives 0.4 and becomes
                // 0.
                particle.Velocity = new Vector3(particle.Velocity.X * 0.7f, up < 0.5f ? 0 : up, particle.Velocity.Z * 0.7f);
                particle.Spin *= up < 0.5f ? 0 : 0.7f;
            }
        }
    }

    private Bounds Measure()
    {
        if (Count == 0)
        {
            return default;
        }

        var box = new Bounds(particles[0].Position, particles[0].Position);
        float largest = 0;
        for (int i = 0; i < Count; i++)
        {
            box = box.Including(particles[i].Position);
            largest = MathF.Max(largest, particles[i].Size);
        }

        // The box so far spans only positions; a lone particle of size 2 at the origin gives -2 to
        // 2 on each axis.
        return new Bounds(box.Min - new Vector3(largest), box.Max + new Vector3(largest));
    }
}

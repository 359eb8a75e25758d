/*
 * Keeps a fixed pool of puffs circling a vortex. Prepare has to come first, because spawning
 * indexes into the pool. Pull only turns the attraction into velocities, over one physics step;
 * Blow spawns puffs, then moves, colours and retires them by the seconds it is given. Both share
 * arrays in which one index stands for a puff, its velocity and its age.
 */
using System.Numerics;
using quillory.prototyping;

namespace quillory;

/// <summary>Puffs that a vortex draws in round its foot and carries up.</summary>
[Authored]
public sealed class VortexDust
{
    public SceneObject? dustPuffParticlePrefab;
    public int dustParticlesPoolSize = 20;

    /// <summary>Puffs per second while the foot stands still.</summary>
    public float dustSpawnRate = 10;
    public float dustPullInMultiplier = 20;
    public float dustPullUpMultiplier = 6;
    public float dustAngularPullMultiplier = 10;

    /// <summary>The share of its speed that a puff keeps in each physics step.</summary>
    public float dustDamp = 0.92f;
    public float dustLifeTime = 1;
    public Gradient dustColorInLifeTime = new(Color.White, Color.White.WithAlpha(0));
    public Curve dustScaleInLifeTime = Curve.Constant(1);
    public float dustParticleAngularSpeed = 360;

    private MyParticle[] puffs = [];
    private Vector3[] velocities = [];
    private float[] ages = [];
    private float waiting;
    private int next;

    internal void Prepare(Func<int, MyParticle[]> make)
    {
        puffs = make(dustParticlesPoolSize);
        (velocities, ages) = (new Vector3[puffs.Length], new float[puffs.Length]);
    }

    internal void Pull(Vector3 center, Vector3 aside)
    {
        for (int i = 0; i < puffs.Length; i++)
        {
            if (!puffs[i].IsActive)
            {
                continue;
            }

            Vector3 way = center - puffs[i].Transform.Position;
            Vector3 level = way with { Y = 0 };
            // The inward pull doesn't depend on the distance, but the sideways one grows with it:
            // with the defaults and an aside of length 1, both are 20 at 2 units.
            Vector3 pull = level.Normalized() * dustPullInMultiplier + aside * (dustAngularPullMultiplier * level.Length());
            pull.Y = way.Y * dustPullUpMultiplier;
            // Damping after the push limits the speed: under a steady pull it settles at 0.92 /
            // 0.08 = 11.5 times what one step adds.
            velocities[i] = (velocities[i] + pull * Time.PhysicsDelta) * dustDamp;
        }
    }

    /// <summary>A foot that moves stirs up more.</summary>
    internal void Blow(Vector3 center, VortexSpiral spiral, float seconds)
    {
        float pause = 1 / (spiral.Velocity.Length() + dustSpawnRate);
        // Time left over is kept for the next call. At foot speed 10 the pause is 1 / 20 = 0.05 s,
        // so 0.12 s give two puffs and leave 0.02.
        for (waiting += seconds; waiting > pause; waiting -= pause)
        {
            Spawn(spiral.Foot);
        }

        for (int i = 0; i < puffs.Length; i++)
        {
            if (puffs[i].IsActive)
            {
                Age(i, center.Y + 0.5f, seconds);
            }
        }
    }

    internal void Settle()
    {
        foreach (MyParticle puff in puffs)
        {
            if (puff.IsActive)
            {
                puff.AnimateOut();
            }
        }
    }

    private void Spawn(Transform foot)
    {
        Vector3 direction = Vector3.Transform(-Vector3.UnitZ, Rotations.About(Vector3.UnitY, Rng.Range(0f, 360)));
        puffs[next].Transform.Position = foot.Position + direction * (0.5f + 0.5f * foot.LocalScale.X);
        // This also stops a shrinking still under way, which would hide the new puff at its end.
        puffs[next].SetActive(true);
        (velocities[next], ages[next]) = (Vector3.Zero, 0);
        // Slots are taken in turn, so a puff still showing is reused when the pool runs round
        // within its lifetime.
        next = (next + 1) % puffs.Length;
    }

    private void Age(int number, float top, float seconds)
    {
        MyParticle puff = puffs[number];
        ages[number] += seconds;
        if (ages[number] > dustLifeTime || puff.Transform.Position.Y > top)
        {
            // AnimateOut shrinks from the set scale, so that becomes the present size first;
            // otherwise the puff would jump.
            puff.SetScale(puff.Transform.LocalScale.X);
            puff.AnimateOut();
            return;
        }

        float age = ages[number] / dustLifeTime;
        puff.Transform.Position += velocities[number] * seconds;
        puff.SetColor(dustColorInLifeTime.Evaluate(age));
        puff.Transform.LocalScale = new Vector3(dustScaleInLifeTime.Evaluate(age));
        puff.Transform.Rotate(new Vector3(0, 0, dustParticleAngularSpeed * seconds), aboutWorldAxes: true);
    }
}

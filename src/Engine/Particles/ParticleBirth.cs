using System.Numerics;

namespace Engine;

/// <summary>How a particle comes out of its system: from where, which way, how fast, and what it looks like.</summary>
internal static class ParticleBirth
{
    /// <param name="from">Where the system was at that moment.</param>
    /// <param name="age">Seconds that it has been out already.</param>
    /// <param name="around">Where on the way around the system's direction, from 0 to 1.</param>
    public static Particle Make(ParticleSystem system, RandomSource random, Vector3 from, float age, float around)
    {
        Vector3 way = Way(system, random, around);
        Vector3 start = way * system.radius.Pick(random);
        if (system.area != Vector3.Zero)
        {
            start += system.area * new Vector3(random.Value - 0.5f, random.Value - 0.5f, random.Value - 0.5f);
        }

        Vector3 velocity = way * system.speed.Pick(random);
        float scale = 1;
        if (!system.isLocal)
        {
            Vector3 worldScale = system.Transform.WorldScale;
            scale = (MathF.Abs(worldScale.X) + MathF.Abs(worldScale.Y) + MathF.Abs(worldScale.Z)) / 3;
            start = from + system.Transform.ToWorldDirection(start * worldScale);
            velocity = system.Transform.ToWorldDirection(velocity) * scale;
        }

        return new Particle
        {
            Position = start + velocity * age,
            Velocity = velocity,
            Age = age,
            Lifetime = system.lifetime.Pick(random),
            Size = system.size.Pick(random) * scale,
            Rotation = system.rotation.Pick(random),
            Spin = system.spin.Pick(random),
            Color = system.startColors.Evaluate(random.Value),
            Lot = random.Value,
        };
    }

    /// <summary>Any direction within the spread, all equally likely.</summary>
    private static Vector3 Way(ParticleSystem system, RandomSource random, float around)
    {
        const float toRadians = MathF.PI / 180;
        float z = random.Range(MathF.Cos(system.spread.Least * toRadians), MathF.Cos(system.spread.Most * toRadians));
        float side = MathF.Sqrt(MathF.Max(0, 1 - z * z));
        (float sin, float cos) = MathF.SinCos(around * MathF.Tau);
        return Vector3.Transform(new Vector3(cos * side, sin * side, z), Rotations.FromTo(Vector3.UnitZ, system.towards));
    }
}

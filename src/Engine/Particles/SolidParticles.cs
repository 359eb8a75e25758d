/*
 * Works out the world matrix and colour of one solid particle. Describe applies the curves and the
 * scale, then turns the particle along its way if it is a streak, and otherwise as TurnOf says.
 */
using System.Numerics;

namespace Engine;

/// <summary>Tells how a solid particle lies in the world.</summary>
public static class SolidParticles
{
    /// <returns>False if it can't be seen now.</returns>
    public static bool Describe(ParticleSystem system, in Particle particle, out Matrix4x4 world, out Color color)
    {
        float life = particle.LifeShare;
        float size = particle.Size * (system.sizeOverLife?.Evaluate(life) ?? 1) * (system.isLocal ? system.Transform.WorldScale.X : 1);
        color = system.colorOverLife == null ? particle.Color : particle.Color * system.colorOverLife.Evaluate(life);
        world = Matrix4x4.Identity;
        // Callers must heed the result: the matrix is still the identity here, which would put a
        // form of full size at the world's origin.
        if (size <= 0.001f)
        {
            return false;
        }

        Vector3 velocity = system.isLocal ? system.Transform.ToWorldDirection(particle.Velocity) : particle.Velocity;
        float speed = velocity.Length();
        bool isStreak = system.streak > 0 && speed > 0.01f;
        // Only Y grows, as FromTo turns Y onto the way: size 0.2, speed 5 and streak 0.1 make it
        // 0.7 long.
        var stretch = new Vector3(size, size + (isStreak ? speed * system.streak : 0), size);
        Quaternion turn = isStreak ? Rotations.FromTo(Vector3.UnitY, velocity / speed) : TurnOf(system, particle);
        world = Matrix4x4.CreateScale(stretch) * Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(system.PlaceOf(particle));
        return true;
    }

    /// <summary>Each tumbles about an axis of its own.</summary>
    private static Quaternion TurnOf(ParticleSystem system, in Particle particle)
    {
        float angle = particle.Rotation * MathF.PI / 180;
        if (system.facesViewer)
        {
            return Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
        }

        if (system.staysUpright)
        {
            return Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle);
        }

        float lot = particle.Lot * 40;
        // The fixed 0.6 keeps the axis from being zero, whatever the lot, so it can be normalized.
        var axis = new Vector3(MathF.Sin(lot), 0.6f, MathF.Cos(lot * 1.7f));
        return Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle);
    }
}

/*
 * Draws the particles of the system on the same object as flat quads on a canvas. OnWake finds
 * that system and must run before Paint; it also marks it as on a canvas, which makes
 * ParticleSystem.Paint leave it alone. Size, tint and sheet picture come from
 * ParticlePainter.TryGetLook.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows the particle system beside it on a canvas, among its pictures. All measures are units of the canvas, so they are large.</summary>
public sealed class ParticleImage : Graphic
{
    private ParticleSystem? system;

    public ParticleImage() => takesRays = false;

    protected internal override void Paint(CanvasBrush brush)
    {
        brush.Use(system!.SharedMaterial?.MainTexture);
        Span<Vector2> corners = stackalloc Vector2[4];
        foreach (ref readonly Particle particle in system.Particles)
        {
            if (!ParticlePainter.TryGetLook(system, particle, out float half, out Color tint, out Rect picture))
            {
                continue;
            }

            (float sin, float cos) = MathF.SinCos(particle.Rotation * MathF.PI / 180);
            Vector2 across = new Vector2(cos, sin) * half;
            Vector2 along = new Vector2(-sin, cos) * half;
            // OnWake made the system local, so positions are offsets in its own space and serve as
            // canvas units unconverted.
            Vector2 place = particle.Position.XY();
            corners[0] = place - across - along;
            corners[1] = place - across + along;
            corners[2] = place + across + along;
            corners[3] = place + across - along;
            brush.AddQuad(corners, picture, tint);
        }
    }

    protected internal override void OnWake()
    {
        base.OnWake();
        system = Get<ParticleSystem>()!;
        (system.isLocal, system.IsOnCanvas) = (true, true);
    }
}

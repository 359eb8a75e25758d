/*
 * Turns live particles into camera-facing quads in the world. For each particle Paint asks
 * TryGetLook for size, colour and sheet picture, places the quad in the world and lets Streak
 * replace its axes when the system draws streaks. ParticleImage uses TryGetLook too, so a change
 * there shows on canvases as well.
 */
using System.Numerics;

namespace Engine;

/// <summary>Paints particles as pictures that face the camera.</summary>
internal static class ParticlePainter
{
    public static void Paint(ParticleSystem system, Painting painting, Camera camera)
    {
        Vector3 right = camera.Transform.Right;
        Vector3 up = camera.Transform.Up;
        foreach (ref readonly Particle particle in system.Particles)
        {
            if (!TryGetLook(system, particle, out float half, out Color color, out Rect picture))
            {
                continue;
            }

            // ParticleBirth scales sizes only for systems that are not local, so a local one gets
            // the object's scale here, by its X alone.
            half *= system.isLocal ? system.Transform.WorldScale.X : 1;
            Vector3 place = system.PlaceOf(particle);
            (float sin, float cos) = MathF.SinCos(particle.Rotation * MathF.PI / 180);
            Vector3 across = (right * cos + up * sin) * half;
            Vector3 along = (up * cos - right * sin) * half;
            if (system.streak > 0)
            {
                (across, along) = Streak(system, particle, half, right, up);
            }

            painting.AddQuad(
                new PaintCorner(place - across - along, picture.Min, color),
                new PaintCorner(place - across + along, new Vector2(picture.X, picture.Y + picture.Height), color),
                new PaintCorner(place + across + along, picture.Max, color),
                new PaintCorner(place + across - along, new Vector2(picture.X + picture.Width, picture.Y), color));
        }
    }

    /// <summary>Half its width in the system's own space, its colour, and its part of the sheet. False while there is nothing to see of it.</summary>
    public static bool TryGetLook(ParticleSystem system, in Particle particle, out float half, out Color color, out Rect picture)
    {
        float life = particle.LifeShare;
        half = particle.Size / 2 * (system.sizeOverLife?.Evaluate(life) ?? 1);
        color = system.colorOverLife == null ? particle.Color : particle.Color * system.colorOverLife.Evaluate(life);
        picture = PictureOf(system, particle, life);
        return half > 0 && color.A > 0;
    }

    /// <summary>Lies along its way, as the camera sees it.</summary>
    private static (Vector3 Across, Vector3 Along) Streak(ParticleSystem system, in Particle particle, float half, Vector3 right, Vector3 up)
    {
        Vector3 way = system.isLocal ? system.Transform.ToWorldDirection(particle.Velocity) : particle.Velocity;
        Vector3 seen = right * Vector3.Dot(way, right) + up * Vector3.Dot(way, up);
        Vector3 direction = seen.Normalized();
        // Nothing is left to lie along when it stands still or flies straight at the camera, so it
        // becomes an upright square.
        if (direction == Vector3.Zero)
        {
            return (right * half, up * half);
        }

        // The quad reaches this far to both sides: with half 0.1, a seen speed of 4 and a streak
        // of 0.05 it is 0.2 wide and 0.4 long.
        return (Vector3.Cross(direction, Vector3.Cross(right, up)) * half, direction * half + seen * (system.streak / 2));
    }

    /// <summary>Sheets are read from their top left picture on.</summary>
    private static Rect PictureOf(ParticleSystem system, in Particle particle, float life)
    {
        int columns = Math.Max(1, system.sheetColumns);
        int rows = Math.Max(1, system.sheetRows);
        float share = system.playsSheet ? life : particle.Lot;
        // On a sheet of 4 by 2 a share of 0.6 gives 4.8, so picture 4, the first of the lower row;
        // a share of 1 would give 8 and is held at 7.
        int number = Math.Clamp((int)(share * columns * rows), 0, columns * rows - 1);
        return new Rect((float)(number % columns) / columns, 1 - (float)(number / columns + 1) / rows, 1f / columns, 1f / rows);
    }
}

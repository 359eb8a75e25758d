using System.Numerics;

namespace Engine.Desktop;

/// <summary>Tells the shaders of the lamps that shine into a view: if there are too many, of those nearest to its middle.</summary>
internal static class LampPicker
{
    /// <summary>So that an intensity of 1 is a good street lamp.</summary>
    private const float Strength = 2;

    /// <summary>
    /// What they ask of the shaders. It stays the same while the camera moves and objects with lamps come and go: only those that are
    /// switched off themselves don't count.
    /// </summary>
    public static MeshTraits TraitsFor(List<Lamp> lamps)
    {
        MeshTraits traits = 0;
        foreach (Lamp lamp in lamps)
        {
            traits |= !lamp.Enabled ? 0 : lamp.angle < 360 ? MeshTraits.Lamps | MeshTraits.Cones : MeshTraits.Lamps;
        }

        return traits;
    }

    public static void Describe(ref ViewData data, Camera camera, List<Lamp> lamps)
    {
        if (lamps.Count == 0)
        {
            return;
        }

        var planes = new ViewPlanes(camera);
        Span<float> offsets = stackalloc float[Lamp.MostInView];
        int count = 0;
        foreach (Lamp lamp in lamps)
        {
            Vector3 place = lamp.Transform.Position;
            if (!lamp.IsOn || lamp.intensity <= 0 || !planes.Touches(Bounds.FromCenter(place, new Vector3(lamp.reach * 2))))
            {
                continue;
            }

            float offset = MathF.Abs(Vector3.Dot(place - camera.Transform.Position, camera.Transform.Right));
            int at = count;
            while (at > 0 && offsets[at - 1] > offset)
            {
                at--;
            }

            if (at == Lamp.MostInView)
            {
                continue;
            }

            count = Math.Min(count + 1, Lamp.MostInView);
            for (int i = count - 1; i > at; i--)
            {
                offsets[i] = offsets[i - 1];
                (data.LampPlaces[i], data.LampColors[i], data.LampWays[i]) = (data.LampPlaces[i - 1], data.LampColors[i - 1], data.LampWays[i - 1]);
            }

            offsets[at] = offset;
            Write(ref data, at, lamp, place);
        }

        data.PatternLight.Z = count;
    }

    /// <summary>The numbers of the view's lamps that shine into a box, counted from 1, in four bits each.</summary>
    public static uint Reaching(in ViewData data, in Bounds box)
    {
        uint picked = 0;
        int count = (int)data.PatternLight.Z;
        for (int i = 0; i < count; i++)
        {
            Vector4 lamp = data.LampPlaces[i];
            var place = new Vector3(lamp.X, lamp.Y, lamp.Z);
            if (Vector3.DistanceSquared(place, Vector3.Clamp(place, box.Min, box.Max)) * lamp.W * lamp.W < 1)
            {
                picked = (picked << 4) | (uint)(i + 1);
            }
        }

        return picked;
    }

    private static void Write(ref ViewData data, int row, Lamp lamp, Vector3 place)
    {
        Vector4 color = lamp.color;
        data.LampPlaces[row] = new Vector4(place, 1 / lamp.reach);
        if (lamp.angle >= 360)
        {
            data.LampColors[row] = color * color * (lamp.intensity * Strength);
            data.LampColors[row].W = 0;
            data.LampWays[row] = new Vector4(0, 0, 0, 1);
            return;
        }

        // The outer quarter of a cone is soft.
        float edge = MathF.Cos(lamp.angle * MathF.PI / 360);
        float full = MathF.Cos(lamp.angle * 0.75f * MathF.PI / 360);
        float steepness = 1 / Math.Max(full - edge, 0.001f);
        data.LampColors[row] = color * color * (lamp.intensity * Strength);
        data.LampColors[row].W = steepness;
        data.LampWays[row] = new Vector4(lamp.Transform.Forward, -edge * steepness);
    }
}

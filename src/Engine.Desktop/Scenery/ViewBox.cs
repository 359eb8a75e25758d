using System.Numerics;

namespace Engine.Desktop;

/// <summary>Boxes around what a camera can see.</summary>
internal static class ViewBox
{
    /// <summary>Around the view up to this depth.</summary>
    public static Bounds Of(Camera camera, float depth)
    {
        depth = Math.Clamp(depth, camera.near, camera.far);
        Vector3 first = camera.ViewportToWorld(new Vector3(0, 0, camera.near));
        var box = new Bounds(first, first);
        for (int corner = 0; corner < 8; corner++)
        {
            box = box.Including(camera.ViewportToWorld(new Vector3(corner & 1, (corner >> 1) & 1, corner < 4 ? camera.near : depth)));
        }

        return box;
    }

    public static Bounds Overlap(this in Bounds one, in Bounds other)
    {
        Vector3 min = Vector3.Max(one.Min, other.Min);
        return new Bounds(min, Vector3.Max(min, Vector3.Min(one.Max, other.Max)));
    }
}

/// <summary>Tells where a thing's shadow can fall, so that things beside the picture still throw theirs into it.</summary>
internal readonly struct ShadowReach(Vector3 sunWay, float lowest)
{
    private const float Longest = 30;

    public Bounds Of(in Bounds box)
    {
        float length = Math.Clamp((box.Max.Y - lowest) / Math.Max(0.1f, -sunWay.Y), 0, Longest);
        return box.Including(new Bounds(box.Min + sunWay * length, box.Max + sunWay * length));
    }
}

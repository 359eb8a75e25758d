using System.Numerics;

namespace Bravonauts.TapToys;

/// <summary>How things give way under a finger: what is small in the picture does so more strongly, or nobody would see it.</summary>
public static class Springing
{
    /// <summary>In pixels of the screen. A child doesn't notice much less.</summary>
    private const float LeastSeen = 32;

    /// <summary>A share of its size. More would look broken, and end inside out under quick taps.</summary>
    private const float MostSquash = 0.35f;

    /// <summary>In degrees. A blade of grass that bows deeper looks broken.</summary>
    private const float MostSwing = 30;

    /// <param name="squash">A share of its size.</param>
    public static SwingTween Spring(this Transform thing, Vector3 squash, float seconds = 0.5f, int vibrato = 6) =>
        thing.PunchScale(squash * thing.SceneObject.TimesToBeSeen(squash) * thing.LocalScale, seconds, vibrato);

    /// <summary>By how much this squash has to grow until a child sees it.</summary>
    public static float TimesToBeSeen(this SceneObject thing, Vector3 squash)
    {
        Rect seen = ScreenPlaces.Of(thing);
        Vector3 share = Vector3.Abs(squash);
        float moves = MathF.Max(share.X * seen.Width, share.Y * seen.Height);
        return moves > 0 ? MathF.Max(1, MathF.Min(LeastSeen / moves, MostSquash / MathF.Max(share.X, share.Y))) : 1;
    }

    /// <summary>By how much the swing, in degrees, of something has to grow that is so small that even the most squash is hardly seen.</summary>
    public static float TimesToBeSeen(this SceneObject thing, Vector3 squash, Vector3 swing)
    {
        Rect seen = ScreenPlaces.Of(thing);
        Vector3 share = Vector3.Abs(squash) * thing.TimesToBeSeen(squash);
        float lacks = LeastSeen - MathF.Max(share.X * seen.Width, share.Y * seen.Height);
        float degrees = swing.Length();
        return lacks > 1 && seen.Height > 0 ? MathF.Max(1, MathF.Min(MostSwing, lacks / seen.Height * (180 / MathF.PI)) / degrees) : 1;
    }
}

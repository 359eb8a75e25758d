using System.Numerics;
using System.Runtime.CompilerServices;

namespace Bulka;

public static class TweenExtensions
{
    /// <summary>In degrees.</summary>
    private const float MostShake = 25;

    /// <summary>In dots of the screen, for its outermost points: something large would be thrown about, and nobody would know it again.</summary>
    private const float LongestShake = 60;

    private static readonly ConditionalWeakTable<Transform, Tween> Wobbles = [];

    /// <summary>Kills the tween as soon as the condition fails.</summary>
    public static T While<T>(this T tween, Func<bool> condition) where T : Tween => tween.OnStep(() =>
    {
        if (!condition())
        {
            tween.Kill();
        }
    });

    /// <summary>A little hop on the spot with a shake of the whole body: "touch me!"</summary>
    /// <param name="direction">The axis of the shake, the object's forward one if not given.</param>
    public static TweenSequence Wobble(this Transform transform, Vector3? direction = null)
    {
        EndWobble(transform);
        Vector3 angles = (direction ?? transform.Forward).Normalized() * Shake(transform.SceneObject);
        TweenSequence wobble = new TweenSequence()
            .Append(transform.JumpTo(transform.Position, height: 0.4f, 0.5f))
            .Join(transform.PunchRotation(angles, 0.5f, vibrato: 10, elasticity: 1).Blended());
        Wobbles.AddOrUpdate(transform, wobble);
        return wobble;
    }

    public static Tween Wobble(this Image image) => image.Get<UIRect>()!.Wobble();

    public static Tween Wobble(this UIRect rectangle)
    {
        EndWobble(rectangle.Transform);
        Tween wobble = rectangle.Transform.PunchRotation(new Vector3(0, 0, 35), 0.6f, vibrato: 8, elasticity: 0.8f);
        Wobbles.AddOrUpdate(rectangle.Transform, wobble);
        return wobble;
    }

    private static float Shake(SceneObject thing)
    {
        Vector2 seen = ScreenPlaces.Of(thing).Size;
        float reach = new Vector2(seen.X / 2, seen.Y).Length();
        return MathF.Min(MostShake, float.RadiansToDegrees(LongestShake / MathF.Max(reach, 1)));
    }

    /// <summary>What is touched again in mid-swing would otherwise stay askew or in the air.</summary>
    private static void EndWobble(Transform transform)
    {
        if (Wobbles.TryGetValue(transform, out Tween? running))
        {
            running.Complete();
        }
    }
}

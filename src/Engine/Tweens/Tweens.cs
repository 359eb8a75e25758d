using System.Numerics;

namespace Engine;

/// <summary>
/// Tweens of any value. With static lambdas a new kind of tween is one line:
/// <c>belt.Tween(static b => b.speed, static (b, v) => b.speed = v, 0, seconds)</c>.
/// </summary>
public static class Tweens
{
    extension<TSubject>(TSubject subject) where TSubject : class
    {
        public Tween<float> Tween(Func<TSubject, float> get, Action<TSubject, float> set, float end, float seconds) =>
            new ValueTween<TSubject, float, FloatNumbers>(subject, get, set, end, seconds);

        public Tween<Vector2> Tween(Func<TSubject, Vector2> get, Action<TSubject, Vector2> set, Vector2 end, float seconds) =>
            new ValueTween<TSubject, Vector2, Vector2Numbers>(subject, get, set, end, seconds);

        public Tween<Vector3> Tween(Func<TSubject, Vector3> get, Action<TSubject, Vector3> set, Vector3 end, float seconds) =>
            new ValueTween<TSubject, Vector3, Vector3Numbers>(subject, get, set, end, seconds);

        public Tween<Color> Tween(Func<TSubject, Color> get, Action<TSubject, Color> set, Color end, float seconds) =>
            new ValueTween<TSubject, Color, ColorNumbers>(subject, get, set, end, seconds);

        /// <summary>Throws the value toward a vector and back, like something on a spring. It ends exactly where it began.</summary>
        /// <param name="vibrato">How often it swings; never so often that the eye can't follow.</param>
        /// <param name="elasticity">How far it swings past its place on the way back: 0 not at all, 1 as far as it was thrown.</param>
        public SwingTween Punch(Func<TSubject, Vector3> get, Action<TSubject, Vector3> set, Vector3 punch, float seconds,
            int vibrato = 10, float elasticity = 1) =>
            new VectorSwing<TSubject>(subject, get, set, new PunchWave(punch, seconds, vibrato, elasticity), seconds);

        /// <summary>Shakes the value in random directions. It ends exactly where it began.</summary>
        /// <param name="strength">How far on each axis.</param>
        /// <param name="vibrato">Swings per second.</param>
        /// <param name="randomness">How many degrees a swing may stray from the way straight back: 0 shakes along one line.</param>
        /// <param name="fadeOut">Grows weaker toward the end.</param>
        /// <param name="snapping">Moves by whole units only.</param>
        public SwingTween Shake(Func<TSubject, Vector3> get, Action<TSubject, Vector3> set, Vector3 strength, float seconds,
            int vibrato = 10, float randomness = 90, bool fadeOut = true, bool snapping = false) =>
            new VectorSwing<TSubject>(subject, get, set, new ShakeWave(strength, seconds, vibrato, randomness, fadeOut, snapping), seconds);
    }

    /// <summary>For a value that belongs to no object, such as <see cref="Time.Scale"/>.</summary>
    public static Tween<float> Value(Func<float> get, Action<float> set, float end, float seconds) =>
        new ValueTween<object?, float, FloatNumbers>(null, _ => get(), (_, value) => set(value), end, seconds);

    public static Tween<Vector3> Value(Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) =>
        new ValueTween<object?, Vector3, Vector3Numbers>(null, _ => get(), (_, value) => set(value), end, seconds);

    public static Tween<Color> Value(Func<Color> get, Action<Color> set, Color end, float seconds) =>
        new ValueTween<object?, Color, ColorNumbers>(null, _ => get(), (_, value) => set(value), end, seconds);

    /// <summary>Stops all tweens of this target where they stand.</summary>
    public static void Kill(object target) => Tweener.ForEach(target, static tween => tween.Kill());

    /// <summary>Brings all tweens of this target to their end inside this call.</summary>
    public static void Complete(object target, bool callbacks = true) =>
        Tweener.ForEach(target, callbacks ? static tween => tween.Complete() : static tween => tween.Complete(callbacks: false));

    public static void Pause(object target) => Tweener.ForEach(target, static tween => tween.Hold());

    public static void Resume(object target) => Tweener.ForEach(target, static tween => tween.Play());

    private static Tweener Tweener => Stage.Current.Get<Tweener>();
}

using System.Collections;
using System.Numerics;
using General = quillory.Utils;

namespace quillory.prototyping;

/// <summary>
/// Small operations for hand-built worlds, without state. Those that <see cref="General"/> has too are the same;
/// only paths are taken here as lines with everything between their corners.
/// </summary>
public static partial class Utils
{
    /// <summary>Seconds that a fall from rest takes.</summary>
    public static float CalculateFallDuration(float fallHeight, float g) => General.CalculateFallDuration(fallHeight, g);

    /// <summary>How high something rises that is thrown up at this speed.</summary>
    public static float CalculateUpwardDistanceTravelled(float upwardForce, float g)
    {
        float seconds = upwardForce / g;
        return seconds * (seconds * g) * 0.5f;
    }

    public static float RemapValue(float oldValue, float oldMin, float oldMax, float newMin, float newMax) =>
        General.RemapValue(oldValue, oldMin, oldMax, newMin, newMax);

    public static Quaternion SmoothDampRotation(Quaternion current, Quaternion target, ref float velocity, float smoothTime) =>
        General.SmoothDampRotation(current, target, ref velocity, smoothTime);

    public static IEnumerator DoAfter(float time, Action? action) => General.DoAfter(time, action);

    public static IEnumerator DoNextFrame(Action? action) => General.DoNextFrame(action);

    public static IEnumerator DoActionForDuration(float duration, Action<float> repeatAction, Action? completionAction = null) =>
        General.DoActionForDuration(duration, repeatAction, completionAction);

    public static IEnumerator ResetTrigger(Animator animator, AnimatorName trigger, float delay) => General.ResetTrigger(animator, trigger, delay);

    /// <summary>Whole numbers below a limit. Without repeats all are different, as long as there are enough of them.</summary>
    public static List<int> GetRandomNumbers(int howMany, int maxExclusive, bool allowRepeat)
    {
        var numbers = new List<int>();
        while (numbers.Count < howMany && maxExclusive > 0)
        {
            int number = Rng.Range(0, maxExclusive);
            if (allowRepeat || numbers.Count >= maxExclusive || !numbers.Contains(number))
            {
                numbers.Add(number);
            }
        }

        return numbers;
    }

    /// <summary>Different items, in any order. When more are asked for than there are, the same row begins again.</summary>
    public static List<T> PickRandomItems<T>(IReadOnlyList<T> list, int howMany)
    {
        if (list.Count == 0)
        {
            Log.Error("PickRandomItems --> Input list.Count = 0 !!!");
            return [];
        }

        var shuffled = new List<T>(list);
        Rng.Shuffle(shuffled);
        return [.. Enumerable.Range(0, Math.Max(0, howMany)).Select(i => shuffled[i % shuffled.Count])];
    }

    /// <summary>How steep a curve is at each of its times from 0 to 1, as a curve of its own.</summary>
    /// <param name="smoothing">How far it may be from the exact one, to get along with fewer keys.</param>
    public static Curve Derivative(Curve curve, int resolution = 100, float smoothing = 0.05f)
    {
        var slopes = new List<Vector2>();
        for (int i = 0; i < resolution; i++)
        {
            float time = (float)i / resolution;
            slopes.Add(new Vector2(time, SlopeAt(curve, time)));
        }

        return Curve.Through([.. Polylines.Simplify(slopes, smoothing).Select(static point => (point.X, point.Y))]);
    }

    private static float SlopeAt(Curve curve, float time)
    {
        const float Step = 0.001f;
        float before = MathF.Max(time - Step, curve.Keys[0].Time);
        float after = MathF.Min(time + Step, curve.EndTime);
        return (curve.Evaluate(after) - curve.Evaluate(before)) / (after - before);
    }
}

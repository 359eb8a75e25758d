using System.Collections;
using System.Numerics;

namespace quillory;

/// <summary>
/// Small operations for everybody, without state. The routines are to be started on a component
/// (<see cref="Component.StartRoutine"/>) and count game time.
/// </summary>
public static partial class Utils
{
    /// <summary>Hands the action its progress from 0 to 1 every frame, and always ends on 1.</summary>
    public static IEnumerator DoActionForDuration(float duration, Action<float> action, Action? onComplete = null)
    {
        for (float elapsed = 0; elapsed < duration; elapsed += Time.Delta)
        {
            action(elapsed / duration);
            yield return null;
        }

        action(1);
        onComplete?.Invoke();
    }

    /// <summary>As <see cref="DoActionForDuration"/>, but it ends as soon as the condition fails, and then without the final 1.</summary>
    public static IEnumerator DoActionForDurationWhileTrue(float duration, Action<float> action, Func<bool> condition)
    {
        if (duration <= 0 || !condition())
        {
            yield break;
        }

        for (float elapsed = 0; elapsed < duration && condition(); elapsed += Time.Delta)
        {
            action(elapsed / duration);
            yield return null;
        }

        if (condition())
        {
            action(1);
        }
    }

    /// <summary>Acts at once when there is nothing to wait for.</summary>
    public static IEnumerator DoAfter(float time, Action? action)
    {
        if (time > 0)
        {
            yield return Wait.Seconds(time);
        }

        action?.Invoke();
    }

    public static IEnumerator DoNextFrame(Action? action)
    {
        yield return null;
        action?.Invoke();
    }

    public static IEnumerator ResetTrigger(Animator animator, AnimatorName trigger, float delay = 0) =>
        DoAfter(delay, () => animator.OrNull()?.ResetTrigger(trigger));

    /// <summary>Turns softly toward a rotation that may move. The caller keeps the velocity.</summary>
    public static Quaternion SmoothDampRotation(Quaternion current, Quaternion target, ref float velocity, float smoothTime) =>
        SmoothDamp.Rotation(current, target, ref velocity, smoothTime);

    public static Quaternion SmoothDampRotationUnclamped(Quaternion current, Quaternion target, ref float velocity, float smoothTime) =>
        SmoothDamp.Rotation(current, target, ref velocity, smoothTime, mayOvershoot: true);
}
